import { GlobalData } from '../../../core/record/global-data';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import { TeamFubenManager } from '../team-fuben-manager';
import type { TeamView } from './teams';

/** Actions that a player can take in a raid room, depending on the team that he looks at. */
export type RaidAction =
  | ('dismiss' | 'start' | 'leave' | 'return' | 'applicants' | 'partners' | 'password' | 'share')
  | ('join' | 'joinSupport' | 'apply' | 'applySupport' | 'withdraw');

const JOIN_OPEN = 0;
const JOIN_BY_APPLICATION = 1;

export function availableActions(room: Room, isMember: boolean, team: TeamView | undefined): ReadonlySet<RaidAction> {
  const { leaderId, pwd, join, myApplyStatus, mapId, zzIds } = room;
  const { selfId } = GlobalData;
  const isLeader = isMember && leaderId === selfId;
  const isOwn = isMember && team?.kind === 'own';
  const isHis = isOwn || (isMember && team?.kind === 'support' && zzIds.includes(selfId));
  const isGuest = !isMember && !myApplyStatus;
  // In a room with a password, the button "Join" asks for it.
  const canEnter = join === JOIN_OPEN || pwd === 1;
  const canSupport = !TeamFubenManager.isTeamFuBenSyMap(mapId);
  const wishes: Record<RaidAction, boolean> = {
    dismiss: isLeader && isOwn,
    start: isLeader && isOwn,
    leave: !isLeader && isHis,
    return: isMember && !isHis,
    applicants: isLeader,
    partners: isOwn,
    password: isLeader && isOwn && pwd !== 0,
    share: isMember,
    join: isGuest && canEnter,
    joinSupport: isGuest && canEnter && canSupport,
    apply: isGuest && join === JOIN_BY_APPLICATION,
    applySupport: isGuest && join === JOIN_BY_APPLICATION && canSupport,
    withdraw: !isMember && !!myApplyStatus,
  };
  return new Set((Object.keys(wishes) as RaidAction[]).filter((offer) => wishes[offer]));
}
