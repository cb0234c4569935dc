// Stands in for the discussion service: what is written stays on the page.
export class Widget {
  /**
   * Posts live in this instance alone, so a reload starts with none.
   */
  #posts = [];
  #place;
  #group;

  constructor({ target, UUID, groupID = null }) {
    this.#place = document.querySelector(target);
    this.#group = groupID;
    this.#place.classList.add("discussion");
    this.#place.dataset.thread = UUID;
    this.#place.innerHTML = `<h2>Discussion</h2>
      <ul></ul>
      <form>
        <label>Your words <textarea rows="2" required></textarea></label>
        <button class="button small">Post</button>
      </form>`;
    this.#place.querySelector("form").addEventListener("submit", (event) => {
      // Without this the browser would submit the form and load the page anew, losing the posts.
      event.preventDefault();
      this.#post(event.target.querySelector("textarea"));
    });
  }

  events = {
    on() {},
    // Answers at once with the group's number, or null where none was given; other questions get
    // undefined.
    send: (question) => (question === "getGroupID" ? this.#group : undefined),
  };

  #post(field) {
    this.#posts.push(field.value);
    const post = document.createElement("li");
    // Set as text, so markup in a post is shown and not run.
    post.textContent = field.value;
    this.#place.querySelector("ul").append(post);
    field.value = "";
  }

  getPostCount() {
    return this.#posts.length;
  }

  removeQuorvi() {
    this.#place.replaceChildren();
  }
}
