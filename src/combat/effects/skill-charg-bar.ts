/*
 * Runs the countdown of a cast or channel and draws it as a bar with an icon and the seconds left.
 * `init` binds a pooled bar to a caster, `update` counts down and looks for interruptions, and
 * `onChargDone` is the single way out for both outcomes. Then the bar returns to its pool, at once
 * after a full cast or after a short fade when broken. Since bars are reused, `reset` has to clear
 * whatever belongs to the last cast.
 */
import { InterruptType } from '../../core/constants/const';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { shake } from '../../ui/kit/animations';
import { fetchPicture } from '../../ui/kit/fetch-picture';
import type { SkillKind } from '../../ui/kit/medallion';
import { centredNumberText } from '../../ui/kit/number';
import { roundTexture } from '../../ui/kit/round';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import type { Thing } from '../../world/things/thing';
import { SkillManager } from '../skills/skill-manager';

/** How the bar changes: it fills during a cast, and drains during a channel. */
export const FillType = { fills: 0, drains: 1 } as const;
type FillType = (typeof FillType)[keyof typeof FillType];

const BAR_WIDTH = 128;
const BAR_HEIGHT = 22;
const BAR_INSET = 3;
/**
 * The filling never gets narrower than this while it is visible.
 */
const MIN_FILL_WIDTH = 12;
const ICON_SIZE = 40;
const ICON_PICTURE_SIZE = 28;
/** Distance from the middle of the bar to its left end, where the icon is. */
const BAR_LEFT = -BAR_WIDTH / 2 + 12;

/** Bar below the feet of a caster with the time that the cast still takes. */
export class SkillChargBar extends MyComponent {
  time = 0;
  leftTime = 0;
  /**
   * True while no cast is running. It stops `update` and keeps a cast from being reported twice.
   */
  isChargDown = true;
  private bindThing?: Thing;
  private curTarget?: Thing;
  private onChargdoneCb?: (isBroken: boolean) => void;
  private fillType: FillType = FillType.fills;
  /**
   * Pool to which this bar returns. It has to match the one it was taken from.
   */
  private PoolType: PoolType = 'ChargPlayer';
  private readonly filling = new SkinSprite('progress');
  private readonly disc = new Sprite();
  private readonly skillIcon = new Sprite({ anchor: 0.5 });
  private readonly chargTimer = centredNumberText(20);
  /**
   * Keeps the icon's picture loaded until the next icon, the return to the pool or the destruction
   * of the bar.
   */
  private hold?: AssetHold;

  constructor(node?: Node) {
    super(node);
    const { filling, disc, skillIcon, chargTimer } = this;
    const track = new SkinSprite('bar', BAR_WIDTH, BAR_HEIGHT);
    const ring = new Sprite({ texture: roundTexture('medallionRing', ICON_SIZE), anchor: 0.5 });
    track.x = BAR_LEFT;
    filling.position.set(BAR_LEFT + BAR_INSET, BAR_INSET);
    chargTimer.position.set(BAR_LEFT + BAR_WIDTH / 2 + 4, BAR_HEIGHT / 2);
    disc.anchor.set(0.5);
    // The left end is at -52, so the icon's centre lies at -62 and the icon overlaps the bar by 10
    // pixels.
    for (const part of [disc, skillIcon, ring]) part.position.set(BAR_LEFT - ICON_SIZE / 2 + 10, BAR_HEIGHT / 2);
    this.node.addChild(track, filling, chargTimer, disc, skillIcon, ring);
  }

  /** Whether the bar is visible. Its time runs in either case. */
  get isSeen(): boolean {
    return this.node.renderable;
  }

  set isSeen(isSeen: boolean) {
    this.node.renderable = isSeen;
  }

  /** Starts the bar. Without a row in the skill table, nothing is shown. */
  init(
    thing: Thing,
    target: Thing | undefined,
    levelId: string,
    onDone?: (isBroken: boolean) => void,
    fillType: FillType = FillType.fills,
    isArena = false,
  ): void {
    const row = SkillManager.getSkillConfig(levelId);
    // Set before the row is checked, because the early return below already needs the right pool.
    this.PoolType = isArena ? 'ChargPlayerUI' : 'ChargPlayer';
    if (!row) {
      this.recycleChargBar();
      return;
    }
    Object.assign(this, { bindThing: thing, curTarget: target, onChargdoneCb: onDone, fillType });
    this.showIcon(row.id, row.colour as SkillKind);
    this.filling.skin = fillType === FillType.drains ? 'energy' : 'progress';
    this.time = this.leftTime = thing.getData().getNumber(NET_ATT.net_castingTime) / 1000;
    // Switched on after the caster, target and times are in place, as `update` relies on them from
    // now on.
    this.isChargDown = false;
    this.show();
  }

