// Stands for Google's platform script: a button that shares an address with a class.
window.gapi = {
  sharetoclassroom: {
    render(container, { url, onsharestart }) {
      const button = document.createElement("button");
      button.type = "button";
      button.className = "socialshare";
      button.textContent = "Classroom";
      button.addEventListener("click", () => {
        onsharestart();
        open(`/share/classroom?url=${encodeURIComponent(url)}`);
      });
      container.append(button);
    },
  },
};
