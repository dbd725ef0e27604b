import { addGoods } from './items.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10001', 0, 'Gold', 'gold_coin'],
  ['10002', 0, 'Bound Gold', 'gold_coin2'],
  ['10003', 3, 'Diamonds', 'diamond'],
  ['10004', 2, 'Bound Diamonds', 'gem'],
  ['20006', 0, 'Experience', 'experience'],
  ['I0020020', 3, 'Bullion Bar', 'gold_bar', { desc: 'Pays for a recharge.' }],
  ['I0020021', 3, 'Bullion', 'gold_bar1'],
]);
