import { expect } from 'vitest';
import { dotsOf, type Feast, tabOf } from '../../src/commerce/events/feast.ts';
import { type Player, pass } from './play.ts';

/**
 * Plays through a seasonal event: claims and buys something on each tab, and checks that the event's red dots go out
 * and that only its shop is left after its end.
 */
export async function playThroughEvent(player: Player, feast: Feast): Promise<void> {
  const { name } = feast;
  const confirm = async () => {
    await player.see('Congratulations');
    await player.tap('Confirm');
    await player.gone('Congratulations');
  };
  const open = async () => {
    player.open(feast.hub);
    await pass(1);
  };
  const [sign, ladder, packs, stall, chain] = [
    tabOf(feast, 'sign'),
    tabOf(feast, 'pass'),
    tabOf(feast, 'packs'),
    tabOf(feast, 'stall'),
    tabOf(feast, 'chain'),
  ] as const;
  if (!player.state().feasts[name]!.isOn) {
    player.order(`feast,${name},begin`);
    await pass(15);
  }
  player.order(`give,${feast.currency},500`);
  player.order(`feast,${name},points,60`);
  await open();

  if (sign) {
    await player.tap(sign.sums ? 'sign' : 'getGiftBtn');
    await confirm();
  }
  if (ladder) {
    await player.tap(ladder.text);
    await player.tap('rung1/claim');
    await confirm();
  }
  if (packs) {
    await player.tap(packs.text);
    for (const [i, { text }] of packs.shelves
      .slice(0, 2)
      .map((shelf) => shelf!)
      .entries()) {
      if (i) await player.tap(text);
      await player.tap('pack1/getGiftBtn');
      await confirm();
    }
  }
  if (chain) {
    await player.tap(chain.text);
    await player.tap('bundle1/getGiftBtn');
    await player.gone('bundle1');
  }
  if (stall) {
    await player.tap(stall.text);
    await player.tap('2/btnBuy');
    await player.tap('BUY');
    await confirm();
  }
  // Lucky draws aren't checked: their red dots are lit, as the packs contain tickets for them.
  const own = [sign, ladder, packs, stall, chain].flatMap((tab) => (tab ? dotsOf(tab) : []));
  expect(player.state().feasts[name]!.lit.filter((dot) => own.some((one) => one === dot))).toEqual([]);

  player.order(`feast,${name},end`);
  await pass(15);
  expect(player.state().feasts[name]!.lit).toEqual(stall && dotsOf(stall));
  await player.tap('btnClose');
  await open();
  const shown = player.texts();
  expect(feast.tabs.filter(({ text }) => shown.includes(text))).toEqual([stall]);
  player.order(`feast,${name},closed`);
  await pass(15);
  await player.see('Event closed');
}
