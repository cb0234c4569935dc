// A concept's page: its text, and beside it the practice or the badge that leads there.
const { encodedId, handle, role } = document.querySelector("main").dataset;

// These globals are set before the badge module is required at the end, so that it can find them
// when it runs.
window.isPracticeWidgetView = true;
// The role is empty for a visitor, which gives no roles and signed out; "teacher" gives one role
// and signed in.
window.vbdweb_roles = role ? [role] : [];
window.zembra_signed_in = role !== "";
window.vbdweb = { alertToSignin: openSignIn };

window.practiceWidgetRenderer = {
  render(section, address, { onMinimize, onMaximize, onNormalize }) {
    const place = document.getElementById(section);
    const box = document.createElement("div");
    box.className = "widget-container";
    const frame = document.createElement("iframe");
    frame.className = "widget-iframe";
    frame.title = "Practice";
    // Nothing loads where the widget has no room.
    frame.loading = "lazy";
    frame.src = address;

    // Kept between clicks: the frame's height is noted before enlarging and put back after
    // onNormalize, so that it wins over a height set there.
    let usualHeight = "";
    const controls = document.createElement("div");
    controls.className = "widget-controls";
    const size = button("Enlarge", () => {
      // The class on the section tells the present state, so isLarge is the state this click leads
      // to.
      const isLarge = !place.classList.contains("practiceWidget-static-class");
      size.textContent = isLarge ? "Restore" : "Enlarge";
      if (isLarge) {
        usualHeight = frame.style.height;
        onMaximize();
      } else {
        onNormalize();
        frame.style.height = usualHeight;
      }
    });
    controls.append(size, button("Minimise", onMinimize));
    box.append(frame);
    // Replaces what the section held, so rendering again leaves one widget and not two.
    place.replaceChildren(controls, box);
  },
};

function button(label, act) {
  const element = document.createElement("button");
  element.type = "button";
  element.textContent = label;
  element.addEventListener("click", act);
  return element;
}

function openSignIn() {
  require(["common/views/login.popup.view"], (popup) => popup.showLoginDialogue());
}

// The page has this button for visitors alone, hence the optional call.
document.getElementById("top_nav_signin")?.addEventListener("click", openSignIn);
require(["common/utils/practice_badge"], (badge) => badge.init({ encodedId, handle }));
