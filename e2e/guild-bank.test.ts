import { expect, test } from 'vitest';
import { type Player, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

const BAG = 0;
/** Nobody has worn it yet. */
const BLADE = 'E2403001';
const POINTS = 5000;

const gear = ({ items }: State): string[] => Object.keys(items[BAG] ?? {});

/** A member of a guild that nobody else plays in, at its bank. */
async function enter(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of ['setlv,45', 'guild,4,The Wet Boots', `attr,me,10017,${POINTS}`]) player.order(order);
  await player.until(({ guild }) => guild);
  player.open('GuildDlg');
  await player.tap('Bank');
  await player.see('My Gear');
  return player;
}

const pointsOf = (player: Player): number => Number(player.find('jifen')?.text);

/** Does it twice, and the line is cut before he hears what came of it. */
async function insist(player: Player, piece: string, deed: string): Promise<void> {
  await player.until(() => player.find(piece), 5).catch(() => {
    console.log(JSON.stringify([player.texts(), player.state().items, player.state().dialogs, player.state().guild]));
  });
  player.order('delay,4000,100');
  for (let i = 0; i < 2; i++) {
    await player.tap(piece);
    await player.tap(deed);
    await player.tap('btnOk');
  }
  player.order('kick');
}

test('a piece goes through the guild bank on a bad line, and two want it', async () => {
  const giver = await enter('gm-gives');
  const taker = await enter('gm-takes');
  const before = gear(giver.state()).length;
  giver.order(`give,${BLADE},1`);
  await insist(giver, `My Gear/item_${BLADE}`, 'Donate');
  await giver.until((state) => gear(state).length === before && pointsOf(giver) > POINTS);
  const price = pointsOf(giver) - POINTS;

  const piece = `Guild Bank/item_${BLADE}`;
  await taker.see(piece);
  await insist(taker, piece, 'Exchange');
  const [uuid] = await taker.until((state) => gear(state).length > 0 && gear(state));
  await taker.until(() => pointsOf(taker) < POINTS);
  expect(POINTS - pointsOf(taker)).toBe(Math.round(1.5 * price));
  expect(gear(taker.state())).toEqual([uuid]);
});
