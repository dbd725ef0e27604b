/*
 * Registers an icon for each war soul and exports the names in the order written here. The soul
 * page picks icons by place, so this order has to match the rows of the soul table.
 */
import { addIcons, type IconName } from '../../ui/kit/icon-names';

const soulIconRows = addIcons({
  fusu_01: ['sprout', 'leaf'],
  liaoyuan_02: ['flame', 'ember'],
  qiming_03: ['polar-star', 'sapphire'],
  xingran_04: ['burning-meteor', 'gold'],
  poxiao_05: ['sunrise', 'ruby'],
  huimie_06: ['death-skull', 'steel'],
  suhui_07: ['angel-wings', 'mint'],
  xiaowang_08: ['two-shadows', 'amethyst'],
});

type SoulIconRows = typeof soulIconRows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends SoulIconRows {}
}

/** Icons of the war souls, in the order of their table. */
export const soulIcons = Object.keys(soulIconRows) as readonly IconName[];
