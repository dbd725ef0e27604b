import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import type { Entity } from '../../core/entity';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue, NetData } from '../../core/record/net-data';
import { services } from '../../core/services';
import { TimeManager } from '../../core/time/time-manager';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { showDeath } from './death-effect';
import { Replay, type Walk } from './replay';
import { ThingActor } from './thing-actor';

declare module '../../core/events/event-center' {
  interface EventArgs {
    THING_MOVE_END: [id: string, thing: Thing];
    /** Who killed it may be unknown. */
    THING_DEAD: [id: string, killerId: string];
    NPC_LEAVE_VISUAL: [id: string];
  }
}

/** A point of a walk: a cell, and the same place in pixels of the map. */
export interface WalkPoint extends Point {
  px: number;
  py: number;
}

const { WALK, DIE, FLY } = ActionType;
const { THING_MONSTER, THING_COLLECT, THING_NPC } = ThingType;

/** Who walks, lives and dies in the world. */
export class Thing extends ThingActor implements Entity {
  /** How others walk. Nobody has one who walks by his own decision. */
  private replay?: Replay;
  private delay2DieId = 0;

  override onLoad(): void {
    this.actionComp.onMoveUpdate = (px, py) => this.setPositionByMove(px, py);
    this.actionComp.onActionEnd = (px, py) => this.onActionEnd(px, py);
    this.spineComp.onWalkStepEnd = () => this.onWalkStepEnd();
    super.onLoad();
    if (this.isDead()) this.lieDead();
    else if (this._netData.getBoolen(NET_ATT.net_appear)) this.doAppear();
    else this.doStand();
  }

  override onFrame(seconds: number): void {
    this.replay?.onFrame();
    this.actionComp.onFrame(seconds);
  }

  override dispose(): void {
    this.checkSkillInterrupt(InterruptType.MAP_CHANGE);
    super.dispose();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.actionComp.dispose();
    TimeManager.clearTimer(this.delay2DieId);
    this.removeAllBuffEff();
    if (this.type === THING_NPC) EventCenter.instance.emit(EventType.NPC_LEAVE_VISUAL, this.id);
  }

  override refresh(bag: NetData): void {
    const wasDead = this.isDead();
    super.refresh(bag);
    if (this.isDead() === wasDead) return;
    if (wasDead) this.notifyRelive();
    else this.notifyDead();
  }

  override updateAttValue(key: number, newValue: AttValue, oldValue: AttValue): void {
    super.updateAttValue(key, newValue, oldValue);
    if (key === NET_ATT.net_speed && this.actionComp.isMoving) this.changePace(Number(newValue) / Number(oldValue));
  }

  /** Only the player's own character has more to do than to walk faster. */
  speedChanged(): void {}

  playLevelUpEff(): void {}

  // The end of an action

  override onActionEnd(px: number, py: number): void {
    if (px !== -1 && py !== -1) {
      this.setPositionByMove(px, py);
      EventCenter.instance.emit(EventType.THING_MOVE_END, this.id, this);
      if (this.replay?.stopAt(px, py) || this.cast.isPlaying) return;
    }
    if (this.actionType === DIE) this.vanish();
    else this.doNextAction();
  }

  override doNextAction(): void {
    const next = this.mActionList.shift();
    if (next) this.doAction(next);
    else if (!this.isStanding && !(this.isTravelling && this.replay?.goOn())) this.doStand();
  }

  /** At the end of each cycle of the walk. */
  onWalkStepEnd(): void {}

  // Moves

  /** Somebody else has set out, or has stopped. */
  hearWalk(walk: Walk): void {
    this.replay ??= new Replay(this);
    this.replay.hear(walk);
  }

  notifyWalk(dir: number, cell: Point, point: Point): void {
    if (this.needFly) this.notifyFly(dir, cell, point);
    else this.go(this.transAction(WALK), dir, cell, point);
  }

  notifyFly(dir: number, cell: Point, point: Point): void {
    this.go(FLY, dir, cell, point);
  }

  /** In a straight line, looking to where it goes. */
  walkTo({ x, y, px, py }: WalkPoint): void {
    const dir = ThingUtils.getDirLOrR(this.node.x, this.node.y, px, py) || this.LoRDir;
    this.notifyWalk(dir, { x, y }, { x: px, y: py });
  }

  /** The first point is where the way begins. */
  addWalkPath(points: readonly WalkPoint[]): void {
    const goal = points[1] ?? points[0];
    if (goal) this.walkTo(goal);
  }

