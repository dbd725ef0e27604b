import { addGoods } from './items.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10034', 2, 'Brave Medal', 'medal2', { desc: 'You earn these in raids in Fort and Palace. Spend them at the raid merchant.' }],
  ['10035', 2, 'Friendship Tokens', 'friends', { desc: 'You earn these by helping others. Spend them in the tavern.' }],
  ['I0020013', 2, 'Brave Prove', 'medal1', { desc: 'Spend these in the shop of the battle pass.' }],
  ['I0020014', 2, 'Pass Points', 'medal3', { desc: 'They raise the level of a pass.' }],
]);
