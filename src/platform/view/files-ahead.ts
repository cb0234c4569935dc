/** Loads what the page's head or body names in `<template data-files-of>`, once: the build has put its files there. */
export function loadFilesAhead(): void {
  const links = document.querySelector<HTMLTemplateElement>("template[data-files-of]");
  if (links) document.head.append(links.content);
}
