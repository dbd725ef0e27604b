import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Touch, TouchListener } from '../../engine/touch/touch';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { Point } from '../geometry/thing-utils';
import { PlayerControl } from '../player/player-control';
import { refusalToLead } from '../player/refusals';
import type { ThingPlayer } from '../player/thing-player';
import { ThingManager } from '../things/thing-manager';
import { GroundTap } from './ground-tap';
import { Joystick } from './joystick';
import { PlayerChuansong } from './player-chuansong';

/** Squared: a finger that goes farther steers, one that doesn't taps. */
const SLACK = 500;
/** The length of the direction that the character is told. */
const OFFSET = 60;

/** All touches on the world: a drag steers the character, a tap sends him somewhere or picks somebody. */
export class Rock extends MyComponent implements TouchListener {
  /** The character follows the finger. */
  active = false;
  private readonly joystick = new Joystick();
  private readonly ground = new GroundTap();
  /** The only finger that counts. */
  private finger?: Touch;
  /** What that finger wanted is done, or refused. */
  private isUsed = false;
  private clickTime = 0;

  override view = () => this.joystick;

  override onLoad(): void {
    this.style = { position: 'absolute', width: '100%', height: '100%' };
    this.visible = false;
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.visible = true;
    });
    for (const event of [EventType.OPEN_DIALOG, EventType.CLOSE_DIALOG]) this.on.addEvent(event, this.makeRoom, this);
    this.on.addEvent(EventType.THING_DEAD, (id) => {
      if (id === GlobalData.selfId) this.letGo();
    });
  }

  private makeRoom(): void {
    this.joystick.visible = !LayerManager.instance?.hasSheet;
  }

  onTouchStart(touch: Touch): void {
    if (this.finger) return;
    this.finger = touch;
    this.isUsed = true;
    const refusal = refusalToLead();
    if (refusal) MsgManager.showText(refusal);
    if (refusal || !this.player) return;
    const { playerChuangsong } = GlobalData;
    if (playerChuangsong instanceof PlayerChuansong && playerChuangsong.isTouch(touch)) return;
    this.isUsed = false;
    this.clickTime = SvrTimeUtils.timeStamp;
    if (this.joystick.contains(touch)) this.engage(touch);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.finger || this.isUsed || refusalToLead()) return;
    const way = { x: touch.x - touch.startX, y: touch.y - touch.startY };
    if (this.active) {
      const direction = this.joystick.point(touch);
      if (direction) this.steer(direction);
    } else if (way.x ** 2 + way.y ** 2 > SLACK) {
      this.engage(touch);
      this.steer(way);
    }
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.finger) return;
    const isTap = !this.active && !this.isUsed && !refusalToLead() && this.player !== undefined;
    this.onTouchCancel(touch);
    if (isTap) this.tap({ x: Math.round(touch.x), y: Math.round(touch.y) });
  }

  onTouchCancel(touch: Touch): void {
    if (touch !== this.finger) return;
    this.letGo();
    this.finger = undefined;
  }

  private get control(): PlayerControl {
    return PlayerControl.getInstance();
  }

  /** The character, as long as he lives. */
  private get player(): ThingPlayer | undefined {
    const { player } = this.control;
    return player?.isDead() ? undefined : player;
  }

  private engage(finger: Point): void {
    const { control, player } = this;
    control.takeOver();
    player?.touchMoveEnd();
    if (player) player.unCombatMoveTime = SvrTimeUtils.clientTime;
    this.joystick.take(finger);
    this.active = GlobalConfig.rockTouched = true;
  }

  private steer({ x, y }: Point): void {
    const part = OFFSET / Math.hypot(x, y);
    const { control, player } = this;
    if (!player?.isFollowMousing()) control.stopMoveAndFight();
    player?.touchMoveByOffsetPos({ x: x * part, y: y * part });
  }

  /** The finger may stay: it has nothing to say any more. */
  private letGo(): void {
    this.isUsed = true;
    if (!this.active) return;
    this.active = GlobalConfig.rockTouched = false;
    this.joystick.release();
    this.control.player?.touchMoveEnd();
  }

  private tap(point: Point): void {
    const thing = ThingManager.instance.getTouchThing(point);
    if (thing) this.control.doThingClick(thing);
    else this.ground.tap(point, SvrTimeUtils.timeStamp - this.clickTime);
  }
}
