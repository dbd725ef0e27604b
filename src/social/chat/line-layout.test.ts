/*
 * Checks when `LineLayouts` leaves out the speaker's name, when it shows the time, and when it
 * keeps a layout. Lines are placed in minutes after one start, which makes the gaps exact.
 */
import { expect, test } from 'vitest';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MINUTE } from '../../core/time/time-display';
import type { ChatLine } from './chat-line';
import { LineLayouts } from './line-layout';
import { lineOf } from './testing';

const start = SvrTimeUtils.svrCurTime;
const at = (minutes: number, more: Partial<ChatLine> = {}) =>
  lineOf(`${minutes}`, { time: start + minutes * MINUTE, ...more });

// The lines at 2 and 10 minutes lie right on the limits: after exactly 2 the name is shown again,
// and after exactly 10 the time appears.
test.each<[string, ChatLine, isMore: boolean, tellsTime: boolean]>([
  ['the same speaker at once', at(1), true, false],
  ['the same speaker a little later', at(2), false, false],
  ['on another channel', at(1, { type: 3 }), false, false],
  ['another speaker', at(1, { senderId: 'c' }), false, false],
  ['after a pause', at(10), false, true],
])('a line after one by Bram: %s', (_case, line, isMore, tellsTime) => {
  const [, saying] = new LineLayouts().layoutsFor([at(0), line]);
  expect([saying!.isMore, !!saying!.above]).toEqual([isMore, tellsTime]);
});

test('rows stay the same when the oldest line is dropped, and change when a line is inserted before them', () => {
  const [first, second, third, between] = [at(0), at(0.5), at(1), at(0.7, { senderId: 'c' })];
  const sayings = new LineLayouts();
  const [, old, next] = sayings.layoutsFor([first!, second!, third!]);
  expect(sayings.layoutsFor([second!, third!])).toEqual([old, next]);
  const [same, , other] = sayings.layoutsFor([second!, between!, third!]);
  // `third` now follows another speaker, so its old layout would leave it without a name below his
  // line.
  expect([same === old, other === next, other!.isMore]).toEqual([true, false, false]);
});
