import type { Naming, ServerNames } from '../platform/platform-config';

/** Servers for testing: all channels call them the same. */
const isTestServer = (index: number): boolean => index > 10_000 && index <= 20_000;

/** What a server is called that has no name of its own. */
export function nameOfServer(index: number, names: ServerNames): string {
  if (isTestServer(index)) return `${index} Server`;
  return write(realIndex(index, names), isSecond(index, names) ? names.second!.one : names.one);
}

/** What a range of servers is called. All of them are in the same group. */
export function nameOfRange(start: number, end: number, names: ServerNames): string {
  const range = `${realIndex(start, names)}-${realIndex(end, names)}`;
  return write(range, isSecond(end, names) ? names.second!.range : names.range);
}

const isSecond = (index: number, { second }: ServerNames): boolean => !!second && index > second.after;

/** The second group counts from 1 again. */
const realIndex = (index: number, names: ServerNames): number =>
  isSecond(index, names) ? index - names.second!.after : index;

const write = (number: number | string, { prefix = '', suffix = ' Server' }: Naming = {}): string =>
  prefix + number + suffix;
