import type { Node } from '../engine/node';
import { setGrey } from '../engine/pictures/grey';
import type { Pressable } from '../engine/touch/pressable';
import { MyLog } from './my-log';
import { StringUtils } from './string-utils';

const NUMBER_UNITS = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

export class MyUtils {
  static setBtnEnabeld(button: Pressable, enabled: boolean): void {
    button.active = enabled;
  }

  /** Makes a node and everything in it grey, or coloured again. */
  static setAllGray(node: Node, gray: boolean): void {
    setGrey(node, gray);
  }

  /** Formats a number as "9,999", and from 10,000 on as "12.3K". Digits are cut off, never rounded up. */
  static formatNum(value: number): string {
    return abbreviateNumber(value, 10_000);
  }

  /** Formats a number like `formatNum`, but shortens it only from 100,000 on: "99,999", "123.4K". */
  static formatNum2(value: number): string {
    return abbreviateNumber(value, 100_000);
  }

  /** Formats seconds as "MM:SS", from an hour on as "HH:MM:SS". */
  static formatTime(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    const rest = [Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60];
    return (hours > 0 ? [hours, ...rest] : rest).map((part) => StringUtils.padStart0(part, 2)).join(':');
  }

  /** Returns a random whole number from `min` to `max`, both included. */
  static randomNum(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  /** Returns the type of a value: "String", "Array", "Number", "Object" … */
  static getDataType(value: unknown): string {
    return Object.prototype.toString.call(value).slice(8, -1);
  }

  static GetPreciseDecimal(value: number, digits: number): number {
    return moveDecimalPoint(Math.round(moveDecimalPoint(value, digits)), -digits);
  }

  /** Multiplies without rounding errors: 0.1 × 3 is 0.3. */
  static numAccMul(a: number, b: number): number {
    const [x, y] = [countDecimals(a), countDecimals(b)];
    return moveDecimalPoint(moveDecimalPoint(a, x) * moveDecimalPoint(b, y), -x - y);
  }

  static numFloatDiv(a: number, b: number): number {
    const digits = Math.max(countDecimals(a), countDecimals(b));
    return moveDecimalPoint(a, digits) / moveDecimalPoint(b, digits);
  }

  static numFloatSub(a: number, b: number): number {
    const digits = Math.max(countDecimals(a), countDecimals(b));
    return moveDecimalPoint(moveDecimalPoint(a, digits) - moveDecimalPoint(b, digits), -digits);
  }

  static deepClone<T>(data: T): T {
    return structuredClone(data);
  }

  static Copy(text: string): void {
    if (navigator.clipboard) navigator.clipboard.writeText(text).catch((error) => MyLog.warn('nothing copied:', error));
    else copyFromField(text);
  }
}

/** Copies text on pages without https, where browsers copy only what is selected. */
function copyFromField(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.position = 'fixed';
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
}

/** Formats a number as "12,345". Lists need many of these, and the browser's own function is a hundred times slower. */
export const withCommas = (value: number): string => `${Math.trunc(value)}`.replace(/\B(?=(\d{3})+$)/g, ',');

function abbreviateNumber(value: number, from: number): string {
  const unit = Math.abs(value) >= from && NUMBER_UNITS.find(([size]) => Math.abs(value) >= size);
  if (!unit) return withCommas(value);
  const [size, letter] = unit;
  return Math.trunc(value / (size / 10)) / 10 + letter;
}

/** Moves the decimal point by this number of digits. A multiplication would add a rounding error. */
function moveDecimalPoint(value: number, digits: number): number {
  const [mantissa, exponent = 0] = String(value).split('e');
  return Number(`${mantissa}e${Number(exponent) + digits}`);
}

function countDecimals(value: number): number {
  const [mantissa = '', exponent = 0] = String(value).split('e');
  return Math.max(0, (mantissa.split('.')[1]?.length ?? 0) - Number(exponent));
}
