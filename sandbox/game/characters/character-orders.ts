import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { addOrder, type Player, type Push } from '../server/orders.ts';

type Attribute = keyof typeof NET_ATT;

/** Attributes that are another from now on. */
const change = (values: Partial<Record<Attribute, string | number>>): Push => ({
  id: 11,
  body: {
    id: '',
    attrs: Object.entries(values).map(([name, value]) => ({ key: NET_ATT[name as Attribute], value: String(value) })),
  },
});

const more = (name: Attribute, { netData }: Player, [amount]: readonly string[]): Push[] => [
  change({ [name]: netData.getNumber(NET_ATT[name]) + (Number(amount) || 0) }),
];

addOrder({ cmd: 'addmoney', name: 'Gold', desc: 'How much to add' }, (args, player) => more('net_money', player, args));
addOrder({ cmd: 'addgold', name: 'Diamonds', desc: 'How many to add' }, (args, player) =>
  more('net_gold', player, args),
);
addOrder({ cmd: 'addexp', name: 'Experience', desc: 'How much to add' }, ([amount], { netData }) => {
  const most = Math.max(1, netData.getNumber(NET_ATT.net_maxExp));
  const sum = netData.getNumber(NET_ATT.net_exp) + (Number(amount) || 0);
  const level = netData.getNumber(NET_ATT.net_lv) + Math.floor(sum / most);
  return [change({ net_exp: sum % most, net_lv: level })];
});
addOrder({ cmd: 'setlv', name: 'Level', desc: 'The new level' }, ([level]) =>
  Number(level) > 0 ? [change({ net_lv: Number(level) })] : [],
);
addOrder({ cmd: 'rename', name: 'Name', desc: 'The new name' }, ([name], { serverId }) =>
  name ? [change({ net_name: `${serverId}.${name}` })] : [],
);
addOrder({ cmd: 'die', name: 'Die', desc: 'At once' }, () => [change({ net_currHp: 0, net_dead: 1 })]);
addOrder({ cmd: 'relive', name: 'Revive', desc: 'With full health' }, (_, { netData }) => [
  change({ net_dead: 0, net_currHp: netData.getNumber(NET_ATT.net_maxHp) }),
]);
