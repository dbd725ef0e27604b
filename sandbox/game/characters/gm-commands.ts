/*
 * Registers commands with which a player changes their own character. A handler receives the typed
 * arguments and the giver, and returns the messages to push: usually one attribute change, or none
 * if the argument is unusable. Importing the module is enough to register them all.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { addGmCommand, type CommandGiver, type Push } from '../server/gm-commands.ts';
import { type AttributeValues, attributePairs } from './attributes.ts';
import { fullStrengthAt, gainExperience } from './strength.ts';

/** Message that tells the client the new values of some attributes. */
const attributeChange = (values: AttributeValues): Push => ({
  id: 11,
  body: { id: '', attrs: attributePairs(values) },
});

/**
 * The client gets absolute values, so the current one is read first and the amount added: 1000 and
 * -300 give 700. Without a usable number the old value is sent again.
 */
const increaseAttribute = (
  name: keyof AttributeValues,
  { netData }: CommandGiver,
  [amount]: readonly string[],
): Push[] => [attributeChange({ [name]: netData.getNumber(NET_ATT[name]) + (Number(amount) || 0) })];

addGmCommand({ cmd: 'addmoney', name: 'Gold', desc: 'How much to add' }, (args, giver) =>
  increaseAttribute('net_money', giver, args),
);
addGmCommand({ cmd: 'addgold', name: 'Diamonds', desc: 'How many to add' }, (args, giver) =>
  increaseAttribute('net_gold', giver, args),
);
addGmCommand({ cmd: 'addexp', name: 'Experience', desc: 'How much to add' }, ([amount], giver) => [
  attributeChange(gainExperience(giver, Number(amount) || 0)),
]);
addGmCommand({ cmd: 'setlv', name: 'Level', desc: 'The new level, with its strength and skills' }, ([level], giver) => {
  const lv = Math.floor(Number(level));
  // The spread comes last, so a value for net_exp from fullStrengthAt would take precedence over
  // the 0.
  return lv > 0 ? [attributeChange({ net_exp: 0, ...fullStrengthAt(giver, lv) })] : [];
});
// Without a name nothing is sent, so the character can't end up with only the server's id and a
// dot.
addGmCommand({ cmd: 'rename', name: 'Name', desc: 'The new name' }, ([name], { serverId }) =>
  name ? [attributeChange({ net_name: `${serverId}.${name}` })] : [],
);
addGmCommand({ cmd: 'die', name: 'Die', desc: 'At once' }, () => [attributeChange({ net_currHp: 0, net_dead: 1 })]);
// Health is set to the maximum that netData holds at this moment, in the same message that ends
// the death. The second message follows it.
addGmCommand(
  { cmd: 'relive', name: 'Revive', desc: 'With full health, as somebody who has not asked for it' },
  (_, { netData }) => [
    attributeChange({ net_dead: 0, net_currHp: netData.getNumber(NET_ATT.net_maxHp) }),
    { id: 22, body: { type: 2 } },
  ],
);
