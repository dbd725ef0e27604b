import { SkillType } from '../../core/constants/codes';

/** Milliseconds after which a request without an answer no longer blocks other requests. */
const CAST_ANSWER_TIMEOUT_MS = 2000;
/** Milliseconds from the refusal of a base attack to the next request. */
const CAST_RETRY_DELAY_MS = 500;

interface TimedCast {
  starTime: number;
  /** Duration in milliseconds. */
  castTime: number;
  /** Whether the server has accepted the cast. */
  isAccepted: boolean;
  /** Called when the cast ends. `isBroken`: the cast was interrupted. */
  onEnd?: (isBroken: boolean) => void;
}

const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const TIMED_SKILL_TYPES: readonly number[] = [YINGCHANG, YINDAO, YINDAO2];

/**
 * Tracks the player's requested and running casts. Casts with a duration end by the clock, whatever is shown of them.
 */
export class Casts {
  /** Time of the request for each skill without an answer yet, and the same for base attacks. */
  readonly requestStack = new Map<number, number>();
  readonly defRequestStack = new Map<number, number>();
  readonly skillStack = new Map<number, TimedCast>();
  /** Times at which the ends of spells were sent to the server: their results are still to come. */
  private readonly sentEnds = new Map<number, number>();
  /** Milliseconds between the last request and its answer. Cooldowns count from the request. */
  lag = 0;
  /** Ids of the requested skills that the server has refused. */
  private readonly refusedIds = new Set<number>();

  constructor(
    private readonly now: () => number,
    private readonly isBaseAttack: (skillId: number) => boolean,
  ) {}

  updateRequestStack(skillId: number, isAsked: boolean): void {
    this.requestStack.delete(skillId);
    this.defRequestStack.delete(skillId);
    this.refusedIds.delete(skillId);
    const stack = this.isBaseAttack(skillId) ? this.defRequestStack : this.requestStack;
    if (isAsked) stack.set(skillId, this.now());
  }

  updateSkillStack(
    skillId: number,
    skillType: number,
    isBegun: boolean,
    castTime = 3000,
    tellEnd?: TimedCast['onEnd'],
  ): void {
    if (this.isBaseAttack(skillId) || !TIMED_SKILL_TYPES.includes(skillType)) return;
    if (isBegun) this.skillStack.set(skillId, { starTime: this.now(), castTime, isAccepted: false, onEnd: tellEnd });
    else this.skillStack.delete(skillId);
  }

  /**
   * Handles the answer of the server to a request. `isEnd`: the answer is about the end of a spell, not its beginning.
   */
  handleAnswer(skillId: number, isEnd: boolean): void {
    const end = isEnd ? this.sentEnds.get(skillId) : undefined;
    const askedAt = end ?? this.requestStack.get(skillId) ?? this.defRequestStack.get(skillId);
    if (askedAt !== undefined) this.lag = this.now() - askedAt;
    // The next request for the same skill may already be on its way.
    if (end === undefined) this.updateRequestStack(skillId, false);
    else this.sentEnds.delete(skillId);
  }

  /** Whether a base attack may be requested now or, without an id, a skill. */
  checkRequest(skillId = 0): boolean {
    const isBase = this.isBaseAttack(skillId);
    if (isBase && !this.defRequestStack.has(skillId)) return true;
    const stack = isBase ? this.defRequestStack : this.requestStack;
    for (const [id, askedAt] of stack) if (this.now() - askedAt > CAST_ANSWER_TIMEOUT_MS) stack.delete(id);
    return stack.size === 0;
  }

  /**
   * Handles a refused request. It still counts as unanswered, so that auto-battle doesn't repeat it twenty times a
   * second; a base attack may be repeated sooner.
   */
  handleRefusal(skillId: number): void {
    this.skillStack.delete(skillId);
    this.refusedIds.add(skillId);
    if (this.defRequestStack.has(skillId))
      this.defRequestStack.set(skillId, this.now() - CAST_ANSWER_TIMEOUT_MS + CAST_RETRY_DELAY_MS);
  }

  /** Whether the server's answer to a request for the skill is still to come. */
  isAnswerAwaited(skillId: number): boolean {
    const askedAt = this.requestStack.get(skillId) ?? this.defRequestStack.get(skillId);
    return askedAt !== undefined && this.now() - askedAt <= CAST_ANSWER_TIMEOUT_MS && !this.refusedIds.has(skillId);
  }

  /** Whether a skill may begin any moment: a base attack beside it would land without its animation. */
  get isSkillDue(): boolean {
    return [...this.requestStack.keys()].some((id) => this.isAnswerAwaited(id));
  }

  /** Notes that the end of a spell was sent to the server. */
  recordSentEnd(skillId: number): void {
    this.sentEnds.set(skillId, this.now());
  }

  /** Whether the result of that spell, or of any, is still to come. Until then its cost isn't known. */
  isCastResultAwaited(skillId?: number): boolean {
    for (const [id, toldAt] of this.sentEnds)
      if (this.now() - toldAt > CAST_ANSWER_TIMEOUT_MS) this.sentEnds.delete(id);
    return skillId === undefined ? this.sentEnds.size > 0 : this.sentEnds.has(skillId);
  }

  /** Whether no cast with a duration is running. */
  checkSkillRequest(): boolean {
    for (const [id, { starTime, castTime }] of this.skillStack) {
      if (this.now() - starTime > castTime + CAST_ANSWER_TIMEOUT_MS) this.skillStack.delete(id);
    }
    return this.skillStack.size === 0;
  }

  /** Called when the server has accepted a cast with a duration. `castTime`: milliseconds since the request. */
  confirmStart(skillId: number, castTime: number): void {
    const sung = this.skillStack.get(skillId);
    if (sung) Object.assign(sung, { castTime, isAccepted: true });
  }

  /**
   * Removes a cast whose end the server has reported by itself. A cast that isn't accepted yet is a newer one, and
   * stays.
   */
  removeEndedCast(skillId: number): void {
    if (this.skillStack.get(skillId)?.isAccepted) this.skillStack.delete(skillId);
  }

  /** Ends a cast. Only the first call has an effect. */
  endCast(skillId: number, isBroken: boolean): void {
    const sung = this.skillStack.get(skillId);
    this.skillStack.delete(skillId);
    sung?.onEnd?.(isBroken);
  }

  /** Ends the casts whose time is up. `isBroken`: the caster has moved, so all accepted casts end. */
  update(isBroken: boolean): void {
    for (const [id, { starTime, castTime, isAccepted }] of this.skillStack) {
      if (isAccepted && (isBroken || this.now() >= starTime + castTime)) this.endCast(id, isBroken);
    }
  }

  /** Removes all casts, as after a lost connection. */
  clear(): void {
    const { requestStack, defRequestStack, skillStack, sentEnds, refusedIds: refused } = this;
    for (const stack of [requestStack, defRequestStack, skillStack, sentEnds, refused]) stack.clear();
  }
}
