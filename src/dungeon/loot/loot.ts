import type { Body } from '../../net/bodies';

type LootListBody = Body<'LootAllocationList'> | Body<'HeroDWLootList'>;
export type LootPiece = Body<'LAItemInfo'>;
export type LootLogEntry = Body<'AllocationLog'>;
export type LootResult = Body<'AllocationRst'>;

/** Values of `type` in a list: members roll dice, or bid gold or diamonds. */
export const LootType = { ROLL: 0, GOLD: 1, DIAMONDS: 2 } as const;
/** Amounts by which a player can raise a bid. */
export const BID_STEPS = [10, 100, 1000, 10_000] as const;
export const GroupStatus = { WAITS: 0, LIVE: 1, OVER: 2 } as const;
const NO_CHOICE = -1;

/**
 * How loot is given away: `shared` among the members of a team, `alone` to a single player, or `realm` in the great
 * realm.
 */
export type LootMode = 'shared' | 'alone' | 'realm';

/** Piece that the player chooses: its group, its row, and the bid. */
export interface LootChoice {
  readonly group: number;
  readonly row: number;
  /** In a roll 0 is need and 1 is greed. Otherwise the amount that the player bids. */
  readonly num: number;
}

export interface LootGroup {
  readonly pieces: readonly LootPiece[];
  readonly status: number;
  /** Time at which the group ends, in milliseconds of the server's clock; 0: unknown. */
  readonly end: number;
  /** Milliseconds from the beginning of the group to its end. */
  readonly span: number;
  /** Choice that the server hasn't answered yet. */
  readonly asked?: LootChoice;
  /** Row that the player has chosen, or -1. */
  readonly accepted: number;
  readonly result?: LootResult;
  readonly log: readonly LootLogEntry[];
}

/** Loot of a boss: groups of pieces that are given away one after the other. */
export interface Loot {
  readonly mode: LootMode;
  readonly type: number;
  /** Index of the group that is being given away. */
  readonly live: number;
  readonly groups: readonly LootGroup[];
  readonly members: LootListBody['playerMsg'];
  readonly monsterId: string;
}

interface LootListMessage {
  readonly told: LootListBody;
  readonly mode: LootMode;
  readonly selfId: string;
}

export type LootMessage =
  | LootListMessage
  | { readonly asked: LootChoice }
  | { readonly answered: LootChoice; readonly code: number }
  | { readonly log: LootLogEntry }
  | { readonly result: LootResult }
  | { readonly piece: LootPiece }
  | 'over';

const SECOND_MS = 1000;

/** Returns the loot after a message, or `undefined` if there is none. `now` is the server's time. */
export function applyLootMessage(loot: Loot | undefined, message: LootMessage, now: number): Loot | undefined {
  if (message === 'over') return undefined;
  if ('told' in message) return readLootList(loot, message, now);
  if (!loot) return undefined;
  if ('asked' in message) return updateLootGroup(loot, message.asked.group, () => ({ asked: message.asked }));
  if ('answered' in message) return applyChoiceAnswer(loot, message);
  if ('log' in message) return updateLootGroup(loot, loot.live, ({ log }) => ({ log: [...log, message.log] }));
  if ('piece' in message) return updateLootGroup(loot, loot.live, (group) => replacePiece(group, message.piece));
  const { result } = message;
  return updateLootGroup(loot, loot.live, ({ end }) => ({
    result,
    end: isFinalResult(loot, result) ? end : Math.max(end, endTimeOf(loot.mode, result.leftime, now)),
  }));
}

const updateLootGroup = (loot: Loot, index: number, make: (group: LootGroup) => Partial<LootGroup>): Loot => ({
  ...loot,
  groups: loot.groups.map((group, i) => (i === index ? { ...group, ...make(group) } : group)),
});

/**
 * Returns the end of a group in milliseconds. In `shared` mode `time` is the end in seconds, else the milliseconds that
 * are left.
 */
const endTimeOf = (mode: LootMode, time: number, now: number): number => {
  if (time <= 0) return 0;
  return mode === 'shared' ? time * SECOND_MS : now + time;
};

