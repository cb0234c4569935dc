// Stands in for the module loader of the site's pages. A module without a name gets the one by which it was asked for.
const modules = new Map();
/** What a script defines while it runs. */
let defined = null;

/** Folders by the first part of a name. */
const folders = { common: "common/js" };

function addressOf(name) {
  const [first, ...rest] = name.split("/");
  return first === "media" ? `/${name}.js` : `/media/${[folders[first] ?? first, ...rest].join("/")}.js`;
}

function load(name) {
  if (!modules.has(name)) modules.set(name, name.startsWith("text!") ? text(name.slice(5)) : script(name));
  return modules.get(name);
}

async function text(name) {
  const reply = await fetch(`/media/${name}`);
  return reply.text();
}

function script(name) {
  return new Promise((resolve, reject) => {
    const element = document.createElement("script");
    element.src = addressOf(name);
    element.addEventListener("load", () => {
      const made = defined;
      defined = null;
      if (made) resolve(make(...made));
      else reject(new Error(`${name} defines nothing`));
    });
    element.addEventListener("error", () => reject(new Error(`${name} is missing`)));
    document.head.append(element);
  });
}

async function make(needed, factory) {
  return factory(...(await Promise.all(needed.map(load))));
}

window.define = (...given) => {
  const [factory, needed = [], name] = given.reverse();
  if (name) modules.set(name, make(needed, factory));
  else defined = [needed, factory];
};

window.require = (names, loaded, failed = console.error) => {
  Promise.all(names.map(load)).then((found) => loaded(...found), failed);
};

window.require.config = ({ paths }) => Object.assign(folders, paths);
