import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type AnswerGiven, type AnswerId, type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import type { Role } from '../../characters/role.ts';
import { isHere } from '../../server/player.ts';
import { addReason, codeOf, Refusal } from '../../server/refusals.ts';
import { callAway } from '../../social/people.ts';
import { nameOf } from '../../social/talk/stage.ts';
import type { Company } from '../../team/companies.ts';
import { visitors } from '../../world/visitors.ts';
import { type Fellow, type Party, SOLO } from '../party.ts';
import { checkEntry } from '../runs/entry.ts';
import { startRun } from '../runs/runs.ts';
import { describeMember, describeRoom } from './describe.ts';
import { Joining, numbersFor, rowOf, type Terms } from './kinds.ts';
import { findPlayer, missPlayer } from './missed.ts';

const HELD_UP = addReason(11148, '%s can not come along yet.');

/** A party is complete. */
export const FULL = 5;
/** Milliseconds for which others wait for somebody who has lost his connection. */
const PATIENCE = 120_000;
/** In place of the time that is left to get ready: all were, but somebody can't come. */
const CALLED_OFF = -1;

export interface Member extends Fellow {
  /** Somebody plays him. */
  isPlayer: boolean;
  /** In a raid: he has come alone, to support the others. */
  isSupport?: boolean;
  /** In a raid: with whom he was hired. */
  hired?: Company;
  /** Who comes with him. */
  brings?: readonly Member[];
}

/** What somebody needs a place for. */
export type Seat = Pick<Member, 'isSupport' | 'master'>;

/** Everybody is asked whether he is ready. */
interface Check {
  end: number;
  accepted: Set<Role>;
}

/** Partners go where they are taken, and so does whoever is hired. */
export const isAsked = ({ master, hired }: Member): boolean => !master && !hired;

/** In a dungeon or a fight of its own, where nobody gathers for another one. */
export const isElsewhere = ({ place }: Role): boolean => isDungeon(place.mapId);

/** After the answer that he may be waiting for. */
const tell = <N extends AnswerId>({ player }: Role, id: N, body?: AnswerGiven<N>): void =>
  queueMicrotask(() => player?.push(id, body));

let made = Date.now();

/** Where a party gathers before it sets out. */
export class Room {
  /** Links to it stay in the chat: after a restart none of them may lead to another one. */
  readonly id = `${++made}`;
  readonly members: Member[] = [];
  /** Who would like to join. */
  readonly applicants = new Map<Role, Member>();
  /** Whoever applies is let in by itself. */
  isAutomatic = false;
  check?: Check;
  /** How often each one wasn't ready in time. */
  readonly missed = new Map<Role, number>();
  isClosed = false;
  /** When the leader has sent somebody away, or looked whom he could hire: he wants the place for others. */
  lastChoice = 0;
  private readonly numbers;
  private readonly awaySince = new Map<Role, number>();
  private hasNews = false;

  constructor(
    readonly leader: Role,
    readonly terms: Terms,
  ) {
    this.numbers = numbersFor(terms.mapId);
  }

  get players(): Role[] {
    return this.members.filter(({ isPlayer }) => isPlayer).map(({ role }) => role);
  }

  /** As lists of rooms count them. */
  get size(): number {
    return this.members.length;
  }

  get isFull(): boolean {
    return this.size >= FULL;
  }

  /** Whether there is a place for somebody else. */
  get isOpen(): boolean {
    return !this.isFull && !this.check && !this.isClosed && this.terms.allocationType !== SOLO;
  }

  hasPlaceFor(_seat: Seat): boolean {
    return !this.isFull;
  }

  /** Who is still missing when all are in who would like to come. */
  get missing(): Seat | undefined {
    return this.size + this.applicants.size < FULL ? {} : undefined;
  }

  /** Whether the leader wants to be asked. */
  get mustApply(): boolean {
    return this.terms.join === Joining.APPROVAL && !this.isAutomatic;
  }

  /** Whether he has the power that is asked for. */
  isFor({ netData }: Role): boolean {
    const { zhanli, mapId } = this.terms;
    return !zhanli || netData.getNumber(NET_ATT.net_zhanli) >= (rowOf(mapId)?.zhanli ?? 0);
  }

  find(id: string): Member | undefined {
    return this.members.find(({ role }) => role.id === id);
  }

  has(role: Role): boolean {
    return this.members.some((member) => member.role === role);
  }

  // Who comes and goes

  add(member: Member): void {
    // Meanwhile somebody else may have come with one of them.
    const others = member.brings?.filter(({ role }) => !this.find(role.id)) ?? [];
    this.members.push(member, ...others);
    this.spreadNews();
  }

  /** He has asked for it, or somebody has let him in. */
  place(member: Member): void {
    this.add(member);
    tell(member.role, this.numbers.placed, describeRoom(this));
  }

  replace(member: Member, other: Member): void {
    this.members.splice(this.members.indexOf(member), 1, other);
    this.spreadNews();
  }

  /** His partners go with him; without its leader it ends. */
  leave(role: Role): void {
    if (role === this.leader) {
      this.close();
      return;
    }
    this.awaySince.delete(role);
    // If he comes back, he may be late again.
    this.missed.delete(role);
    this.keep((member) => member.role !== role && (member.master !== role || !!member.hired));
  }

  protected keep(isStaying: (member: Member) => boolean): void {
    this.members.splice(0, this.members.length, ...this.members.filter(isStaying));
    this.endCheck();
    this.spreadNews();
  }

