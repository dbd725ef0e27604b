/*
 * Plays the first quest until it offers a weapon, and compares what the item's tip promises with
 * what the character gains. A second page in the same browser context plays a witness, who shows
 * whether other players see the new weapon too. The values before the change are read first, since
 * the later waits look for a difference from them. At the end the weapon is taken off and followed
 * into the bag.
 */
import assert from 'node:assert/strict';
import { Game } from './driver/game.ts';
import { road } from './driver/road.ts';
import type { State } from './driver/state.ts';

const ACCOUNT = 'first-find';
/** Of the worn set, and of the bag for gear. */
const [WORN, BAG] = [2, 0];

/** The numbers that stand in a tip after a word, as in "Equipped 120 ▲ 18 138 Score". One of them comes a little later. */
const numbersAfter = (game: Game, word: string, count: number): Promise<number[]> =>
  game.until(async () => {
    const texts = await game.texts();
    // For "Equipped" and a count of 3 the example gives 120, 18 and 138. The word must be on the
    // screen already: if it is missing, indexOf gives -1 and the slice starts at the first text.
    const numbers = texts.slice(texts.indexOf(word) + 1, texts.indexOf(word) + 1 + count).map(Number);
    // A text that is not a number becomes NaN, which gives false and makes the wait try again.
    return numbers.every(Number.isFinite) && numbers;
  });

/** The damage of the worn weapon and of the new one. */
async function damages(game: Game): Promise<number[][]> {
  // Takes only texts that are a range as a whole, such as "12-18", in the order of the screen. The
  // caller relies on the worn weapon coming first.
  const ranges = (await game.texts()).filter((text) => /^\d+-\d+$/.test(text));
  return ranges.map((range) => range.split('-').map(Number));
}

/** What others see in his hand. */
const handOf = (id: string) => (state: State) => state.entities.find((one) => one.id === id)?.weapon?.zhu;

road('the first monster leaves a better weapon, and one tap puts it into his hand', async (game) => {
  const witness = new Game(await game.page.context().newPage());
  await witness.open('/?account=witness&open');
  await game.open(`/?account=${ACCOUNT}&open`);
  await game.see("Tap here whenever you don't know what to do.");
  await game.tap('mainNode');
  await game.tap('listTask');
  await game.tap('btnjiequ');
  await game.tap('Complete');
  await game.tap('Accept');
  await game.see('Obtain:');
  await game.tap('offered');
  await game.see('Equipped');
  const [worn = 0, gain = 0, score = 0] = await numbersAfter(game, 'Equipped', 3);
  const [old = [], next = []] = await damages(game);
  assert.equal(score - worn, gain);
  const { player: before } = await game.state();
  const hand = handOf(before.id);
  const plain = await witness.until(hand);
  await game.tap('btn2');
  await game.tap('btnOk');
  const after = await game.until(({ player }) => player.power !== before.power && player);
  assert.deepEqual(
    [after.power - before.power, after.minAttack - before.minAttack, after.maxAttack - before.maxAttack],
    [gain, next[0]! - old[0]!, next[1]! - old[1]!],
  );
  // The second part is needed because a missing weapon also differs from the plain one, but must
  // not count as the better one.
  const better = await witness.until((state) => hand(state) !== plain && hand(state));
  assert.equal(hand(await game.state()), better);

  const [uuid = ''] = Object.keys((await game.state()).items[WORN]!);
  await game.tap('tabRole');
  await game.tap('equip0');
  await game.tap('Unequip');
  // Both have to hold in the same state: the piece has left the worn set and lies in the bag under
  // the same uuid.
  await game.until(({ items }) => !items[WORN]?.[uuid] && items[BAG]?.[uuid]);
});
