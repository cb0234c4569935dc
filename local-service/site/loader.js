// Settings of the site's module loader, which comes next.
window.require = { baseUrl: "/media" };
