import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { levelOf } from '../../../../src/items/model/piece.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { talentPages } from '../../combat/talent-pages.ts';
import { bagsOf } from '../../items/bags.ts';
import { pieceOf } from '../../items/goods.ts';
import { Character } from '../../world/beings/characters.ts';
import type { Fellow } from '../party.ts';
import { Joining } from './kinds.ts';
import type { Room } from './room.ts';

type Described = Given<Answers[303]>;

/** Pieces that somebody can wear. */
const WORN = 16;

/** What shows how strong somebody is, and what he does in a party. */
export function describeMember({ role, master }: Pick<Fellow, 'role' | 'master'>) {
  const seen = new Character(role, role.place, master?.record.name).describe(Date.now());
  const worn = bagsOf(role).slotsOf(seen.currEquipUse ?? ItemIndex.bodyEquip1);
  const levels = worn.flatMap((item) => pieceOf(item) ?? []).map(levelOf);
  const equiplv = Math.round(levels.reduce((sum, lv) => sum + lv, 0) / WORN);
  return { ...seen, playerMsg: { ...seen.playerMsg, equiplv }, currSkillIndex: talentPages.inUse(role) };
}

/** To its members. */
export function describeRoom({ id, leader, members, terms, check }: Room): Described {
  const { pwd, zhanli, allocationType, join, teamMode, mapId, ceng = 0, isChallenge = 0 } = terms;
  return {
    ...{ roomId: id, mapId, leaderId: leader.id, zhanli, allocationType, join, teamMode, ceng, isChallenge },
    playersNum: members.length,
    playerInfo: members.map(describeMember),
    ready: Array.from(check?.accepted ?? [], (role) => role.id),
    pwd: Number(join === Joining.PASSWORD),
    realPwd: pwd,
  };
}

/** To somebody who looks at it. Where a password is needed, it is "Join" that asks for it. */
export function describeTo(visitor: Role, room: Room): Described {
  const described = describeRoom(room);
  if (room.has(visitor)) return described;
  const join = room.terms.join === Joining.PASSWORD ? Joining.OPEN : room.terms.join;
  return { ...described, join, realPwd: '', ready: [], myApplyStatus: Number(room.applicants.has(visitor)) };
}

/** In a list nobody sees what they wear. */
export function describeInList(visitor: Role, room: Room): Described {
  const described = describeTo(visitor, room);
  const bare = { equipList: [], cpEquipList: [] };
  return { ...described, playerInfo: described.playerInfo?.map((member) => ({ ...member, ...bare })) };
}
