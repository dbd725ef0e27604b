const BREAK = /\n|<br\s*\/?>/i;
const TAG = /<(\/?)(?:color|outline|u|on)(?=[\s=>])[^>]*>/gi;

/** Cuts a text into its lines. A tag that is open where a line ends is opened again for the next one. */
export function ruleRows(markup: string): string[] {
  const open: string[] = [];
  return markup.split(BREAK).map((row) => {
    const begun = open.join('');
    for (const [tag, slash] of row.matchAll(TAG)) {
      if (slash) open.pop();
      else open.push(tag);
    }
    return begun + row;
  });
}
