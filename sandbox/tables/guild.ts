import { addGoods } from './items.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10017', 2, 'Guild Gear pt', 'guild'],
  ['20001', 2, 'Guild Contribution', 'merit'],
]);
