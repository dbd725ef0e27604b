import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { randomBelow } from '../../items/random.ts';
import { addReason, Refusal, refuse } from '../../server/refusals.ts';
import { removeFromMap } from '../../social/simulated-players.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { type Fellow, SOLO } from '../party.ts';
import { DelayedActions, type DelayRange } from '../rooms/delayed-actions.ts';
import { describeMember } from '../rooms/describe.ts';
import { checkEntry } from '../runs/entry.ts';
import type { Run } from '../runs/run.ts';
import { startRun } from '../runs/runs.ts';
import { Vote } from './vote.ts';

const TOO_EARLY = addReason(11250, 'First open and share all that is left here.');
const NOT_LEADER = addReason(11251, 'Only the leader can ask for another run.');
const VOTE_IS_RUNNING = addReason(11252, 'Your party is being asked already.');
const TOO_LATE = addReason(11253, 'That was too late.');
const NO_LEADER = addReason(11254, 'There is no other run: your leader stays here.');
const NOBODY_ELSE_COMES = addReason(11255, 'There is no other run: nobody else comes along.');

/** Milliseconds before the next run begins, in which everybody can read the result of the last run. */
const PREPARATION_MS = 7500;
/**
 * Milliseconds for which the old run stays open after the vote and PREPARATION_MS, so that nobody is moved out before
 * the next run begins.
 */
const TIME_RESERVE_MS = 5000;
/** Milliseconds that simulated players take to answer and to ask, at least and at most. */
const ANSWER_DELAY: DelayRange = [1000, 4000];
const ASK_DELAY: DelayRange = [8000, 15_000];

/** Values of `retryStatus`. */
const Retry = { NONE: 0, MAKING: 1, READY: 2 } as const;

/** Offer to go through the same dungeon again with the same team: the vote, and the start of the next run. */
export class Encore {
  /** Whether all bosses are dead and all loot is taken. */
  isOffered = false;
  private vote?: Vote;
  /** The leader who has started the vote. If the leader doesn't come along, there is no other run. */
  private asker?: Role;
  /** Time at which the next run begins; undefined while the vote goes on. */
  private start?: number;
  private readonly intentions = new DelayedActions();
  /**
   * Whether a simulated leader doesn't ask for another run any more. Simulated leaders ask once at most, and in half of
   * all dungeons never.
   */
  private isTired = randomBelow(2) === 0;

  constructor(private readonly run: Run) {}

  private get leader(): Role {
    return this.run.party.leader;
  }

  /** Members who are still in the dungeon. */
  private get members(): Fellow[] {
    const { run } = this;
    const { players, fellows } = run.party;
    const all = [...players.map((role) => ({ role, skillSet: 0 })), ...fellows];
    return all.filter(({ role, master }: Fellow) => run.has(master ?? role));
  }

  /** Returns the team as the leader sees it before the vote. */
  previewParty(role: Role): PartialBody<Answers[346]> {
    this.checkLeader(role);
    return this.describe(new Vote(this.members, 0), 0);
  }

  startVote(role: Role, now: number): PartialBody<Answers[347]> {
    this.checkLeader(role);
    if (this.isPlayed(role)) checkEntry(role, this.run.party);
    const vote = new Vote(this.members, now + constants.FubenReadyTime);
    this.vote = vote;
    this.asker = role;
    this.isTired = true;
    const end = vote.end + PREPARATION_MS + TIME_RESERVE_MS;
    if (this.run.end < end) {
      this.run.end = end;
      this.run.sendBosses(now);
    }
    if (this.run.party.allocationType === SOLO || vote.members.length === 1) vote.answer(role, true);
    this.tellVote(role);
    return this.describe(vote, now);
  }

  private checkLeader(role: Role): void {
    if (role !== this.leader) refuse(NOT_LEADER);
    if (!this.isOffered) refuse(TOO_EARLY);
    if (this.vote) refuse(VOTE_IS_RUNNING);
  }

  private isPlayed(role: Role): boolean {
    return this.run.party.players.includes(role);
  }

  answer(role: Role, roomId: string, isComing: boolean): void {
    const { vote } = this;
    if (vote?.id !== roomId || this.start || vote.hasRefused(role)) refuse(TOO_LATE);
    if (isComing) {
      // Revives a dead character, who couldn't enter otherwise.
      const visitor = playedCharacters.get(role);
      if (visitor?.isDead) visitor.setDead(false);
      checkEntry(role, this.run.party);
    }
    vote.answer(role, isComing);
    this.tellVote();
    if (!isComing) this.tellEnd(role);
  }

