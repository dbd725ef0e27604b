/*
 * Passes a blade through the bank of a guild, once on a connection that breaks and once in a race
 * between two buyers. `openBank` brings a player into the guild with known points and the bank in
 * view, so results can be measured against `START_POINTS`. In both tests a member donates first,
 * and buyers have to see the piece in the bank before they tap it.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

const GEAR_BAG = ItemIndex.pteEquipBag;
/** Item that nobody has worn yet, so that it can be given away. */
const BLADE_ID = 'E2403001';
const START_POINTS = 5000;

/**
 * Keys of the items in the gear bag, or an empty list if the state has no such bag.
 */
const gear = ({ items }: State): string[] => Object.keys(items[GEAR_BAG] ?? {});

/** Plays a member of a guild in which there are no other real players, and opens the guild bank. */
async function openBank(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of ['setlv,45', 'guild,4,Late Again', `attr,me,10017,${START_POINTS}`]) player.order(order);
  await player.until(({ guild }) => guild);
  player.open('GuildDlg');
  await player.tap('Bank');
  await player.see('My Gear');
  return player;
}

/**
 * The label groups its digits, so "5,000" has to lose its comma to become 5000. While the label is
 * missing the result is NaN, for which both `>` and `<` are false, so a caller that waits simply
 * goes on waiting.
 */
const pointsOf = (player: Player): number => Number(player.find('jifen')?.text.replaceAll(',', ''));

async function trade(player: Player, piece: string, deed: string): Promise<void> {
  await player.tap(piece);
  await player.tap(deed);
  await player.tap('btnOk');
}

/** Sells or buys an item twice, and disconnects the player before the answer arrives. */
async function tradeTwiceAndDisconnect(player: Player, piece: string, deed: string): Promise<void> {
  // The delay has to be set before the trades, so that both are still unanswered when the kick
  // follows.
  player.order('delay,4000,100');
  await trade(player, piece, deed);
  await trade(player, piece, deed);
  player.order('kick');
}

test('on a bad line an item is donated to the guild bank once, and bought once for 150 % of its points', async () => {
  const giver = await openBank('gm-gives');
  const taker = await openBank('gm-takes');
  const before = gear(giver.state()).length;
  giver.order(`give,${BLADE_ID},1`);
  await tradeTwiceAndDisconnect(giver, `My Gear/item_${BLADE_ID}`, 'Donate');
  // The gear count alone would prove nothing: it also equals `before` as long as the given blade
  // hasn't arrived. The raised points show that the donation went through.
  await giver.until((state) => gear(state).length === before && pointsOf(giver) > START_POINTS);
  const price = pointsOf(giver) - START_POINTS;

  const piece = `Guild Bank/item_${BLADE_ID}`;
  await taker.see(piece);
  await tradeTwiceAndDisconnect(taker, piece, 'Exchange');
  const [uuid] = await taker.until((state) => gear(state).length > 0 && gear(state));
  await taker.until(() => pointsOf(taker) < START_POINTS);
  // If the donation brought 100 points, the purchase has to take 150. A second booking would make
  // it 300.
  expect(START_POINTS - pointsOf(taker)).toBe(Math.round(1.5 * price));
  // The key must still be the one seen first, with no second blade beside it.
  expect(gear(taker.state())).toEqual([uuid]);
});

test('an item that two members buy at the same time goes to one of them', async () => {
  const both = [await openBank('gm-first'), await openBank('gm-second')] as const;
  const [first] = both;
  first.order(`give,${BLADE_ID},1`);
  await trade(first, `My Gear/item_${BLADE_ID}`, 'Donate');
  const piece = `Guild Bank/item_${BLADE_ID}`;
  await Promise.all(both.map((player) => player.see(piece)));
  for (const player of both) player.order('delay,1000,0');
  const count = () => both.flatMap((player) => gear(player.state())).length;
  // Counted when both see the piece in the bank, so a single successful purchase makes it `held +
  // 1`, whoever wins.
  const held = count();
  await Promise.all(both.map((player) => trade(player, piece, 'Exchange')));
  // Either buyer may lose, so the message is awaited from both and the first to see it is enough.
  await Promise.race(both.map((player) => player.see('not in the guild bank any more')));
  await first.until(() => count() === held + 1);
});
