import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { realm, realmPlaces } from '../../../tables/dungeons/realm.ts';
import { hasPrivilege, PRIVILEGE } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import type { Clear } from './clears.ts';

/** For any floor; each adds its number. */
const COINS = 10;

type Earnings = Map<Role, number>;
/** What everybody has earned this week: it lasts until it is settled, so that a clock set back pays nobody twice. */
let earned: Earnings = new Map();
atEndOf('week', 'coins of the realm', () => {
  earned = new Map();
});

export const earningsNow = (): Earnings => earned;
export const coinsOf = (role: Role, week = earned): number => week.get(role) ?? 0;

/** Each day another place brings twice as many. */
export const isDouble = (mapId: string): boolean =>
  [...realmPlaces.keys()].indexOf(mapId) === dayOf(svrTime()) % realmPlaces.size;

const mostFor = (role: Role): number => realm.mijingbiMax * (hasPrivilege(role, PRIVILEGE.REALM) ? 2 : 1);

/** For a cleared floor, up to what the week brings in which he set out. */
export function payCoins(role: Role, { mapId, floor }: Pick<Clear, 'mapId' | 'floor'>, week = earned): void {
  const coins = (COINS + floor) * (isDouble(mapId) ? 2 : 1);
  const paid = Math.max(0, Math.min(coins, mostFor(role) - coinsOf(role, week)));
  week.set(role, coinsOf(role, week) + paid);
  if (paid) bagsOf(role).change((draft) => draft.earn(role, `${NET_ATT.net_mijingCoin}`, paid));
}
