import { oneForEach } from '../../characters/one-for-each.ts';
import { RaidRoom } from '../../team/rooms/raid-room.ts';
import { findIncompleteTeam, findTeamMate } from '../../team/rooms/raiders.ts';
import { DelayedActions, type DelayRange } from './delayed-actions.ts';
import { Joining } from './kinds.ts';
import { findNewcomer } from './newcomers.ts';
import { isAsked, type Room } from './room.ts';
import { letIn } from './rooms.ts';

/** Milliseconds that simulated players take for each action, at least and at most. */
const JOIN_DELAY: DelayRange = [4000, 8000];
/**
 * Milliseconds for which no simulated player joins, after the leader has removed a member or looked at mercenaries: the
 * leader wants the place for others.
 */
const KEPT_FREE_MS = 30_000;
const CALL_PARTNER_DELAY: DelayRange = [3000, 6000];
const READY_DELAY: DelayRange = [1000, 4000];
const ANSWER_DELAY: DelayRange = [1500, 4000];
const START_DELAY: DelayRange = [1500, 4000];
/** Longer delay after a failed ready check, so that players who don't want to come along can leave. */
const RESTART_DELAY: DelayRange = [8000, 11_000];
/** Delay before a team without real players is closed. */
const CLOSE_DELAY: DelayRange = [120_000, 300_000];
/** Ready checks that a player can miss before a simulated leader removes the player. */
const MAX_MISSED_CHECKS = 2;

/** Behaviour of the simulated players in a team. */
class Company {
  /** Whether the simulated players will miss the next ready check, by GM command. */
  isSleepy = false;
  private missed?: Room['check'];
  private readonly intentions = new DelayedActions();

  constructor(private readonly room: Room) {}

  live(now: number): void {
    const { leader, players } = this.room;
    const isKeptFree = now < this.room.lastChoice + KEPT_FREE_MS;
    if (this.wants('join', this.isWanted && !isKeptFree, now, JOIN_DELAY)) this.joinStranger();
    this.callPartners(now);
    this.getReady(now);
    if (!players.includes(leader)) this.leadTeam(now);
  }

  private get isWanted(): boolean {
    const { isOpen, terms, players, missing } = this.room;
    return isOpen && !!missing && players.length > 0 && terms.join !== Joining.PASSWORD;
  }

  private joinStranger(): void {
    const { room } = this;
    const isLedByPlayer = room.players.includes(room.leader);
    const stranger = findNewcomer(room, room.missing);
    if (isLedByPlayer && room.mustApply) room.apply(stranger);
    else letIn(room, stranger);
  }

  /** In a raid, adds partners for a member who has brought an incomplete team. */
  private callPartners(now: number): void {
    const { room } = this;
    const isWaiting = room instanceof RaidRoom && !room.check && !room.isClosed;
    const master = isWaiting ? findIncompleteTeam(room) : undefined;
    if (this.wants('call', !!master, now, CALL_PARTNER_DELAY)) room.add(findTeamMate(room.members, master!));
  }

  private getReady(now: number): void {
    const { room } = this;
    const { check } = room;
    if (check && this.isSleepy) {
      this.missed = check;
      this.isSleepy = false;
    }
    const isRunning = check && check !== this.missed;
    for (const { role, isPlayer } of room.members.filter(isAsked)) {
      const isLate = !!isRunning && !isPlayer && !check.accepted.has(role);
      if (this.wants(`get ready ${role.id}`, isLate, now, READY_DELAY)) room.accept(role);
    }
  }

  private leadTeam(now: number): void {
    const { room } = this;
    const applicant = [...room.applicants.values()].find((one) => room.hasPlaceFor(one));
    if (this.wants('answer', !!applicant && room.isOpen, now, ANSWER_DELAY)) letIn(room, applicant!);
    const span = room.missed.size ? RESTART_DELAY : START_DELAY;
    if (this.wants('start', room.isFull && !room.check && !room.isClosed, now, span)) this.start(now);
    if (this.wants('give up', !room.players.length, now, CLOSE_DELAY)) room.close();
  }

  private start(now: number): void {
    const { room } = this;
    const sleepers = room.players.filter((role) => (room.missed.get(role) ?? 0) >= MAX_MISSED_CHECKS);
    for (const role of sleepers) room.remove(role);
    if (!sleepers.length && !room.isSomebodyDown) room.startReadyCheck(now);
  }

  private wants(...[what, hasReason, now, span]: Parameters<DelayedActions['isDue']>): boolean {
    return this.intentions.isDue(what, hasReason, now, span);
  }
}

export const companyOf = oneForEach((room: Room) => new Company(room));
