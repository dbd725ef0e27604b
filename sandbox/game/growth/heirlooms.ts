import {
  HEIRLOOMS,
  type HeirloomRow,
  type HeirloomStepRow,
  learningOf,
  stepKey,
} from '../../../src/growth/heirlooms/heirloom-rules.ts';
import { priceOfStep } from '../../../src/growth/steps.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { heirloomSteps, heirlooms, SILVER } from '../../tables/heirlooms.ts';
import { LORD } from '../../tables/monsters.ts';
import { moments } from '../characters/moments.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { experienceBonuses } from '../combat/kills.ts';
import { drop } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { uses } from '../items/uses.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { gathered } from './gathered.ts';
import { addGrowth } from './grow-orders.ts';
import { raisers } from './looks.ts';

const MISSING = addReason(11031, 'Your family has no such heirloom yet.');
const HIGHEST = addReason(11032, 'It can not shine any brighter.');
const OWNED = addReason(11033, 'Your family has this heirloom already.');
const TOO_LOW = addReason(11034, 'Your level is too low for it.');

/** By heirloom, its level. */
const chestOf = oneForFamily(() => new Map<string, number>());

const owned = (role: Role): HeirloomRow[] => heirlooms.filter(({ id }) => chestOf(role).has(id));

function settle(role: Role): void {
  const chuanJiaBao = Array.from(chestOf(role), ([strValue, intValue]) => ({ strValue, intValue }));
  role.extension = { ...role.extension, chuanJiaBao };
  refresh(role);
}

function keep(role: Role, id: string, lv: number): void {
  chestOf(role).set(id, lv);
  settle(role);
  const waiGuan = Array.from(chestOf(role), ([one, level]) => ({ id: one, status: 1, lv: level, endTime: 0 }));
  role.player?.push(MsgId.S2C_524, { type: HEIRLOOMS, waiGuan });
}

gathered.push(['heirlooms', 'Heirlooms', (role) => chestOf(role).size]);

/** Others of his account may have polished them since he was here last. */
moments.enters.add('heirlooms', settle);

raisers.set(HEIRLOOMS, (role, id) => {
  const lv = (chestOf(role).get(id) ?? refuse(MISSING)) + 1;
  const step: HeirloomStepRow = heirloomSteps.get(stepKey(id, lv)) ?? refuse(HIGHEST);
  if (role.record.lv < step.playerLv) refuse(TOO_LOW);
  bagsOf(role).change((draft) => {
    for (const [item, count] of priceOfStep(step)) draft.spend(role, item, count);
  });
  keep(role, id, lv);
});

for (const { id, itemId } of heirlooms)
  uses.set(itemId, (role) => {
    if (chestOf(role).has(id)) refuse(OWNED);
    keep(role, id, 1);
  });

/** Whose family has it already gets it polished. */
export function giveHeirloom(role: Role, id: string): void {
  const lv = (chestOf(role).get(id) ?? 0) + 1;
  if (heirloomSteps.has(stepKey(id, lv))) keep(role, id, lv);
}

export const hasHeirloom = (role: Role, id: string): boolean => chestOf(role).has(id);

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  return [...chestOf(owner)].flatMap(([id, lv]): Gain[] => {
    const { magics, magicsPars, power } = heirloomSteps.get(stepKey(id, lv))!;
    return [...magics.map((magic, i): Gain => [magic, magicsPars[i]!]), ['zhanli', power]];
  });
});

experienceBonuses.push((role) => learningOf(owned(role), role.record.lv));

moments.strikesDown.add('heirlooms', ({ monster, killers }) => {
  if (monster.row.mainType !== LORD) return;
  for (const killer of killers) if (killer.role.player && chestOf(killer.role).size) drop(monster, killer, SILVER, 3);
});

addGrowth('heirloom', 'Heirlooms', 'An id, or "all"; a level', (role, id, level) => {
  for (const one of heirlooms) {
    const highest = [...heirloomSteps.keys()].filter((key) => key.startsWith(stepKey(one.id, 1).slice(0, -1))).length;
    if (id === 'all' || id === one.id) keep(role, one.id, Math.min(Math.max(1, level), highest));
  }
});
