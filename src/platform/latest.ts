/**
 * Where one question follows another, as while someone types, only the answer to the last one counts:
 *
 *   const ask = latest();
 *   const isLatest = ask();
 *   const hits = await search(text);
 *   if (isLatest()) update({ hits });
 */
export function latest(): () => () => boolean {
  let asked = 0;
  return () => {
    const own = ++asked;
    return () => own === asked;
  };
}
