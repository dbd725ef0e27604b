import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { SkillEffectEntry } from '../skills/skill-table';
import type { EffectList } from './kinds';
import { SkillEffect } from './skill-effect';

/** One effect of a sequence. Calls `step` of the sequence when it ends. */
export interface SequencePart {
  play(): void;
  dispose(): void;
}

/** Plays a list of effects on an entity, together or one after the other, as long as the entity lives. */
export abstract class EffectSequence extends SkillEffect {
  private readonly waiting: SkillEffectEntry[];
  private readonly running = new Set<SequencePart>();
  private isOver = false;

  constructor(
    readonly thing: Thing,
    list: EffectList,
    private readonly onEnd?: () => void,
    isArena = false,
  ) {
    super(isArena);
    this.waiting = [...list];
  }

  protected abstract create(entry: SkillEffectEntry): SequencePart;

  /** Starts all effects whose flag is 1 together. Without any flag, the effects play one after the other. */
  begin(flags: readonly string[] = []): void {
    const areFlagged = this.waiting.length > 1 && flags.length === this.waiting.length;
    const first = areFlagged ? this.waiting.filter((_, i) => Number(flags[i]) === 1) : [];
    if (!first.length) first.push(this.waiting[0]!);
    for (const entry of first.reverse()) {
      this.waiting.splice(this.waiting.indexOf(entry), 1);
      this.start(entry);
    }
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.waiting.length = 0;
    for (const part of this.running) part.dispose();
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  /** Called when one of the effects has ended. Starts the next one. */
  step(part: SequencePart): void {
    this.running.delete(part);
    if (this.isOver) return;
    if (!this.thing.isValid || this.thing.isDead()) this.dispose();
    else if (this.waiting.length) this.start(this.waiting.shift()!);
    else if (!this.running.size) {
      this.dispose();
      this.onEnd?.();
    }
  }

  private start(entry: SkillEffectEntry): void {
    const part = this.create(entry);
    this.running.add(part);
    part.play();
  }
}
