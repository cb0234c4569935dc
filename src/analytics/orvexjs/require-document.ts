// Stands before all else: the library's defaults are read from the page.
if (typeof document === "undefined") throw new Error("orvexjs requires a window with a document");
