/*
 * Adds weapons, a mount, relations that depend on the area and a countdown to the revival to an
 * entity that walks and dies. Changed attributes arrive in `updateAttValue`, which passes them on
 * to the weapons or the mount. The model loads later than the attributes, so `onModel` applies the
 * weapons again. Death and revival run through `onDead` and `onRelive`, which share
 * `reliveEffComp` and `reliveLastTime`.
 */
import { ActionType } from '../../core/constants/action-type';
import { COLOR_CONST } from '../../core/constants/colours';
import { InterruptType } from '../../core/constants/const';
import { VocationSkillColor } from '../../core/constants/vocations';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue } from '../../core/record/net-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Weapons } from '../../ui/model/weapons';
import { FlutTextComp } from '../heads/flut-text-comp';
import { findRideable } from '../riding/mount-table';
import { Riding } from '../riding/riding';
import { ReliveWaitEff } from './relive-wait-eff';
import { showWeapons } from './show-weapons';
import { Thing } from './thing';

const ICE_SHELL_SKILL_ID = 20010;

/** The character of a player, or a partner. */
export class ThingUser extends Thing {
  private readonly weapons = new Weapons(this.spineComp);
  private reliveEffComp?: ReliveWaitEff;
  private reliveLastTime = 0;
  /**
   * Result of the last check in `updateCellState`. It starts as false, so a character who appears
   * inside such an area triggers one refresh.
   */
  private isInFightingArea = false;
  private readonly riding = new Riding(this);

  override onLoad(): void {
    super.onLoad();
    // 0 or a missing value falls back to the configured time. The countdown starts here for a
    // partner who is already dead when he appears.
    this.reliveLastTime = this._netData.getNumber(NET_ATT.net_relive_lastTime) || secondsToRevival();
    this.playReliveWaitAnim();
  }

  override onFrame(seconds: number): void {
    super.onFrame(seconds);
    this.cast.onFrame(seconds);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.weapons.release();
  }

  override updateAttValue(key: number, newValue: AttValue, oldValue: AttValue): void {
    super.updateAttValue(key, newValue, oldValue);
    if (key === NET_ATT.net_weapon) {
      // A fighter in an arena may exist in the world too, with other weapons.
      if (this.isArena) this.onWeaponChanged();
      else EventCenter.instance.emit(EventType.WEAPON_CHANGED, this.id);
    } else if (key === NET_ATT.net_mountId) this.changeMount();
  }

  /** Updates who is friend or enemy when the character enters or leaves an area where players may fight. */
  override updateCellState(x: number, y: number): void {
    super.updateCellState(x, y);
    const mayFight = this.home.isInFightingArea(this);
    // This runs for each new cell, but a refresh goes through all entities, so it is done only
    // when the border is crossed. `isInFightingArea` reads the logic position, which `setLogicPos`
    // stores before it calls this method.
    if (mayFight === this.isInFightingArea) return;
    this.isInFightingArea = mayFight;
    this.home.refreshRelations();
  }

  /** Stops the character on a cell. Without one, he stays exactly where he is. */
  override notifyStopMove(x?: number, y?: number): void {
    if (x !== undefined && y !== undefined) {
      super.notifyStopMove(x, y);
      return;
    }
    // The inherited method would move him to the pixel position of his cell, a visible jump if he
    // is stopped between two cells.
    this.actionComp.stopMove();
    this.doStand();
  }

  override onDead(): void {
    super.onDead();
    // Must be set before the countdown is created, which takes its length from this field.
    this.reliveLastTime = secondsToRevival();
    this.playReliveWaitAnim();
    this.unRideMount();
  }

  override notifyRelive(): void {
    super.notifyRelive();
    this.onRelive();
  }

  onRelive(): void {
    // `onWeaponChanged` doesn't touch the weapons of the dead, so a change during death is applied
    // now.
    this.onWeaponChanged();
    if (this.reliveEffComp?.isValid) this.reliveEffComp.dispose();
    // `playReliveWaitAnim` does nothing while this is set, so the next death would have no
    // countdown.
    this.reliveEffComp = undefined;
    if (this.isOwn) LayerManager.instance?.closeDlg(DialogName.ReliveBianQiangDlg);
  }

