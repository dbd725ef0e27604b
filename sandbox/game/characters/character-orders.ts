/*
 * Registers orders that change the character of whoever gives them. Each handler turns its text
 * arguments into messages for the client, mostly one with new attribute values, and an empty list
 * means that nothing happens. Handlers read current values from the giver's netData.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { addOrder, type Giver, type Push } from '../server/orders.ts';
import { pairs, type Values } from './attributes.ts';
import { learned, reach } from './strength.ts';

/** Attributes that are another from now on. */
const change = (values: Values): Push => ({ id: 11, body: { id: '', attrs: pairs(values) } });

/**
 * The message carries the new total, not the difference: with 200 gold, an amount of 50 sends 250.
 * A negative amount subtracts, and a missing or unreadable one counts as 0.
 */
const more = (name: keyof Values, { netData }: Giver, [amount]: readonly string[]): Push[] => [
  change({ [name]: netData.getNumber(NET_ATT[name]) + (Number(amount) || 0) }),
];

addOrder({ cmd: 'addmoney', name: 'Gold', desc: 'How much to add' }, (args, giver) => more('net_money', giver, args));
addOrder({ cmd: 'addgold', name: 'Diamonds', desc: 'How many to add' }, (args, giver) => more('net_gold', giver, args));
addOrder({ cmd: 'addexp', name: 'Experience', desc: 'How much to add' }, ([amount], giver) => [
  change(learned(giver, Number(amount) || 0)),
]);
addOrder({ cmd: 'setlv', name: 'Level', desc: 'The new level, with its strength and skills' }, ([level], giver) => {
  // 12.7 becomes level 12. Text that isn't a number gives NaN, which fails the comparison below
  // just as 0 does.
  const lv = Math.floor(Number(level));
  return lv > 0 ? [change({ net_exp: 0, ...reach(giver, lv) })] : [];
});
// The name is sent with the server's id in front: on server 3, Orla becomes 3.Orla.
addOrder({ cmd: 'rename', name: 'Name', desc: 'The new name' }, ([name], { serverId }) =>
  name ? [change({ net_name: `${serverId}.${name}` })] : [],
);
addOrder({ cmd: 'die', name: 'Die', desc: 'At once' }, () => [change({ net_currHp: 0, net_dead: 1 })]);
addOrder(
  { cmd: 'relive', name: 'Revive', desc: 'With full health, as somebody who has not asked for it' },
  (_, { netData }) => [
    change({ net_dead: 0, net_currHp: netData.getNumber(NET_ATT.net_maxHp) }),
    { id: 22, body: { type: 2 } },
  ],
);
