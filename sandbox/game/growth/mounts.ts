import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { priceOfStep } from '../../../src/growth/steps.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { mounts, stableLevels } from '../../tables/mounts.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { uses } from '../items/uses.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { familyOf, oneForFamily } from './account.ts';
import { gathered } from './gathered.ts';
import { addGrowth } from './grow-orders.ts';

const UNKNOWN = addReason(10680, 'There is no such mount.');
const NOT_YOURS = addReason(10681, 'This mount is not yours yet.');
const YOURS = addReason(10682, 'This mount is yours already.');
const HIGHEST = addReason(10683, 'Your stable can’t grow any further.');
const TOO_LOW = addReason(10684, 'Your level is too low for the next stable.');

const byItem = new Map(Array.from(mounts.values(), (row) => [row.tempId, row] as const));

const stableOf = oneForFamily(() => ({ lv: 1, mounts: new Set<string>() }));

gathered.push(['mounts', 'Mounts', (role) => stableOf(role).mounts.size]);

function strengthen(role: Role): void {
  for (const one of familyOf(role) ?? [role]) refresh(one);
}

const describe = (role: Role) => ({ list: [...stableOf(role).mounts] });

const gainsOf = (ids: readonly string[], values: readonly number[]): Gain[] => ids.map((id, i) => [id, values[i]!]);

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { lv, mounts: own } = stableOf(owner);
  const { magics, magicsPars } = stableLevels.get(lv)!;
  const ofMounts = [...own].flatMap((id): Gain[] => {
    const row = mounts.get(id)!;
    return [
      ...gainsOf(row.zuoQiAttrs, row.zuoQiAttrsPars),
      ...gainsOf(row.highAttr, row.highAttrPars),
      ...gainsOf(row.specialAttrShow, row.specialAttrParsShow),
      ['zhanli', 5 * row.zuoQiAttrsPars[0]!],
    ];
  });
  return [...gainsOf(magics, magicsPars), ['zhanli', 20 * (lv - 1)], ...ofMounts];
});

on(MsgId.C2S_681, ({ role }) => {
  const stable = stableOf(role);
  const next = stableLevels.get(stable.lv + 1) ?? refuse(HIGHEST);
  if (role.netData.getNumber(NET_ATT.net_lv) < next.playerLv) refuse(TOO_LOW);
  bagsOf(role).change((draft) => {
    for (const [id, need] of priceOfStep(next)) draft.spend(role, id, need);
  });
  stable.lv = next.lv;
  strengthen(role);
  return { it: stable.lv };
});

on(MsgId.C2S_682, ({ role }) => ({ lv: stableOf(role).lv }));

on(MsgId.C2S_684, ({ role }) => {
  // Whoever was born after the others got stronger gets his share now.
  refresh(role);
  return describe(role);
});

/** The one that is shown is that one and no other. */
on(MsgId.C2S_683, ({ role }, { strValue, intValue }) => {
  if (!stableOf(role).mounts.has(strValue)) refuse(NOT_YOURS);
  const isShown = `${role.netData.getNumber(NET_ATT.net_mountId)}` === strValue;
  if (intValue === 1 || isShown)
    role.become([{ key: `${NET_ATT.net_mountId}`, value: intValue === 1 ? strValue : '' }]);
});

on(MsgId.C2S_685, ({ role }, { str }) => {
  const row = byItem.get(str) ?? refuse(UNKNOWN);
  if (stableOf(role).mounts.has(row.id)) refuse(YOURS);
  bagsOf(role).change((draft) => draft.take(str));
  stableOf(role).mounts.add(row.id);
  strengthen(role);
});

/** The first one comes to the stable, all others turn into money. */
for (const row of mounts.values())
  uses.set(row.tempId, (role, draft, count) => {
    const isNew = !stableOf(role).mounts.has(row.id);
    const [currency, amount = 0] = row.zuoQiRepGet;
    if (count > Number(isNew)) draft.earn(role, `${currency}`, amount * (count - Number(isNew)));
    if (!isNew) return;
    stableOf(role).mounts.add(row.id);
    strengthen(role);
  });

/** What the item of a mount turns into for an account that has that mount. */
export function worthOfSpare(role: Role, tempId: string): readonly number[] | undefined {
  const row = byItem.get(tempId);
  return row && stableOf(role).mounts.has(row.id) ? row.zuoQiRepGet : undefined;
}

export function giveMount(role: Role, id: string): void {
  if (mounts.has(id)) stableOf(role).mounts.add(id);
  strengthen(role);
  role.player?.push(MsgId.S2C_684, describe(role));
}
addGrowth('mount', 'Mount', 'An id, such as 1006', giveMount);
addGrowth('stable', 'Stable', 'Its level', (role, level) => {
  stableOf(role).lv = Math.min(Math.max(Math.floor(Number(level)) || 1, 1), stableLevels.size);
  role.player?.push(MsgId.S2C_682, { lv: stableOf(role).lv });
  strengthen(role);
});
