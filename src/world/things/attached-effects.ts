import { Node } from '../../engine/node';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../geometry/thing-utils';
import { SceneLayer } from '../scene/scene-layer';
import { entityKinds } from './kinds';
import { buffTable } from './tables';
import type { Thing } from './thing';

/** Effects that follow an entity. They aren't its children, so that entities in front of it can cover them. */
export class AttachedEffects {
  private readonly effects = new Map<string, EffectSpineComponent>();
  /** Height of each effect above the entity's feet, by the key of the effect. */
  readonly offsets = new Map<string, number>();
  private topNode?: Node;

  constructor(private readonly thing: Thing) {}

  /** Node above the model, for bars and texts. `undefined` for kinds of entities that have none. */
  get top(): Node | undefined {
    const { thing } = this;
    if (!this.topNode && thing.isValid && entityKinds.get(thing.type)?.hasEffectNode) {
      this.topNode = new Node('effectNode');
      this.topNode.position.copyFrom(thing.node.position);
      thing.home.scene.effectNode.addChild(this.topNode);
    }
    return this.topNode;
  }

  /**
   * Adds an effect, and plays it. If the key is in use, the same effect is played again, and another one is replaced.
   */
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
    const effect = this.takeOrCreate(key, effectId, parent);
    effect.zIndex = zIndex;
    effect.play2(effectId, loops, loopMode, duration, loaded, ended);
    this.follow(this.thing.node);
    return effect;
  }

  remove(key: string): void {
    const effect = this.effects.get(key);
    if (effect?.isValid) effect.dispose();
    this.effects.delete(key);
    this.offsets.delete(key);
  }

  removeAll(): void {
    for (const key of [...this.effects.keys()]) this.remove(key);
  }

  dispose(): void {
    this.removeAll();
    this.topNode?.destroy();
    this.topNode = undefined;
  }

  follow(place: Point): void {
    this.topNode?.position.set(place.x, place.y);
    if (this.effects.size) for (const [key, effect] of this.effects) this.placeEffect(key, effect, place);
  }

  /** Shows or hides all effects. */
  setActiveEffect(isShown: boolean): void {
    for (const effect of this.effects.values()) if (effect.isValid) effect.visible = isShown;
  }

  /** Raises the effects of some buffs when the entity takes off or mounts, and lowers them again. */
  setPositionEffect(_ignored: unknown, isUp: boolean): void {
    for (const key of this.effects.keys()) {
      const height = buffTable.get(key)?.posHeight ?? 0;
      if (height > 0) this.offsets.set(key, (this.offsets.get(key) ?? 0) + (isUp ? height : -height));
    }
    this.follow(this.thing.node);
  }

  /** Mirrors effects that turn with the entity. */
  turn(isLeft: boolean): void {
    for (const { isValid, updateDir, node } of this.effects.values()) {
      if (isValid && updateDir) node.scale.x = Math.abs(node.scale.x) * (isLeft ? -1 : 1);
    }
  }

  private takeOrCreate(key: string, effectId: string, parent: Node): EffectSpineComponent {
    const before = this.effects.get(key);
    if (before?.isValid && before.effectId === effectId) return before;
    this.remove(key);
    const effect = EffectSpineComponent.create(parent);
    effect.name = key;
    this.effects.set(key, effect);
    return effect;
  }

  private placeEffect(key: string, { isValid, node, zIndex }: EffectSpineComponent, { x, y }: Point): void {
    if (!isValid) return;
    node.position.set(x, y - (this.offsets.get(key) ?? 0));
    if (node.parentNode instanceof SceneLayer) node.parentNode.setOrder(node, y + zIndex);
  }
}
