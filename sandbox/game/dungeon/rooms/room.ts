import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type AnswerId, type Answers, MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import type { Role } from '../../characters/role.ts';
import { hasActivePlayer } from '../../server/player.ts';
import { addReason, Refusal, refusalCodeOf } from '../../server/refusals.ts';
import { removeFromMap } from '../../social/simulated-players.ts';
import { nameOf } from '../../social/talk/play-scene.ts';
import type { HiredTeam } from '../../team/hired-teams.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { type Fellow, type Party, SOLO } from '../party.ts';
import { checkEntry } from '../runs/entry.ts';
import { startRun } from '../runs/runs.ts';
import { describeMember, describeRoom } from './describe.ts';
import { Joining, messagesFor, type RoomTerms, rowOf } from './kinds.ts';
import { dropReason, keepReason } from './removal-reasons.ts';

const MEMBER_CANT_COME = addReason(11148, '%s can not come along yet.');

/** Members of a full team. */
export const PARTY_SIZE = 5;
/** Milliseconds for which a team keeps the place of a member whose connection is lost. */
const RECONNECT_MS = 120_000;
/** Sent in place of the time left for the ready check: all were ready, but a member can't enter. */
const CALLED_OFF = -1;

export interface Member extends Fellow {
  /** Whether a real player plays the member. */
  isPlayer: boolean;
  /** In a raid: whether the member has come alone to support the others. */
  isSupport?: boolean;
  /** In a raid: the mercenary company to which the member belongs. */
  hired?: HiredTeam;
  /** Members who join together with this member. */
  brings?: readonly Member[];
}

/** Properties of a member that decide whether a team has a place for the member. */
export type Seat = Pick<Member, 'isSupport' | 'master'>;

/** Ready check: asks every member to confirm. */
interface ReadyCheck {
  end: number;
  accepted: Set<Role>;
}

/** Whether the member has to confirm in a ready check. Partners and mercenaries don't. */
export const isAsked = ({ master, hired }: Member): boolean => !master && !hired;

/** Whether the character is in a dungeon or another separate fight, where no team can be joined. */
export const isElsewhere = ({ place }: Role): boolean => isDungeon(place.mapId);

/** Sends a message after the answer for which the player may be waiting. */
const sendAfterAnswer = <N extends AnswerId>({ player }: Role, id: N, body?: PartialAnswerBody<N>): void =>
  queueMicrotask(() => player?.push(id, body));

let lastRoomNumber = Date.now();

/** Lobby of a team before the members enter a dungeon. */
export class Room {
  /** Id of the team. Links in the chat contain the id, so no id may be used again after a restart. */
  readonly id = `${++lastRoomNumber}`;
  readonly members: Member[] = [];
  /** Players who want to join. */
  readonly applicants = new Map<Role, Member>();
  /** Whether applicants are accepted automatically. */
  isAutomatic = false;
  check?: ReadyCheck;
  /** Number of ready checks that each member has missed. */
  readonly missed = new Map<Role, number>();
  isClosed = false;
  /** Time when the leader has last removed a member or looked at mercenaries, and wants the free place for others. */
  lastChoice = 0;
  private readonly numbers;
  private readonly awaySince = new Map<Role, number>();
  private hasNews = false;

  constructor(
    readonly leader: Role,
    readonly terms: RoomTerms,
  ) {
    this.numbers = messagesFor(terms.mapId);
  }

  get players(): Role[] {
    return this.members.filter(({ isPlayer }) => isPlayer).map(({ role }) => role);
  }

  /** Number of members that lists of teams show. */
  get size(): number {
    return this.members.length;
  }

  get isFull(): boolean {
    return this.size >= PARTY_SIZE;
  }

  /** Whether other players can join. */
  get isOpen(): boolean {
    return !this.isFull && !this.check && !this.isClosed && this.terms.allocationType !== SOLO;
  }

  hasPlaceFor(_seat: Seat): boolean {
    return !this.isFull;
  }

  /** The place that is still free after all applicants are accepted; undefined if none is. */
  get missing(): Seat | undefined {
    return this.size + this.applicants.size < PARTY_SIZE ? {} : undefined;
  }

  /** Whether the leader decides who joins. */
  get mustApply(): boolean {
    return this.terms.join === Joining.APPROVAL && !this.isAutomatic;
  }

  /** Whether the character has the power that the team requires. */
  hasEnoughPower({ netData }: Role): boolean {
    const { zhanli, mapId } = this.terms;
    return !zhanli || netData.getNumber(NET_ATT.net_zhanli) >= (rowOf(mapId)?.zhanli ?? 0);
  }

  find(id: string): Member | undefined {
    return this.members.find(({ role }) => role.id === id);
  }

  has(role: Role): boolean {
    return this.members.some((member) => member.role === role);
  }

  // Members of the team

  add(member: Member): void {
    // In the meantime a character in `brings` may have joined with another player.
    const others = member.brings?.filter(({ role }) => !this.find(role.id)) ?? [];
    this.members.push(member, ...others);
    this.spreadNews();
  }

  /** Adds a member, and opens the team on the member's screen. */
  place(member: Member): void {
    this.add(member);
    sendAfterAnswer(member.role, this.numbers.placed, describeRoom(this));
  }

