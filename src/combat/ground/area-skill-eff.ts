import { PoolManager } from '../../core/content/pool-manager';
import type { Node } from '../../engine/node';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../../world/geometry/thing-utils';
import type { SkillEffectEntry } from '../skills/skill-table';
import { playEntry } from './ground-effect';

interface Place extends Point {
  parent: Node;
  isLeft: boolean;
  /** Times its own size. */
  size: number;
}

/** An effect on the ground whose node is used again. */
export class AreaSkillEff extends EffectSpineComponent {
  private isUsed = false;

  /** What comes back ends by itself, or when it is given back. */
  static begin(
    entry: SkillEffectEntry,
    { parent, x, y, isLeft, size }: Place,
    course: Parameters<typeof playEntry>[2],
  ): AreaSkillEff | undefined {
    const effect = PoolManager.create('AreaSkillEff')?.getComponent(AreaSkillEff)?.init(parent);
    if (!effect) return undefined;
    effect.node.position.set(x, y);
    effect.node.scale.set(isLeft ? -size : size, size);
    playEntry(effect, entry, {
      ...course,
      onEnd: () => {
        effect.giveBack();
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

  giveBack(): void {
    if (this.isUsed && this.isValid) PoolManager.recycle(this.node, 'AreaSkillEff');
  }

  /** Nothing that it still waited for happens any more. */
  unuse(): void {
    this.isUsed = false;
    this.callback = undefined;
    this.visible = false;
    this.playAni('');
  }
}
