import { DIR, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import type { SequencePart } from './effect-sequence';
import { SkillEffect } from './skill-effect';

/** How an effect is seen on an entity. Times are in milliseconds. */
export interface Hanging {
  effectId: string;
  /** Until it begins. */
  delay: number;
  /** Behind the entity unless it is above 0. */
  zIndex: number;
  /** Above its feet. */
  height: number;
  size: number;
  /** `DIR` */
  dir: number;
  /** Degrees. */
  angle?: number;
  animation: string;
  /** Until it is taken away, or for so long; without it, it plays once. */
  loops?: 'ever' | number;
  /** As fast as the entity itself. */
  keepsPace?: boolean;
  parent?: Node;
  updateDir?: boolean;
}

interface Listener {
  /** It can be seen, and one round of it takes so long. */
  onShown?(length: number): void;
  onEnd(part: SequencePart): void;
}

const BEHIND = -1;
const TIMED = 1;
/** Milliseconds that an effect counts for whose model can't play it. */
const UNKNOWN_LENGTH = 150;

/** One effect on an entity. It goes along with it until it has been played, or one of them is taken away. */
export class AttachedEffect extends SkillEffect implements SequencePart {
  private isOver = false;

  constructor(
    private readonly thing: Thing,
    private readonly how: Hanging,
    private readonly listener: Listener,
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
      zIndex > 0 ? zIndex : BEHIND,
      loops === 'ever' ? -1 : 0,
      isTimed ? TIMED : 0,
      isTimed ? loops : 0,
      parent,
      (one) => this.onLoaded(one),
      () => this.end(),
    );
    if (this.isOver) return;
    const { node } = effect;
    // It goes with its entity, whoever takes that away.
    node.once('destroyed', () => this.end());
    effect.updateDir = updateDir;
    thing.effectOffset.set(key, height);
    node.position.set(thing.node.x, thing.node.y - height);
    node.angle = angle;
    this.fit(effect);
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.thing.removeEffect(this.key);
  }

  /** The model may be there before the call that asked for it has come back. */
  private onLoaded(effect: EffectSpineComponent): void {
    const delay = this.how.delay / 1000;
    effect.visible = false;
    if (delay > 0) effect.scheduleOnce(() => this.show(effect), delay);
    else this.show(effect);
  }

  private show(effect: EffectSpineComponent): void {
    const { thing, how } = this;
    const { animation, dir, keepsPace } = how;
    if (this.isOver || !effect.isValid) return;
    this.fit(effect);
    effect.visible = thing.isShown;
    effect.playAni(animation, dir);
    if (keepsPace) effect.setTimeScale(thing.getData().getNumber(NET_ATT.net_spine_rate) || 1);
    const length = effect.findAnim(animation)?.duration;
    this.listener.onShown?.(length === undefined ? UNKNOWN_LENGTH : length * 1000);
  }

  /** Who has just come into sight may have no model before. */
  private fit({ node }: EffectSpineComponent): void {
    const { size, dir } = this.how;
    node.scale.set(ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT ? -size : size, size);
  }

  private end(): void {
    if (this.isOver) return;
    this.dispose();
    this.listener.onEnd(this);
  }
}

/** Where on an entity an effect hangs; anything else is at its feet. */
const TOP = 0;
const MIDDLE = 1;
/** Pixels by which effects of no class stand over a head, and those of rogues and hunters in it. */
const ABOVE = 30;
const WITHIN = -20;
const NO_CLASS = -1;

/** By how much an effect stands above the feet of an entity: only that of some classes does. */
export function heightOn(thing: Thing, vocation: readonly string[], place: number): number {
  const job = Number(vocation[0]);
  const isInHead = job === VOCATION.ROGUE || job === VOCATION.HUNTER;
  if (!isInHead && job !== NO_CLASS) return 0;
  const height = thing.getModelHeight();
  if (place === MIDDLE) return (height * thing.scale) / 2;
  if (place !== TOP) return 0;
  return isInHead ? (height + WITHIN) * thing.scale : height * thing.scale + ABOVE;
}
