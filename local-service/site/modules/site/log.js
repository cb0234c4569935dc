// Writes on the page what a stand-in of the site was asked to do.
define(() =>
  (what, ...details) => {
    const log = document.getElementById("site-log");
    log.append(`${what} ${details.map((detail) => JSON.stringify(detail)).join(" ")}`.trim(), "\n");
  });
