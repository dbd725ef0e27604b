import type { Body } from '../../net/bodies';

type Told = Body<'LootAllocationList'> | Body<'HeroDWLootList'>;
export type Piece = Body<'LAItemInfo'>;
export type Log = Body<'AllocationLog'>;
export type Result = Body<'AllocationRst'>;

/** Of a list: how things are shared, and paid. */
export const LootType = { ROLL: 0, GOLD: 1, DIAMONDS: 2 } as const;
/** So much more somebody bids at a time. */
export const STEPS = [10, 100, 1000, 10_000] as const;
export const Status = { WAITS: 0, LIVE: 1, OVER: 2 } as const;
const NONE = -1;

/** With the others, for those who are alone, or in the great secret realm. */
export type LootMode = 'shared' | 'alone' | 'realm';

/** What the player wants of a group. */
export interface Choice {
  readonly group: number;
  readonly row: number;
  /** Of a roll 0: need, 1: greed; else how much he bids. */
  readonly num: number;
}

export interface Group {
  readonly pieces: readonly Piece[];
  readonly status: number;
  /** In milliseconds of the server's clock; 0: nobody knows. */
  readonly end: number;
  /** Milliseconds from its beginning to its end. */
  readonly span: number;
  /** The server hasn't answered yet. */
  readonly asked?: Choice;
  /** The row that the player has chosen, or -1. */
  readonly accepted: number;
  readonly result?: Result;
  readonly log: readonly Log[];
}

/** What a boss has left, and how it is given away. */
export interface Loot {
  readonly mode: LootMode;
  readonly type: number;
  /** The group that is given away now. */
  readonly live: number;
  readonly groups: readonly Group[];
  readonly members: Told['playerMsg'];
  readonly monsterId: string;
}

interface List {
  readonly told: Told;
  readonly mode: LootMode;
  readonly selfId: string;
}

export type LootMessage =
  | List
  | { readonly asked: Choice }
  | { readonly answered: Choice; readonly code: number }
  | { readonly log: Log }
  | { readonly result: Result }
  | { readonly piece: Piece }
  | 'over';

const SECOND = 1000;

/** All that is known after a message; without loot there is nothing to be told of it. `now` is the server's time. */
export function hearLoot(loot: Loot | undefined, message: LootMessage, now: number): Loot | undefined {
  if (message === 'over') return undefined;
  if ('told' in message) return readList(loot, message, now);
  if (!loot) return undefined;
  if ('asked' in message) return change(loot, message.asked.group, () => ({ asked: message.asked }));
  if ('answered' in message) return hearAnswer(loot, message);
  if ('log' in message) return change(loot, loot.live, ({ log }) => ({ log: [...log, message.log] }));
  if ('piece' in message) return change(loot, loot.live, (group) => takePiece(group, message.piece));
  const { result } = message;
  return change(loot, loot.live, ({ end }) => ({
    result,
    end: isFinal(loot, result) ? end : Math.max(end, endOf(loot.mode, result.leftime, now)),
  }));
}

const change = (loot: Loot, index: number, make: (group: Group) => Partial<Group>): Loot => ({
  ...loot,
  groups: loot.groups.map((group, i) => (i === index ? { ...group, ...make(group) } : group)),
});

/** One is told when a group ends, the others how long it still goes on. */
const endOf = (mode: LootMode, time: number, now: number): number => {
  if (time <= 0) return 0;
  return mode === 'shared' ? time * SECOND : now + time;
};

/** What was known of a group stays, unless it is to begin anew. */
function readList(loot: Loot | undefined, { told, mode, selfId }: List, now: number): Loot {
  const { msg, type, curIndex: live, playerMsg: members, monsterId, refreshPanel } = told;
  const groups = msg.map(({ item: pieces, status, leftime }, i): Group => {
    const before = loot?.groups[i];
    const isKnown = !!before && !refreshPanel;
    // Whoever had bid the highest may have left.
    const isUnwanted = status === Status.LIVE && pieces.every(({ playerBid }) => !playerBid.length);
    const own = pieces.findIndex(({ playerBid }) => playerBid.some((bid) => bid.playerMsg?.id === selfId));
    const end = endOf(mode, leftime, now);
    // The time that is left was so long when the list was written: a second one tells nothing new.
    const isCounted = isKnown && mode !== 'shared' && before.status === status && before.end > 0;
    return {
      pieces,
      status,
      log: before?.log ?? [],
      result: isUnwanted ? undefined : before?.result,
      asked: before?.asked,
      accepted: isKnown ? before.accepted : own,
      ...(isCounted ? { end: before.end, span: before.span } : { end, span: Math.max(0, end - now) }),
    };
  });
  return { mode, type, live, groups, members, monsterId };
}

/** It belongs to the group for which it was asked, whichever is live or looked at by now. */
function hearAnswer(loot: Loot, { answered, code }: { answered: Choice; code: number }): Loot {
  if (loot.groups[answered.group]?.asked !== answered) return loot;
  return change(loot, answered.group, ({ accepted }) => ({
    asked: undefined,
    accepted: code === 0 ? answered.row : accepted,
  }));
}

/** Only one of a group is given away. It also tells whether the player has chosen it. */
const takePiece = ({ pieces, accepted }: Group, piece: Piece): Partial<Group> => ({
  pieces: pieces.map((one, i) => (i === piece.index ? piece : { ...one, winner: undefined })),
  accepted: piece.chooose === 1 ? piece.index : accepted,
});

/** Dice are thrown once; a bid can be topped until the group ends. */
export const isFinal = ({ type }: Loot, result: Result): boolean => type === LootType.ROLL || result.type !== 0;

/** Whether its pieces are given away. */
export const isOver = (loot: Loot, { status, result }: Group): boolean =>
  status === Status.OVER || (loot.mode === 'shared' && !!result && isFinal(loot, result));

export const isLive = (loot: Loot, index: number): boolean => {
  const group = loot.groups[index];
  return index === loot.live && group?.status === Status.LIVE && !isOver(loot, group);
};

/** Whoever has rolled or bid for a piece stays with it; whoever was free to choose has done so. */
export function canChoose(loot: Loot, index: number, row: number): boolean {
  const group = loot.groups[index];
  if (!group || !isLive(loot, index)) return false;
  const chosen = group.asked?.row ?? group.accepted;
  return chosen === NONE || (loot.mode === 'shared' && chosen === row);
}

export const winnerOf = ({ pieces }: Group): string =>
  pieces.findLast(({ winner }) => winner?.value)?.winner?.value ?? '';

/** What each of them has chosen last. */
export function bidsOf({ pieces }: Group) {
  const bids = pieces.flatMap((piece) => piece.playerBid.map((bid) => ({ ...bid, piece })));
  return new Map(bids.map((bid) => [bid.playerMsg?.id ?? '', bid]));
}

/** What the player has bid, and what is missing to the highest bid. */
export function bidOf(group: Group, selfId: string): { own: number; missing: number } {
  const bids = bidsOf(group);
  const own = bids.get(selfId)?.bidNum ?? 0;
  const sums = Array.from(bids.values(), ({ bidNum }) => bidNum);
  return { own, missing: Math.max(group.result?.bidNum ?? 0, ...sums, 0) - own };
}

/** Whether somebody has bid more than the player, who could still top that. */
export function isOutbid(loot: Loot, selfId: string): boolean {
  const group = loot.groups[loot.live];
  if (!group || loot.type === LootType.ROLL || !isLive(loot, loot.live)) return false;
  const { own, missing } = bidOf(group, selfId);
  return own > 0 && missing > 0;
}
