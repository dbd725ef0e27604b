import { expect, test } from 'vitest';
import { clock, type Player, pass, play } from './driver/play.ts';

clock.frame = 1 / 20;

const FISHING_TAB = 6;
/** Seconds until the client has measured the latency of its connection. */
const LATENCY_CHECK_SECONDS = 5;
/** Seconds after which every cast is over. */
const MAX_CAST_SECONDS = 120;

/** Whether a net that is thrown now would catch a fish worth more than 2 points. It needs 0.3 s to each layer. */
function canCatchFish(player: Player): boolean {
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
  player.open('XunHuanDlg', FISHING_TAB);
  // With this latency a throw is in time only if client and server agree on the time.
  player.order('delay,1200,100');
  await pass(LATENCY_CHECK_SECONDS);
  await player.tap('btnStart');
  await player.until(({ pond }) => pond.cast);
  return player;
}

/**
 * Throws the net at every worthwhile fish, until the cast is over or `most` nets are thrown. Returns the points that
 * the player has seen.
 */
async function catchFish(player: Player, most = Number.POSITIVE_INFINITY): Promise<number> {
  let caught = 0;
  for (let left = MAX_CAST_SECONDS; ; left -= clock.frame) {
    expect(left).toBeGreaterThan(0);
    if (canCatchFish(player)) await player.tap('btn_puyu');
    const { cast } = player.state().pond;
    if (!cast) return caught;
    caught = cast.caught;
    if (cast.throws >= most) return caught;
    await pass(clock.frame);
  }
}

test('a cast on a slow line brings the points that the player has seen', async () => {
  const player = await beginCast('ava');
  const caught = await catchFish(player);
  await player.see('Start');
  await pass(3);
  expect(caught).toBeGreaterThan(0);
  expect(player.state().pond).toMatchObject({ free: 0, points: caught });
});

test('a cast goes on after a lost connection, and the nets thrown before count', async () => {
  const player = await beginCast('gm-angler');
  const before = await catchFish(player, 2);
  player.order('kick');
  const caught = await catchFish(player);
  await player.see('Start');
  await pass(3);
  expect(caught).toBeGreaterThan(before);
  expect(player.state().pond).toMatchObject({ free: 0, points: caught });
});
