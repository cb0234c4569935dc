// Frames the question builder as the editor of lessons does, and shows what the builder calls.
const calls = document.getElementById("calls");
const { object } = document.querySelector("main").dataset;

function tell(name, ...values) {
  const entry = document.createElement("li");
  entry.textContent = `${name}(${values.map((value) => JSON.stringify(value)).join(", ")})`;
  calls.append(entry);
}

window.getIloId = () => {
  tell("getIloId");
  return object;
};
window.renderIlo = (...values) => tell("renderIlo", ...values);
for (const name of ["removeILO", "removeQuestion"])
  window[name] = (...values) => {
    tell(name, ...values);
    document.getElementById("assessmentFrame").remove();
  };
