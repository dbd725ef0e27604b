/*
 * Keeps one stable, a level and a set of mount ids, for all characters of an account, and turns it
 * into attribute bonuses. Requests, used items and GM orders change the stable and then
 * recalculate the strength of the whole family, since a change for one character counts for all.
 * Which mount is on display is not part of the stable but an attribute of the single character.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { priceOfStep } from '../../../src/growth/steps.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { mounts, stableLevels } from '../../tables/mounts.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { uses } from '../items/uses.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { familyOf, oneForFamily } from './account.ts';
import { collectionCounts } from './collection-counts.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(10680, 'There is no such mount.');
const NOT_OWNED = addReason(10681, 'This mount is not yours yet.');
const ALREADY_OWNED = addReason(10682, 'This mount is yours already.');
const HAS_HIGHEST_LEVEL = addReason(10683, 'Your stable can’t grow any further.');
const TOO_LOW = addReason(10684, 'Your level is too low for the next stable.');

/**
 * Requests and item uses name a mount by its item, whereas the stable stores the mount's own id.
 */
const mountsByItem = new Map(Array.from(mounts.values(), (row) => [row.tempId, row] as const));

/**
 * A new stable starts at level 1, so the level table needs a row for 1: the strength source below
 * reads it without a check.
 */
const stableOf = oneForFamily(() => ({ lv: 1, mounts: new Set<string>() }));

collectionCounts.push(['mounts', 'Mounts', (role) => stableOf(role).mounts.size]);

function refreshFamily(role: Role): void {
  // A role without a known family is refreshed alone.
  for (const one of familyOf(role) ?? [role]) refreshStrength(one);
}

const describe = (role: Role) => ({ list: [...stableOf(role).mounts] });

/**
 * Ids and values are paired by position, so both lists need the same length.
 */
const bonusesOf = (ids: readonly string[], values: readonly number[]): AttributeBonus[] =>
  ids.map((id, i) => [id, values[i]!]);

// Runs whenever strength is calculated, and gives nothing to owners that aren't player characters.
// Besides the attributes, a stable of level 3 adds 20 * 2 = 40 to zhanli, and a mount whose first
// value is 100 adds 500.
strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { lv, mounts: own } = stableOf(owner);
  const { magics, magicsPars } = stableLevels.get(lv)!;
  const ofMounts = [...own].flatMap((id): AttributeBonus[] => {
    const row = mounts.get(id)!;
    return [
      ...bonusesOf(row.zuoQiAttrs, row.zuoQiAttrsPars),
      ...bonusesOf(row.highAttr, row.highAttrPars),
      ...bonusesOf(row.specialAttrShow, row.specialAttrParsShow),
      ['zhanli', 5 * row.zuoQiAttrsPars[0]!],
    ];
  });
  return [...bonusesOf(magics, magicsPars), ['zhanli', 20 * (lv - 1)], ...ofMounts];
});

on(MsgId.C2S_681, ({ role }) => {
  const stable = stableOf(role);
  const next = stableLevels.get(stable.lv + 1) ?? refuse(HAS_HIGHEST_LEVEL);
  if (role.netData.getNumber(NET_ATT.net_lv) < next.playerLv) refuse(TOO_LOW);
  // All parts of the price are spent in one draft. A refusal leaves the handler here, before the
  // level changes.
  bagsOf(role).change((draft) => {
    for (const [id, need] of priceOfStep(next)) draft.spend(role, id, need);
  });
  stable.lv = next.lv;
  refreshFamily(role);
  return { it: stable.lv };
});

on(MsgId.C2S_682, ({ role }) => ({ lv: stableOf(role).lv }));

on(MsgId.C2S_684, ({ role }) => {
  // Adds the stable's bonus to characters who were created after the stable's last upgrade.
  refreshStrength(role);
  return describe(role);
});

/** Shows or hides a mount. A mount is only hidden if no other one has taken its place. */
on(MsgId.C2S_683, ({ role }, { strValue, intValue }) => {
  if (!stableOf(role).mounts.has(strValue)) refuse(NOT_OWNED);
  // The attribute is read as a number but the request carries a string, hence the conversion.
  const isShown = `${role.netData.getNumber(NET_ATT.net_mountId)}` === strValue;
  if (intValue === 1 || isShown)
    role.setAttributes([{ key: `${NET_ATT.net_mountId}`, value: intValue === 1 ? strValue : '' }]);
});

on(MsgId.C2S_685, ({ role }, { str }) => {
  const row = mountsByItem.get(str) ?? refuse(UNKNOWN);
  // Checked before the item is taken, so that a second purchase costs nothing.
  if (stableOf(role).mounts.has(row.id)) refuse(ALREADY_OWNED);
  bagsOf(role).change((draft) => draft.take(str));
  stableOf(role).mounts.add(row.id);
  refreshFamily(role);
});

/** Using a mount's item adds the mount to the stable. Spare items are turned into money. */
for (const row of mounts.values())
  uses.set(row.tempId, (role, draft, count) => {
    // Has to be read before the mount is added below, as it decides how many items are spare.
    const isNew = !stableOf(role).mounts.has(row.id);
    const [currency, amount = 0] = row.zuoQiRepGet;
    // A new mount uses up one item, and the others are paid for. Three items of a new mount pay
    // for two; three of an owned mount pay for all three.
    if (count > Number(isNew)) draft.earn(role, `${currency}`, amount * (count - Number(isNew)));
    if (!isNew) return;
    stableOf(role).mounts.add(row.id);
    refreshFamily(role);
  });

/** Money for the item of a mount that the account already has; undefined if the item is still needed. */
export function spareMountPrice(role: Role, tempId: string): readonly number[] | undefined {
  const row = mountsByItem.get(tempId);
  return row && stableOf(role).mounts.has(row.id) ? row.zuoQiRepGet : undefined;
}

export function giveMount(role: Role, id: string): void {
  // An unknown id adds nothing, but the client still gets the current list.
  if (mounts.has(id)) stableOf(role).mounts.add(id);
  refreshFamily(role);
  role.player?.push(MsgId.S2C_684, describe(role));
}
addGrowthOrder('mount', 'Mount', 'An id, such as 1006', giveMount);
addGrowthOrder('stable', 'Stable', 'Its level', (role, level) => {
  // Text that is not a number becomes level 1, 2.7 becomes 2, and anything above the table's size
  // becomes the highest level.
  stableOf(role).lv = Math.min(Math.max(Math.floor(Number(level)) || 1, 1), stableLevels.size);
  role.player?.push(MsgId.S2C_682, { lv: stableOf(role).lv });
  refreshFamily(role);
});
