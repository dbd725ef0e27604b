import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { QuestRow } from '../../tables/quests.ts';
import { type Attribute, type AttributeValues, attributes } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { gainExperience } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { isGear } from '../items/item.ts';

/** Gives items to a character. Gear is bound to the character. */
export const giveItems = (role: Role, tempId: string, count: number): void =>
  bagsOf(role).change((draft) => draft.give(tempId, count, isGear(tempId) ? { isBind: 1 } : {}));

/** Functions that give each kind of reward: they return attributes to change, or give items themselves. */
const rewardKinds: Readonly<Record<string, (role: Role, ...pars: string[]) => AttributeValues | undefined>> = {
  addExp: (role, percent) =>
    gainExperience(role, Math.round((role.netData.getNumber(NET_ATT.net_maxExp) * Number(percent)) / 100)),
  addBindMoney: ({ netData }, amount) => ({
    net_bind_money: netData.getNumber(NET_ATT.net_bind_money) + Number(amount),
  }),
  addItem(role, tempId = '', count) {
    if (isGear(tempId)) giveItems(role, tempId, Number(count));
    else bagsOf(role).change((draft) => draft.earn(role, tempId, Number(count)));
    return undefined;
  },
  addVocationItem(role, tempIds = '', count) {
    giveItems(role, tempIds.split('#')[role.vocation - 1]!, Number(count));
    return undefined;
  },
};

/** Gives the rewards of a quest, and returns the attributes that have changed. */
export function giveQuestRewards({ finishResult, finishResultPars }: QuestRow, role: Role): Attribute[] {
  const changes = finishResult.map((kind, i) => rewardKinds[kind]?.(role, ...finishResultPars[i]!.map(String)));
  return attributes(Object.assign({}, ...changes));
}
