import { GlobalData } from '../../core/record/global-data';
import { AllocationType } from '../rooms/fuben-manager';
import type { Room } from '../rooms/room-kinds';
import { fubenTable } from '../tables';

/** Buttons and parts that the dialog of a room can have. */
export type RoomFeature =
  ('dismiss' | 'leave' | 'start' | 'applicants' | 'partners') | ('join' | 'apply' | 'withdraw') | ('share' | 'terms');

const JOIN_FREELY = 0;
const JOIN_BY_APPLICATION = 1;

export type RoomFeatures = ReadonlySet<RoomFeature>;
type RoomConditions = Pick<Room, 'mapId' | 'leaderId' | 'allocationType' | 'join' | 'pwd' | 'myApplyStatus'>;

/** Returns the buttons and parts for a room. Rooms of the great realm have no partners. */
export function roomFeaturesOf(room: RoomConditions, isOwn: boolean): RoomFeatures {
  const { mapId, leaderId, allocationType, join, pwd, myApplyStatus } = room;
  const isLeader = isOwn && leaderId === GlobalData.selfId;
  const conditions: Record<RoomFeature, boolean> = {
    dismiss: isLeader,
    start: isLeader,
    applicants: isLeader,
    leave: isOwn && !isLeader,
    partners: isOwn && !fubenTable.get(mapId)?.maxCeng,
    // If the room has a password, the Join button asks for it.
    join: !isOwn && !myApplyStatus && (join === JOIN_FREELY || pwd === 1),
    apply: !isOwn && !myApplyStatus && join === JOIN_BY_APPLICATION,
    withdraw: !isOwn && !!myApplyStatus,
    share: allocationType !== AllocationType.Solo,
    terms: true,
  };
  return new Set((Object.keys(conditions) as RoomFeature[]).filter((offer) => conditions[offer]));
}
