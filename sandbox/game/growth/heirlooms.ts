/*
 * Keeps the heirlooms of an account and makes their owners stronger: they add attributes, raise
 * experience and let certain monsters drop silver. Levels are shared by the account and are
 * written only by setHeirloom, which then updates the character and tells the player. Items,
 * rewards, the GM command and message 525, by way of lookRaisers, all lead there.
 */
import {
  HEIRLOOM_TYPE,
  type HeirloomRow,
  type HeirloomStepRow,
  heirloomStepKey,
  xpBonusPercent,
} from '../../../src/growth/heirlooms/heirloom-rules.ts';
import { priceOfStep } from '../../../src/growth/steps.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { heirloomSteps, heirlooms, SILVER } from '../../tables/heirlooms.ts';
import { LORD } from '../../tables/monsters.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { experienceBonuses } from '../combat/kills.ts';
import { dropItem } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { uses } from '../items/uses.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { collectionCounts } from './collection-counts.ts';
import { addGrowthOrder } from './growth-command.ts';
import { lookRaisers } from './looks.ts';

const NOT_OWNED = addReason(11031, 'Your family has no such heirloom yet.');
const HAS_HIGHEST_LEVEL = addReason(11032, 'It can not shine any brighter.');
const OWNED = addReason(11033, 'Your family has this heirloom already.');
const TOO_LOW = addReason(11034, 'Your level is too low for it.');

/** Levels of an account's heirlooms, by the heirlooms' ids. */
const heirloomLevelsOf = oneForFamily(() => new Map<string, number>());

const ownedHeirlooms = (role: Role): HeirloomRow[] => heirlooms.filter(({ id }) => heirloomLevelsOf(role).has(id));

function updateHeirlooms(role: Role): void {
  const chuanJiaBao = Array.from(heirloomLevelsOf(role), ([strValue, intValue]) => ({ strValue, intValue }));
  role.extension = { ...role.extension, chuanJiaBao };
  refreshStrength(role);
}

/**
 * The level is stored before the update, which reads it back for the extension and the strength.
 * The caller must make sure that a step row exists for lv, as the strength source relies on it.
 */
function setHeirloom(role: Role, id: string, lv: number): void {
  heirloomLevelsOf(role).set(id, lv);
  updateHeirlooms(role);
  // The message lists all heirlooms of the account and not just the changed one.
  const waiGuan = Array.from(heirloomLevelsOf(role), ([one, level]) => ({ id: one, status: 1, lv: level, endTime: 0 }));
  role.player?.push(MsgId.S2C_524, { type: HEIRLOOM_TYPE, waiGuan });
}

collectionCounts.push(['heirlooms', 'Heirlooms', (role) => heirloomLevelsOf(role).size]);

/** Updates a character who enters, as other characters of the account may have raised heirlooms in the meantime. */
characterEvents.enters.add('heirlooms', updateHeirlooms);

lookRaisers.set(HEIRLOOM_TYPE, (role, id) => {
  // The price and the required character level stand in the row of the level to be reached: going
  // from 4 to 5 reads row 5. No such row means that 4 was the highest.
  const lv = (heirloomLevelsOf(role).get(id) ?? refuse(NOT_OWNED)) + 1;
  const step: HeirloomStepRow = heirloomSteps.get(heirloomStepKey(id, lv)) ?? refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < step.playerLv) refuse(TOO_LOW);
  bagsOf(role).change((draft) => {
    for (const [item, count] of priceOfStep(step)) draft.spend(role, item, count);
  });
  // Comes after the payment, so a refusal there leaves the level as it was.
  setHeirloom(role, id, lv);
});

for (const { id, itemId } of heirlooms)
  uses.set(itemId, (role) => {
    // Unlike giveHeirloom, using the item never raises an heirloom that is already there.
    if (heirloomLevelsOf(role).has(id)) refuse(OWNED);
    setHeirloom(role, id, 1);
  });

/** Gives the account an heirloom. The level of an heirloom that the account already has rises by one. */
export function giveHeirloom(role: Role, id: string): void {
  const lv = (heirloomLevelsOf(role).get(id) ?? 0) + 1;
  // At the highest level there is no next step, and the gift changes nothing.
  if (heirloomSteps.has(heirloomStepKey(id, lv))) setHeirloom(role, id, lv);
}

export const hasHeirloom = (role: Role, id: string): boolean => heirloomLevelsOf(role).has(id);

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  return [...heirloomLevelsOf(owner)].flatMap(([id, lv]): AttributeBonus[] => {
    const { magics, magicsPars, power } = heirloomSteps.get(heirloomStepKey(id, lv))!;
    // magics and magicsPars belong together by position. The power of the step is added as an
    // attribute of its own.
    return [...magics.map((magic, i): AttributeBonus => [magic, magicsPars[i]!]), ['zhanli', power]];
  });
});

experienceBonuses.push((role) => xpBonusPercent(ownedHeirlooms(role), role.record.lv));

characterEvents.killsMonster.add('heirlooms', ({ monster, killers }) => {
  if (monster.row.mainType !== LORD) return;
  // Owning one heirloom is enough; its level does not matter here.
  for (const killer of killers)
    if (killer.role.player && heirloomLevelsOf(killer.role).size) dropItem(monster, killer, SILVER, 3);
});

addGrowthOrder('heirloom', 'Heirlooms', 'An id, or "all"; a level', (role, id, level) => {
  for (const one of heirlooms) {
    // Cutting the last character off the key of level 1 leaves the part that all steps of this
    // heirloom share, so counting the keys that start with it gives the highest level. This needs
    // steps numbered from 1 without gaps.
    const highest = [...heirloomSteps.keys()].filter((key) =>
      key.startsWith(heirloomStepKey(one.id, 1).slice(0, -1)),
    ).length;
    // Too high a level becomes the highest, and a negative one becomes 1.
    if (id === 'all' || id === one.id) setHeirloom(role, one.id, Math.min(Math.max(1, level), highest));
  }
});
