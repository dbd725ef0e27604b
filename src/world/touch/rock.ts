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
import { whyCannotSteer } from '../player/refusals';
import type { ThingPlayer } from '../player/thing-player';
import { ThingManager } from '../things/thing-manager';
import { GroundTap } from './ground-tap';
import { Joystick } from './joystick';
import { PlayerChuansong } from './player-chuansong';

/** Squared distance in pixels from which a touch is a drag, which steers the character. Shorter ones are taps. */
const MIN_SQUARED_DRAG_DISTANCE = 500;
/** Length of the direction vector that is passed to the character. */
const DIRECTION_LENGTH = 60;

/** Handles all touches on the world: a drag steers the character, a tap sends him somewhere or selects an entity. */
export class Rock extends MyComponent implements TouchListener {
  /** Whether the character follows the finger. */
  active = false;
  private readonly joystick = new Joystick();
  private readonly ground = new GroundTap();
  /** The finger that controls the character. All others are ignored. */
  private finger?: Touch;
  /** Whether the current touch has been handled or refused. */
  private isHandled = false;
  private clickTime = 0;

  override view = () => this.joystick;

  override onLoad(): void {
    this.style = { position: 'absolute', width: '100%', height: '100%' };
    this.visible = false;
    this.on.addEvent(EventType.MAINUI_INIT_FINISH, () => {
      this.visible = true;
    });
    for (const event of [EventType.OPEN_DIALOG, EventType.CLOSE_DIALOG])
      this.on.addEvent(event, this.updateJoystick, this);
    this.on.addEvent(EventType.THING_DEAD, (id) => {
      if (id === GlobalData.selfId) this.stopSteering();
    });
  }

  private updateJoystick(): void {
    this.joystick.visible = !LayerManager.instance?.hasSheet;
  }

  onTouchStart(touch: Touch): void {
    if (this.finger) return;
    this.finger = touch;
    this.isHandled = true;
    const refusal = whyCannotSteer();
    if (refusal) MsgManager.showText(refusal);
    if (refusal || !this.player) return;
    const { playerChuangsong } = GlobalData;
    if (playerChuangsong instanceof PlayerChuansong && playerChuangsong.isTouch(touch)) return;
    this.isHandled = false;
    this.clickTime = SvrTimeUtils.timeStamp;
    if (this.joystick.contains(touch)) this.startSteering(touch);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.finger || this.isHandled || whyCannotSteer()) return;
    const way = { x: touch.x - touch.startX, y: touch.y - touch.startY };
    if (this.active) {
      const direction = this.joystick.moveKnob(touch);
      if (direction) this.steer(direction);
    } else if (way.x ** 2 + way.y ** 2 > MIN_SQUARED_DRAG_DISTANCE) {
      this.startSteering(touch);
      this.steer(way);
    }
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.finger) return;
    const isTap = !this.active && !this.isHandled && !whyCannotSteer() && this.player !== undefined;
    this.onTouchCancel(touch);
    if (isTap) this.tap({ x: Math.round(touch.x), y: Math.round(touch.y) });
  }

  onTouchCancel(touch: Touch): void {
    if (touch !== this.finger) return;
    this.stopSteering();
    this.finger = undefined;
  }

  private get control(): PlayerControl {
    return PlayerControl.getInstance();
  }

  /** The player's character. `undefined` while he is dead. */
  private get player(): ThingPlayer | undefined {
    const { player } = this.control;
    return player?.isDead() ? undefined : player;
  }

  private startSteering(finger: Point): void {
    const { control, player } = this;
    control.takeOver();
    player?.touchMoveEnd();
    if (player) player.unCombatMoveTime = SvrTimeUtils.clientTime;
    this.joystick.moveToFinger(finger);
    this.active = GlobalConfig.rockTouched = true;
  }

  private steer({ x, y }: Point): void {
    const part = DIRECTION_LENGTH / Math.hypot(x, y);
    const { control, player } = this;
    if (!player?.isFollowMousing()) control.stopMoveAndFight();
    player?.touchMoveByOffsetPos({ x: x * part, y: y * part });
  }

  /** Stops steering. The finger may stay on the screen, but is ignored. */
  private stopSteering(): void {
    this.isHandled = true;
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
