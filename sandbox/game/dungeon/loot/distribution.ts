import { randomUUID } from 'node:crypto';
import { STEPS } from '../../../../src/dungeon/loot/loot.ts';
import { type AnswerGiven, type AnswerId, MsgId, type Requests } from '../../../../src/net/message-proto.ts';
import { hasPrivilege, PRIVILEGE } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { findGear } from '../../items/dissolving.ts';
import type { Draft } from '../../items/draft.ts';
import type { Item } from '../../items/goods.ts';
import { below, pick } from '../../items/luck.ts';
import { addReason, Refusal, refuse } from '../../server/refusals.ts';
import { describeList, describeLog, describePiece, describeResult, describeShares } from './describe.ts';
import { type Choice, GREED, type Group, NEED } from './group.ts';
import { DIAMONDS, type Mode } from './modes.ts';
import { Wish } from './wish.ts';

const TOO_LATE = addReason(11230, 'That is not to be had any more.');
const CHOSEN = addReason(11231, 'You have chosen already.');
const NO_PRIVILEGE = addReason(11232, 'That one is for those who have the privilege.');
const NO_BID = addReason(11233, 'Nobody bids like that here.');

/** Milliseconds to choose, and to bid: everybody can look at the later groups while others bid for the first. */
const TIME = 30_000;
const BIDS = { first: 20_000, next: 15_000 };
/** So many there are at least after a higher bid, and so many between two groups. */
const AFTER_BID = 8000;
const PAUSE = 2000;

/** Who takes part: players, and others who only seem to be played. */
export interface Heirs {
  players: readonly Role[];
  strangers: readonly Role[];
  /** What each player has found besides, and has already. */
  finds?: ReadonlyMap<Role, readonly Item[]>;
}

/** What a boss has left is given away, one group after another. What somebody pays is held back until it is decided. */
export class Distribution {
  /** Of the group whose turn it is. */
  index = 0;
  /** What each of them has got. */
  readonly won = new Map<Role, Item[]>();
  /** What he shares with nobody. */
  readonly own = new Map<Role, readonly Item[]>();
  /** Where each player was when it began: whoever goes elsewhere takes no part any more. */
  private readonly players: Map<Role, string>;
  private readonly strangers: readonly Role[];
  private wishes: readonly Wish[] = [];
  private pauseEnd = 0;

