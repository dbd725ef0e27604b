import { SkillType } from '../../core/constants/codes';

/** Milliseconds after which nobody waits for an answer any more. */
const PATIENCE = 2000;
/** And those after which he tries again to strike. */
const BREATH = 500;

interface Sung {
  starTime: number;
  /** Milliseconds that it takes. */
  castTime: number;
  /** The server has let him begin. */
  isHeard: boolean;
  /** Tells the server that it is over; a channel that ends by itself has nothing to tell. */
  tellEnd?: (isBroken: boolean) => void;
}

const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const LASTING: readonly number[] = [YINGCHANG, YINDAO, YINDAO2];

/** Keeps the player's casts apart, and ends those that take their time: by the clock, whatever is seen of them. */
export class Casts {
  /** When each skill was asked for that the server hasn't answered, and the same for base attacks. */
  readonly requestStack = new Map<number, number>();
  readonly defRequestStack = new Map<number, number>();
  readonly skillStack = new Map<number, Sung>();
  /** When the server was told of spells that are over: what has come of them is still on its way. */
  private readonly ends = new Map<number, number>();
  /** Milliseconds from the last question to its answer. All that he does counts from when he asked for it. */
  lag = 0;
  /** Of those that he has asked for, the ones that the server didn't allow. */
  private readonly refused = new Set<number>();

  constructor(
    private readonly now: () => number,
    private readonly isBaseAttack: (skillId: number) => boolean,
  ) {}

  updateRequestStack(skillId: number, isAsked: boolean): void {
    this.requestStack.delete(skillId);
    this.defRequestStack.delete(skillId);
    this.refused.delete(skillId);
    const stack = this.isBaseAttack(skillId) ? this.defRequestStack : this.requestStack;
    if (isAsked) stack.set(skillId, this.now());
  }

  updateSkillStack(
    skillId: number,
    skillType: number,
    isBegun: boolean,
    castTime = 3000,
    tellEnd?: Sung['tellEnd'],
  ): void {
    if (this.isBaseAttack(skillId) || !LASTING.includes(skillType)) return;
    if (isBegun) this.skillStack.set(skillId, { starTime: this.now(), castTime, isHeard: false, tellEnd });
    else this.skillStack.delete(skillId);
  }

  /** The server has answered: what has come of a spell, or else whether a skill begins. */
  hear(skillId: number, isEnd: boolean): void {
    const end = isEnd ? this.ends.get(skillId) : undefined;
    const askedAt = end ?? this.requestStack.get(skillId) ?? this.defRequestStack.get(skillId);
    if (askedAt !== undefined) this.lag = this.now() - askedAt;
    // The next one may be on its way already.
    if (end === undefined) this.updateRequestStack(skillId, false);
    else this.ends.delete(skillId);
  }

  /** Whether the server may be asked for the base attack, or without one for a skill. */
  checkRequest(skillId = 0): boolean {
    const isBase = this.isBaseAttack(skillId);
    if (isBase && !this.defRequestStack.has(skillId)) return true;
    const stack = isBase ? this.defRequestStack : this.requestStack;
    for (const [id, askedAt] of stack) if (this.now() - askedAt > PATIENCE) stack.delete(id);
    return stack.size === 0;
  }

  /** Nothing comes of it. It counts as unanswered, so that he doesn't ask twenty times a second; he strikes on sooner. */
  refuse(skillId: number): void {
    this.skillStack.delete(skillId);
    this.refused.add(skillId);
    if (this.defRequestStack.has(skillId)) this.defRequestStack.set(skillId, this.now() - PATIENCE + BREATH);
  }

  /** Its answer is on the way. */
  isAwaited(skillId: number): boolean {
    const askedAt = this.requestStack.get(skillId) ?? this.defRequestStack.get(skillId);
    return askedAt !== undefined && this.now() - askedAt <= PATIENCE && !this.refused.has(skillId);
  }

  /** A skill may begin any moment: a blow beside it would land without a swing. */
  get isSkillDue(): boolean {
    return [...this.requestStack.keys()].some((id) => this.isAwaited(id));
  }

  /** The server was told that a spell is over. */
  awaitEnd(skillId: number): void {
    this.ends.set(skillId, this.now());
  }

  /** Whether he has done with that spell, or any, and doesn't know yet what it costs him. */
  isEnding(skillId?: number): boolean {
    for (const [id, toldAt] of this.ends) if (this.now() - toldAt > PATIENCE) this.ends.delete(id);
    return skillId === undefined ? this.ends.size > 0 : this.ends.has(skillId);
  }

  /** Whether no cast goes on that takes its time. */
  checkSkillRequest(): boolean {
    for (const [id, { starTime, castTime }] of this.skillStack) {
      if (this.now() - starTime > castTime + PATIENCE) this.skillStack.delete(id);
    }
    return this.skillStack.size === 0;
  }

  /** The server lets him begin: since he has asked for it, it takes so many milliseconds. */
  begin(skillId: number, castTime: number): void {
    const sung = this.skillStack.get(skillId);
    if (sung) Object.assign(sung, { castTime, isHeard: true });
  }

  /** The server has told the end itself. What it hasn't answered yet is the next one. */
  forget(skillId: number): void {
    if (this.skillStack.get(skillId)?.isHeard) this.skillStack.delete(skillId);
  }

  /** The first end counts: there is nothing left for a second one. */
  end(skillId: number, isBroken: boolean): void {
    const sung = this.skillStack.get(skillId);
    this.skillStack.delete(skillId);
    sung?.tellEnd?.(isBroken);
  }

  /** What was begun is lost when the caster has walked away. */
  update(isBroken: boolean): void {
    for (const [id, { starTime, castTime, isHeard }] of this.skillStack) {
      if (isHeard && (isBroken || this.now() >= starTime + castTime)) this.end(id, isBroken);
    }
  }

  /** The connection was lost, and all casts with it. */
  clear(): void {
    const { requestStack, defRequestStack, skillStack, ends, refused } = this;
    for (const stack of [requestStack, defRequestStack, skillStack, ends, refused]) stack.clear();
  }
}
