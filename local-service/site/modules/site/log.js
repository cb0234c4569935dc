// Tells what a stand-in of the site was asked to do: in the log of a page of the site, on ours in a message.
define(() =>
  (what, ...details) => {
    const text = `${what} ${details.map((detail) => JSON.stringify(detail)).join(" ")}`.trim();
    const log = document.getElementById("site-log");
    if (log) log.append(text, "\n");
    else alert(text);
  });
