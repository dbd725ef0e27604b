import type { ServerNames, ServerNaming } from '../platform/platform-config';

/** Whether a server is for testing. Such servers have the same names in all channels. */
const isTestServer = (index: number): boolean => index > 10_000 && index <= 20_000;

/** Name of a server for which the endpoint sends no name. */
export function nameOfServer(index: number, names: ServerNames): string {
  if (isTestServer(index)) return `${index} Server`;
  return joinName(realIndex(index, names), isSecond(index, names) ? names.second!.one : names.one);
}

/** Name of a range of servers, which all belong to the same group. */
export function nameOfRange(start: number, end: number, names: ServerNames): string {
  const range = `${realIndex(start, names)}-${realIndex(end, names)}`;
  return joinName(range, isSecond(end, names) ? names.second!.range : names.range);
}

const isSecond = (index: number, { second }: ServerNames): boolean => !!second && index > second.after;

/** Number of a server within its group. The second group begins at 1 again. */
const realIndex = (index: number, names: ServerNames): number =>
  isSecond(index, names) ? index - names.second!.after : index;

const joinName = (number: number | string, { prefix = '', suffix = ' Server' }: ServerNaming = {}): string =>
  prefix + number + suffix;
