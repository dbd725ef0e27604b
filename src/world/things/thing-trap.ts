/*
 * Shows the effects that a skill leaves on a cell, and removes the entity when its time is over.
 * `init` passes the table row to the setters; `initTrapEffects` must come last, because it starts
 * the display at once and `playEff` reads the type set before. `show` collects what it creates in
 * `trapEffs`, which `clear` empties before the end effects and on destruction.
 */
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import type { Node } from '../../engine/node';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { type TrapEffect, trapTable } from './tables';
import { ThingBase } from './thing-base';

/** Seconds after which a trap is removed whose end the server hasn't reported. */
const REMOVAL_DELAY_SECONDS = 3;

type TrapEffects = readonly TrapEffect[];

/** A trap, or something else that a skill leaves on the ground. */
export class ThingTrap extends ThingBase {
  /** Effects that are visible at the moment. */
  readonly trapEffs: { dispose(): void }[] = [];
  private removeEffect: TrapEffects = [];
  private addEffect: TrapEffects = [];
  private topEffect: TrapEffects = [];
  private bottomEffect: TrapEffects = [];
  private topLoop = 0;
  private bottomLoop = 0;
  private _disType = 0;
  private _disPar1 = 0;
  private _disPar2 = 0;
  private timer = 0;

  override init(bag: NetData, isArena = false): void {
    super.init(bag, isArena);
    const row = trapTable.get(bag.getString(NET_ATT.net_template_id));
    // Without a row nothing is shown, but `onFrame` still counts down to the removal.
    if (!row) return;
    this.initTrapType(row.disType);
    this.initTrapRange(row.disPar1, row.disPar2);
    const { addEffect, removeEffect, topEffect, bottomEffect, topLoop, bottomLoop } = row;
    this.initTrapEffects(addEffect, removeEffect, topEffect, bottomEffect, topLoop, bottomLoop);
  }

  get Range(): { par1: number; par2: number } {
    return { par1: this._disPar1, par2: this._disPar2 };
  }

  initTrapType(type: number): void {
    this._disType = type;
  }

  initTrapRange(par1: number, par2: number): void {
    this._disPar1 = par1;
    this._disPar2 = par2;
  }

  /** `topLoop`, `bottomLoop`: 1 for effects that appear at changing positions. */
  initTrapEffects(
    add: TrapEffects,
    remove: TrapEffects,
    top: TrapEffects,
    bottom: TrapEffects,
    topLoop = 0,
    bottomLoop = 0,
  ): void {
    // An empty list keeps the former one here, whereas the top and bottom lists are replaced even
    // by empty ones.
    if (add.length) this.addEffect = add;
    if (remove.length) this.removeEffect = remove;
    this.topEffect = top;
    this.bottomEffect = bottom;
    this.topLoop = topLoop;
    this.bottomLoop = bottomLoop;
    this.playEff();
  }

  playEff(): void {
    // 0 shows the add effects, 2 the top and bottom ones. Other types show nothing until
    // `playEndEffect`.
    if (this._disType === 0) this.playAddEffect();
    else if (this._disType === 2) this.playUnionEffect();
  }

  playAddEffect(): void {
    this.show(this.addEffect, 0);
  }

  playUnionEffect(): void {
    this.show(this.topEffect, this.topLoop, this.home.scene.effectNode);
    this.show(this.bottomEffect, this.bottomLoop);
  }

  /** Shows the effects of a trap that has been triggered. */
  playEndEffect(): void {
    if (!this.removeEffect.length) return;
    this.clear();
    this.show(this.removeEffect, 0, this.home.scene.effectNode);
  }

  override onFrame(seconds: number): void {
    this.timer += seconds;
    // The time left is in milliseconds: with 5000, the trap goes once `timer` exceeds 5 + 3 = 8
    // seconds. `remove` leaves the list that `ThingSet.update` loops over unchanged, so no other
    // entity is skipped.
    if (this.timer > this._netData.getNumber(NET_ATT.net_trap_leftTime) / 1000 + REMOVAL_DELAY_SECONDS)
      this.home.remove(this.id);
  }

  override onDestroy(): void {
    this.clear();
  }

  get place(): Point {
    return ThingUtils.logicPos2PixesPos(this.logicX, this.logicY);
  }

  private clear(): void {
    // `splice(0)` empties the list before the first `dispose`, so a second call finds nothing
    // left.
    for (const effect of this.trapEffs.splice(0)) effect.dispose();
  }

  private show(effects: TrapEffects, loop: number, parent: Node = this.home.scene.mapEffectNode): void {
    // Overwritten by each call: after `playUnionEffect` it holds `bottomLoop`.
    this._netData.setValue(NET_ATT.net_trap_eff_loop, loop);
    if (effects.length) this.trapEffs.push(...worldServices.playTrapEffects(this, effects, parent, this.place));
  }
}