  replace(member: Member, other: Member): void {
    this.members.splice(this.members.indexOf(member), 1, other);
    this.spreadNews();
  }

  /** Removes a member and the member's partners. Without its leader the team is closed. */
  leave(role: Role): void {
    if (role === this.leader) {
      this.close();
      return;
    }
    this.awaySince.delete(role);
    // Missed ready checks don't count any more if the member comes back.
    this.missed.delete(role);
    this.keepMembers((member) => member.role !== role && (member.master !== role || !!member.hired));
  }

  protected keepMembers(isStaying: (member: Member) => boolean): void {
    this.members.splice(0, this.members.length, ...this.members.filter(isStaying));
    this.endCheck();
    this.spreadNews();
  }

  /** Removes a member by the leader's wish, and notifies the member. */
  remove(role: Role): void {
    this.lastChoice = Date.now();
    this.leave(role);
    this.tellRemoval(role, role.id);
  }

  close(): void {
    this.isClosed = true;
    for (const role of this.players) if (role !== this.leader) this.tellRemoval(role, '');
  }

  /**
   * Notifies a player that the leader has removed the player or closed the team. If the connection is lost, the notice
   * is sent later.
   */
  private tellRemoval(role: Role, playerId: string): void {
    keepReason(role, playerId ? 'removed' : 'dismissed');
    if (!hasActivePlayer(role)) return;
    sendAfterAnswer(role, this.numbers.out, { playerId });
    queueMicrotask(() => role.player?.afterDelivery(() => dropReason(role)));
  }

  // Players who apply to join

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
    sendAfterAnswer(this.leader, this.numbers.applicants, this.describeApplicants());
  }

  // Entering the dungeon

  /** Throws a refusal if the member can't enter. */
  checkComing(role: Role): void {
    checkEntry(role, { ...this.terms, isSupport: this.find(role.id)?.isSupport });
  }

  /** Whether a player is dead. The ready check would cover the dialog for reviving. */
  get isSomebodyDown(): boolean {
    return this.players.some((role) => playedCharacters.get(role)?.isDead);
  }

  startReadyCheck(now: number): void {
    this.check = { end: now + constants.FubenReadyTime, accepted: new Set() };
    // The leader gets the ready check as the answer to a request.
    for (const role of this.players) if (role !== this.leader) sendAfterAnswer(role, this.numbers.start);
    this.spreadNews();
  }

  /** Milliseconds that are left for the ready check. */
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
    for (const { role } of fellows) removeFromMap(role.id);
    try {
      this.enterDungeon({ mapId, leader, players: this.players, fellows, allocationType, teamMode, ...climb });
      this.isClosed = true;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.endCheck(CALLED_OFF);
      this.tellWhoCantCome(error.code);
    }
  }

  /** Sends each player who can't enter the reason, and all others the names of those players. */
  private tellWhoCantCome(code: number): void {
    const codes = this.players.map((role) => refusalCodeOf(() => this.checkComing(role)));
    const late = this.players.filter((_, i) => codes[i]).map(nameOf);
    for (const [i, role] of this.players.entries()) {
      const isOthers = late.length > 0 && !codes[i];
      sendAfterAnswer(
        role,
        MsgId.S2C_20,
        isOthers ? { code: MEMBER_CANT_COME, pars: [late.join(', ')] } : { code: codes[i] || code },
      );
    }
  }

  protected enterDungeon(party: Party): void {
    startRun(party);
  }

  /** Ends the ready check: a member isn't ready, has left or can't enter. */
  private endCheck(left = 0): void {
    if (!this.check) return;
    this.check = undefined;
    for (const role of this.players) sendAfterAnswer(role, this.numbers.time, { it: left });
    this.spreadNews();
  }

  live(now: number): void {
    for (const role of this.players) this.checkPresence(role, now);
    for (const { role, isPlayer } of this.applicants.values()) if (isPlayer && isElsewhere(role)) this.withdraw(role);
    const { check } = this;
    if (!check || now < check.end) return;
    const late = this.players.filter((role) => !check.accepted.has(role));
    for (const role of late) this.missed.set(role, 1 + (this.missed.get(role) ?? 0));
    this.endCheck();
  }

  /** Removes a player who has entered a dungeon alone, or whose connection was lost for too long. */
  private checkPresence(role: Role, now: number): void {
    const since = this.awaySince.get(role) ?? now;
    if (isElsewhere(role)) this.leave(role);
    else if (hasActivePlayer(role)) this.awaySince.delete(role);
    else if (now - since < RECONNECT_MS) this.awaySince.set(role, since);
    else {
      this.leave(role);
      keepReason(role, 'goneOn');
    }
  }

  // Messages about the team

  /** Ids of the members who have accepted the current ready check. */
  get ready(): string[] {
    return Array.from(this.check?.accepted ?? [], ({ id }) => id);
  }

  describeMembers(): PartialBody<Answers[303]> {
    return { playersNum: this.size, playerInfo: this.members.map(describeMember) };
  }

  /** Sends the team to all members, one message for all changes. */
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

  /** Sends the team to a player whose connection is back. */
  welcome({ player }: Role): void {
    player?.push(this.numbers.room, describeRoom(this));
    if (this.check) player?.push(this.numbers.start);
  }
}