  // Mounts

  get hasMount(): boolean {
    return this._netData.getNumber(NET_ATT.net_mountId) !== 0;
  }

  /** Mounting and dismounting. Only `ThingPlayer` requests them. */
  rideMount(): void {}
  unRideMount(): void {}

  /** Called when the server lets the character mount. */
  onRideMount(): void {
    if (!this.hasMount || this.isRiding) return;
    this.showRiding(true);
    // The character may have died since the request.
    if (this.isDead()) this.unRideMount();
  }

  onUnRideMount(): void {
    this.showRiding(false);
  }

  setMountTimeScale(scale: number, reset?: boolean): void {
    this.riding.setMountTimeScale(scale, reset);
  }

  override notifyTurnDir(dir: number, side?: number): void {
    super.notifyTurnDir(dir, side);
    // Comes after the rider has turned, so that `dir` and `LoRDir` already hold the new values.
    this.riding.updateDirection();
  }

  override notifyFollowers(type: string, dir: number): void {
    super.notifyFollowers(type, dir);
    this.riding.doMountAction(type);
  }

  private changeMount(): void {
    if (!findRideable(this._netData.getString(NET_ATT.net_mountId))) this.unRideMount();
    // Keeps the current state and only lets `riding` update the model for the new mount.
    this.showRiding(this.isRiding);
  }

  private showRiding(isRiding: boolean): void {
    this.isRiding = isRiding;
    this.riding.updateMountModel();
  }

  playSkillNameAnim(name: string): void {
    const color = VocationSkillColor[this._netData.getNumber(NET_ATT.net_job)] ?? COLOR_CONST.WHITE;
    FlutTextComp.playText2(this, name, 0, { fontSize: 20, color, outlineWidth: 2 });
  }

  onWeaponChanged(): void {
    // Before the model is loaded there is nothing to attach weapons to; `onModel` calls this again
    // afterwards. The gear in `riding` is updated in either case.
    if (!this.isDead() && this.spineComp.skeleton.data) showWeapons(this.weapons, this._netData);
    this.riding.updateGear();
  }

  updateSkin(): void {
    this.showModel();
    this.riding.updateMountModel();
  }

  /** Called when a buff has begun or ended. */
  updateBuffEff(skillId: number): void {
    if (this.isDead()) return;
    this.isShown = this.canShow();
    this.checkSkillInterrupt(InterruptType.BUFF);
    if (!this.canMove()) {
      // Delayed steps are played first, because they can change whether and where the character
      // walks. Only then does `isMoving` tell whether he has to be stopped.
      this.playDelayedSteps();
      if (this.isMoving()) this.notifyStopMove();
    }
    this.updateFrozenPose();
    // `updateFrozenPose` restarts the animation only if none is playing. For this buff, standing
    // is played anew even if one is, provided that the character may act.
    if (this.canAction() && skillId === ICE_SHELL_SKILL_ID && this.actions.isStanding)
      this.spineComp.playAction(ActionType.STAND);
  }

  /** Shows the countdown to the revival. Only partners revive by themselves. */
  playReliveWaitAnim(): void {
    // An existing countdown is kept, so `onLoad` and `onDead` can both call this without creating
    // a second one. An empty master name means that there is no countdown.
    if (!this.isDead() || this.reliveEffComp || !this._netData.getString(NET_ATT.net_masterName)) return;
    this.reliveEffComp = new ReliveWaitEff();
    this.reliveEffComp.init({ reliveTime: this.reliveLastTime });
    this.mEffectNode?.addChild(this.reliveEffComp.node);
    this.reliveEffComp.play();
  }

  protected override onModel(): void {
    super.onModel();
    this.onWeaponChanged();
  }
}

/**
 * A constant of 0 counts as missing and gives 30 seconds. This is initialised after the class, so
 * it may be called from methods but not from static initialisers.
 */
const secondsToRevival = (): number => ConfigManager.getConstantIntVal('huobanAliveTime') || 30;
