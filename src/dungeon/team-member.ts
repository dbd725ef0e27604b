import { TalentsDuty } from '../core/constants/vocations';
import { GameUtils } from '../core/game-utils';
import { GlobalData } from '../core/record/global-data';
import type { Person } from '../ui/kit/head';
import { personOf } from '../ui/model/person-of';
import type { PlayerLook } from '../ui/model/user-model-comp';
import type { Member, Room } from './rooms/room-kinds';

/** Duty of a member, as in `TalentsDuty`: 0 guards, 1 heals, 2 strikes. */
export type Duty = 0 | 1 | 2;
const STRIKE_DUTY = 2;

/** Member of a team, or a player who wants to join one. */
export interface TeamMember extends Person {
  id: string;
  power: number;
  duty: Duty;
  guild: string;
  look: PlayerLook;
  isSelf: boolean;
  isLeader?: boolean;
  isReady?: boolean;
  /** Whether the member takes part as a supporter. */
  isSupport?: boolean;
  /** Name of the player to whom the partner belongs. */
  master?: string;
  /** Mentors take new players along in their first runs. Trainees are those players. */
  post?: 'mentor' | 'trainee';
  /** Whether the player can remove the member from the team. */
  canGo?: boolean;
}

const mentorshipPosts = { 1: 'mentor', 2: 'trainee' } as const;

export const dutyOf = (vocation: number, page: number): Duty => (TalentsDuty[vocation]?.[page] ?? STRIKE_DUTY) as Duty;

export function toTeamMember(member: Member): TeamMember | undefined {
  const { playerMsg, masterName, currSkillIndex, currEquipUse, equipList, cpEquipList, iszhuzhan } = member;
  if (!playerMsg) return undefined;
  const { id, race, vocation, pifuId, zhanli: power, gonghuiName: guild } = playerMsg;
  return {
    ...personOf(playerMsg),
    id,
    power,
    guild,
    isSelf: id === GlobalData.selfId,
    master: GameUtils.getRealName(masterName),
    duty: dutyOf(vocation, currSkillIndex),
    isSupport: iszhuzhan === 1,
    // Leaves out the mount, which isn't shown.
    look: { playerMsg: { race, vocation, pifuId }, currEquipUse, equipList, cpEquipList },
  };
}

type RoomMembers = Pick<Room, 'playerInfo' | 'leaderId'> & Partial<Pick<Room, 'ready' | 'daoshi'>>;

/** Returns the members for a ready check. Partners are always ready. */
export const readyCheckMembers = (party: RoomMembers): TeamMember[] =>
  membersOf(party, false).map((one) => ({ ...one, isReady: one.isReady || !!one.master }));

/**
 * Returns the members of a room in their order. In the player's own room the leader can remove other members, and every
 * player his own partners.
 */
export function membersOf(
  { playerInfo, leaderId, ready = [], daoshi = [] }: RoomMembers,
  isOwn: boolean,
): TeamMember[] {
  const { selfId, playerData } = GlobalData;
  return playerInfo.flatMap((one) => {
    const member = toTeamMember(one);
    if (!member) return [];
    const { id, master, isSelf } = member;
    const post = daoshi.find(({ playerId }) => playerId === id)?.post;
    const mayGo = leaderId === selfId || (!!master && master === GameUtils.getRealName(playerData.name));
    return {
      ...member,
      isLeader: id === leaderId,
      isReady: ready.includes(id),
      canGo: isOwn && !isSelf && mayGo,
      post: mentorshipPosts[post as 1 | 2],
    };
  });
}
