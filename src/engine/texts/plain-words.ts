import { parseRich } from '../rich-text/parse';

/** The words of a rich text in a single line, for labels: they know neither colours nor pictures. */
export const plainWords = (richText: string): string =>
  parseRich(richText)
    .map(({ text, picture }) => (picture ? ' ' : text))
    .join('')
    .replace(/[ \n]+/g, ' ')
    .trim();
