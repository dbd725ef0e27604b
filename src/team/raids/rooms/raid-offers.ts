import { GlobalData } from '../../../core/record/global-data';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import { TeamFubenManager } from '../team-fuben-manager';
import type { TeamView } from './teams';

/** What a room for a raid has to offer to whoever looks at one of its teams. */
export type RaidOffer =
  | ('dismiss' | 'start' | 'leave' | 'return' | 'applicants' | 'partners' | 'password' | 'share')
  | ('join' | 'joinSupport' | 'apply' | 'applySupport' | 'withdraw');

const OPEN = 0;
const BY_APPLICATION = 1;

export function raidOffers(room: Room, isMember: boolean, team: TeamView | undefined): ReadonlySet<RaidOffer> {
  const { leaderId, pwd, join, myApplyStatus, mapId, zzIds } = room;
  const { selfId } = GlobalData;
  const isLeader = isMember && leaderId === selfId;
  const isOwn = isMember && team?.kind === 'own';
  const isHis = isOwn || (isMember && team?.kind === 'support' && zzIds.includes(selfId));
  const isGuest = !isMember && !myApplyStatus;
  // Where a password is needed, it is "Join" that asks for it.
  const canEnter = join === OPEN || pwd === 1;
  const canSupport = !TeamFubenManager.isTeamFuBenSyMap(mapId);
  const wishes: Record<RaidOffer, boolean> = {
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
    apply: isGuest && join === BY_APPLICATION,
    applySupport: isGuest && join === BY_APPLICATION && canSupport,
    withdraw: !isMember && !!myApplyStatus,
  };
  return new Set((Object.keys(wishes) as RaidOffer[]).filter((offer) => wishes[offer]));
}
