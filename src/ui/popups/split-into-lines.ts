const LINE_BREAK = /\n|<br\s*\/?>/i;
const TAG_PATTERN = /<(\/?)(?:color|outline|u|on)(?=[\s=>])[^>]*>/gi;

/** Splits a text into its lines. A tag that is open at the end of a line is opened again in the next one. */
export function splitIntoLines(markup: string): string[] {
  const open: string[] = [];
  return markup.split(LINE_BREAK).map((row) => {
    const begun = open.join('');
    for (const [tag, slash] of row.matchAll(TAG_PATTERN)) {
      if (slash) open.pop();
      else open.push(tag);
    }
    return begun + row;
  });
}
