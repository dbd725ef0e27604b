import { MyComponent } from '../../core/start/my-component';
import type { Node } from '../../engine/node';

/** Shows the effect of a title above a player's head. */
export class EffectComponent extends MyComponent {
  static create(parent: Node): EffectComponent {
    const effect = new EffectComponent();
    parent.addChild(effect.node);
    return effect;
  }

  dispose(): void {
    this.destroy();
  }
}
