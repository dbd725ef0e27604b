import { GlobalData } from '../../core/record/global-data';
import { AllocationType } from '../rooms/fuben-manager';
import type { Room } from '../rooms/room-kinds';
import { fubenTable } from '../tables';

/** What a room has to offer to whoever looks at it. */
export type Offer =
  ('dismiss' | 'leave' | 'start' | 'applicants' | 'partners') | ('join' | 'apply' | 'withdraw') | ('share' | 'terms');

const OPEN = 0;
const BY_APPLICATION = 1;

export type Offers = ReadonlySet<Offer>;
type Terms = Pick<Room, 'mapId' | 'leaderId' | 'allocationType' | 'join' | 'pwd' | 'myApplyStatus'>;

/** The great secret realm knows no partners. */
export function offersOf(room: Terms, isOwn: boolean): Offers {
  const { mapId, leaderId, allocationType, join, pwd, myApplyStatus } = room;
  const isLeader = isOwn && leaderId === GlobalData.selfId;
  const wishes: Record<Offer, boolean> = {
    dismiss: isLeader,
    start: isLeader,
    applicants: isLeader,
    leave: isOwn && !isLeader,
    partners: isOwn && !fubenTable.get(mapId)?.maxCeng,
    // Where a password is needed, it is "Join" that asks for it.
    join: !isOwn && !myApplyStatus && (join === OPEN || pwd === 1),
    apply: !isOwn && !myApplyStatus && join === BY_APPLICATION,
    withdraw: !isOwn && !!myApplyStatus,
    share: allocationType !== AllocationType.Solo,
    terms: true,
  };
  return new Set((Object.keys(wishes) as Offer[]).filter((offer) => wishes[offer]));
}