  /** Forgets the rest of a way, but for the leg that it is on. */
  removeAllWallPath(): void {}

  notifyStopMove(x = this.logicX, y = this.logicY): void {
    this.actionComp.stopMove();
    this.setLogicPos(x, y);
    this.doStand();
  }

  /** Stays where it is, as long as that is on the cell. */
  notifyForceStopMove(x: number, y: number): void {
    if (this.isMoving()) this.actionComp.stopMove();
    if (x !== this.logicX || y !== this.logicY) this.setLogicPos(x, y);
    this.doStand();
  }

  /** The server puts it on another cell. */
  recorrectPos(_ignored: unknown, x: number, y: number): void {
    this.replay?.flush();
    this.removeAllWallPath();
    this.notifyStopMove(x, y);
  }

  /** A blow throws it back to a point. */
  notifyHitBack(type: string, px: number, py: number): void {
    const action = Object.assign(this.make(type), { pos: { x: px, y: py }, isChong: true });
    if (this.isMoving()) this.pushAction(action);
    else this.doForceAction(action);
  }

  cancleMoving(): void {}

  // Skills, hits and death

  override notifyUseSkill(...how: Parameters<ThingActor['notifyUseSkill']>): void {
    this.replay?.flush();
    if (!this.replay?.isStopping) this.cancleMoving();
    super.notifyUseSkill(...how);
  }

  override doCollectAction(...how: Parameters<ThingActor['doCollectAction']>): void {
    this.replay?.flush();
    super.doCollectAction(...how);
  }

  /** Flashes when the blow lands, in so many seconds. */
  notifyHit(seconds: number): void {
    if (!services.platform.isNative) this.spineComp.doFlash(seconds);
  }

  notifyStopHitEff(): void {
    this.spineComp.stopFlash();
  }

  /** It has died, and is seen to in so many seconds. `hasNoDeath`: its model can't show it. */
  notifyDead(delay = 0, hasNoDeath = false): void {
    this.replay?.flush();
    this.removeAllWallPath();
    this.removeAllActions();
    this._netData.setValue(NET_ATT.net_dead, true);
    this.actionComp.stopMove();
    if (this.isMoving()) this.doStand();
    // Several messages may tell of the same death.
    const isKnown = this.delay2DieId || this.actionType === DIE;
    if (!isKnown) this.delay2DieId = TimeManager.doOnce(() => this.doDeadAction(hasNoDeath), delay);
    this.onDead();
  }

  onDead(): void {
    this.cast.end();
    this.checkSkillInterrupt(InterruptType.DEAD);
  }

  doDeadAction(hasNoDeath = false): void {
    this.delay2DieId = 0;
    this.doSelected(false);
    this.setAttValue(NET_ATT.net_dead, true);
    if (hasNoDeath) this.fadeAway();
    else this.doAction(this.make(DIE));
  }

  notifyRelive(): void {
    TimeManager.clearTimer(this.delay2DieId);
    this.delay2DieId = 0;
    this.isShown = true;
    this.notifyStopHitEff();
    if (this._netData.getNumber(NET_ATT.net_currHp) <= 0) this._netData.setValue(NET_ATT.net_currHp, 1);
    this.setAttValue(NET_ATT.net_dead, false);
    this.doStand();
  }

  protected override settle(): void {
    if (!this.replay?.isStopping) super.settle();
  }

  private go(type: string, dir: number, cPos: Point, pos: Point): void {
    this.doAction(Object.assign(this.make(type, dir), { cPos, pos }));
  }

  private changePace(times: number): void {
    if (times > 0 && Number.isFinite(times)) this.actionComp.hurry(times);
    else {
      this.actionComp.stopMove();
      this.doStand();
    }
  }

  /** The server takes it away by and by. */
  private fadeAway(): void {
    showDeath(this);
    this.actionType = DIE;
    this.spineComp.act('');
    this.isShown = false;
  }

  /** It was dead already when it came into sight. */
  private lieDead(): void {
    this.actionType = DIE;
    this.doDeadAction();
    if (this.type === THING_MONSTER) this.isShown = false;
  }

  /** What is left of others stays where it fell. */
  private vanish(): void {
    if (this.type !== THING_MONSTER && this.type !== THING_COLLECT) return;
    this.isShown = false;
    if (!this._netData.getBoolen(NET_ATT.net_can_relive)) this.home.remove(this.id);
  }
}
