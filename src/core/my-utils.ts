import type { Node } from '../engine/node';
import { setGrey } from '../engine/pictures/grey';
import type { Pressable } from '../engine/touch/pressable';
import { MyLog } from './my-log';
import { StringUtils } from './string-utils';

const UNITS = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

export class MyUtils {
  static setBtnEnabeld(button: Pressable, enabled: boolean): void {
    button.active = enabled;
  }

  /** The node with all that is on it. */
  static setAllGray(node: Node, gray: boolean): void {
    setGrey(node, gray);
  }

  /** "9,999", then "12.3K": cut, never rounded up. */
  static formatNum(value: number): string {
    return shorten(value, 10_000);
  }

  /** The same for large numbers: "99,999", then "123.4K". */
  static formatNum2(value: number): string {
    return shorten(value, 100_000);
  }

  /** "MM:SS", from an hour on "HH:MM:SS". */
  static formatTime(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    const rest = [Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60];
    return (hours > 0 ? [hours, ...rest] : rest).map((part) => StringUtils.padStart0(part, 2)).join(':');
  }

  /** A whole number from `min` to `max`, both included. */
  static randomNum(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  /** "String", "Array", "Number", "Object" … */
  static getDataType(value: unknown): string {
    return Object.prototype.toString.call(value).slice(8, -1);
  }

  static GetPreciseDecimal(value: number, digits: number): number {
    return shift(Math.round(shift(value, digits)), -digits);
  }

  /** 0.1 × 3 is 0.3. */
  static numAccMul(a: number, b: number): number {
    const [x, y] = [digitsOf(a), digitsOf(b)];
    return shift(shift(a, x) * shift(b, y), -x - y);
  }

  static numFloatDiv(a: number, b: number): number {
    const digits = Math.max(digitsOf(a), digitsOf(b));
    return shift(a, digits) / shift(b, digits);
  }

  static numFloatSub(a: number, b: number): number {
    const digits = Math.max(digitsOf(a), digitsOf(b));
    return shift(shift(a, digits) - shift(b, digits), -digits);
  }

  static deepClone<T>(data: T): T {
    return structuredClone(data);
  }

  static Copy(text: string): void {
    if (navigator.clipboard) navigator.clipboard.writeText(text).catch((error) => MyLog.warn('nothing copied:', error));
    else copyFromField(text);
  }
}

/** Pages that came over plain http may only copy what is selected in them. */
function copyFromField(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.position = 'fixed';
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
}

/** "12,345". Lists write many numbers: the browser's own way takes a hundred times as long. */
export const withCommas = (value: number): string => `${Math.trunc(value)}`.replace(/\B(?=(\d{3})+$)/g, ',');

function shorten(value: number, from: number): string {
  const unit = Math.abs(value) >= from && UNITS.find(([size]) => Math.abs(value) >= size);
  if (!unit) return withCommas(value);
  const [size, letter] = unit;
  return Math.trunc(value / (size / 10)) / 10 + letter;
}

/** Moves the decimal point by so many digits, exactly: a plain multiplication would bring its error in. */
function shift(value: number, digits: number): number {
  const [mantissa, exponent = 0] = String(value).split('e');
  return Number(`${mantissa}e${Number(exponent) + digits}`);
}

/** How many digits stand behind the decimal point. */
function digitsOf(value: number): number {
  const [mantissa = '', exponent = 0] = String(value).split('e');
  return Math.max(0, (mantissa.split('.')[1]?.length ?? 0) - Number(exponent));
}
