// Loads the widget of the discussion service at once, and hands it to whoever asks for it.
window.Quorvi = {
  widget: import("/quorvi/ui/quorvi").then((module) => module.Widget),
  require(_names, take) {
    this.widget.then(take);
  },
};
