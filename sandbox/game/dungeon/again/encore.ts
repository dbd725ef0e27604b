import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { below } from '../../items/luck.ts';
import { addReason, Refusal, refuse } from '../../server/refusals.ts';
import { callAway } from '../../social/people.ts';
import { visitors } from '../../world/visitors.ts';
import { type Fellow, SOLO } from '../party.ts';
import { describeMember } from '../rooms/describe.ts';
import { Intentions, type Span } from '../rooms/intentions.ts';
import { checkEntry } from '../runs/entry.ts';
import type { Run } from '../runs/run.ts';
import { startRun } from '../runs/runs.ts';
import { Vote } from './vote.ts';

const TOO_EARLY = addReason(11250, 'First open and share all that is left here.');
const NOT_LEADER = addReason(11251, 'Only the leader can ask for another run.');
const ASKED = addReason(11252, 'Your party is being asked already.');
const TOO_LATE = addReason(11253, 'That was too late.');
const NO_LEADER = addReason(11254, 'There is no other run: your leader stays here.');
const NOBODY = addReason(11255, 'There is no other run: nobody else comes along.');

/** Milliseconds in which the next run is made. Meanwhile everybody reads what the last one has brought. */
const MAKING = 7500;
/** Nobody is sent out while he is asked. */
const RESERVE = 5000;
const ANSWERING: Span = [1000, 4000];
const ASKING: Span = [8000, 15_000];

/** Values of `retryStatus`. */
const Retry = { NONE: 0, MAKING: 1, READY: 2 } as const;

/** What comes after a run: its party can go in once more. */
export class Encore {
  /** All bosses have fallen, and nothing is left of what they had. */
  isOffered = false;
  private vote?: Vote;
  /** Who has asked the others. He leads them, or there is no other run. */
  private asker?: Role;
  /** When those who come along set out. */
  private start?: number;
  private readonly intentions = new Intentions();
  /** A stranger who leads asks once at most, and as often as not he has had enough. */
  private isTired = below(2) === 0;

  constructor(private readonly run: Run) {}

  private get leader(): Role {
    return this.run.party.leader;
  }

  /** Who is still there. */
  private get members(): Fellow[] {
    const { run } = this;
    const { players, fellows } = run.party;
    const all = [...players.map((role) => ({ role, skillSet: 0 })), ...fellows];
    return all.filter(({ role, master }: Fellow) => run.has(master ?? role));
  }

  /** As the leader sees it before he asks. */
  look(role: Role): Given<Answers[346]> {
    this.checkLeader(role);
    return this.describe(new Vote(this.members, 0), 0);
  }

  ask(role: Role, now: number): Given<Answers[347]> {
    this.checkLeader(role);
    if (this.isPlayed(role)) checkEntry(role, this.run.party);
    const vote = new Vote(this.members, now + constants.FubenReadyTime);
    this.vote = vote;
    this.asker = role;
    this.isTired = true;
    const end = vote.end + MAKING + RESERVE;
    if (this.run.end < end) {
      this.run.end = end;
      this.run.tellBosses(now);
    }
    if (this.run.party.allocationType === SOLO || vote.members.length === 1) vote.answer(role, true);
    this.tellVote(role);
    return this.describe(vote, now);
  }

  private checkLeader(role: Role): void {
    if (role !== this.leader) refuse(NOT_LEADER);
    if (!this.isOffered) refuse(TOO_EARLY);
    if (this.vote) refuse(ASKED);
  }

  private isPlayed(role: Role): boolean {
    return this.run.party.players.includes(role);
  }

