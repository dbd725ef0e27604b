import { DIR, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import type { SequencePart } from './effect-sequence';
import { SkillEffect } from './skill-effect';

/** Options of an effect on an entity. Times are in milliseconds. */
export interface AttachedEffectOptions {
  effectId: string;
  /** Time until the effect begins. */
  delay: number;
  /** Draw order: the effect lies behind the entity unless this is above 0. */
  zIndex: number;
  /** Pixels above the feet of the entity. */
  height: number;
  size: number;
  /** Direction, one of `DIR`. */
  dir: number;
  /** Rotation in degrees. */
  angle?: number;
  animation: string;
  /** "ever": loops until removed; a number: loops for that time; `undefined`: plays once. */
  loops?: 'ever' | number;
  /** Plays at the speed of the entity's own animations. */
  keepsPace?: boolean;
  parent?: Node;
  updateDir?: boolean;
}

interface EffectListener {
  /** Called when the effect becomes visible. `length`: duration of one round. */
  onShown?(length: number): void;
  onEnd(part: SequencePart): void;
}

const BEHIND_ENTITY = -1;
const TIMED_FLAG = 1;
/** Milliseconds assumed for an effect whose model lacks the animation. */
const DEFAULT_EFFECT_DURATION_MS = 150;

/** One effect on an entity, with which it moves. It ends when it has been played or when one of the two is removed. */
export class AttachedEffect extends SkillEffect implements SequencePart {
  private isOver = false;

  constructor(
    private readonly thing: Thing,
    private readonly how: AttachedEffectOptions,
    private readonly listener: EffectListener,
    private readonly key = '',
  ) {
    super();
    this.key ||= this.name;
  }

  play(): void {
    const { thing, key, how } = this;
    const { effectId, zIndex, loops, height, angle = 0, parent, updateDir = false } = how;
    const isTimed = typeof loops === 'number';
    const effect = thing.addEffect(
      key,
      effectId,
      zIndex > 0 ? zIndex : BEHIND_ENTITY,
      loops === 'ever' ? -1 : 0,
      isTimed ? TIMED_FLAG : 0,
      isTimed ? loops : 0,
      parent,
      (one) => this.onModelLoaded(one),
      () => this.end(),
    );
    if (this.isOver) return;
    const { node } = effect;
    // The node of the effect is destroyed together with its entity.
    node.once('destroyed', () => this.end());
    effect.updateDir = updateDir;
    thing.effectOffset.set(key, height);
    node.position.set(thing.node.x, thing.node.y - height);
    node.angle = angle;
    this.updateScale(effect);
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.thing.removeEffect(this.key);
  }

  /** The model may be loaded before `addEffect` has returned. */
  private onModelLoaded(effect: EffectSpineComponent): void {
    const delay = this.how.delay / 1000;
    effect.visible = false;
    if (delay > 0) effect.scheduleOnce(() => this.show(effect), delay);
    else this.show(effect);
  }

  private show(effect: EffectSpineComponent): void {
    const { thing, how } = this;
    const { animation, dir, keepsPace } = how;
    if (this.isOver || !effect.isValid) return;
    this.updateScale(effect);
    effect.visible = thing.isShown;
    effect.playAni(animation, dir);
    if (keepsPace) effect.setTimeScale(thing.getData().getNumber(NET_ATT.net_spine_rate) || 1);
    const length = effect.findAnim(animation)?.duration;
    this.listener.onShown?.(length === undefined ? DEFAULT_EFFECT_DURATION_MS : length * 1000);
  }

  /** Sets the scale. An entity that has just come into sight may have had no model before. */
  private updateScale({ node }: EffectSpineComponent): void {
    const { size, dir } = this.how;
    node.scale.set(ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT ? -size : size, size);
  }

  private end(): void {
    if (this.isOver) return;
    this.dispose();
    this.listener.onEnd(this);
  }
}

/** Positions of an effect on an entity. Any other value means at its feet. */
const POSITION_TOP = 0;
const POSITION_MIDDLE = 1;
/** Pixels from the top of the head: for effects without a class, and for those of rogues and hunters. */
const DEFAULT_HEAD_OFFSET = 30;
const ROGUE_HUNTER_HEAD_OFFSET = -20;
const NO_CLASS = -1;

/** Returns how many pixels an effect stands above the feet of an entity: 0 for the effects of most classes. */
export function effectHeightOn(thing: Thing, vocation: readonly string[], place: number): number {
  const job = Number(vocation[0]);
  const isInHead = job === VOCATION.ROGUE || job === VOCATION.HUNTER;
  if (!isInHead && job !== NO_CLASS) return 0;
  const height = thing.getModelHeight();
  if (place === POSITION_MIDDLE) return (height * thing.scale) / 2;
  if (place !== POSITION_TOP) return 0;
  return isInHead ? (height + ROGUE_HUNTER_HEAD_OFFSET) * thing.scale : height * thing.scale + DEFAULT_HEAD_OFFSET;
}
