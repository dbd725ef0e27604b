import { lootModes } from './dungeons.ts';
import { addGoods, goods, TICKET } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addRule } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020007', 2, 'Raid Pass', 'raid_ticket1', { ...TICKET, desc: 'As good as a Raid Ticket. It came with supplies.' }],
  ['I0020010', 3, 'Abyss Pass', 'abyss_ticket1', { ...TICKET, desc: 'As good as an Abyss Ticket. It came with supplies.' }],
]);

const supplies = (id: string, name: string, ticket: string, purchase: string) => ({
  id,
  name,
  price: 5,
  limit: '15 a week' as const,
  purchase: { id: purchase },
  goods: [
    [DIAMONDS, '300'],
    [ticket, '2'],
    [goods.luckyCoin, '2'],
  ] as const,
});
addPacks([supplies('132', 'Raid Supplies', 'I0020007', '4114'), supplies('133', 'Abyss Supplies', 'I0020010', '4127')]);

addRule('tuanmeeting', 'Raids', [
  '<color=#F1FF57>Who goes</color>',
  'Five teams of five, and five more who support them. Bring your partners along, or join those of others: teams come by themselves as long as there is a place.',
  '',
  '<color=#F1FF57>How often</color>',
  'Two runs of each raid a week cost nothing. From then on each takes a <color=#2EEF15>Raid Ticket</color>. The week begins anew with Sunday.',
  'Whoever supports others pays nothing. He gets no loot, but Friendship Tokens for each boss.',
  '',
  '<color=#F1FF57>The bosses</color>',
  'Strength alone fells none of them. Look at what each one does before you set out: the spyglass shows it.',
  '',
  '<color=#F1FF57>The abyss</color>',
  'It opens to whoever has cleared a place without falling once.',
]);

addRule('createFuben', 'A room for a raid', [
  '<color=#F1FF57>CP req</color>',
  'With a quota, only those can join who have the power that the raid asks for.',
  '',
  ...lootModes,
  '',
  '<color=#F1FF57>Approval</color>',
  'You choose who comes, or whoever knows the password does. Without approval the places fill by themselves.',
]);
