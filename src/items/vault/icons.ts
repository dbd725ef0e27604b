/*
 * Adds the vault's icons to the shared icon set when the module is loaded, and lets the names of
 * reward pictures stand for icons.
 */
import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const vaultIcons = addIcons({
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

/**
 * Taken from the object itself and merged into `Icons`, so a new entry above is known to the type
 * checker without a second list.
 */
type VaultIcons = typeof vaultIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends VaultIcons {}
}

/** Icons of the kinds of chests. */
export const chestIcons = ['woodenChest', 'bronzeChest', 'steelChest'] as const;

const vaultRewardIcons = {
  baoku_small_1: 'smallChest',
  baoku_small_2: 'fineChest',
  baoku_small_3: 'chestOpen',
} as const;
for (const [name, icon] of Object.entries(vaultRewardIcons)) pictureNames.add(name, icon);
