/*
 * Adds two tickets that come only with packs by their own description, the two weekly packs that
 * contain them, and the help texts about raids and their rooms. The tickets are registered first,
 * and the packs then refer to them by id.
 */
import { lootModes } from './dungeons.ts';
import { addGoods, goods, TICKET } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020007', 2, 'Raid Pass', 'raid_ticket1', { ...TICKET, desc: 'Works like a Raid Ticket. It came with supplies.' }],
  ['I0020010', 3, 'Abyss Pass', 'abyss_ticket1', { ...TICKET, desc: 'Works like an Abyss Ticket. It came with supplies.' }],
]);

/**
 * The packs differ only in their ids, name and ticket; price, limit and the other goods are
 * shared, so a change here affects both. The constant assertions keep the limit and the pairs of
 * goods as exact types instead of plain strings and arrays.
 */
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
// The third argument must be the id of a ticket added above: 0007 belongs to raids, 0010 to the
// abyss.
addPacks([supplies('132', 'Raid Supplies', 'I0020007', '4114'), supplies('133', 'Abyss Supplies', 'I0020010', '4127')]);

addHelpText('tuanmeeting', 'Raids', [
  '<color=#F1FF57>Who goes</color>',
  'Five teams of five, and five more players who support them. Bring your partners, or join others: teams fill up by themselves while there is room.',
  '',
  '<color=#F1FF57>How often</color>',
  'Two runs of each raid a week are free. After that each costs a <color=#2EEF15>Raid Ticket</color>. The week begins on Sunday.',
  'Supporting is free. You get no loot, but you get Friendship Tokens for each boss.',
  '',
  '<color=#F1FF57>The bosses</color>',
  'Strength alone isn’t enough. Look at the bosses’ attacks before you start: tap the spyglass.',
  '',
  '<color=#F1FF57>The abyss</color>',
  'Clear a raid without a single death to unlock its harder version, the Abyss Raid.',
]);

// The lines about loot come from the dungeons' module, so they are changed there and not here.
addHelpText('createFuben', 'A room for a raid', [
  '<color=#F1FF57>CP req</color>',
  'With this on, only players who have the combat power (CP) for the raid can join.',
  '',
  ...lootModes,
  '',
  '<color=#F1FF57>Approval</color>',
  'Approve each player yourself, set a password, or let anybody join.',
]);
