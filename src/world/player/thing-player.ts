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

/** Milliseconds after he was last steered by hand. */
const RIDE_DELAY = 2000;

/** The player's own character: the only one who walks as this client decides. */
export class ThingPlayer extends ThingUser {
  /** When he was last steered by hand, on the client's clock: a while after that he may mount. */
  unCombatMoveTime = 0;
  /** He stays where he is, whatever the player wants. */
  isHeld = false;
  /** Between two maps. */
  isAway = false;
  /** He doesn't reach the goal that he was sent to. */
  onWayLost?: () => void;
  private readonly walker = new OwnWalker(this);
  private readonly steering = new Steering(this.walker);
  private readonly following = new Following(this.steering);
  private glide?: CameraGlide;

  override onFrame(seconds: number): void {
    super.onFrame(seconds);
    // He goes where he is led, like everybody else.
    if (GlobalData.playerData.isHosted) return;
    this.following.update(seconds, this.getLogicPos(), this.leader);
    // On his journey he comes to places, gates too, where nobody has steered him.
    if (!this.isAway) this.steering.update(seconds);
    this.walker.report();
  }

  /** Nothing comes between two legs of his way. */
  override doNextAction(): void {
    if (this.actions.mActionList.length || this.isDead() || !this.steering.next()) super.doNextAction();
  }

  // By himself

  /** He is on his way to where he was sent. */
  get hasGoal(): boolean {
    return this.steering.hasGoal;
  }

  /** Whether he has set out, or is there already. */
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

  // After the stick

  /** The direction counts, not the length. */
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

  /** By himself, a while after he was last steered by hand. */
  override rideMount(): void {
    const { clientTime } = SvrTimeUtils;
    const delay = ConfigManager.getConstantIntVal('rideMountDelay') || RIDE_DELAY;
    if (GlobalData.playerData.isHosted || this.isRiding || this.IsCombat || clientTime - this.unCombatMoveTime <= delay)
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

  // What others do with him

  override notifyUseSkill(...how: Parameters<ThingUser['notifyUseSkill']>): void {
    const [, , , , isDash] = how;
    if (isDash) this.walker.forgetReports();
    super.notifyUseSkill(...how);
  }

  /** Tells the server at once that he has stopped, and not with the next frame. */
  report(): void {
    this.walker.report();
  }

  /** Who is held fast goes on later; who is told to stop gives up his goal. */
  override notifyStopMove(x?: number, y?: number): void {
    super.notifyStopMove(x, y);
    if (x === undefined && this.canMove() && this.hasGoal) this.giveUp();
  }

  override recorrectPos(ignored: unknown, x: number, y: number): void {
    const from = { x: this.node.x, y: this.node.y };
    super.recorrectPos(ignored, x, y);
    this.glide ??= new CameraGlide(this.home.scene.camera, this.node);
    this.glide.begin(from);
    this.walker.forgetReports();
    this.steering.putBack();
  }

  /** He leaves for another place. The stick may be held all the way. */
  leave(): void {
    this.isAway = true;
    this.steering.stop();
    this.walker.stand();
    this.walker.forgetReports();
  }

  /** He has been put where he is. */
  arrive(): void {
    this.isAway = false;
    // What is left of a dash would take him on to where it was aimed at.
    this.cast.end();
    this.walker.stand();
    this.walker.forgetReports();
    this.steering.settle();
  }

  /** Whoever has led him lets go of him: he goes on from where the server says. */
  takeBack(): void {
    this.flushWalk();
    this.walker.forgetReports();
    this.steering.settle();
  }

  /** The server knows it but by the cell. */
  tellPlace(): void {
    this.walker.tellPlace();
  }

  override onDead(): void {
    super.onDead();
    this.steering.release();
    this.giveUp();
  }

  private giveUp(): void {
    this.steering.stop();
    this.onWayLost?.();
  }

  private get leader(): Point | undefined {
    const { followTargetId } = GlobalData.playerData;
    const leader = followTargetId ? this.home.getThing(followTargetId) : undefined;
    return leader && !leader.isDead() ? leader.getLogicPos() : undefined;
  }
}
