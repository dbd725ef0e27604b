import { questions } from '../core/questions';
import type { Component } from '../engine/component';
import type { RoomShare } from './rooms/room-share';

/** What dungeons ask of the rooms above them, each with a harmless answer until somebody knows. */
export const dungeonServices = questions({
  /** The dungeon that an event has opened: its map, its end and its start, in seconds. */
  eventDungeon: (): readonly [mapId: string, end: number, start: number] | undefined => undefined,
  /** How many points mentors have earned with their trainees this week, and how many they can. */
  mentorPoints: (): { now: number; most: number } => ({ now: 0, most: 1 }),
  /** On the map of a raid: the name of the privilege that brings one piece of each group for nothing. */
  raidPrivilege: (): string | undefined => undefined,
  /** A button for what can still be had of the last boss, beside the way out. */
  makeLastOffer: (): Component | undefined => undefined,
  /** Tells on the channel for parties that somebody looks for company. */
  postRoom: (_room: RoomShare): void => {},
});
