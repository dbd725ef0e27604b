import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

/**
 * Returns the numbers that follow a word in an item's tip, as in "Equipped 120 ▲ 18 138 Score". Waits for them, as one
 * is added a little later.
 */
const readNumbersAfter = (player: Player, word: string, count: number): Promise<number[]> =>
  player.until(() => {
    const texts = player.texts();
    const numbers = texts.slice(texts.indexOf(word) + 1, texts.indexOf(word) + 1 + count).map(Number);
    return numbers.every(Number.isFinite) && numbers;
  });

/** Returns the damage ranges of the worn weapon and of the new one. */
function readDamageRanges(player: Player): number[][] {
  const ranges = player.texts().filter((text) => /^\d+-\d+$/.test(text));
  return ranges.map((range) => range.split('-').map(Number));
}

/** Returns the weapon that other players see in a character's hand. */
const weaponOf = (id: string) => (state: State) => state.entities.find((one) => one.id === id)?.weapon?.zhu;

test('one tap puts on a better weapon: its owner is as strong as its tip says, and others see it', async () => {
  const witness = await play('account=witness&open');
  const player = await play('account=first-find&open');
  await player.see("Tap here whenever you don't know what to do.");
  for (const button of ['mainNode', 'listTask', 'btnjiequ', 'Complete', 'Accept']) await player.tap(button);
  await player.see('Obtain:');
  // If other players have defeated all monsters nearby, the character wanders off. A tap on the quest leads it back. If
  // the quest is done by then, its dialog opens, and the weapon is offered only after that.
  const isOffered = () => player.until(() => player.find('offered'), 20).catch(() => false);
  for (let tries = 0; tries < 10 && !(await isOffered()); tries++)
    await player.tap(player.state().dialogs.includes('TaskNpcDlg') ? 'Complete' : 'mainNode');
  await player.tap('offered');
  await player.see('Equipped');
  const [worn = 0, gain = 0, score = 0] = await readNumbersAfter(player, 'Equipped', 3);
  const [old = [], next = []] = readDamageRanges(player);
  expect(score - worn).toBe(gain);
  const { player: before } = player.state();
  const hand = weaponOf(before.id);
  const plain = await witness.until(hand);
  await player.tap('btn2');
  const after = await player.until(({ player: now }) => now.power !== before.power && now);
  expect([after.power - before.power, after.minAttack - before.minAttack, after.maxAttack - before.maxAttack]).toEqual([
    gain,
    next[0]! - old[0]!,
    next[1]! - old[1]!,
  ]);
  const better = await witness.until((state) => hand(state) !== plain && hand(state));
  expect(hand(player.state())).toBe(better);
});

test('a weapon that is taken off lies in the bag', async () => {
  const { bodyEquip1: worn, pteEquipBag: bag } = ItemIndex;
  const player = await play('account=guard&open');
  const before = Object.keys(player.state().items[worn]!);
  for (const button of ['tabRole', 'equip0', 'Unequip']) await player.tap(button);
  const uuid = await player.until(({ items }) => before.find((one) => !items[worn]?.[one]));
  await player.until(({ items }) => items[bag]?.[uuid]);
});

/** Returns the prices in the costs, such as "/ 24". */
const readPrices = (texts: readonly string[]): number[] =>
  texts.filter((text) => /^\/ [\d,]+$/.test(text)).map((text) => Number(text.slice(2).replaceAll(',', '')));

/** Returns the refine scores of the current stats and of the newly rolled ones. */
const readScores = (texts: readonly string[]): number[] =>
  texts.flatMap((text, i) => (text === 'Refine Score:' ? Number(texts[i + 1]!.replaceAll(',', '')) : []));

test('two locked stats cost four times the stones, and a refined weapon makes its owner as strong as its tip says', async () => {
  const smith = await play('account=smith&open');
  await smith.until(({ player }) => player);
  // At most two more rolls fill the luck meter.
  smith.order('piece,0,lucky,92');
  for (const button of ['tabRole', 'equip0', 'btnJing']) await smith.tap(button);
  await smith.see('Lucky Pt 92/');
  const [stones = 0] = readPrices(smith.texts());
  for (const lock of ['lock0', 'lock1']) await smith.tap(lock);
  await smith.see('2 locks: ×4');
  expect(readPrices(smith.texts())[0]).toBe(4 * stones);

  await smith.tap('btnJingzao');
  await smith.gone('Lucky Pt 92/');
  if (!smith.texts().includes('Lucky Pt 100/100')) {
    await smith.tap('btnJingzao');
    await smith.tap('btnOk');
  }
  await smith.see('Lucky Pt 100/100');
  const { player } = smith.state();
  const [old, rolled] = readScores(smith.texts());
  await smith.tap('btnSave');
  const { power } = await smith.until(({ player: now }) => now.power !== player.power && now);
  expect(power - player.power).toBe(rolled! - old!);
});
