import { TalentsDuty } from '../core/constants/vocations';
import { GameUtils } from '../core/game-utils';
import { GlobalData } from '../core/record/global-data';
import type { Person } from '../ui/kit/head';
import { personOf } from '../ui/model/person-of';
import type { PlayerLook } from '../ui/model/user-model-comp';
import type { Member, Room } from './rooms/room-kinds';

/** Guards, heals, strikes: what somebody does in a party, as `TalentsDuty` counts it. */
export type Duty = 0 | 1 | 2;
const STRIKES = 2;

/** Somebody in a party, or who would like to be. */
export interface TeamMember extends Person {
  id: string;
  power: number;
  duty: Duty;
  guild: string;
  look: PlayerLook;
  isSelf: boolean;
  isLeader?: boolean;
  isReady?: boolean;
  /** He comes along to support the others. */
  isSupport?: boolean;
  /** Whose companion he is. */
  master?: string;
  /** Who takes others along in their first runs, or is taken along. */
  post?: 'mentor' | 'trainee';
  /** The player may send him away. */
  canGo?: boolean;
}

const posts = { 1: 'mentor', 2: 'trainee' } as const;

export const dutyOf = (vocation: number, page: number): Duty => (TalentsDuty[vocation]?.[page] ?? STRIKES) as Duty;

export function memberOf(member: Member): TeamMember | undefined {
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
    // Nobody rides there.
    look: { playerMsg: { race, vocation, pifuId }, currEquipUse, equipList, cpEquipList },
  };
}

type Party = Pick<Room, 'playerInfo' | 'leaderId'> & Partial<Pick<Room, 'ready' | 'daoshi'>>;

/** The same while everybody is asked whether he is ready: companions always are. */
export const askedIn = (party: Party): TeamMember[] =>
  membersOf(party, false).map((one) => ({ ...one, isReady: one.isReady || !!one.master }));

/** Whoever is in a room, in its order. In the own one the leader may send others away, and everybody his companions. */
export function membersOf({ playerInfo, leaderId, ready = [], daoshi = [] }: Party, isOwn: boolean): TeamMember[] {
  const { selfId, playerData } = GlobalData;
  return playerInfo.flatMap((one) => {
    const member = memberOf(one);
    if (!member) return [];
    const { id, master, isSelf } = member;
    const post = daoshi.find(({ playerId }) => playerId === id)?.post;
    const mayGo = leaderId === selfId || (!!master && master === GameUtils.getRealName(playerData.name));
    return {
      ...member,
      isLeader: id === leaderId,
      isReady: ready.includes(id),
      canGo: isOwn && !isSelf && mayGo,
      post: posts[post as 1 | 2],
    };
  });
}
