// Tells the window that opened this one how the sign-in ended: a page of the site, or of the phone app elsewhere.
window.opener?.postMessage(JSON.stringify({ auth: 0 }), "*");
window.close();
