/** Stands for a picture that the site has: a quiet landscape in a colour of the name's own. SVG. */
export function samplePicture(name: string): string {
  const hue = [...name].reduce((sum, letter) => sum + 7 * letter.charCodeAt(0), 0) % 360;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180">
    <rect width="320" height="180" fill="hsl(${hue} 45% 88%)" />
    <circle cx="250" cy="50" r="26" fill="hsl(${hue} 60% 72%)" />
    <path d="M0 180 90 70l60 70 50-45 120 85Z" fill="hsl(${hue} 35% 48%)" />
  </svg>`;
}

/** Older texts have a picture of each formula. SVG. */
export function formulaPicture(tex: string): string {
  const text = tex.replace(/\\frac\{(.*?)\}\{(.*?)\}/g, "$1/$2").replace(/[<&]/g, "");
  const width = 16 + 10 * text.length;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="28">
    <text x="50%" y="20" text-anchor="middle" font-family="serif" font-style="italic" font-size="20">${text}</text>
  </svg>`;
}
