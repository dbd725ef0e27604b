import { randomUUID } from 'node:crypto';
import { BID_STEPS } from '../../../../src/dungeon/loot/loot.ts';
import { type AnswerId, MsgId, type PartialAnswerBody, type Requests } from '../../../../src/net/message-proto.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { giveFoundGear } from '../../items/dissolving.ts';
import type { InventoryDraft } from '../../items/draft.ts';
import type { Item } from '../../items/item.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import { addReason, Refusal, refuse } from '../../server/refusals.ts';
import { describeList, describeLog, describePiece, describeResult, describeShares } from './describe.ts';
import { type Choice, GREED, type Group, NEED } from './group.ts';
import { DIAMONDS, type Mode } from './modes.ts';
import { Wish } from './wish.ts';

const TOO_LATE = addReason(11230, 'That is not to be had any more.');
const ALREADY_CHOSEN = addReason(11231, 'You have chosen already.');
const NO_PRIVILEGE = addReason(11232, 'That one is for those who have the privilege.');
const NO_BID = addReason(11233, 'Nobody bids like that here.');

/** Milliseconds to choose, and to bid. The first group has more time, as players also look at the later groups. */
const CHOICE_MS = 30_000;
const BID_MS = { first: 20_000, next: 15_000 };
/** Milliseconds that are left at least after a higher bid, and between two groups. */
const MIN_MS_AFTER_BID = 8000;
const PAUSE_MS = 2000;

/** Members who get loot: real players and simulated ones. */
export interface LootMembers {
  players: readonly Role[];
  strangers: readonly Role[];
  /** Personal loot of each player, which is already in the player's bags. */
  finds?: ReadonlyMap<Role, readonly Item[]>;
}

/**
 * Shares out a boss's loot, one group of pieces after another. Prices and bids are taken at once, and refunded to
 * members who don't win.
 */
export class Distribution {
  /** Number of the current group. */
  index = 0;
  /** Pieces that each member has got. */
  readonly won = new Map<Role, Item[]>();
  /** Personal loot of each player, which isn't shared. */
  readonly own = new Map<Role, readonly Item[]>();
  /** Map on which each player was at the beginning. A player who leaves this map takes no part any more. */
  private readonly players: Map<Role, string>;
  private readonly strangers: readonly Role[];
  private wishes: readonly Wish[] = [];
  private pauseEnd = 0;

  constructor(
    readonly mode: Mode,
    readonly bossId: string,
    readonly groups: readonly Group[],
    { players, strangers }: LootMembers,
    now: number,
  ) {
    this.players = new Map(players.map((role) => [role, role.place.mapId]));
    this.strangers = strangers;
    this.openGroup(now);
  }

  get members(): Role[] {
    return [...this.players.keys(), ...this.strangers];
  }

  get group(): Group {
    return this.groups[this.index]!;
  }

  has(role: Role): boolean {
    return this.players.has(role);
  }

  /** Returns whether more loot has to be shared out. */
  live(now: number): boolean {
    for (const [role, mapId] of this.players) if (role.place.mapId !== mapId) this.leave(role, now);
    if (!this.players.size) return false;
    if (this.group.isOpen) this.updateGroup(now);
    else if (now >= this.pauseEnd) return this.openNextGroup(now);
    return true;
  }

  private openNextGroup(now: number): boolean {
    if (this.index === this.groups.length - 1) {
      this.tell(MsgId.S2C_212, () => ({}));
      this.tell(MsgId.S2C_213, (role) => describeShares(this, role));
      return false;
    }
    this.index++;
    this.openGroup(now);
    return true;
  }

  private openGroup(now: number): void {
    const { group, mode } = this;
    group.isOpen = true;
    const bids = this.index ? BID_MS.next : BID_MS.first;
    group.end = now + (mode.currency ? bids : CHOICE_MS);
    // Simulated members who have already won leave the next pieces to others.
    const hasWon = (role: Role) => this.won.has(role);
    const heirs = this.strangers.filter((role) => !mode.currency || !hasWon(role));
    this.wishes = heirs.map((role) => new Wish(role, group, mode, now, hasWon(role)));
    this.tellList(now);
  }

