/*
 * Shows where a monster's attack will land, at a speed that fits the cast time still left, and
 * removes the warning at its end or as soon as the caster drops out. `play` checks the caster and
 * the shape, then the constructor registers a hidden effect and requests its model; `begin`
 * reveals it once the model is there. Both ways of ending go through `dispose`, which takes effect
 * once, but only `end` also calls `onEnd`.
 */
import { ATK_BASE_DISTANCE } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { AssetHold } from '../../engine/pictures/assets';
import { schedule } from '../../engine/schedule';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillEffect } from '../effects/skill-effect';
import { announceAttack } from './announced-attack';
import { setDrawOrder } from './ground-effect';
import { allWarningPictures, MonsterSkillType, warningFor, warningPictures } from './monster-shapes';

interface WarningOptions extends Point {
  shape: number;
  dir: number;
  /** Degrees, clockwise from the right. */
  angle: number;
  /** Width and length in tens of pixels. */
  size: Point;
  /** Milliseconds until the attack lands. */
  castTime: number;
}

const WARNING_ANIMATION = 'animation';
const MIN_TIME_SCALE = 0.5;
const heldWarningModels: AssetHold[] = [];

/** Keeps the models of all warnings loaded. A model that is loaded on demand would appear after the attack. */
export function preloadWarnings(): void {
  // Later calls do nothing, because the holds stay in this list.
  if (heldWarningModels.length) return;
  for (const { effectId } of allWarningPictures)
    heldWarningModels.push(SpineDataManager.loadSpine(`effect/${effectId}`));
}

/** Warning that fills the area where the attack of a monster will land, until it lands. */
export class SkillBossYuJingEffect extends SkillEffect {
  static readonly BaseTrans = Object.fromEntries(
    Object.entries(warningPictures).map(([shape, row]) => [shape, row?.size]),
  );
  private readonly effect = new EffectSpineComponent();
  private readonly stop: () => void;
  /**
   * An interrupt flag that is already set at the start doesn't cancel the warning: `checkCaster`
   * reacts to it only if it was clear here.
   */
  private readonly wasInterrupted: boolean;
  /**
   * Taken before the model is requested, so that `begin` counts the loading time as part of the
   * cast time.
   */
  private readonly begunAt = SvrTimeUtils.getSvrTime();
  private isOver = false;

  static play(
    casterId: string,
    shape: number | undefined,
    x: number,
    y: number,
    dir: number,
    angle: number,
    size: Point,
    castTime: number,
    onEnd?: () => void,
    isArena = false,
  ): void {
    const caster = ThingManager.instance.getThing(casterId, isArena);
    // Without a valid caster or a picture for the shape, nothing is shown and `onEnd` isn't
    // called.
    if (!caster?.isValid || shape === undefined || !warningPictures[shape]) return;
    new SkillBossYuJingEffect(caster, { shape, x, y, dir, angle, size, castTime }, onEnd, isArena);
  }

  private constructor(
    private readonly caster: Thing,
    private readonly warning: WarningOptions,
    private readonly onEnd: (() => void) | undefined,
    isArena: boolean,
  ) {
    super(isArena);
    const { effect } = this;
    const { x, y, shape } = warning;
    this.wasInterrupted = this.isInterrupted;
    if (!isArena) announceAttack(warning.castTime);
    ThingManager.instance.addSkillEffect(this, isArena);
    ThingManager.instance.addEffect(effect, isArena);
    effect.node.position.set(x, y);
    setDrawOrder(effect, -1);
    effect.visible = false;
    // Repeats without limit, so `dispose` has to stop it.
    this.stop = schedule(caster, () => this.checkCaster(), 0, Number.POSITIVE_INFINITY);
    const begin = () => effect.scheduleOnce(() => this.begin());
    effect.play2(warningFor(shape, warning.size)!.effectId, 0, 0, 0, begin, () => this.end());
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.stop();
    ThingManager.instance.removeEffect(this.effect, true, this.isArena);
    ThingManager.instance.removeSkillEffect(this, this.isArena);
  }

  private get isInterrupted(): boolean {
    return this.caster.getData().getNumber(NET_ATT.net_skill_interrupt) > 0;
  }

  /** Removes the warning if the caster is gone, dead or interrupted. */
  private checkCaster(): void {
    const { caster, wasInterrupted } = this;
    if (!caster.isValid || caster.isDead() || (this.isInterrupted && !wasInterrupted)) this.dispose();
  }

  private begin(): void {
    const { effect, warning, isOver } = this;
    // The call was deferred by `scheduleOnce`, so the caster check may have disposed of the
    // warning in between.
    if (isOver) return;
    const { shape, dir, angle, size, castTime } = warning;
    // The model may have been loaded late, or too late.
    const left = castTime - (SvrTimeUtils.getSvrTime() - this.begunAt);
    // A cast time of 0 sets no deadline: the warning is then shown at normal speed.
    if (castTime && left <= 0) {
      this.end();
      return;
    }
    const base = warningFor(shape, size)!.size;
    const length = effect.findAnim(WARNING_ANIMATION)?.duration ?? 0;
    effect.visible = true;
    effect.playAni(WARNING_ANIMATION, dir);
    // Fits the animation into the time left: one of 1 s with 800 ms left plays at 1.25. With 4000
    // ms left, 0.25 is raised to 0.5, so it is through after 2 s.
    effect.setTimeScale(length && castTime ? Math.max(MIN_TIME_SCALE, (length * 1000) / left) : 1);
    // A size of 0 would make the warning vanish, so the result 0 falls back to the model's own
    // scale of 1.
    const scale = (tens: number, pixels: number) => (tens * ATK_BASE_DISTANCE) / pixels || 1;
    effect.node.scale.set(scale(size.x, base.x), scale(size.y, base.y));
    // Other shapes aren't rotated and get only `dir`, through `playAni`.
    if (shape === MonsterSkillType.SECTOR || shape === MonsterSkillType.RECTANGE) effect.node.angle = angle;
  }

  private end(): void {
    this.dispose();
    this.onEnd?.();
  }
}
