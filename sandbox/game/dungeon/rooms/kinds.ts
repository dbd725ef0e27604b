import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { MsgId, type Requests } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';

/** What somebody wants of a room. Only in the realm there are floors, and challenges. */
export type Terms = Requests[302] & Partial<Pick<Requests[782], 'ceng' | 'isChallenge'>>;

/** With which numbers the members of a room are told what happens to it. */
const usual = {
  room: MsgId.S2C_303,
  placed: MsgId.S2C_311,
  out: MsgId.S2C_308,
  start: MsgId.S2C_309,
  applicants: MsgId.S2C_313,
  time: MsgId.S2C_317,
} as const;

/** Of the great secret realm. */
const realm = { ...usual, start: MsgId.S2C_797, applicants: MsgId.S2C_786, time: MsgId.S2C_795 } as const;

export type Numbers = typeof usual | typeof realm;

export const rowOf = (mapId: string): FubenRow | undefined =>
  ((tables.get(DataFileName.FubenConfig) ?? []) as readonly FubenRow[]).find(({ id }) => id === mapId);

export const isRealm = (mapId: string): boolean => !!rowOf(mapId)?.maxCeng;

export const numbersFor = (mapId: string): Numbers => (isRealm(mapId) ? realm : usual);

/** Values of `join`. */
export const Joining = { OPEN: 0, APPROVAL: 1, PASSWORD: 2 } as const;
