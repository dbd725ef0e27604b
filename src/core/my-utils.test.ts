/*
 * Checks the number, time and decimal helpers at the values where their output changes form or
 * where plain floating-point arithmetic would be slightly off.
 */
import { describe, expect, it } from 'vitest';
import { MyUtils } from './my-utils';

it.each([
  [0, '0', '0'],
  [9999, '9,999', '9,999'],
  [10_000, '10K', '10,000'],
  [12_399, '12.3K', '12,399'],
  [99_999, '99.9K', '99,999'],
  [100_000, '100K', '100K'],
  [999_999, '999.9K', '999.9K'],
  [10_000_000, '10M', '10M'],
  [48_290_000, '48.2M', '48.2M'],
  [3_999_999_999, '3.9B', '3.9B'],
  [-12_399, '-12.3K', '-12,399'],
])('shortens %d', (value, count, score) => {
  // 12,399 is cut to 123 hundreds and becomes 12.3K, while `formatNum2` still writes it out below
  // 100,000.
  expect([MyUtils.formatNum(value), MyUtils.formatNum2(value)]).toEqual([count, score]);
});

it.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [3599, '59:59'],
  [3600, '01:00:00'],
  [360_061, '100:01:01'],
])('writes %d seconds', (seconds, text) => {
  // Hours aren't limited to two digits: 360,061 seconds are 100 hours, 1 minute and 1 second.
  expect(MyUtils.formatTime(seconds)).toBe(text);
});

describe('decimals', () => {
  it.each([
    ['0.1 × 3', MyUtils.numAccMul(0.1, 3), 0.3],
    ['1.15 × 100', MyUtils.numAccMul(1.15, 100), 115],
    ['1e-7 × 3', MyUtils.numAccMul(1e-7, 3), 3e-7],
    ['0.3 ÷ 0.1', MyUtils.numFloatDiv(0.3, 0.1), 3],
    ['0.3 − 0.1', MyUtils.numFloatSub(0.3, 0.1), 0.2],
    ['1e21 − 1', MyUtils.numFloatSub(1e21, 1), 1e21],
    ['1.005 to 2 digits', MyUtils.GetPreciseDecimal(1.005, 2), 1.01],
    ['1234.5 to 1 digit', MyUtils.GetPreciseDecimal(1234.5, 1), 1234.5],
  ])('%s', (_, result, exact) => {
    // `toBe` allows no tolerance. 1.15 × 100 is computed as 115 × 100 = 11500, then moved back two
    // digits to 115.
    expect(result).toBe(exact);
  });
});
