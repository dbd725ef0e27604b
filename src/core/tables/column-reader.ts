export type ParseField = (field: string) => unknown;

/** Returns the function that parses the fields of a column, by the type in the second line of the table. */
export function createFieldParser(type: string): ParseField | undefined {
  const word = type.toLowerCase();
  if (['number', 'int', 'float'].includes(word)) return parseNumber;
  if (word === 'string') return parseText;
  if (/^(numbers|ints)/.test(word)) return createListParser(word.replace('numbers', '').replace('ints', ''), Number);
  if (word.startsWith('array')) return createListParser(word.replace('array', ''), (piece) => piece);
  return undefined;
}

/** Parses a number. An empty field is `null`, not 0. */
const parseNumber: ParseField = (field) => {
  const value = Number(field);
  return value === 0 && field.trim() === '' ? null : value;
};

const parseText: ParseField = (field) => (field.includes('\\n') ? field.replaceAll('\\n', '\n') : field);

/** Lists are split at ";", or at the characters after the type: `numbers;,` is a list of lists. */
const createListParser = (separators: string, read: ParseField): ParseField | undefined =>
  separators.length > 3 ? undefined : createSplitParser(separators || ';', read);

function createSplitParser(separators: string, read: ParseField): ParseField {
  const separator = separators.charAt(0);
  const readPiece = separators.length > 1 ? createSplitParser(separators.slice(1), read) : read;
  // A loop instead of `split`, which takes much longer for short texts.
  return (field) => {
    const list: unknown[] = [];
    if (!field) return list;
    let start = 0;
    let end = field.indexOf(separator);
    while (end >= 0) {
      list.push(readPiece(field.slice(start, end)));
      start = end + 1;
      end = field.indexOf(separator, start);
    }
    list.push(readPiece(field.slice(start)));
    return list;
  };
}
