import type { Component } from '../../engine/component';
import type { PartnerSource } from '../partner';
import type { Room } from '../rooms/room-kinds';
import type { TeamMember } from '../team-member';
import type { RoomFeatures } from './room-offers';

/** Differences between the rooms that `FubenRoomDlg` shows: those for dungeons, and the team in the training yard. */
export interface RoomBehavior {
  titleOf(room: Room): string;
  featuresOf(room: Room, isOwn: boolean): RoomFeatures;
  partnersFor(room: Room): PartnerSource;
  start(button: Component, room: Room): void;
  remove(button: Component, room: Room, member: TeamMember): void;
}