  /** The leader doesn't want him. */
  remove(role: Role): void {
    this.lastChoice = Date.now();
    this.leave(role);
    this.tellOut(role, role.id);
  }

  close(): void {
    this.isClosed = true;
    for (const role of this.players) if (role !== this.leader) this.tellOut(role, '');
  }

  /** Whose line is dead without anybody having noticed reads it when he is back. */
  private tellOut(role: Role, playerId: string): void {
    missPlayer(role, playerId ? 'removed' : 'dismissed');
    if (!isHere(role)) return;
    tell(role, this.numbers.out, { playerId });
    queueMicrotask(() => role.player?.whenHeard(() => findPlayer(role)));
  }

  // Who would like to come

  apply(member: Member): void {
    this.applicants.set(member.role, member);
    this.tellApplicants();
  }

  withdraw(role: Role): void {
    if (this.applicants.delete(role)) this.tellApplicants();
  }

  describeApplicants() {
    return { playerInfo: Array.from(this.applicants.values(), describeMember), auto: Number(this.isAutomatic) };
  }

  tellApplicants(): void {
    tell(this.leader, this.numbers.applicants, this.describeApplicants());
  }

  // Setting out

  /** Refuses whoever can't come along. */
  checkComing(role: Role): void {
    checkEntry(role, { ...this.terms, isSupport: this.find(role.id)?.isSupport });
  }

  /** The question whether he is ready would lie over what gets him up. */
  get isSomebodyDown(): boolean {
    return this.players.some((role) => visitors.get(role)?.isDead);
  }

  begin(now: number): void {
    this.check = { end: now + constants.FubenReadyTime, accepted: new Set() };
    // The leader has it as his answer.
    for (const role of this.players) if (role !== this.leader) tell(role, this.numbers.start);
    this.spreadNews();
  }

  /** Milliseconds that are left to get ready. */
  timeLeft(now: number): number {
    return Math.max(0, (this.check?.end ?? 0) - now);
  }

  accept(role: Role): void {
    const { check } = this;
    check?.accepted.add(role);
    this.spreadNews();
    if (this.members.filter(isAsked).every((member) => check?.accepted.has(member.role))) this.setOut();
  }

  private setOut(): void {
    const { leader, members, terms } = this;
    const { mapId, allocationType, teamMode, ceng, isChallenge } = terms;
    const climb = ceng && { floor: ceng, isChallenge: isChallenge === 1 };
    const fellows = members.filter(({ isPlayer }) => !isPlayer);
    for (const { role } of fellows) callAway(role.id);
    try {
      this.enter({ mapId, leader, players: this.players, fellows, allocationType, teamMode, ...climb });
      this.isClosed = true;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.endCheck(CALLED_OFF);
      this.tellDelay(error.code);
    }
  }

  /** Whoever can't come reads why, and the others read who it is. */
  private tellDelay(code: number): void {
    const codes = this.players.map((role) => codeOf(() => this.checkComing(role)));
    const late = this.players.filter((_, i) => codes[i]).map(nameOf);
    for (const [i, role] of this.players.entries()) {
      const isOthers = late.length > 0 && !codes[i];
      tell(role, MsgId.S2C_20, isOthers ? { code: HELD_UP, pars: [late.join(', ')] } : { code: codes[i] || code });
    }
  }

  protected enter(party: Party): void {
    startRun(party);
  }

  /** Somebody isn't ready, or has left. */
  private endCheck(left = 0): void {
    if (!this.check) return;
    this.check = undefined;
    for (const role of this.players) tell(role, this.numbers.time, { it: left });
    this.spreadNews();
  }

  live(now: number): void {
    for (const role of this.players) this.attend(role, now);
    for (const { role, isPlayer } of this.applicants.values()) if (isPlayer && isElsewhere(role)) this.withdraw(role);
    const { check } = this;
    if (!check || now < check.end) return;
    const late = this.players.filter((role) => !check.accepted.has(role));
    for (const role of late) this.missed.set(role, 1 + (this.missed.get(role) ?? 0));
    this.endCheck();
  }

  /** Whoever has gone to another place alone has left, and so has whoever doesn't come back. */
  private attend(role: Role, now: number): void {
    const since = this.awaySince.get(role) ?? now;
    if (isElsewhere(role)) this.leave(role);
    else if (isHere(role)) this.awaySince.delete(role);
    else if (now - since < PATIENCE) this.awaySince.set(role, since);
    else {
      this.leave(role);
      missPlayer(role, 'goneOn');
    }
  }

  // What its members hear

  /** Who has accepted the check that runs. */
  get ready(): string[] {
    return Array.from(this.check?.accepted ?? [], ({ id }) => id);
  }

  describeMembers(): Given<Answers[303]> {
    return { playersNum: this.size, playerInfo: this.members.map(describeMember) };
  }

  /** They are told once, however much has changed. */
  protected spreadNews(): void {
    if (this.hasNews) return;
    this.hasNews = true;
    queueMicrotask(() => {
      this.hasNews = false;
      if (this.isClosed) return;
      const news = describeRoom(this);
      for (const { player } of this.players) player?.push(this.numbers.room, news);
    });
  }

  /** Tells somebody who comes back where he was. */
  welcome({ player }: Role): void {
    player?.push(this.numbers.room, describeRoom(this));
    if (this.check) player?.push(this.numbers.start);
  }
}
