/*
 * Refines a worn weapon with two locked lines and saves the result. The numbers on the screen are
 * the measure: locks must multiply the price by four, and saving must change the player's power by
 * exactly the difference of the two scores.
 */
import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

/** What stands in the cost line, such as "/ 24". */
const prices = (texts: readonly string[]): number[] =>
  texts.filter((text) => /^\/ [\d,]+$/.test(text)).map((text) => Number(text.slice(2).replaceAll(',', '')));

/** Of the lines that the piece has, and of those that were rolled. */
const scores = (texts: readonly string[]): number[] =>
  ['Current', 'New'].map((head) => Number(texts[texts.indexOf(head) + 1]!.replaceAll(',', '')));

road('a blade is refined until a red line comes, and makes its owner stronger', async (game) => {
  await game.open('/?account=smith&open');
  await game.until(({ player }) => player);
  // Two more rolls fill the meter at the latest.
  await game.page.evaluate(() => window.game!.order('piece,0,lucky,92'));
  await game.tap('tabRole');
  await game.tap('equip0');
  await game.tap('btnJing');
  await game.see('Lucky Pt 92/');
  // The price without locks, read before the first lock is tapped. A price of 24 has to become 96
  // with two.
  const [stones = 0] = prices(await game.texts());
  for (const lock of ['lock0', 'lock1']) await game.tap(lock);
  await game.see('2 locks: ×4');
  assert.equal(prices(await game.texts())[0], 4 * stones);

  await game.tap('btnJingzao');
  await game.gone('Lucky Pt 92/');
  // The first roll may already have filled the meter. Only if it has not, a second one follows,
  // which has to be confirmed.
  if (!(await game.texts()).some((text) => text === 'Lucky Pt 100/100')) {
    await game.tap('btnJingzao');
    await game.tap('btnOk');
  }
  await game.see('Lucky Pt 100/100');
  // Read before saving, as the wait below ends when the power differs from this one.
  const { player } = await game.state();
  const [old, rolled] = scores(await game.texts());
  await game.tap('btnSave');
  const { power } = await game.until(({ player: now }) => now.power !== player.power && now);
  assert.equal(power - player.power, rolled! - old!);
});
