import type { Node } from '../../engine/node';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../geometry/thing-utils';
import { SceneLayer } from '../scene/scene-layer';
import { buffTable } from './tables';

/** Effects that go along with an entity without hanging on it: what stands before it may cover them. */
export class AttachedEffects {
  private readonly comps = new Map<string, EffectSpineComponent>();
  /** By how much each stands above the entity's feet, by the same keys. */
  readonly offsets = new Map<string, number>();

  get(key: string): EffectSpineComponent | undefined {
    return this.comps.get(key);
  }

  /** One that is there already goes on, unless it shows something else. */
  add(key: string, effectId: string, parent: Node): EffectSpineComponent {
    const before = this.comps.get(key);
    if (before?.isValid && before.effectId === effectId) return before;
    this.remove(key);
    const effect = EffectSpineComponent.create(parent);
    effect.name = key;
    this.comps.set(key, effect);
    return effect;
  }

  remove(key: string): void {
    const effect = this.comps.get(key);
    if (effect?.isValid) effect.dispose();
    this.comps.delete(key);
    this.offsets.delete(key);
  }

  removeAll(): void {
    for (const key of [...this.comps.keys()]) this.remove(key);
  }

  follow(place: Point): void {
    if (this.comps.size) for (const [key, effect] of this.comps) this.put(key, effect, place);
  }

  /** Whether they can be seen. */
  show(isShown: boolean): void {
    for (const effect of this.comps.values()) if (effect.isValid) effect.visible = isShown;
  }

  /** Those of buffs that stand higher on whoever is up there. */
  lift(isUp: boolean): void {
    for (const key of this.comps.keys()) {
      const height = buffTable.get(key)?.posHeight ?? 0;
      if (height > 0) this.offsets.set(key, (this.offsets.get(key) ?? 0) + (isUp ? height : -height));
    }
  }

  /** Those that turn with the entity. */
  turn(isLeft: boolean): void {
    for (const { isValid, updateDir, node } of this.comps.values()) {
      if (isValid && updateDir) node.scale.x = Math.abs(node.scale.x) * (isLeft ? -1 : 1);
    }
  }

  private put(key: string, { isValid, node, zIndex }: EffectSpineComponent, { x, y }: Point): void {
    if (!isValid) return;
    node.position.set(x, y - (this.offsets.get(key) ?? 0));
    if (node.parentNode instanceof SceneLayer) node.parentNode.setOrder(node, y + zIndex);
  }
}
