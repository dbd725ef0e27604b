import type { Component } from '../../engine/component';
import type { PartnerSource } from '../partner';
import type { Room } from '../rooms/room-kinds';
import type { TeamMember } from '../team-member';
import type { Offers } from './room-offers';

/** Whoever keeps a party: the same dialog shows it for each of them. */
export interface Host {
  titleOf(room: Room): string;
  offersOf(room: Room, isOwn: boolean): Offers;
  partnersFor(room: Room): PartnerSource;
  start(button: Component, room: Room): void;
  /** Sends somebody away. */
  remove(button: Component, room: Room, member: TeamMember): void;
}
