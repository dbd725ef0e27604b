import { declareServices } from '../core/declare-services';
import type { Component } from '../engine/component';
import type { RoomShare } from './rooms/room-share';

/** Functions that dungeons need from higher modules. Each has a harmless default until a module provides it. */
export const dungeonServices = declareServices({
  /** Returns the dungeon that an event has opened: the map's id, and the event's end and start in seconds. */
  eventDungeon: (): readonly [mapId: string, end: number, start: number] | undefined => undefined,
  /** Returns the points that the player has earned as a mentor this week, and the weekly limit. */
  mentorPoints: (): { now: number; most: number } => ({ now: 0, most: 1 }),
  /** Returns the name of the privilege that gives one piece of each loot group for free. `undefined` outside raids. */
  raidPrivilege: (): string | undefined => undefined,
  /** Makes a button for a reward of the last boss that the player can still get. It stands beside the Exit button. */
  makeLastOffer: (): Component | undefined => undefined,
  /** Posts in the team channel that the player's room looks for members. */
  postRoom: (_room: RoomShare): void => {},
});