/** Reads a list. Keeps what is known of each group, unless the list says that the group begins anew. */
function readLootList(loot: Loot | undefined, { told, mode, selfId }: LootListMessage, now: number): Loot {
  const { msg, type, curIndex: live, playerMsg: members, monsterId, refreshPanel } = told;
  const groups = msg.map(({ item: pieces, status, leftime }, i): LootGroup => {
    const before = loot?.groups[i];
    const isKnown = !!before && !refreshPanel;
    // Without any bid the old result is dropped: the member with the highest bid may have left.
    const isUnwanted = status === GroupStatus.LIVE && pieces.every(({ playerBid }) => !playerBid.length);
    const own = pieces.findIndex(({ playerBid }) => playerBid.some((bid) => bid.playerMsg?.id === selfId));
    const end = endTimeOf(mode, leftime, now);
    // Keeps the known end of the group: repeated lists say how much time was left when the first one was written.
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

/** Stores the server's answer in the group for which the choice was sent, even if another group is open by now. */
function applyChoiceAnswer(loot: Loot, { answered, code }: { answered: LootChoice; code: number }): Loot {
  if (loot.groups[answered.group]?.asked !== answered) return loot;
  return updateLootGroup(loot, answered.group, ({ accepted }) => ({
    asked: undefined,
    accepted: code === 0 ? answered.row : accepted,
  }));
}

/**
 * Replaces a piece. Only one piece of a group has a winner. The message also says whether the player has chosen the
 * piece.
 */
const replacePiece = ({ pieces, accepted }: LootGroup, piece: LootPiece): Partial<LootGroup> => ({
  pieces: pieces.map((one, i) => (i === piece.index ? piece : { ...one, winner: undefined })),
  accepted: piece.chooose === 1 ? piece.index : accepted,
});

/** Whether a result can't change any more. Dice are rolled once, but a bid can be topped until the group ends. */
export const isFinalResult = ({ type }: Loot, result: LootResult): boolean =>
  type === LootType.ROLL || result.type !== 0;

/** Whether the pieces of a group are given away. */
export const isGroupOver = (loot: Loot, { status, result }: LootGroup): boolean =>
  status === GroupStatus.OVER || (loot.mode === 'shared' && !!result && isFinalResult(loot, result));

export const isGroupOpen = (loot: Loot, index: number): boolean => {
  const group = loot.groups[index];
  return index === loot.live && group?.status === GroupStatus.LIVE && !isGroupOver(loot, group);
};

/**
 * Whether the player can choose a row. In `shared` mode the player can choose the same piece again, to raise a bid. In
 * other modes the first choice counts.
 */
export function canChoose(loot: Loot, index: number, row: number): boolean {
  const group = loot.groups[index];
  if (!group || !isGroupOpen(loot, index)) return false;
  const chosen = group.asked?.row ?? group.accepted;
  return chosen === NO_CHOICE || (loot.mode === 'shared' && chosen === row);
}

export const winnerOf = ({ pieces }: LootGroup): string =>
  pieces.findLast(({ winner }) => winner?.value)?.winner?.value ?? '';

/** Returns the last roll or bid of each member, by the member's id. */
export function bidsOf({ pieces }: LootGroup) {
  const bids = pieces.flatMap((piece) => piece.playerBid.map((bid) => ({ ...bid, piece })));
  return new Map(bids.map((bid) => [bid.playerMsg?.id ?? '', bid]));
}

/** Returns the player's bid, and the difference to the highest bid. */
export function bidOf(group: LootGroup, selfId: string): { own: number; missing: number } {
  const bids = bidsOf(group);
  const own = bids.get(selfId)?.bidNum ?? 0;
  const sums = Array.from(bids.values(), ({ bidNum }) => bidNum);
  return { own, missing: Math.max(group.result?.bidNum ?? 0, ...sums, 0) - own };
}

/** Whether somebody has bid more than the player, who can still top that. */
export function isOutbid(loot: Loot, selfId: string): boolean {
  const group = loot.groups[loot.live];
  if (!group || loot.type === LootType.ROLL || !isGroupOpen(loot, loot.live)) return false;
  const { own, missing } = bidOf(group, selfId);
  return own > 0 && missing > 0;
}
