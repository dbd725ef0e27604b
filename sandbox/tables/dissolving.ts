import { addGoods, from, MATERIAL } from './items.ts';
import { addRule } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030060', 1, 'Star Dust', 'star_dust', { ...MATERIAL, desc: 'All that was wrought ends as this, and begins with it.', ways: [from.oldGear, ['Gear of monsters', 'monster', 'M100004']] }],
]);

addRule('fenjiezhuangbei', 'Dissolve', [
  '<color=#F1FF57>What comes out</color>',
  'All gear ends as <color=#2EEF15>Star Dust</color>: the better it is and the higher its level, the more there is. Epic gear for adventures of level 60 also holds the stones that its attributes are tempered with.',
  'What went into rank, temper, breakthrough and reforging comes back, except money. What refining took comes back only when the piece has <color=#FF5A75>three red lines</color>.',
  '',
  '<color=#F1FF57>Manual</color>',
  'You see the very pieces that go before anything is gone. Normal gear goes with what is Uncommon, Mythic gear never.',
  'What is locked, and what a smith has worked on, stays. To dissolve such a piece, touch it in your bag.',
  '',
  '<color=#F1FF57>Auto</color>',
  'Gear that you find in the wild or in chests is dissolved at once, and your log says so. What lies in your bags already, or in the bank, is never touched.',
]);
