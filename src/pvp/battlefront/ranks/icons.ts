import { addIcons, type IconName } from '../../../ui/kit/icon-names';

const battlefrontIcons = addIcons({
  rankChest1: ['locked-chest', 'leather'],
  rankChest2: ['locked-chest', 'steel'],
  rankChest3: ['locked-chest', 'mint'],
  rankChest4: ['locked-chest', 'sapphire'],
  rankChest5: ['locked-chest', 'amethyst'],
  rankChest6: ['locked-chest', 'gold'],
});

type BattlefrontIcons = typeof battlefrontIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends BattlefrontIcons {}
}

/** Icon of a rank's chest, from 1, the plainest, to 6, that of the highest ranks. */
export const chestIcon = (box: number): IconName =>
  `rankChest${Math.max(1, Math.min(box || 6, 6))}` as keyof BattlefrontIcons;
