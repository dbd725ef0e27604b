import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { realmPlaces, realmRules } from '../../../tables/dungeons/realm.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import type { Clear } from './clears.ts';

/** Coins for any cleared floor, to which the number of the floor is added. */
const BASE_COINS = 10;

type EarnedCoins = Map<Role, number>;
/**
 * Coins that each character has earned this week. Reset at the end of the ranking week, not by the clock: a clock that
 * is set back pays nobody twice.
 */
let earnedCoins: EarnedCoins = new Map();
atEndOf('week', 'coins of the realm', () => {
  earnedCoins = new Map();
});

export const currentEarnings = (): EarnedCoins => earnedCoins;
export const coinsOf = (role: Role, week = earnedCoins): number => week.get(role) ?? 0;

/** Whether the dungeon brings twice as many coins today. The dungeon changes every day. */
export const isDouble = (mapId: string): boolean =>
  [...realmPlaces.keys()].indexOf(mapId) === dayOf(svrTime()) % realmPlaces.size;

const maxCoinsFor = (role: Role): number => realmRules.mijingbiMax * (hasPrivilege(role, PRIVILEGE_IDS.REALM) ? 2 : 1);

/** Pays the coins for a cleared floor, up to the limit of the week in which the run began. */
export function payCoins(role: Role, { mapId, floor }: Pick<Clear, 'mapId' | 'floor'>, week = earnedCoins): void {
  const coins = (BASE_COINS + floor) * (isDouble(mapId) ? 2 : 1);
  const paid = Math.max(0, Math.min(coins, maxCoinsFor(role) - coinsOf(role, week)));
  week.set(role, coinsOf(role, week) + paid);
  if (paid) bagsOf(role).change((draft) => draft.earn(role, `${NET_ATT.net_mijingCoin}`, paid));
}
