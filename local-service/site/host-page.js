// The host side of a framed page: what it may ask of the page around it.
const frame = document.getElementById("assessmentFrame");
const dialog = document.getElementById("sign-in");
const form = dialog.querySelector("form");
const events = new EventTarget();
const handlers = new Map();
let returnTo = "";

const keptAddress = "assessmentFrameUrlConfig";

window.assessmentFrameListener = {
  resize({ height, noPadding } = {}) {
    frame.style.height = `${(height || 350) + 50 + (noPadding ? 0 : 50)}px`;
  },
  getParentURL: () => location.href,
  setParentURL(address) {
    // biome-ignore lint/suspicious/noDocumentCookie: the contract's cookie
    document.cookie = `${keptAddress}=; max-age=0`;
    location.href = address;
  },
  showSigninDialog(options = {}) {
    // biome-ignore lint/suspicious/noDocumentCookie: the contract's cookie
    if (options.hashUrl) document.cookie = `${keptAddress}=${encodeURIComponent(options.hashUrl)}`;
    returnTo = options.returnTo || location.href;
    dialog.showModal();
  },
  loadTestDetailsPage() {
    const link = document.getElementById("testDetailsUrl");
    if (link) location.href = link.href;
  },
  loadMyTests() {
    location.href = "/my/tests/";
  },
  contributeQuestionForConcept(request) {
    if (request) location.href = "/exercise/add/question/ae/";
  },
  on(name, handler) {
    const listener = (event) => handler(event.detail);
    handlers.set(handler, listener);
    events.addEventListener(name, listener);
  },
  off(name, handler) {
    events.removeEventListener(name, handlers.get(handler));
  },
  trigger(event) {
    const detail = typeof event === "string" ? { type: event } : event;
    events.dispatchEvent(new CustomEvent(detail.type, { detail }));
  },
};

form.addEventListener("submit", async (event) => {
  event.preventDefault();
  const reply = await fetch("/auth/login/member", {
    method: "POST",
    body: new URLSearchParams(new FormData(form)),
  });
  const { responseHeader, response } = await reply.json();
  if (responseHeader.status === 0) {
    location.href = `/account/signin-complete/zembra?redirect=${encodeURIComponent(returnTo)}`;
  } else {
    form.querySelector("[role=alert]").textContent = response.message;
  }
});

frame.src = frame.dataset.src;
