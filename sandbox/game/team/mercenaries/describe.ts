import type { Role } from '../../characters/role.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { countFans, isFavourite } from './favourites.ts';
import type { Firm } from './firm.ts';
import type { Offer } from './market.ts';
import { hiresOf, tokensOf } from './wages.ts';

/** Of what somebody wears only what is seen. */
function describeOne(role: Role, id = role.id) {
  const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = describeMember({ role });
  const looks = (worn: typeof equipList) => worn.map(({ tempId, huanHEquipId }) => ({ tempId, huanHEquipId }));
  return {
    playerMsg: { ...playerMsg, id },
    currEquipUse,
    equipList: looks(equipList),
    cpEquipList: looks(cpEquipList),
  };
}

/** As their owner knows them. */
export const describeOwn = (firm: Firm) =>
  firm.raids.map((id) => ({ id, playerInfo: firm.teamFor(id).map(({ role }) => describeOne(role)) }));

const fullName = ({ name, owner }: Firm): string => `${owner.serverId}.${name}`;

/** For so much power they come before others who are as strong: somebody plays their owner. */
const FIRST = 1_000_000;

export const describeForHire = (role: Role, { firm, power, price }: Offer, mapId: string) => ({
  teamId: firm.id,
  name: fullName(firm),
  serverId: firm.owner.serverId,
  power,
  price,
  zhanli: power + Number(firm.isPlayers) * FIRST,
  isCollect: Number(isFavourite(role, firm)),
  playerInfo: firm.teamFor(mapId).map(({ role }) => describeOne(role, firm.idFor(role.id))),
});

export function describeRanked(firm: Firm, i: number) {
  // Whoever opens somebody's menu there means himself, not his likeness.
  const team = firm.teamFor(firm.raids.at(-1) ?? '');
  const playerOtherInfo = team.map(({ role }) => describeOne(role, originalOf(role.id)));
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
