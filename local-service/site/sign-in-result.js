// Tells the window that opened this one how the sign-in ended.
window.opener?.postMessage(JSON.stringify({ auth: 0 }), location.origin);
window.close();
