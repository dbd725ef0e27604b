import { expect, test } from 'vitest';
import { clock, type Player, pass, play } from './driver/play.ts';

clock.frame = 1 / 20;

const GAME = 6;
/** Seconds until the phone knows how slow its line is. */
const BEATS = 5;

/** Whether a throw now would meet something that is worth it: a net needs 0.3 s to each layer. */
function isWorthIt(player: Player): boolean {
  const { cast } = player.state().pond;
  if (!cast?.canThrow) return false;
  return cast.fish.some(
    ({ x, speed, layer, points }) => points > 2 && Math.abs(x + speed * 0.3 * (layer + 1) - cast.net) < 30,
  );
}

test('a cast: who aims has fish, also when he is cut off in the middle, and the server reckons the same', async () => {
  const ava = await play('account=ava&open');
  ava.order('setlv,30');
  await ava.until(({ cycle }) => cycle.game);
  ava.open('XunHuanDlg', GAME);
  // So slow that a throw comes in time only if both clocks show the same.
  ava.order('delay,1200,100');
  await pass(BEATS);
  await ava.tap('btnStart');
  await ava.until(({ pond }) => pond.cast);
  let caught = 0;
  let isCutOff = false;
  for (; ava.state().pond.cast; await pass(0.05)) {
    if (isWorthIt(ava)) await ava.tap('btn_puyu');
    const { cast } = ava.state().pond;
    if (!cast) break;
    caught = cast.caught;
    // What he had thrown by then counts.
    if (isCutOff) expect(cast.throws).toBeGreaterThanOrEqual(2);
    else if (cast.throws === 2) {
      isCutOff = true;
      ava.order('kick');
    }
  }
  await ava.see('Start');
  await pass(3);
  expect([isCutOff, caught > 4]).toEqual([true, true]);
  expect(ava.state().pond).toMatchObject({ free: 0, points: caught });
});
