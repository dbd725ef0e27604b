import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { SkillEffectEntry } from '../skills/skill-table';
import type { EffectList } from './kinds';
import { SkillEffect } from './skill-effect';

/** One effect of a sequence. It tells its end to `step`. */
export interface SequencePart {
  play(): void;
  dispose(): void;
}

/** The effects of a list, together or one after the other, as long as somebody lives. */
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

  /** Those that are flagged begin together. A row that flags nothing means one after the other. */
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

  /** One of them is over. */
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
