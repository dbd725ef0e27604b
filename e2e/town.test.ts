import { expect, test } from 'vitest';
import { functions } from '../sandbox/tables/unlocking.ts';
import { townHouses } from '../src/hud/town/houses.ts';
import { pass, play } from './driver/play.ts';
import { closeAllDialogs } from './driver/taps.ts';

test('every name in the town opens what it says, wherever the town is scrolled to', async () => {
  const raider = await play('account=raider&open');
  await raider.tap('tabCity');
  await raider.see('btn_mail_plate');
  await pass(1);
  const opened = new Map<string, string>();
  for (const way of [{}, { x: 2000, y: 2000 }, { x: -2000, y: -2000 }]) {
    await raider.drag('scroll', way);
    await pass(2);
    for (const { node } of townHouses) {
      // Names that are cut off at the edge of the screen have to work, too.
      if (opened.has(node) || (raider.find(`${node}_plate`)?.width ?? 0) < 60) continue;
      await raider.tap(`${node}_plate`);
      await pass(0.5);
      opened.set(node, raider.state().dialogs.at(-1)!);
      await closeAllDialogs(raider);
    }
  }
  const told = townHouses.map(({ node, system }) => [node, functions.find(({ id }) => id === system)!.cmd[1]]);
  expect([...opened].sort()).toEqual(told.sort());
});
