export type ReadField = (field: string) => unknown;

/** How the fields of a column are read, by the type that stands in the table's second line. */
export function columnReader(type: string): ReadField | undefined {
  const word = type.toLowerCase();
  if (['number', 'int', 'float'].includes(word)) return readNumber;
  if (word === 'string') return readText;
  if (/^(numbers|ints)/.test(word)) return listReader(word.replace('numbers', '').replace('ints', ''), Number);
  if (word.startsWith('array')) return listReader(word.replace('array', ''), (piece) => piece);
  return undefined;
}

/** An empty field is no 0. */
const readNumber: ReadField = (field) => {
  const value = Number(field);
  return value === 0 && field.trim() === '' ? null : value;
};

const readText: ReadField = (field) => (field.includes('\\n') ? field.replaceAll('\\n', '\n') : field);

/** Lists are split at ";", or at the characters behind the type's word: `numbers;,` holds lists of lists. */
const listReader = (separators: string, read: ReadField): ReadField | undefined =>
  separators.length > 3 ? undefined : splitter(separators || ';', read);

function splitter(separators: string, read: ReadField): ReadField {
  const separator = separators.charAt(0);
  const readPiece = separators.length > 1 ? splitter(separators.slice(1), read) : read;
  // By hand, because `split` takes much longer for short texts.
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