  live(now: number): void {
    const { vote, leader, asker = leader } = this;
    if (!vote) {
      const wantsMore = this.isOffered && !this.isPlayed(leader) && !this.isTired;
      if (this.intentions.isDue('ask', wantsMore, now, ASK_DELAY)) this.startVote(leader, now);
      return;
    }
    for (const { role, master } of vote.members)
      if (!master && !vote.hasRefused(role) && !this.run.has(role)) this.dropMember(role);
    for (const role of vote.unanswered) {
      const isStranger = !this.isPlayed(role);
      if (this.intentions.isDue(`answer ${role.id}`, isStranger, now, ANSWER_DELAY)) {
        vote.answer(role, true);
        this.tellVote();
      } else if (now >= vote.end) this.dropMember(role);
    }
    if (vote.hasRefused(asker)) this.callOff(NO_LEADER);
    // The run is called off before all have answered, if the members who are left can't form a team.
    else if (!this.canFormParty({ comers: vote.possible, members: vote.members })) this.callOff(NOBODY_ELSE_COMES);
    else if (!vote.unanswered.length && !this.start) this.prepareRun(now);
    else if (this.start && now >= this.start) this.startNextRun(vote);
  }

  /** Whether these members can go in: at least one real player, and nobody alone who came with others. */
  private canFormParty({ comers, members }: Pick<Vote, 'comers' | 'members'>): boolean {
    return comers.some(({ role }) => this.isPlayed(role)) && (comers.length > 1 || members.length === 1);
  }

  /** Removes a member from the next run who has left, hasn't answered in time or can't pay. */
  private dropMember(role: Role, code?: number): void {
    this.vote!.answer(role, false);
    this.tellVote();
    this.tellEnd(role, code);
  }

  private prepareRun(now: number): void {
    this.start = now + PREPARATION_MS;
    const state = { retry: 1, retryStatus: Retry.MAKING };
    for (const { role } of this.vote!.comers)
      role.player?.push(MsgId.S2C_349, { ...this.run.describeResult(role, now), ...state });
  }

  private startNextRun(vote: Vote): void {
    const { party } = this.run;
    for (const { role } of vote.comers) if (this.isPlayed(role)) this.checkTicket(role);
    // The next step calls off the run.
    if (vote.hasRefused(this.asker!) || !this.canFormParty(vote)) return;
    const { comers } = vote;
    const players = party.players.filter((role) => comers.some((comer) => comer.role === role));
    const fellows = party.fellows.filter((fellow) => comers.includes(fellow));
    this.isOffered = false;
    this.endVote();
    for (const { role } of fellows) removeFromMap(role.id);
    startRun({ ...party, players, fellows });
    // Sent before the message about the new map.
    for (const { player } of players) player?.push(MsgId.S2C_349, { retry: 1, retryStatus: Retry.READY });
  }

  /** Drops a player who can't pay any more: the ticket may have been used since the vote. */
  private checkTicket(role: Role): void {
    try {
      checkEntry(role, this.run.party);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.dropMember(role, error.code);
    }
  }

  private callOff(code: number): void {
    const { comers, unanswered: waiting } = this.vote!;
    this.endVote();
    for (const role of [...comers.map((comer) => comer.role), ...waiting]) this.tellEnd(role, code);
  }

  private endVote(): void {
    this.vote = undefined;
    this.start = undefined;
  }

  /** Tells a player that there is no other run for this player. `code`: the reason. */
  private tellEnd(role: Role, code?: number): void {
    const { player } = role;
    const result = this.run.describeResult(role, Date.now());
    queueMicrotask(() => {
      player?.push(MsgId.S2C_349, { ...result, retry: 0, retryStatus: Retry.NONE });
      if (code) player?.push(MsgId.S2C_20, { code });
    });
  }

  /** Sends the vote to all players except `except`, who gets the vote as the answer to a request. */
  private tellVote(except?: Role): void {
    const { vote } = this;
    const news = this.describe(vote!, Date.now());
    for (const role of this.run.inside)
      if (role !== except) queueMicrotask(() => role.player?.push(MsgId.S2C_347, news));
  }

  /** Sends the state of the vote to a player whose connection is back. */
  welcome(role: Role): void {
    const { vote, start } = this;
    const { player } = role;
    if (!vote || vote.hasRefused(role)) return;
    if (!start) player?.push(MsgId.S2C_347, this.describe(vote, Date.now()));
    else player?.push(MsgId.S2C_349, { retry: 1, retryStatus: Retry.MAKING });
  }

  private describe(vote: Vote, now: number): PartialBody<Answers[347]> {
    const { mapId, leader, allocationType, teamMode, floor = 0, isChallenge } = this.run.party;
    const { members } = vote;
    return {
      roomId: vote.id,
      mapId,
      leaderId: leader.id,
      allocationType,
      teamMode,
      ceng: floor,
      isChallenge: Number(!!isChallenge),
      playersNum: members.length,
      playerInfo: members.map(describeMember),
      ready: vote.comers.map(({ role }) => role.id),
      reject: members.flatMap(({ role }) => (vote.hasRefused(role) ? role.id : [])),
      left: Math.max(0, vote.end - now),
    };
  }
}

export const encoreOf = oneForEach((run: Run) => new Encore(run));
export { TOO_EARLY };
