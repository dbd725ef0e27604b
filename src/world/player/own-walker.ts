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

/** Who goes nearly straight up or down keeps his side: he would turn to and fro with every tremble of the finger. */
const UPRIGHT = 0.1;

/** Walks the player's character as the rules want it, through his own actions, so that all that belongs to him follows. */
export class OwnWalker implements Walker {
  private readonly reports = new MoveReports({
    now: () => SvrTimeUtils.clientTime,
    speed: () => this.speed,
    setOut: (from, to) => NetClient.sendMsg(MsgId.C2S_13, this.message(from, to)),
    stop: () => this.tellPlace(),
  });

  constructor(private readonly player: ThingPlayer) {}

  get place(): Readonly<Point> {
    return this.player.node;
  }

  get canWalk(): boolean {
    const { player } = this;
    const isFree = player.canMove() && !player.isDead() && !player.isHeld && !player.isAway;
    return isFree && !GlobalData.playerData.isHosted && this.speed > 0;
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
    this.reports.setOut(this.place, to, isSteered);
    this.player.rideMount();
  }

  /** By the end of the frame he is seen to stand, unless he has another way by then: no idle comes between. */
  stand(): void {
    this.player.actionComp.stopMove();
    // Nobody looks after him at the end of the frame.
    if (GlobalData.playerData.isHosted) this.player.doStand();
  }

  turnTo(point: Point): void {
    const side = this.sideOf(point);
    if (side !== this.player.LoRDir) this.player.notifyTurnDir(side, side);
  }

  onLegEnd(): void {
    this.player.node.emit(EventType.PLAYER_ASTEPEND);
  }

  onEnter({ x, y }: Point): void {
    // Whoever fights by himself runs past; the player's finger means the gate.
    if (GlobalConfig.rockTouched || !GlobalData.playerData.isAutoFighting) MapManager.getInstance().checkTransfer(x, y);
  }

  /** Once a frame. */
  report(): void {
    // The server knows better than anybody where it leads him.
    if (GlobalData.playerData.isHosted) return;
    if (!this.player.actionComp.isMoving && this.player.actions.isTravelling) this.player.doStand();
    this.reports.update(this.place, this.isWalking);
  }

  /** Where he stands. */
  tellPlace(): void {
    if (!GlobalData.playerData.isHosted) NetClient.sendMsg(MsgId.C2S_14, this.message(this.place));
  }

  /** The server has put him where he is. */
  forgetReports(): void {
    this.reports.forget();
  }

  private get speed(): number {
    return this.player.getData().getNumber(NET_ATT.net_speed);
  }

  private sideOf({ x, y }: Point): number {
    const [width, height] = [x - this.place.x, y - this.place.y];
    if (Math.abs(width) <= UPRIGHT * Math.abs(height)) return this.player.LoRDir;
    return width < 0 ? DIR.DIR_LEFT : DIR.DIR_RIGHT;
  }

  private message(...points: Point[]) {
    return {
      id: this.player.id,
      mapId: GlobalData.playerData.curMapId,
      dir: this.player.dir,
      time: SvrTimeUtils.clientTime,
      points: points.map(({ x: px, y: py }) => ({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py })),
    };
  }
}