  constructor(
    readonly mode: Mode,
    readonly bossId: string,
    readonly groups: readonly Group[],
    { players, strangers }: Heirs,
    now: number,
  ) {
    this.players = new Map(players.map((role) => [role, role.place.mapId]));
    this.strangers = strangers;
    this.open(now);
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

  /** Tells whether it goes on. */
  live(now: number): boolean {
    for (const [role, mapId] of this.players) if (role.place.mapId !== mapId) this.leave(role, now);
    if (!this.players.size) return false;
    if (this.group.isOpen) this.listen(now);
    else if (now >= this.pauseEnd) return this.goOn(now);
    return true;
  }

  private goOn(now: number): boolean {
    if (this.index === this.groups.length - 1) {
      this.tell(MsgId.S2C_212, () => ({}));
      this.tell(MsgId.S2C_213, (role) => describeShares(this, role));
      return false;
    }
    this.index++;
    this.open(now);
    return true;
  }

  private open(now: number): void {
    const { group, mode } = this;
    group.isOpen = true;
    const bids = this.index ? BIDS.next : BIDS.first;
    group.end = now + (mode.currency ? bids : TIME);
    // Whoever has won something leaves the next pieces to the others.
    const hasWon = (role: Role) => this.won.has(role);
    const heirs = this.strangers.filter((role) => !mode.currency || !hasWon(role));
    this.wishes = heirs.map((role) => new Wish(role, group, mode, now, hasWon(role)));
    this.tellList(now);
  }

  private listen(now: number): void {
    const { group, mode } = this;
    for (const wish of this.wishes) this.hear(wish, now);
    const isSettled = mode.currency ? this.isSold(now) : this.members.every((role) => group.choices.has(role));
    if (now >= group.end || isSettled) this.decide(now);
  }

  /** Nobody is there who could still bid more: players may, as long as there is time. */
  private isSold(now: number): boolean {
    const leader = this.group.best?.role;
    const isAlone = [...this.players.keys()].every((role) => role === leader);
    return !!leader && isAlone && this.wishes.every((wish) => wish.isContent(now));
  }

  // Choosing

  /** He may have spent his money elsewhere meanwhile. */
  private hear(wish: Wish, now: number): void {
    const choice = wish.speak(now);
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
    if (before && before.row !== row) refuse(CHOSEN);
    if (row === mode.privileged && !hasPrivilege(role, PRIVILEGE.REALM)) refuse(NO_PRIVILEGE);
    if (mode.currency) this.bid(role, row, num, now);
    else if (!before) this.take({ role, row, ...(mode.isFree ? { type: NEED, num: 0 } : throwDice(num)) });
    else if (!mode.isFree && before.type !== num) refuse(CHOSEN);
  }

  /** It is added to what he has bid already. */
  private bid(role: Role, row: number, more: number, now: number): void {
    if (!Number.isInteger(more) || more < STEPS[0]!) refuse(NO_BID);
    const { group } = this;
    const highest = group.best?.num ?? 0;
    const num = more + (group.choices.get(role)?.num ?? 0);
    this.take({ role, row, type: NEED, num });
    if (num <= highest) return;
    group.end = Math.max(group.end, now + AFTER_BID);
    this.tellHighest(now);
  }

  /** He pays at once what it costs more than his choice before. */
  private take(choice: Choice): void {
    const { role, row } = choice;
    const { group, mode } = this;
    const before = group.choices.get(role);
    bagsOf(role).change((draft) => {
      if (before) this.giveBack(draft, before);
      for (const [currency, count] of this.priceOf(choice)) draft.spend(role, currency, count);
    });
    group.note(choice);
    if (!mode.isFree) this.tell(MsgId.S2C_205, () => describeLog(group, choice));
    this.tellPiece(row);
  }

  private priceOf({ row, num }: Choice): (readonly [currency: string, count: number])[] {
    const { currency, prices } = this.mode;
    return [[DIAMONDS, prices[row]!], ...(currency ? [[currency, num] as const] : [])];
  }

  private giveBack(draft: Draft, choice: Choice): void {
    for (const [currency, count] of this.priceOf(choice)) draft.earn(choice.role, currency, count);
  }

  /** Nothing is held back from him any more. */
  leave(role: Role, now: number): void {
    const { group } = this;
    const choice = group.isOpen && group.choices.get(role);
    this.players.delete(role);
    if (choice) {
      group.choices.delete(role);
      bagsOf(role).change((draft) => this.giveBack(draft, choice));
    }
    queueMicrotask(() => role.player?.push(MsgId.S2C_212));
    for (const other of this.players.keys()) this.welcome(other, now);
  }

  // Deciding

  private decide(now: number): void {
    const { group, mode, members } = this;
    group.isOpen = false;
    this.pauseEnd = now + PAUSE;
    // Where nobody wants anything, all throw the dice for the ordinary piece.
    if (!mode.currency && !mode.isFree && !group.choices.size)
      for (const role of members) group.note({ role, row: 0, ...throwDice(GREED) });
    const winners = mode.isFree ? members : [group.best?.role ?? pick(members)];
    group.takers = new Map(winners.map((role) => [role, group.choices.get(role)?.row ?? 0]));
    this.settle();
    for (const [role, row] of group.takers) {
      const hears = mode.isFree ? [role] : this.players.keys();
      if (!mode.isFree || !group.choices.has(role))
        this.tell(MsgId.S2C_206, () => describeResult(this, role, now), hears);
      if (!mode.isFree) this.tellPiece(row);
    }
    this.tellList(now);
  }

  /** The winner's bid is for all the others; whoever hasn't won has his own back. */
  private settle(): void {
    const { group, mode, members } = this;
    const others = members.filter((role) => !group.takers.has(role));
    const bid = mode.currency ? (group.best?.num ?? 0) : 0;
    const sharers = others.length ? others : members;
    for (const role of members) {
      const choice = group.choices.get(role);
      const row = group.takers.get(role);
      const place = sharers.indexOf(role);
      bagsOf(role).change((draft) => {
        if (row !== undefined) this.give(draft, role, group.items[row]!);
        else if (choice) this.giveBack(draft, choice);
        if (bid && place >= 0) draft.earn(role, mode.currency!, partOf(bid, sharers.length, place));
      });
    }
  }

  /** What he hasn't chosen himself may be taken apart at once, if he likes it that way. */
  private give(draft: Draft, role: Role, piece: Item): void {
    const item = { ...piece, uuid: randomUUID() };
    if (this.group.choices.has(role)) draft.add(item);
    else findGear(role, draft, item);
    this.won.set(role, [...(this.won.get(role) ?? []), item]);
  }

  // What players hear

  /** Whoever comes back sees all as it is. */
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

  /** After the answer that somebody may be waiting for. */
  private tell<N extends AnswerId>(
    id: N,
    describe: (role: Role) => AnswerGiven<N>,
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
  return { type, num: 1 + below(100) };
}

/** Whole coins: the first ones get what is left over. */
const partOf = (sum: number, count: number, place: number): number =>
  Math.floor(sum / count) + Number(place < sum % count);
