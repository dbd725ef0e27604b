import { PoolManager } from '../../core/content/pool-manager';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Thing } from './thing';

/** Shows the end of somebody whose own model can't. */
export class MonsterDeadEff extends EffectSpineComponent {
  private round = 0;

  /** Once; then it waits for the next. */
  init(): void {
    const round = ++this.round;
    const end = () => {
      if (round === this.round) PoolManager.recycle(this.node, 'MonsterDead');
    };
    this.play('siwang', 0, 0, 0, end);
    this.playAni('animation');
  }
}

export function showDeath({ node, home, scale }: Thing): void {
  const effect = PoolManager.create('MonsterDead')?.getComponent(MonsterDeadEff);
  if (!effect) return;
  const { thingNode } = home.scene;
  thingNode.addChild(effect.node);
  thingNode.setOrder(effect.node, node.y);
  effect.node.position.copyFrom(node.position);
  effect.node.scale.set(scale);
  effect.init();
}
