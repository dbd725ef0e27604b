import { PoolManager } from '../../core/content/pool-manager';
import type { Node } from '../../engine/node';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../../world/geometry/thing-utils';
import type { SkillEffectEntry } from '../skills/skill-table';
import { playEffectEntry } from './ground-effect';

interface EffectPosition extends Point {
  parent: Node;
  isLeft: boolean;
  /** Scale of the effect. */
  size: number;
}

/** Effect on the ground. Its node comes from a pool. */
export class AreaSkillEff extends EffectSpineComponent {
  private isUsed = false;

  /** Shows an effect. The returned component ends by itself, or when `returnToPool` is called. */
  static begin(
    entry: SkillEffectEntry,
    { parent, x, y, isLeft, size }: EffectPosition,
    course: Parameters<typeof playEffectEntry>[2],
  ): AreaSkillEff | undefined {
    const effect = PoolManager.create('AreaSkillEff')?.getComponent(AreaSkillEff)?.init(parent);
    if (!effect) return undefined;
    effect.node.position.set(x, y);
    effect.node.scale.set(isLeft ? -size : size, size);
    playEffectEntry(effect, entry, {
      ...course,
      onEnd: () => {
        effect.returnToPool();
        course.onEnd();
      },
    });
    return effect;
  }

  init(parent: Node): this {
    this.isUsed = true;
    parent.addChild(this.node);
    return this;
  }

  returnToPool(): void {
    if (this.isUsed && this.isValid) PoolManager.recycle(this.node, 'AreaSkillEff');
  }

  /** Called when the node returns to the pool. Cancels all that is still pending. */
  unuse(): void {
    this.isUsed = false;
    this.callback = undefined;
    this.visible = false;
    this.playAni('');
  }
}