  override update(seconds: number): void {
    if (this.isChargDown || this.checkInterrupt()) return;
    // Tested before time is subtracted, so the bar shows its final state for one update before it
    // ends.
    if (this.leftTime <= 0) {
      this.onChargDone();
      return;
    }
    this.leftTime = Math.max(0, this.leftTime - seconds);
    this.show();
  }

  /** Returns whether the cast was interrupted. A lost target interrupts it too, if the skill has one. */
  checkInterrupt(): boolean {
    const { bindThing: thing, curTarget: target } = this;
    // A lost target is passed on to the caster's own interrupt check. The bar then reads the
    // result from the caster's data, as for other interruptions.
    if (target && (!target.isValid || target.isDead())) thing?.checkSkillInterrupt(InterruptType.NO_TARGET);
    const isBroken = !thing?.isValid || thing.getData().getNumber(NET_ATT.net_skill_interrupt) > 0;
    if (isBroken) this.onChargInterrupt();
    return isBroken;
  }

  onChargInterrupt(): void {
    this.onChargDone(true);
  }

  onChargDone(isBroken = false): void {
    if (this.isChargDown) return;
    this.isChargDown = true;
    const { bindThing: thing, onChargdoneCb: tell } = this;
    if (thing?.isValid) {
      // A newer cast may already have put its own bar here, which must stay. The field is cleared
      // before the callback, so a cast started from there keeps its bar.
      if (thing.skillChargBar === this) thing.skillChargBar = undefined;
      // Not called if the caster is gone.
      tell?.(isBroken);
    }
    if (isBroken) this.showInterrupted();
    else this.recycleChargBar();
  }

  recycleChargBar(): void {
    if (this.isValid) PoolManager.recycle(this.node, this.PoolType);
  }

  /** Called when the bar returns to its pool. */
  unuse(): void {
    this.reset();
  }

  reset(): void {
    // A fade still running would otherwise go on in the bar's next use and recycle it in the
    // middle of a cast.
    stopMotions(this.node);
    this.isChargDown = true;
    this.bindThing = this.curTarget = this.onChargdoneCb = undefined;
    this.chargTimer.text = '';
    this.hold?.release();
    this.hold = undefined;
  }

  override onDestroy(): void {
    this.hold?.release();
  }

  /** Turns the bar red, shakes it and fades it out. */
  private showInterrupted(): void {
    // The red stays until the next `init` chooses a skin again.
    this.filling.skin = 'health';
    shake(this.node);
    animate(this.node, this)
      .delay(0.15)
      .to(0.22, { alpha: 0 }, 'quadIn')
      .call(() => this.recycleChargBar())
      .start();
  }

  private show(): void {
    const { time, leftTime } = this;
    // With 0.5 s left of 2 s, `left` is 0.25: a draining bar is a quarter full, a filling one
    // three quarters, or 91.5 of 122 pixels. A casting time of zero counts as finished.
    const left = time > 0 ? leftTime / time : 0;
    const part = this.fillType === FillType.drains ? left : 1 - left;
    this.filling.visible = part > 0;
    // At 5 % the width would be 6.1 pixels, so the minimum of 12 applies.
    this.filling.fit(Math.max((BAR_WIDTH - BAR_INSET * 2) * part, MIN_FILL_WIDTH), BAR_HEIGHT - BAR_INSET * 2);
    this.chargTimer.text = `${leftTime.toFixed(2)}s`;
  }

  private showIcon(skillId: number, kind: SkillKind): void {
    this.disc.texture = roundTexture(`skill${kind}`, ICON_SIZE);
    // Hidden until the new picture arrives, or a reused bar would show the icon of its previous
    // skill.
    this.skillIcon.visible = false;
    const address = DownLoadManager.getRemoteUrl(SkillManager.getSkillIcon(SkillManager.getRealSkillIcon(skillId)));
    this.hold?.release();
    this.hold = fetchPicture(address, ICON_PICTURE_SIZE, (texture) => {
      Object.assign(this.skillIcon, { texture, visible: true });
    });
  }
}
