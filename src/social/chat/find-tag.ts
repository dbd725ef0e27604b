import { MyLog } from '../../core/my-log';

/** Fields in the JSON of a tag. Players can write anything there: invalid JSON has no fields. */
export function parseFields(json: string): Readonly<Record<string, unknown>> {
  try {
    return { ...JSON.parse(json) };
  } catch (error) {
    MyLog.log('invalid JSON in a chat tag:', error);
    return {};
  }
}

/** Finds the text between the first opening and the last closing tag of a name, with its start and end. */
export function findTag(text: string, name: string): { inner: string; start: number; end: number } | undefined {
  const [open, close] = [`<${name}>`, `</${name}>`];
  const start = text.indexOf(open);
  const last = text.lastIndexOf(close);
  if (start < 0 || last < start + open.length) return undefined;
  return { inner: text.slice(start + open.length, last), start, end: last + close.length };
}
