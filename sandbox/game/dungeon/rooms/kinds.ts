/*
 * Derives the kind of a team from its map, and from the kind the numbers of the messages that its
 * members get. Everything hangs on the map's row in the dungeon table, which is read again at each
 * call.
 */
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { MsgId, type Requests } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';

/** Terms of a team. Floors and challenges exist only in the realm. */
export type RoomTerms = Requests[302] & Partial<Pick<Requests[782], 'ceng' | 'isChallenge'>>;

export type RoomKind = 'dungeon' | 'realm' | 'raid';

/** Numbers of the messages that members get about their team. */
const dungeonMessages = {
  room: MsgId.S2C_303,
  placed: MsgId.S2C_311,
  out: MsgId.S2C_308,
  start: MsgId.S2C_309,
  applicants: MsgId.S2C_313,
  time: MsgId.S2C_317,
} as const;

/**
 * The realm shares `room`, `placed` and `out` with dungeons and overrides the other three, so a
 * changed dungeon number can change the realm too.
 */
const messagesByKind = {
  dungeon: dungeonMessages,
  realm: { ...dungeonMessages, start: MsgId.S2C_797, applicants: MsgId.S2C_786, time: MsgId.S2C_795 },
  raid: {
    room: MsgId.S2C_703,
    placed: MsgId.S2C_711,
    out: MsgId.S2C_708,
    start: MsgId.S2C_709,
    applicants: MsgId.S2C_713,
    time: MsgId.S2C_715,
  },
} as const;

export type RoomMessages = (typeof messagesByKind)[RoomKind];

/**
 * Gives undefined for an unknown map, and also while the table isn't loaded.
 */
export const rowOf = (mapId: string): FubenRow | undefined =>
  ((tables.get(DataFileName.FubenConfig) ?? []) as readonly FubenRow[]).find(({ id }) => id === mapId);

export function kindOf(mapId: string): RoomKind {
  const row = rowOf(mapId);
  // The order matters: a row with both `maxCeng` and `mainType` counts as realm. A map without a
  // row counts as dungeon.
  return row?.maxCeng ? 'realm' : row?.mainType ? 'raid' : 'dungeon';
}

export const isRealm = (mapId: string): boolean => kindOf(mapId) === 'realm';

export const isRaid = (mapId: string): boolean => kindOf(mapId) === 'raid';

export const messagesFor = (mapId: string): RoomMessages => messagesByKind[kindOf(mapId)];

/** Values of `join`. */
export const Joining = { OPEN: 0, APPROVAL: 1, PASSWORD: 2 } as const;
