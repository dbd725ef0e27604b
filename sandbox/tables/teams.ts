import { addGoods } from './items.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10034', 2, 'Brave Medal', 'medal2', { desc: 'Raids in Fort and Palace leave them. The merchant of the raids takes them.' }],
  ['10035', 2, 'Friendship Tokens', 'friends', { desc: 'For help that others had of you. The tavern takes them.' }],
  ['I0020013', 2, 'Brave Prove', 'medal1', { desc: 'The shop of the battle pass takes them.' }],
  ['I0020014', 2, 'Pass Points', 'medal3', { desc: 'They fill a pass.' }],
]);
