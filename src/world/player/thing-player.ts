import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import type { Point } from '../geometry/thing-utils';
import { findRideable } from '../riding/mount-table';
import { ThingUser } from '../things/thing-user';
import { CameraGlide } from './camera-glide';
import { Following } from './following';
import { OwnWalker } from './own-walker';
import { Steering } from './steering';

/** Milliseconds after steering by hand until the character can mount. */
const RIDE_DELAY_MS = 2000;

/** The player's own character, the only entity that walks as this client decides. */
export class ThingPlayer extends ThingUser {
  /** Client time when the character was last steered by hand. He mounts some time after that. */
  unCombatMoveTime = 0;
  /** Whether the character has to stay where he is. */
  isHeld = false;
  /** Whether the character is changing maps. */
  isAway = false;
  /** Called when the character can't reach his destination. */
  onWayLost?: () => void;
  private readonly walker = new OwnWalker(this);
  private readonly steering = new Steering(this.walker);
  private readonly following = new Following(this.steering);
  private glide?: CameraGlide;

  override onFrame(seconds: number): void {
    super.onFrame(seconds);
    // The server moves an AFK character, like all other entities.
    if (GlobalData.playerData.isAfk) return;
    this.following.update(seconds, this.getLogicPos(), this.leader);
    // While changing maps, the character is put on cells where nobody has steered him, gates included.
    if (!this.isAway) this.steering.update(seconds);
    this.walker.updateReports();
  }

  /** Starts the next leg directly, so that no standing animation is visible between two legs. */
  override doNextAction(): void {
    if (this.actions.mActionList.length || this.isDead() || !this.steering.continueWalk()) super.doNextAction();
  }

  // Automatic walks

  /** Whether the character is walking to a destination. */
  get hasGoal(): boolean {
    return this.steering.hasGoal;
  }

  /** Walks to a cell. Returns whether the character has set out, or is there already. */
  startAutoMove2Pos(x: number, y: number, type: AUTOMOVE_TYPE): boolean {
    const range = this._netData.getNumber(NET_ATT.net_skill_dis);
    this._netData.setValue(NET_ATT.net_skill_dis, 0);
    const setsOut = this.steering.walkTo({
      cell: { x, y },
      isTaken: type === AUTOMOVE_TYPE.move_to_npc,
      range,
      onArrival: (cell) => {
        this.node.emit(EventType.AUTOMOVE_END, cell.x, cell.y, type);
        this.node.emit(EventType.PLAYER_ACTIONEND);
      },
      onLost: () => this.onWayLost?.(),
    });
    GlobalData.playerData.isAutoMoving = setsOut;
    return setsOut;
  }

  stopAutoMove(): void {
    this.steering.stop();
  }

  // Joystick

  /** Steers the character in a direction. The length of the vector doesn't matter. */
  touchMoveByOffsetPos(offset: Point): void {
    this.steering.steer(offset);
  }

  touchMoveEnd(): void {
    this.steering.release();
  }

  isFollowMousing(): boolean {
    return this.steering.isSteered;
  }

  override playLevelUpEff(): void {
    const key = 'levelUp';
    const begin = (effect: EffectSpineComponent) => effect.playAni('animation');
    this.addEffect(key, 'shengji', 1, 0, 0, 0, undefined, begin, () => this.removeEffect(key));
  }

  /** Requests the mount, some time after the character was last steered by hand. */
  override rideMount(): void {
    const { clientTime } = SvrTimeUtils;
    const delay = ConfigManager.getConstantIntVal('rideMountDelay') || RIDE_DELAY_MS;
    if (GlobalData.playerData.isAfk || this.isRiding || this.IsCombat || clientTime - this.unCombatMoveTime <= delay)
      return;
    if (!findRideable(this._netData.getString(NET_ATT.net_mountId))) return;
    this.unCombatMoveTime = clientTime;
    NetClient.sendMsg(MsgId.C2S_686);
  }

  override unRideMount(): void {
    if (this.isRiding) NetClient.sendMsg(MsgId.C2S_687);
  }

  override onWalkStepEnd(): void {
    this.rideMount();
  }

  // Changes by the server and others

  override notifyUseSkill(...how: Parameters<ThingUser['notifyUseSkill']>): void {
    const [, , , , isDash] = how;
    if (isDash) this.walker.resetReports();
    super.notifyUseSkill(...how);
  }

  /** Reports a stop to the server immediately, not only in the next frame. */
  reportStop(): void {
    this.walker.updateReports();
  }

  /** Stops the character. If something holds him, he continues later. Otherwise he drops his destination. */
  override notifyStopMove(x?: number, y?: number): void {
    super.notifyStopMove(x, y);
    if (x === undefined && this.canMove() && this.hasGoal) this.dropGoal();
  }

  override recorrectPos(ignored: unknown, x: number, y: number): void {
    const from = { x: this.node.x, y: this.node.y };
    super.recorrectPos(ignored, x, y);
    this.glide ??= new CameraGlide(this.home.scene.camera, this.node);
    this.glide.begin(from);
    this.walker.resetReports();
    this.steering.handleCorrection();
  }

  /** Called when the character leaves for another position. The joystick may still be held. */
  handleDeparture(): void {
    this.isAway = true;
    this.steering.stop();
    this.walker.stand();
    this.walker.resetReports();
  }

  /** Called when the character was put on a position. */
  handleArrival(): void {
    this.isAway = false;
    // Otherwise the rest of a dash would move the character to its old target.
    this.cast.end();
    this.walker.stand();
    this.walker.resetReports();
    this.steering.storePosition();
  }

  /** Called when the player controls the character again. He continues from his position on the server. */
  resumeControl(): void {
    this.playDelayedSteps();
    this.walker.resetReports();
    this.steering.storePosition();
  }

  /** Reports the exact position, because the server only knows the cell. */
  reportPosition(): void {
    this.walker.reportPosition();
  }

  override onDead(): void {
    super.onDead();
    this.steering.release();
    this.dropGoal();
  }

  private dropGoal(): void {
    this.steering.stop();
    this.onWayLost?.();
  }

  private get leader(): Point | undefined {
    const { followTargetId } = GlobalData.playerData;
    const leader = followTargetId ? this.home.getThing(followTargetId) : undefined;
    return leader && !leader.isDead() ? leader.getLogicPos() : undefined;
  }
}
