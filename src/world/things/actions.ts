import { ActionType } from '../../core/constants/action-type';
import { MyLog } from '../../core/my-log';
import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../geometry/thing-utils';
import { ActionData } from './action-data';
import type { Thing } from './thing';

const { STAND, WALK, DIE, FLY, IDLE_FLY, LIAN_CHUO_RUN } = ActionType;
const MOVING_ACTIONS: ReadonlySet<string> = new Set([WALK, FLY, LIAN_CHUO_RUN]);
/** Factor by which a dash is faster than walking. */
const DASH_SPEED = 3;

/** Actions of an entity. It performs one at a time, and others wait in a queue. */
export class Actions {
  /** Animation of the current action. */
  type = '';
  /** Actions in the queue. */
  readonly mActionList: ActionData[] = [];
  private readonly end = () => this.thing.onActionEnd(-1, -1);

  constructor(private readonly thing: Thing) {}

  get isStanding(): boolean {
    return this.type === STAND || this.type === IDLE_FLY;
  }

  /** Whether the entity is walking, flying, or shooting while it walks. */
  get isTravelling(): boolean {
    return MOVING_ACTIONS.has(this.type);
  }

  isSprint(): boolean {
    return this.type === ActionType.SPRINT;
  }

  push(action: ActionData): void {
    if (this.isStanding && !this.mActionList.length) this.thing.doAction(action);
    else this.mActionList.push(action);
  }

  clear(): void {
    for (const action of this.mActionList.splice(0)) action.free();
  }

  createAction(type: string, dir = this.thing.dir): ActionData {
    return Object.assign(ActionData.create(), { type, dir });
  }

  /**
   * Performs an action immediately. `seconds`: how long the animation is held. Without it, the animation is played
   * once.
   */
  perform(action: ActionData, seconds?: number, onEnd = this.end): void {
    const { thing } = this;
    const { type, dir, pos, isChong } = action;
    action.free();
    if (!thing.node.parent) return;
    thing.notifyTurnDir(dir, dir);
    const isMove = isChong || MOVING_ACTIONS.has(type);
    if (isMove && pos && !this.startMove(pos, isChong)) return;
    if (!isMove) thing.endMove();
    if (this.type !== DIE || !thing.isDead()) this.type = type;
    thing.spineComp.playAction(type, {
      dir: thing.LoRDir,
      seconds,
      onEnd: MOVING_ACTIONS.has(type) ? undefined : onEnd,
    });
    if (isMove) thing.cast.onMove();
    thing.notifyFollowers(type, dir);
  }

  /** Multiplies the speed of the current move. Without any speed, the entity stops. */
  changeSpeed(times: number): void {
    const { actionComp } = this.thing;
    if (!actionComp.isMoving) return;
    if (times > 0 && Number.isFinite(times)) {
      actionComp.multiplySpeed(times);
    } else {
      actionComp.stopMove();
      this.thing.doStand();
    }
  }

  startAction(type: string): void {
    this.thing.doAction(this.createAction(type));
  }

  doAppear(): void {
    this.startAction(ActionType.APPEAR);
  }

  doRelive(): void {
    this.startAction(ActionType.RELIVE);
  }

  doFly(): void {
    this.startAction(FLY);
  }

  doTakeOff(): void {
    this.startAction(ActionType.TAKE_OFF);
  }

  doLanding(): void {
    this.startAction(ActionType.LANDING);
  }

  /** Jumps out of sight with the animation "jump_01", and back with "jump_02". */
  notifyJumpEff(name: string): void {
    const { thing } = this;
    if (thing.isDead()) return;
    const leaves = name === 'jump_01';
    if (!leaves) thing.isShown = true;
    const end = () => {
      if (leaves) thing.isShown = false;
      else this.end();
    };
    thing.cast.end();
    this.perform(this.createAction(name), undefined, end);
  }

  /** Starts a move. Returns false if the entity has no speed, and lets it stand. */
  private startMove({ x, y }: Point, isDash: boolean): boolean {
    const { thing } = this;
    const speed = thing.getData().getNumber(NET_ATT.net_speed) * (isDash ? DASH_SPEED : 1);
    if (speed <= 0) {
      MyLog.error(isDash ? 'Charge movement speed error' : 'Movement speed error');
      thing.doStand();
      return false;
    }
    thing.spineComp.setTimeScale(1, true);
    thing.actionComp.move2Pos(Math.hypot(x - thing.node.x, y - thing.node.y) / speed, { x, y });
    return true;
  }
}
