import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { MapManager } from '../maps/map-manager';
import { worldServices } from '../services';
import { MoveReports } from './move-reports';
import type { Walker } from './steering';
import type { ThingPlayer } from './thing-player';

/**
 * Minimum ratio of horizontal to vertical movement for the character to turn round. Without it, he would turn with
 * every tremble of the finger.
 */
const MIN_TURN_RATIO = 0.1;

/** Moves the player's character for `Steering`. It uses his normal actions, so that animations and effects follow. */
export class OwnWalker implements Walker {
  private readonly reports = new MoveReports({
    now: () => SvrTimeUtils.clientTime,
    speed: () => this.speed,
    setOut: (from, to) => NetClient.sendMsg(MsgId.C2S_13, this.walkMessage(from, to)),
    stop: () => this.reportPosition(),
  });

  constructor(private readonly player: ThingPlayer) {}

  get place(): Readonly<Point> {
    return this.player.node;
  }

  get canWalk(): boolean {
    const { player } = this;
    const isFree = player.canMove() && !player.isDead() && !player.isHeld && !player.isAway;
    return isFree && !GlobalData.playerData.isAfk && this.speed > 0;
  }

  get isWalking(): boolean {
    return this.player.actionComp.isMoving && this.player.actions.isTravelling;
  }

  get isDashing(): boolean {
    const { actionComp, cast } = this.player;
    return worldServices.isDashDue() || (actionComp.isMoving && cast.isPlaying);
  }

  get isStanding(): boolean {
    const { actions, actionComp } = this.player;
    return (actions.isStanding || actions.type === ActionType.LIAN_CHUO) && !actionComp.isMoving;
  }

  walk(to: Point, isSteered: boolean): void {
    this.player.notifyWalk(this.sideOf(to), ThingUtils.pixesPos2LogicPos(to.x, to.y), to);
    this.reports.reportWalk(this.place, to, isSteered);
    this.player.rideMount();
  }

  /**
   * Stops the character. The standing animation begins at the end of the frame, so that it isn't visible between two
   * legs.
   */
  stand(): void {
    this.player.actionComp.stopMove();
    // `updateReports` doesn't do this for an AFK character.
    if (GlobalData.playerData.isAfk) this.player.doStand();
  }

  turnTo(point: Point): void {
    const side = this.sideOf(point);
    if (side !== this.player.LoRDir) this.player.notifyTurnDir(side, side);
  }

  onLegEnd(): void {
    this.player.node.emit(EventType.PLAYER_ASTEPEND);
  }

  onEnter({ x, y }: Point): void {
    // In auto-battle, the character ignores gates on his way. A player who steers onto a gate wants to use it.
    if (GlobalConfig.rockTouched || !GlobalData.playerData.isAutoFighting) MapManager.getInstance().checkTransfer(x, y);
  }

  /** Called once a frame. Reports to the server where the character walks and stops. */
  updateReports(): void {
    // The server itself moves an AFK character.
    if (GlobalData.playerData.isAfk) return;
    if (!this.player.actionComp.isMoving && this.player.actions.isTravelling) this.player.doStand();
    this.reports.update(this.place, this.isWalking);
  }

  reportPosition(): void {
    if (!GlobalData.playerData.isAfk) NetClient.sendMsg(MsgId.C2S_14, this.walkMessage(this.place));
  }

  /** Called when the server has set the position. */
  resetReports(): void {
    this.reports.reset();
  }

  private get speed(): number {
    return this.player.getData().getNumber(NET_ATT.net_speed);
  }

  private sideOf({ x, y }: Point): number {
    const [width, height] = [x - this.place.x, y - this.place.y];
    if (Math.abs(width) <= MIN_TURN_RATIO * Math.abs(height)) return this.player.LoRDir;
    return width < 0 ? DIR.DIR_LEFT : DIR.DIR_RIGHT;
  }

  private walkMessage(...points: Point[]) {
    return {
      id: this.player.id,
      mapId: GlobalData.playerData.curMapId,
      dir: this.player.dir,
      time: SvrTimeUtils.clientTime,
      points: points.map(({ x: px, y: py }) => ({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py })),
    };
  }
}
