import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GiftRow, PrivilegeRow, RechargeRow } from '../../src/growth/packs.ts';
import { addGoods, goods, TICKET } from './items.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020007', 2, 'Raid Pass', 'raid_ticket1', { ...TICKET, desc: 'As good as a Raid Ticket. It came with supplies.' }],
  ['I0020010', 3, 'Abyss Pass', 'abyss_ticket1', { ...TICKET, desc: 'As good as an Abyss Ticket. It came with supplies.' }],
]);

addRows<GiftRow>(DataFileName.GiftData, [
  {
    id: '132',
    itemId: [
      ['10003', '300'],
      ['I0020007', '2'],
      [goods.luckyCoin, '2'],
    ],
    ...{ price: '4.99', goodId: 'raid_supplies' },
  },
  {
    id: '133',
    itemId: [
      ['10003', '300'],
      ['I0020010', '2'],
      [goods.luckyCoin, '2'],
    ],
    ...{ price: '4.99', goodId: 'abyss_supplies' },
  },
]);

addRows<RechargeRow>(DataFileName.RechargeData, [
  { id: '4114', goodId: 'raid_supplies' },
  { id: '4127', goodId: 'abyss_supplies' },
]);

addRows<PrivilegeRow>(DataFileName.zunXiangData, [{ id: '4', name: 'Heart of the Raid', gold: 500 }]);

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
  '<color=#F1FF57>Loot mode</color>',
  'Roll: everybody throws dice for what the bosses leave. Bid: it goes to whoever offers most, and the others share the price.',
  '',
  '<color=#F1FF57>Approval</color>',
  'You choose who comes, or whoever knows the password does. Without approval the places fill by themselves.',
]);
