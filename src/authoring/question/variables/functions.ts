interface Entry {
  /** What it puts into a rule. */
  text: string;
  tip: string;
  /** Has a page of its own in the reference of the language that it comes from. */
  isExplained?: true;
}

const ref = (text: string, tip: string): Entry => ({ text, tip, isExplained: true });
const own = (text: string, tip: string): Entry => ({ text, tip });

export const constants: Entry[] = [
  ref("E", "Returns Euler's number(approx. 2.718)"),
  ref("LN2", "Returns the natural logarithm of 2(approx. 0.693)"),
  ref("LN10", "Returns the natural logarithm of 10(approx. 2.302)"),
  ref("LOG2E", "Returns the base-2 logarithm of E(approx. 1.442)"),
  ref("LOG10E", "Returns the base-10 logarithm of E(approx. 0.434)"),
  ref("PI", "Returns PI (approx. 3.14)"),
  ref("SQRT1_2", "Returns the square root of 1/2 (approx. 0.707)"),
  ref("SQRT2", "Returns the square root of 2 (approx. 1.414)"),
];

export const functions: Entry[] = [
  own(
    "random(x)",
    "Returns a pseudo-random value in the specified array or in the range between 0 to specified number. Th x can be an array or a number.",
  ),
  own("shuffle(x)", "Returns the entire array in random order(shuffled). Th x must be array."),
  own("sort(x)", "It sorts the elements of an array in place and returns the array. The x must be array."),
  own(
    "reverse(x)",
    "It reverses the order of the elements in the given array and returns it. The x must be array.",
  ),
  own("degrees(radian)", "Returns the converted degree value for the specified radian."),
  own("radians(degrees)", "Returns the converted radian value for the specified degree."),
  own("exp(x)", "Returns a natural logarithmic base raised to the specified power. The x must be a number."),
  ref("log10(x)", "Returns the natural logarithm (base 10) of x"),
  ref("log(x)", "Returns the natural logarithm (base E) of x"),
  ref("abs(x)", "Returns the absolute value of x"),
  ref("round(x)", "Rounds x to the nearest integer"),
  ref("acos(x)", "Returns the arccosine of x, in radians"),
  ref("asin(x)", "Returns the arcsine of x, in radians"),
  ref("atan(x)", "Returns the arctangent of x as a numeric value between -PI/2 and PI/2 radians"),
  ref("atan2(y,x)", "Returns the arctangent of the quotient of its arguments"),
  ref("cos(x)", "Returns the cosine of x (x is in radians)"),
  ref("sin(x)", "Returns the sine of x (x is in radians)"),
  ref("tan(x)", "Returns the tangent of an angle"),
  ref("ceil(x)", "Returns x, rounded upwards to the nearest integer"),
  ref("floor(x)", "Returns x, rounded downwards to the nearest integer"),
  ref("max(x,y,z)", "Returns the number with the highest value"),
  ref("min(x,y,z)", "Returns the number with the lowest value"),
  ref("pow(x,y)", "Returns the value of x to the power of y"),
  ref("sqrt(x)", "Returns the square root of x"),
  own("gcd(a, b)", "Returns greatest common divisor for 2 integers. Both a and b must be integers."),
  own("lcm(a, b)", "Returns least common multiple for 2 integers. Both a and b must be integers."),
  own(
    "reduceFrac(n, d)",
    "Returns numerator and denominator by reducing a fraction. Both n and d must be integers.",
  ),
  own(
    "if2mn(n, d)",
    "Converts improper fraction to a mixed number. Returns integer part, reduced numerator and denominator. Both n and d must be integers.",
  ),
];

export const explanationOf = ({ text }: Entry): string =>
  `https://developer.mozilla.org/docs/Web/JavaScript/Reference/Global_Objects/Math/${text.replace(/\(.*/, "")}`;
