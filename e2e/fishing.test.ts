import { expect, test } from 'vitest';
import { clock, type Player, pass, play } from './driver/play.ts';

clock.frame = 1 / 20;

const GAME = 6;
/** Seconds until the phone knows how slow its line is. */
const BEATS = 5;
/** More seconds than a cast takes. */
const LONGEST = 120;

/** Whether a throw now would meet something that is worth it: a net needs 0.3 s to each layer. */
function isWorthIt(player: Player): boolean {
  const { cast } = player.state().pond;
  if (!cast?.canThrow) return false;
  return cast.fish.some(
    ({ x, speed, layer, points }) => points > 2 && Math.abs(x + speed * 0.3 * (layer + 1) - cast.net) < 30,
  );
}

async function beginCast(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  player.order('setlv,30');
  await player.until(({ cycle }) => cycle.game);
  player.open('XunHuanDlg', GAME);
  // So slow that a throw comes in time only if both clocks show the same.
  player.order('delay,1200,100');
  await pass(BEATS);
  await player.tap('btnStart');
  await player.until(({ pond }) => pond.cast);
  return player;
}

/** Throws at all that is worth it, up to so many times or until the cast is over. Gives the points that the player has seen. */
async function aim(player: Player, most = Number.POSITIVE_INFINITY): Promise<number> {
  let caught = 0;
  for (let left = LONGEST; ; left -= clock.frame) {
    expect(left).toBeGreaterThan(0);
    if (isWorthIt(player)) await player.tap('btn_puyu');
    const { cast } = player.state().pond;
    if (!cast) return caught;
    caught = cast.caught;
    if (cast.throws >= most) return caught;
    await pass(clock.frame);
  }
}

test('a cast on a slow line brings the points that the player has seen', async () => {
  const player = await beginCast('ava');
  const caught = await aim(player);
  await player.see('Start');
  await pass(3);
  expect(caught).toBeGreaterThan(0);
  expect(player.state().pond).toMatchObject({ free: 0, points: caught });
});

test('a cast that is cut off goes on, and what was thrown before counts', async () => {
  const player = await beginCast('gm-angler');
  const before = await aim(player, 2);
  player.order('kick');
  const caught = await aim(player);
  await player.see('Start');
  await pass(3);
  expect(caught).toBeGreaterThan(before);
  expect(player.state().pond).toMatchObject({ free: 0, points: caught });
});