  answer(role: Role, roomId: string, isComing: boolean): void {
    const { vote } = this;
    if (vote?.id !== roomId || this.start || vote.hasRefused(role)) refuse(TOO_LATE);
    if (isComing) {
      // He would lie there, and could neither come along nor get up.
      const visitor = visitors.get(role);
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
      if (this.intentions.isDue('ask', wantsMore, now, ASKING)) this.ask(leader, now);
      return;
    }
    for (const { role, master } of vote.members)
      if (!master && !vote.hasRefused(role) && !this.run.has(role)) this.miss(role);
    for (const role of vote.waiting) {
      const isStranger = !this.isPlayed(role);
      if (this.intentions.isDue(`answer ${role.id}`, isStranger, now, ANSWERING)) {
        vote.answer(role, true);
        this.tellVote();
      } else if (now >= vote.end) this.miss(role);
    }
    if (vote.hasRefused(asker)) this.callOff(NO_LEADER);
    // Whoever still thinks about it needn't: with him alone there is none.
    else if (!this.isParty({ comers: vote.possible, members: vote.members })) this.callOff(NOBODY);
    else if (!vote.waiting.length && !this.start) this.prepare(now);
    else if (this.start && now >= this.start) this.makeNext(vote);
  }

  /** Nobody who has come with others goes in alone, and strangers don't go without players. */
  private isParty({ comers, members }: Pick<Vote, 'comers' | 'members'>): boolean {
    return comers.some(({ role }) => this.isPlayed(role)) && (comers.length > 1 || members.length === 1);
  }

  /** He has left, or has let the time pass. */
  private miss(role: Role, code?: number): void {
    this.vote!.answer(role, false);
    this.tellVote();
    this.tellEnd(role, code);
  }

  private prepare(now: number): void {
    this.start = now + MAKING;
    const state = { retry: 1, retryStatus: Retry.MAKING };
    for (const { role } of this.vote!.comers)
      role.player?.push(MsgId.S2C_349, { ...this.run.describeResult(role, now), ...state });
  }

  private makeNext(vote: Vote): void {
    const { party } = this.run;
    for (const { role } of vote.comers) if (this.isPlayed(role)) this.checkPurse(role);
    // Then it is called off with the next look.
    if (vote.hasRefused(this.asker!) || !this.isParty(vote)) return;
    const { comers } = vote;
    const players = party.players.filter((role) => comers.some((comer) => comer.role === role));
    const fellows = party.fellows.filter((fellow) => comers.includes(fellow));
    this.isOffered = false;
    this.end();
    for (const { role } of fellows) callAway(role.id);
    startRun({ ...party, players, fellows });
    // They hear of their new place after that.
    for (const { player } of players) player?.push(MsgId.S2C_349, { retry: 1, retryStatus: Retry.READY });
  }

  /** He may have spent his ticket since he has said yes. */
  private checkPurse(role: Role): void {
    try {
      checkEntry(role, this.run.party);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.miss(role, error.code);
    }
  }

  private callOff(code: number): void {
    const { comers, waiting } = this.vote!;
    this.end();
    for (const role of [...comers.map((comer) => comer.role), ...waiting]) this.tellEnd(role, code);
  }

  private end(): void {
    this.vote = undefined;
    this.start = undefined;
  }

  /** For him there is no other run. */
  private tellEnd(role: Role, code?: number): void {
    const { player } = role;
    const result = this.run.describeResult(role, Date.now());
    queueMicrotask(() => {
      player?.push(MsgId.S2C_349, { ...result, retry: 0, retryStatus: Retry.NONE });
      if (code) player?.push(MsgId.S2C_20, { code });
    });
  }

  /** Who has asked has it as his answer. */
  private tellVote(except?: Role): void {
    const { vote } = this;
    const news = this.describe(vote!, Date.now());
    for (const role of this.run.inside)
      if (role !== except) queueMicrotask(() => role.player?.push(MsgId.S2C_347, news));
  }

  /** Tells somebody who comes back how it stands. */
  welcome(role: Role): void {
    const { vote, start } = this;
    const { player } = role;
    if (!vote || vote.hasRefused(role)) return;
    if (!start) player?.push(MsgId.S2C_347, this.describe(vote, Date.now()));
    else player?.push(MsgId.S2C_349, { retry: 1, retryStatus: Retry.MAKING });
  }

  private describe(vote: Vote, now: number): Given<Answers[347]> {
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
