import { parseRich } from '../rich-text/parse';

/** Returns the words of a rich text in one line, for labels, which can't show colours or pictures. */
export const plainWords = (richText: string): string =>
  parseRich(richText)
    .map(({ text, picture }) => (picture ? ' ' : text))
    .join('')
    .replace(/[ \n]+/g, ' ')
    .trim();