  private updateGroup(now: number): void {
    const { group, mode } = this;
    for (const wish of this.wishes) this.makeChoice(wish, now);
    const isSettled = mode.currency ? this.isSold(now) : this.members.every((role) => group.choices.has(role));
    if (now >= group.end || isSettled) this.decide(now);
  }

  /**
   * Whether nobody could bid more: the highest bidder is the only real player, and the simulated members have finished.
   */
  private isSold(now: number): boolean {
    const leader = this.group.best?.role;
    const isAlone = [...this.players.keys()].every((role) => role === leader);
    return !!leader && isAlone && this.wishes.every((wish) => wish.hasFinished(now));
  }

  // Choices of the members

  /** Makes a simulated member's choice. The choice can be refused, if the member has spent the money elsewhere. */
  private makeChoice(wish: Wish, now: number): void {
    const choice = wish.nextChoice(now);
    try {
      if (choice) this.choose(wish.role, { ...choice, currIndex: this.index }, now);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
  }

  choose(role: Role, { currIndex, itemIndex: row, num }: Requests[203], now: number): void {
    const { group, mode } = this;
    if (currIndex !== this.index || !group.isOpen || now >= group.end || !group.items[row]) refuse(TOO_LATE);
    const before = group.choices.get(role);
    if (before && before.row !== row) refuse(ALREADY_CHOSEN);
    if (row === mode.privileged && !hasPrivilege(role, PRIVILEGE_IDS.REALM)) refuse(NO_PRIVILEGE);
    if (mode.currency) this.bid(role, row, num, now);
    else if (!before) this.recordChoice({ role, row, ...(mode.isFree ? { type: NEED, num: 0 } : throwDice(num)) });
    else if (!mode.isFree && before.type !== num) refuse(ALREADY_CHOSEN);
  }

  /** Adds to the member's bid. */
  private bid(role: Role, row: number, more: number, now: number): void {
    if (!Number.isInteger(more) || more < BID_STEPS[0]!) refuse(NO_BID);
    const { group } = this;
    const highest = group.best?.num ?? 0;
    const num = more + (group.choices.get(role)?.num ?? 0);
    this.recordChoice({ role, row, type: NEED, num });
    if (num <= highest) return;
    group.end = Math.max(group.end, now + MIN_MS_AFTER_BID);
    this.tellHighest(now);
  }

  /** Records a member's choice and takes its price. The price of the last choice is refunded. */
  private recordChoice(choice: Choice): void {
    const { role, row } = choice;
    const { group, mode } = this;
    const before = group.choices.get(role);
    bagsOf(role).change((draft) => {
      if (before) this.refund(draft, before);
      for (const [currency, count] of this.priceOf(choice)) draft.spend(role, currency, count);
    });
    group.recordChoice(choice);
    if (!mode.isFree) this.tell(MsgId.S2C_205, () => describeLog(group, choice));
    this.tellPiece(row);
  }

  private priceOf({ row, num }: Choice): (readonly [currency: string, count: number])[] {
    const { currency, prices } = this.mode;
    return [[DIAMONDS, prices[row]!], ...(currency ? [[currency, num] as const] : [])];
  }

  private refund(draft: InventoryDraft, choice: Choice): void {
    for (const [currency, count] of this.priceOf(choice)) draft.earn(choice.role, currency, count);
  }

  /** Removes a player who takes no part any more, and refunds the player's bid. */
  leave(role: Role, now: number): void {
    const { group } = this;
    const choice = group.isOpen && group.choices.get(role);
    this.players.delete(role);
    if (choice) {
      group.choices.delete(role);
      bagsOf(role).change((draft) => this.refund(draft, choice));
    }
    queueMicrotask(() => role.player?.push(MsgId.S2C_212));
    for (const other of this.players.keys()) this.welcome(other, now);
  }

  // Decision about who gets a piece

  private decide(now: number): void {
    const { group, mode, members } = this;
    group.isOpen = false;
    this.pauseEnd = now + PAUSE_MS;
    // If nobody has chosen anything, all roll for the ordinary piece.
    if (!mode.currency && !mode.isFree && !group.choices.size)
      for (const role of members) group.recordChoice({ role, row: 0, ...throwDice(GREED) });
    const winners = mode.isFree ? members : [group.best?.role ?? pickRandom(members)];
    group.takers = new Map(winners.map((role) => [role, group.choices.get(role)?.row ?? 0]));
    this.payOut();
    for (const [role, row] of group.takers) {
      const hears = mode.isFree ? [role] : this.players.keys();
      if (!mode.isFree || !group.choices.has(role))
        this.tell(MsgId.S2C_206, () => describeResult(this, role, now), hears);
      if (!mode.isFree) this.tellPiece(row);
    }
    this.tellList(now);
  }

  /**
   * Gives the winners their pieces. The winning bid is shared among all others, and members who haven't won get a
   * refund.
   */
  private payOut(): void {
    const { group, mode, members } = this;
    const others = members.filter((role) => !group.takers.has(role));
    const bid = mode.currency ? (group.best?.num ?? 0) : 0;
    const sharers = others.length ? others : members;
    for (const role of members) {
      const choice = group.choices.get(role);
      const row = group.takers.get(role);
      const place = sharers.indexOf(role);
      bagsOf(role).change((draft) => {
        if (row !== undefined) this.givePiece(draft, role, group.items[row]!);
        else if (choice) this.refund(draft, choice);
        if (bid && place >= 0) draft.earn(role, mode.currency!, shareOfSum(bid, sharers.length, place));
      });
    }
  }

  /** Gives a member a piece. Auto-dissolving may take a piece apart that the member hasn't chosen. */
  private givePiece(draft: InventoryDraft, role: Role, piece: Item): void {
    const item = { ...piece, uuid: randomUUID() };
    if (this.group.choices.has(role)) draft.add(item);
    else giveFoundGear(role, draft, item);
    this.won.set(role, [...(this.won.get(role) ?? []), item]);
  }

  // Messages about the loot

  /** Sends the whole state to a player whose connection is back. */
  welcome(role: Role, now: number): void {
    this.tell(this.mode.list, () => ({ ...describeList(this, role, now), refreshPanel: 1 }), [role]);
    this.tellHighest(now, [role]);
  }

  private tellList(now: number): void {
    this.tell(this.mode.list, (role) => describeList(this, role, now));
  }

  private tellPiece(row: number): void {
    this.tell(MsgId.S2C_208, (role) => describePiece(this, this.group, row, role));
  }

  private tellHighest(now: number, hears?: Iterable<Role>): void {
    const { best } = this.group;
    if (best && this.mode.currency) this.tell(MsgId.S2C_206, () => describeResult(this, best.role, now), hears);
  }

  /** Sends a message after the answer for which a player may be waiting. */
  private tell<N extends AnswerId>(
    id: N,
    describe: (role: Role) => PartialAnswerBody<N>,
    hears: Iterable<Role> = this.players.keys(),
  ): void {
    for (const role of hears) {
      const body = describe(role);
      queueMicrotask(() => role.player?.push(id, body));
    }
  }
}

function throwDice(type: number): Pick<Choice, 'type' | 'num'> {
  if (type !== NEED && type !== GREED) refuse(NO_BID);
  return { type, num: 1 + randomBelow(100) };
}

/** Share of a sum in whole coins. The first members get what is left over. */
const shareOfSum = (sum: number, count: number, place: number): number =>
  Math.floor(sum / count) + Number(place < sum % count);
