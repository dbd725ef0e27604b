import { ATK_BASE_DISTANCE } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Hold } from '../../engine/pictures/assets';
import { schedule } from '../../engine/schedule';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillEffect } from '../effects/skill-effect';
import { awaitBlow } from './awaited-blow';
import { sortIn } from './ground-effect';
import { allWarnings, MonsterSkillType, warningFor, warnings } from './monster-shapes';

interface Warning extends Point {
  shape: number;
  dir: number;
  /** In degrees, clockwise from the right. */
  angle: number;
  /** In tens of pixels. */
  size: Point;
  /** Milliseconds until the blow falls. */
  castTime: number;
}

const ANIMATION = 'animation';
const SLOWEST = 0.5;
const held: Hold[] = [];

/** Their models stay with the game: one that has to be fetched comes when the blow has fallen. */
export function holdWarnings(): void {
  if (held.length) return;
  for (const { effectId } of allWarnings) held.push(SpineDataManager.loadSpine(`effect/${effectId}`));
}

/** Fills the place where the blow of a monster will land, until it does. */
export class SkillBossYuJingEffect extends SkillEffect {
  static readonly BaseTrans = Object.fromEntries(Object.entries(warnings).map(([shape, row]) => [shape, row?.size]));
  private readonly effect = new EffectSpineComponent();
  private readonly stop: () => void;
  private readonly wasInterrupted: boolean;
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
    if (!caster?.isValid || shape === undefined || !warnings[shape]) return;
    new SkillBossYuJingEffect(caster, { shape, x, y, dir, angle, size, castTime }, onEnd, isArena);
  }

  private constructor(
    private readonly caster: Thing,
    private readonly warning: Warning,
    private readonly onEnd: (() => void) | undefined,
    isArena: boolean,
  ) {
    super(isArena);
    const { effect } = this;
    const { x, y, shape } = warning;
    this.wasInterrupted = this.isInterrupted;
    if (!isArena) awaitBlow(warning.castTime);
    ThingManager.instance.addSkillEffect(this, isArena);
    ThingManager.instance.addEffect(effect, isArena);
    effect.node.position.set(x, y);
    sortIn(effect, -1);
    effect.visible = false;
    this.stop = schedule(caster, () => this.watch(), 0, Number.POSITIVE_INFINITY);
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

  /** Nobody is left who could strike, or he has been kept from it. */
  private watch(): void {
    const { caster, wasInterrupted } = this;
    if (!caster.isValid || caster.isDead() || (this.isInterrupted && !wasInterrupted)) this.dispose();
  }

  private begin(): void {
    const { effect, warning, isOver } = this;
    if (isOver) return;
    const { shape, dir, angle, size, castTime } = warning;
    // Its model may have come late, or too late.
    const left = castTime - (SvrTimeUtils.getSvrTime() - this.begunAt);
    if (castTime && left <= 0) {
      this.end();
      return;
    }
    const base = warningFor(shape, size)!.size;
    const length = effect.findAnim(ANIMATION)?.duration ?? 0;
    effect.visible = true;
    effect.playAni(ANIMATION, dir);
    effect.setTimeScale(length && castTime ? Math.max(SLOWEST, (length * 1000) / left) : 1);
    const scale = (tens: number, pixels: number) => (tens * ATK_BASE_DISTANCE) / pixels || 1;
    effect.node.scale.set(scale(size.x, base.x), scale(size.y, base.y));
    if (shape === MonsterSkillType.SECTOR || shape === MonsterSkillType.RECTANGE) effect.node.angle = angle;
  }

  private end(): void {
    this.dispose();
    this.onEnd?.();
  }
}
