const PLAIN: Record<string, string> = { "‘": "'", "’": "'", "“": '"', "”": '"', "−": "-" };

/** Phones write "don’t" and "−3" where a computer's keys give "don't" and "-3". */
export const plainSigns = (text: string): string => text.replace(/[‘’“”−]/g, (sign) => PLAIN[sign]!);
