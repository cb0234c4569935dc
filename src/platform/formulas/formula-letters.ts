// A file of its own, so that the fonts load beside the engine, which is ten times as large, and not after it.
import "katex/dist/katex.min.css";
import "./formula.css";
