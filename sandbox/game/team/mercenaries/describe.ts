import type { Role } from '../../characters/role.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import type { MercenaryCompany } from './company.ts';
import { hiresOf, tokensOf } from './earnings.ts';
import { countFans, isFavourite } from './favourites.ts';
import type { Offer } from './market.ts';

/** Describes a mercenary. The gear only contains what the client draws. */
function describeMercenary(role: Role, id = role.id) {
  const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = describeMember({ role });
  const looks = (worn: typeof equipList) => worn.map(({ tempId, huanHEquipId }) => ({ tempId, huanHEquipId }));
  return {
    playerMsg: { ...playerMsg, id },
    currEquipUse,
    equipList: looks(equipList),
    cpEquipList: looks(cpEquipList),
  };
}

/** Describes the teams of a company for the company's owner. */
export const describeOwn = (firm: MercenaryCompany) =>
  firm.raids.map((id) => ({ id, playerInfo: firm.teamFor(id).map(({ role }) => describeMercenary(role)) }));

const fullName = ({ name, owner }: MercenaryCompany): string => `${owner.serverId}.${name}`;

/** Power that is added to companies of real players, so that clients list them before simulated companies. */
const PLAYER_BONUS = 1_000_000;

export const describeForHire = (role: Role, { firm, power, price }: Offer, mapId: string) => ({
  teamId: firm.id,
  name: fullName(firm),
  serverId: firm.owner.serverId,
  power,
  price,
  zhanli: power + Number(firm.isOwnedByPlayer) * PLAYER_BONUS,
  isCollect: Number(isFavourite(role, firm)),
  playerInfo: firm.teamFor(mapId).map(({ role }) => describeMercenary(role, firm.hiredIdOf(role.id))),
});

export function describeRanked(firm: MercenaryCompany, i: number) {
  // Contains the ids of the original characters, so that a tap in the list opens the menu of the original, not of the
  // copy.
  const team = firm.teamFor(firm.raids.at(-1) ?? '');
  const playerOtherInfo = team.map(({ role }) => describeMercenary(role, originalOf(role.id)));
  return {
    rank: i + 1,
    name: fullName(firm),
    collectNum: countFans(firm),
    soldierNum: hiresOf(firm),
    friendCoin: tokensOf(firm),
    playerInfo: playerOtherInfo.map(({ playerMsg }) => {
      const { id, name, lv, vocation, zhanli, touxiangId, chenghaoId: chengHaoId } = playerMsg;
      return { id, name, lv, vocation, zhanli, touxiangId, chengHaoId };
    }),
    playerOtherInfo,
  };
}
