import { StringUtils } from '../string-utils';

export type ReadField = (field: string) => unknown;

interface Split {
  (field: string, separator: string): unknown[];
  (field: string, separator1: string, separator2: string): unknown[];
}
type Split3 = (field: string, separator1: string, separator2: string, separator3: string) => unknown[];

/** How the fields of a column are read, by the type that stands in the table's second line. */
export function columnReader(type: string): ReadField | undefined {
  const word = type.toLowerCase();
  if (['number', 'int', 'float'].includes(word)) return readNumber;
  if (word === 'string') return readText;
  if (/^(numbers|ints)/.test(word)) {
    return listReader(
      word.replace('numbers', '').replace('ints', ''),
      StringUtils.string2NumberArr,
      StringUtils.string2NumberArr3,
    );
  }
  if (word.startsWith('array')) {
    return listReader(word.replace('array', ''), StringUtils.string2Arr, StringUtils.string2Arr3);
  }
  return undefined;
}

const readNumber: ReadField = (field) => (field.trim() === '' ? null : Number(field));
const readText: ReadField = (field) => (field.includes('\\n') ? field.replaceAll('\\n', '\n') : field);

/** Lists are split at ";", or at the characters behind the type's word: `numbers;,` holds lists of lists. */
function listReader(separators: string, split: Split, split3: Split3): ReadField | undefined {
  const [first = ';', second, third] = separators;
  if (separators.length > 3) return undefined;
  if (second && third) return (field) => split3(field, first, second, third);
  if (second) return (field) => split(field, first, second);
  return (field) => split(field, first);
}
