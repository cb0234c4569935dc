// Known before the engine, which is ten times as large, so that both load at once.
import "katex/dist/katex.min.css";
import "./formula.css";
