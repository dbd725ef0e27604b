import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  woodenChest: ['locked-chest', 'leather'],
  bronzeChest: ['locked-chest', 'gold'],
  steelChest: ['locked-chest', 'steel'],
  smallChest: ['chest', 'leather'],
  fineChest: ['chest', 'gold'],
  vault: ['strongbox', 'gold'],
  orderDone: ['wax-seal', 'ruby'],
  twoHanded: ['sharp-halberd', 'steel'],
  mace: ['flanged-mace', 'steel'],
  shield: ['templar-shield', 'steel'],
  ranged: ['pocket-bow', 'steel'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}

/** Icons of the kinds of chests. */
export const chestIcons = ['woodenChest', 'bronzeChest', 'steelChest'] as const;

const rewards = { baoku_small_1: 'smallChest', baoku_small_2: 'fineChest', baoku_small_3: 'chestOpen' } as const;
for (const [name, icon] of Object.entries(rewards)) pictureNames.add(name, icon);
