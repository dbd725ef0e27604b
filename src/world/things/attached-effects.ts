import { Node } from '../../engine/node';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../geometry/thing-utils';
import { SceneLayer } from '../scene/scene-layer';
import { kinds } from './kinds';
import { buffTable } from './tables';
import type { Thing } from './thing';

/** Effects that go along with an entity without hanging on it: what stands before it may cover them. */
export class AttachedEffects {
  private readonly comps = new Map<string, EffectSpineComponent>();
  /** By how much each stands above the entity's feet, by the same keys. */
  readonly offsets = new Map<string, number>();
  private topNode?: Node;

  constructor(private readonly thing: Thing) {}

  /** Over the model, for bars and texts. */
  get top(): Node | undefined {
    const { thing } = this;
    if (!this.topNode && thing.isValid && kinds.get(thing.type)?.hasEffectNode) {
      this.topNode = new Node('effectNode');
      this.topNode.position.copyFrom(thing.node.position);
      thing.home.scene.effectNode.addChild(this.topNode);
    }
    return this.topNode;
  }

  /** One that is there already begins anew, unless it shows something else: then another one takes its place. */
  add(
    key: string,
    effectId: string,
    zIndex = 1,
    loops = 0,
    loopMode = 0,
    duration = 0,
    parent: Node = this.thing.home.scene.thingNode,
    loaded?: (effect: EffectSpineComponent) => void,
    ended?: (effect: EffectSpineComponent) => void,
  ): EffectSpineComponent {
    const effect = this.take(key, effectId, parent);
    effect.zIndex = zIndex;
    effect.play2(effectId, loops, loopMode, duration, loaded, ended);
    this.follow(this.thing.node);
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

  dispose(): void {
    this.removeAll();
    this.topNode?.destroy();
    this.topNode = undefined;
  }

  follow(place: Point): void {
    this.topNode?.position.set(place.x, place.y);
    if (this.comps.size) for (const [key, effect] of this.comps) this.put(key, effect, place);
  }

  /** Whether they can be seen. */
  setActiveEffect(isShown: boolean): void {
    for (const effect of this.comps.values()) if (effect.isValid) effect.visible = isShown;
  }

  /** Those of buffs that stand higher on whoever is up there. */
  setPositionEffect(_ignored: unknown, isUp: boolean): void {
    for (const key of this.comps.keys()) {
      const height = buffTable.get(key)?.posHeight ?? 0;
      if (height > 0) this.offsets.set(key, (this.offsets.get(key) ?? 0) + (isUp ? height : -height));
    }
    this.follow(this.thing.node);
  }

  /** Those that turn with the entity. */
  turn(isLeft: boolean): void {
    for (const { isValid, updateDir, node } of this.comps.values()) {
      if (isValid && updateDir) node.scale.x = Math.abs(node.scale.x) * (isLeft ? -1 : 1);
    }
  }

  private take(key: string, effectId: string, parent: Node): EffectSpineComponent {
    const before = this.comps.get(key);
    if (before?.isValid && before.effectId === effectId) return before;
    this.remove(key);
    const effect = EffectSpineComponent.create(parent);
    effect.name = key;
    this.comps.set(key, effect);
    return effect;
  }

  private put(key: string, { isValid, node, zIndex }: EffectSpineComponent, { x, y }: Point): void {
    if (!isValid) return;
    node.position.set(x, y - (this.offsets.get(key) ?? 0));
    if (node.parentNode instanceof SceneLayer) node.parentNode.setOrder(node, y + zIndex);
  }
}
