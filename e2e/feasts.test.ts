import { expect, test } from 'vitest';
import { dotsOf, tabOf } from '../src/commerce/events/feast.ts';
import { feasts } from '../src/commerce/events/feasts.ts';
import { pass, play } from './driver/play.ts';

/** One for each: the end of a feast has sent all that was his to whoever was there. */
const guests = ['patron', 'champion', 'rival', 'guard'];

test.for(feasts.map((feast, i) => [feast.name, feast, guests[i % guests.length]!] as const))(
  '%s: all that it gives can be had, and when it is over only its stall is left',
  async ([name, feast, guest]) => {
    const patron = await play(`account=${guest}&open`);
    const confirm = async () => {
      await patron.see('Congratulations');
      await patron.tap('Confirm');
      await patron.gone('Congratulations');
    };
    const open = async () => {
      patron.open(feast.hub);
      await pass(1);
    };
    const [sign, ladder, packs, stall] = [
      ...[tabOf(feast, 'sign'), tabOf(feast, 'pass'), tabOf(feast, 'packs'), tabOf(feast, 'stall')],
    ] as const;
    if (!patron.state().feasts[name]!.isOn) {
      patron.order(`feast,${name},begin`);
      await pass(15);
    }
    patron.order(`give,${feast.currency},500`);
    patron.order(`feast,${name},points,60`);
    await open();

    if (sign) {
      await patron.tap(sign.sums ? 'sign' : 'getGiftBtn');
      await confirm();
    }
    if (ladder) {
      await patron.tap(ladder.text);
      await patron.tap('rung1/claim');
      await confirm();
    }
    if (packs) {
      await patron.tap(packs.text);
      for (const [i, { text }] of packs.shelves
        .slice(0, 2)
        .map((shelf) => shelf!)
        .entries()) {
        if (i) await patron.tap(text);
        await patron.tap('pack1/getGiftBtn');
        await confirm();
      }
    }
    if (stall) {
      await patron.tap(stall.text);
      await patron.tap('2/btnBuy');
      await patron.tap('BUY');
      await confirm();
    }
    // Tickets have come with the packs, so the games call.
    const own = [sign, ladder, packs, stall].flatMap((tab) => (tab ? dotsOf(tab) : []));
    expect(patron.state().feasts[name]!.lit.filter((dot) => own.some((one) => one === dot))).toEqual([]);

    patron.order(`feast,${name},end`);
    await pass(15);
    await patron.tap('btnClose');
    await open();
    for (const { text } of feast.tabs) await (text === stall?.text ? patron.see(text) : patron.gone(text));
    patron.order(`feast,${name},closed`);
    await pass(15);
    await patron.see('Event closed');
  },
);
