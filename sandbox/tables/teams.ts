import { addGoods } from './items.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10034', 2, 'Brave Medal', 'medal2'],
  ['10035', 2, 'Friendship Tokens', 'friends'],
  ['I0020013', 2, 'Brave Prove', 'medal1'],
  ['I0020014', 2, 'Pass Points', 'medal3'],
]);
