/*
 * Adds Star Dust, the material that dissolved gear turns into, and the help text that explains
 * dissolving by hand and automatically.
 */
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { addHelpText } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030060', 1, 'Star Dust', 'star_dust', { ...MATERIAL, desc: 'For crafting. All old gear ends as this.', ways: [itemSources.oldGear, ['Gear from monsters', 'monster', 'M100004']] }],
]);

// Plain text that repeats rules kept elsewhere, so a changed rule needs its sentence changed too.
// The quality chosen by hand is an upper limit, which is why Uncommon includes Normal. Auto covers
// new finds only, and the text says so to spare players a worry about gear in their bags.
addHelpText('fenjiezhuangbei', 'Dissolve', [
  '<color=#F1FF57>What comes out</color>',
  'Dissolved gear turns into <color=#2EEF15>Star Dust</color>: the better the gear and the higher its level, the more you get. Epic adventure gear of Lv 60 also gives the stones that temper its stats.',
  'You get back all that you spent on rank, temper, breakthrough and reforging, except money. What you spent on refining comes back only if the piece has <color=#FF5A75>three red stats</color>.',
  '',
  '<color=#F1FF57>Manual</color>',
  'You see the pieces before you dissolve them. If you choose Uncommon, Normal gear goes too. Mythic gear always stays.',
  'Gear that you have locked, or improved at the smith, stays. To dissolve such a piece, tap it in your bag.',
  '',
  '<color=#F1FF57>Auto</color>',
  'Gear that you find in the wild or in chests is dissolved at once, and your log says so. Gear that is already in your bags or in the bank stays.',
]);
