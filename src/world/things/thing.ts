import { ActionType } from '../../core/constants/action-type';
import { DIR, SkillStatus, ThingType } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import type { Entity } from '../../core/entity';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue, NetData } from '../../core/record/net-data';
import { services } from '../../core/services';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Fading } from '../../engine/skeleton/fading';
import { Pace } from '../../engine/skeleton/pace';
import { SpineComponent } from '../../ui/model/spine-component';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { ActionComponentEx } from './action-component-ex';
import type { ActionData } from './action-data';
import { Actions } from './actions';
import { AttachedEffects } from './attached-effects';
import { Cast } from './cast';
import { Death } from './death';
import type { Head } from './head';
import { showHealing } from './healing';
import { kinds } from './kinds';
import { isLord } from './look';
import { NamePlate } from './name-plate';
import { Replay, type Walk } from './replay';
import { Selection } from './selection';
import type { SkillRow } from './skill-row';
import { type Area, ThingBase } from './thing-base';

declare module '../../core/events/event-center' {
  interface EventArgs {
    THING_MOVE_END: [id: string, thing: Thing];
    /** Who killed it may be unknown. */
    THING_DEAD: [id: string, killerId: string];
    NPC_LEAVE_VISUAL: [id: string];
    /** Of somebody who fights in an arena. */
    ATTR_ROBOT_CHANGE: [key: number, newValue: AttValue, oldValue: AttValue];
  }
}

/** A point of a walk: a cell, and the same place in pixels of the map. */
export interface WalkPoint extends Point {
  px: number;
  py: number;
}

const { WALK, DIE, FLY, STAND, IDLE_FLY } = ActionType;
const TRANSLUCENT = 128;
/** Who runs along a wood would flicker without it. */
const FADE = 0.15;
/** So far from its feet something of it may be drawn, at least. */
const LEAST_REACH = 200;
/** By so many pixels the player's own figure is drawn before others who stand as near: he finds himself. */
const AHEAD = 20;
/** What is drawn of it on each side, over its head and below its feet. */
const LEAST_WIDTH = 128;
const HATS = 70;
const FEET = 40;

/** Who stands in the world, walks, lives and dies there. What it has and does are objects of its own. */
export class Thing extends ThingBase implements Entity {
  /** The body itself, apart from the node since a mount may take its place. */
  readonly spineComp = SpineComponent.create(this.node);
  /** Also that of what it rides. */
  readonly pace = new Pace(true);
  readonly actionComp = new ActionComponentEx(this.node);
  readonly actions = new Actions(this);
  readonly cast = new Cast(this);
  readonly effects = new AttachedEffects(this);
  /** `DIR` */
  dir: number = DIR.DIR_RIGHT;
  /** To which side it looks: left or right. */
  LoRDir: number = DIR.DIR_RIGHT;
  /** Models that ride are seen in place of its body, which goes on all the same. */
  isRiding = false;
  IsCombat = false;
  /** It counts as casting. */
  IsSkillIng = false;
  /** The bar over it while it casts. */
  skillChargBar?: { isSeen: boolean; onChargInterrupt(): void };
  /** What buffs show on it, by the ids of their rows. */
  readonly buffEff = new Map<string, { dispose(): void }>();
  private readonly plate = new NamePlate(this);
  private readonly selection = new Selection(this);
  readonly fading = new Fading(this.node);
  private readonly death = new Death(this);
  /** How others walk. Nobody has one who walks by his own decision. */
  private replay?: Replay;
  private isLord = false;
  private reach = LEAST_REACH;
  private order?: number;

  override init(bag: NetData, isArena = false): void {
    super.init(bag, isArena);
    this.dir = bag.getNumber(NET_ATT.net_dir) || DIR.DIR_RIGHT;
  }

  override onLoad(): void {
    this.isLord = isLord(this._netData);
    this.spineComp.skeleton.pace = this.pace;
    this.actionComp.onMoveUpdate = (px, py) => this.setPositionByMove(px, py);
    this.actionComp.onActionEnd = (px, py) => this.onActionEnd(px, py);
    this.spineComp.onWalkStepEnd = () => this.onWalkStepEnd();
    this.node.scale.set(this.scale);
    this.notifyTurnDir(this.dir, ThingUtils.getLOrRByDir(this.dir));
    this.showModel();
    this.setLogicPos(this.logicX, this.logicY);
    this.plate.initHead(this.selection.isSelected);
    if (this.isDead()) this.death.lie();
    else if (this._netData.getBoolen(NET_ATT.net_appear)) this.actions.doAppear();
    else this.doStand();
  }

  override onFrame(seconds: number): void {
    this.plate.catchUp(this.selection.isSelected);
    this.replay?.onFrame();
    this.actionComp.onFrame(seconds);
    this.pace.isCalm = !this.isWatched;
  }

  /** The player looks at himself, at whom he fights and who strikes at him. All others are a crowd to him. */
  private get isWatched(): boolean {
    const { own } = this.home;
    if (this.isOwn || this.isLord || this.isArena || this.id === GlobalData.playerData.targetId) return true;
    return !!own && this.cast.isAimedAt(own.node);
  }

  override dispose(): void {
    this.checkSkillInterrupt(InterruptType.MAP_CHANGE);
    super.dispose();
  }

  override onDestroy(): void {
    this.plate.release();
    this.selection.hide();
    this.effects.dispose();
    this.actionComp.dispose();
    this.death.cancel();
    this.removeAllBuffEff();
    if (this.type === ThingType.THING_NPC) EventCenter.instance.emit(EventType.NPC_LEAVE_VISUAL, this.id);
  }

  override refresh(bag: NetData): void {
    const wasDead = this.isDead();
    super.refresh(bag);
    if (this.isDead() === wasDead) return;
    if (wasDead) this.notifyRelive();
    else this.notifyDead();
  }

  override updateAttValue(key: number, newValue: AttValue, oldValue: AttValue): void {
    const { net_currHp, net_scale, net_group, net_pk_relation, net_speed } = NET_ATT;
    this.mHead?.updateAttValue(key, newValue, oldValue);
    if (key === net_currHp) showHealing(this, Number(newValue), Number(oldValue));
    else if (key === net_scale) this.tweenScale(1);
    else if (key === net_group) this.home.refreshRelations();
    else if (key === net_pk_relation) this.selection.playSelectedAni();
    else if (key === net_speed) this.actions.changePace(Number(newValue) / Number(oldValue));
    if (this.isArena) EventCenter.instance.emit(EventType.ATTR_ROBOT_CHANGE, key, newValue, oldValue);
  }

  /** Only the player's own character has more to do than to walk faster. */
  speedChanged(): void {}

  playLevelUpEff(): void {}

  // How it looks

  get scale(): number {
    return this._netData.getNumber(NET_ATT.net_scale) || 1;
  }

  /** 0 to 255, while nothing stands before it. */
  protected get ownOpacity(): number {
    return this._netData.getNumber(NET_ATT.net_opacity) || 255;
  }

  get isShown(): boolean {
    return this.node.visible;
  }

  /** Its model, its name and its effects. */
  set isShown(isShown: boolean) {
    this.node.visible = isShown;
    if (this.mHead) this.mHead.visible = isShown;
    this.effects.setActiveEffect(isShown);
  }

  override getModelHeight(): number {
    return this.spineComp.getModelHeight();
  }

  getTransHeight(): number {
    return this.spineComp.node.height || this.getModelHeight();
  }

  /** Hexadecimal digits, without zeros in front; without any it is itself again. */
  setColors(color = ''): void {
    this.spineComp.setColor(color ? `#${color.padStart(6, '0')}` : '#FFFFFF');
  }

  setOpacity(opacity: number): void {
    this.fading.fadeTo(opacity, this.actions.type ? FADE : 0);
  }

  tweenScale(scale: number, seconds = 0): void {
    stopMotions(this.node.scale);
    const size = scale * this.scale;
    move(this.node.scale, this).to(seconds, { x: size, y: size }).start();
  }

  protected showModel(): void {
    this.spineComp.updateModel(this._netData.getString(NET_ATT.net_resData), 'default', () => this.onModel());
  }

  protected onModel(): void {
    this.measure();
    if (this.selection.isSelected) this.selection.playSelectedAni();
  }

  measure(): void {
    this.reach = Math.max(this.getModelHeight() * this.scale * 2, LEAST_REACH);
    this.plate.measure();
    const tall = this.plate.height / this.scale;
    const wide = Math.max(tall, LEAST_WIDTH);
    Object.assign(this.fading.area, { x: -wide, y: -tall - HATS, width: wide * 2, height: tall + HATS + FEET });
  }

  /** Flashes when the blow lands, in so many seconds. */
  notifyHit(seconds: number): void {
    if (!services.platform.isNative) this.spineComp.doFlash(seconds);
  }

  notifyStopHitEff(): void {
    this.spineComp.stopFlash();
  }

  // Where it is

  override setLogicPos(x: number, y: number, moves = true): void {
    super.setLogicPos(x, y);
    this._netData.setValue(NET_ATT.net_x, x);
    this._netData.setValue(NET_ATT.net_y, y);
    if (moves) {
      const { x: px, y: py } = ThingUtils.logicPos2PixesPos(x, y);
      this.setPosition(px, py);
    }
    this.updateCellState(x, y);
  }

  /** On every step. */
  setPositionByMove(px: number, py: number): void {
    this.setPosition(px, py);
    const x = ThingUtils.pixesPos2LogicPosX(px);
    const y = ThingUtils.pixesPos2LogicPosY(py);
    if (x !== this._cellPosX || y !== this._cellPosY) this.setLogicPos(x, y, false);
  }

  setPosition(px: number, py: number): void {
    const { node } = this;
    node.position.set(px, py);
    const order = Math.round(py) + (this.isOwn ? AHEAD : 0);
    if (order !== this.order) {
      this.order = order;
      this.home.scene.thingNode.setOrder(node, order);
    }
    this.plate.follow(node);
    this.effects.follow(node);
    this.selection.follow();
  }

  /** Half hidden by something tall it is half seen. */
  updateCellState(x: number, y: number): void {
    const isBehind = this.home.scene.map.checkCellIsAlpha(x, y, this.isOwn);
    this.setOpacity(isBehind ? Math.min(TRANSLUCENT, this.ownOpacity) : this.ownOpacity);
  }

  override hideBeyond({ x, y, width, height }: Readonly<Area>): void {
    const { node, reach, mHead } = this;
    const isBeyond =
      node.x + reach < x || node.y + reach < y || node.x - reach > x + width || node.y - reach > y + height;
    if (isBeyond === node.culled) return;
    node.culled = isBeyond;
    if (mHead) mHead.node.culled = isBeyond;
  }

  /** `side` is left, right, or 0 when it keeps the one it has. */
  notifyTurnDir(dir: number, side = 0): void {
    this.dir = dir;
    this._netData.setValue(NET_ATT.net_dir, dir);
    if (side !== DIR.DIR_LEFT && side !== DIR.DIR_RIGHT) return;
    this.LoRDir = side;
    const { scale } = this.spineComp.node;
    scale.x = Math.abs(scale.x) * (side === DIR.DIR_LEFT ? -1 : 1);
    this.effects.turn(side === DIR.DIR_LEFT);
  }

  // Its name plate, and whether it is the player's target

  override get mHead(): Head | undefined {
    return this.plate.head;
  }

  updateTitlePos(x: number, y: number): void {
    this.plate.follow({ x, y });
  }

  /** How far it all reaches up from its feet. */
  get topHeight(): number {
    return this.plate.top;
  }

  override sortHead(): void {
    this.plate.sort();
  }

  doSelected(isSelected: boolean): void {
    if (!isSelected || this.canSelected()) this.selection.select(isSelected);
  }

  /** Whether a point of the stage lies on it. */
  isTouched(point: Point): boolean {
    const canTouch = kinds.get(this.type)?.isTouchable && !this.isDead() && this.node.isShown;
    return !!canTouch && this.spineComp.hitTest(point);
  }

  // Effects of skills and buffs

  /** Over its model, for bars and texts. Only who can be fought has one. */
  get mEffectNode(): Node | undefined {
    return this.effects.top;
  }

  /** By how much each stands above its feet, by their keys. */
  get effectOffset(): Map<string, number> {
    return this.effects.offsets;
  }

  /** Its owner begins it as soon as it is loaded. One that shows the same already goes on. */
  addEffect(...how: Parameters<AttachedEffects['add']>): ReturnType<AttachedEffects['add']> {
    return this.effects.add(...how);
  }

  removeEffect(key: string): void {
    this.effects.remove(key);
  }

  removeBuffEff(key: string): void {
    this.buffEff.get(key)?.dispose();
    this.buffEff.delete(key);
  }

  removeAllBuffEff(): void {
    for (const key of [...this.buffEff.keys()]) this.removeBuffEff(key);
  }

  // What it does

  get actionType(): string {
    return this.actions.type;
  }

  isMoving(): boolean {
    return this.actionType === WALK;
  }

  /** After what it does now, and after all that waits already. */
  pushAction(action: ActionData): void {
    this.actions.push(action);
  }

  /** At once, and nothing of what waited. */
  doForceAction(action: ActionData): void {
    this.removeAllActions();
    this.doAction(action);
  }

  /** At once. The action belongs to the entity from now on. */
  doAction(action: ActionData): void {
    this.cast.end();
    this.actions.perform(action);
  }

  removeAllActions(): void {
    this.actions.clear();
  }

  doNextAction(): void {
    const next = this.actions.mActionList.shift();
    if (next) this.doAction(next);
    else if (!this.actions.isStanding && !(this.actions.isTravelling && this.replay?.goOn())) this.doStand();
  }

  /** An animation is over, or with a point: a move has arrived. */
  onActionEnd(px: number, py: number): void {
    if (px !== -1 && py !== -1) {
      this.setPositionByMove(px, py);
      EventCenter.instance.emit(EventType.THING_MOVE_END, this.id, this);
      if (this.replay?.stopAt(px, py) || this.cast.isPlaying) return;
    }
    if (this.actionType === DIE) this.death.end();
    else this.doNextAction();
  }

  /** What goes along with it does the same. */
  onAct(type: string, dir: number): void {
    this.home.tellTrail(this.id, type, dir);
  }

  /** What isn't a move ends the one that goes on. */
  settle(): void {
    if (!this.replay?.isStopping) this.actionComp.stopMove();
  }

  /** The dead stay down, wherever they are put. */
  doStand(): void {
    if (this.actionType === DIE && this.isDead()) return;
    this.actions.begin(this.cast.transAction(this.needFly ? IDLE_FLY : STAND));
    if (!this.canAction()) this.spineComp.act('');
  }

  /** Whoever is frozen doesn't stir. What he did is over: nobody would hear of its end, and he would never do more. */
  protected holdPose(): void {
    if (!this.canAction()) this.doStand();
    else if (!this.spineComp.skeleton.animation) this.spineComp.act(STAND);
  }

  /** Gathers something that stands on a cell. */
  doCollectAction(type: string, x: number, y: number): void {
    this.replay?.flush();
    const side = x === this.logicX ? 0 : ThingUtils.getDirLOrR(this.logicX, this.logicY, x, y);
    this.doForceAction(Object.assign(this.actions.make(type, side || this.LoRDir), { time: 0 }));
  }

  // Moves

  /** At the end of each cycle of the walk. */
  onWalkStepEnd(): void {}

  /** Somebody else has set out, or has stopped. */
  hearWalk(walk: Walk): void {
    this.replay ??= new Replay(this);
    this.replay.hear(walk);
  }

  notifyWalk(dir: number, cell: Point, point: Point): void {
    if (this.needFly) this.notifyFly(dir, cell, point);
    else this.go(this.cast.transAction(WALK), dir, cell, point);
  }

  notifyFly(dir: number, cell: Point, point: Point): void {
    this.go(FLY, dir, cell, point);
  }

  /** In a straight line, looking to where it goes. */
  walkTo({ x, y, px, py }: WalkPoint): void {
    const dir = ThingUtils.getDirLOrR(this.node.x, this.node.y, px, py) || this.LoRDir;
    this.notifyWalk(dir, { x, y }, { x: px, y: py });
  }

  /** What happens now came after all steps that are still to be seen. */
  protected flushWalk(): void {
    this.replay?.flush();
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
    const action = Object.assign(this.actions.make(type), { pos: { x: px, y: py }, isChong: true });
    if (this.isMoving()) this.pushAction(action);
    else this.doForceAction(action);
  }

  cancleMoving(): void {}

  // Skills

  /** With `isDash` the last animation only says so, and the one before it runs to the point. */
  notifyUseSkill(acts: string | readonly string[], skill: SkillRow, px: number, py: number, isDash = false): void {
    this.replay?.flush();
    if (!this.replay?.isStopping) this.cancleMoving();
    this.cast.use(acts, skill, { x: px, y: py }, isDash);
  }

  doMulAction(acts: readonly string[], px: number, py: number, isDash = false): void {
    this.cast.play(acts, { x: px, y: py }, isDash);
  }

  getSkillStatus(id: number): number {
    return this.cast.getStatus(id);
  }

  setSkillStatus(id: number, status: number = SkillStatus.Normal): void {
    this.cast.setStatus(id, status);
  }

  /** Ends a cast, if the reason is one: see `InterruptType`. */
  checkSkillInterrupt(reason: number): void {
    this.cast.checkInterrupt(reason);
  }

  onSkillInterrupt(isQuiet = false): void {
    this.setAttValue(NET_ATT.net_skill_interrupt, 1);
    this.cast.interrupt(isQuiet);
  }

  // Death

  /** It has died, and is seen to in so many seconds. `hasNoDeath`: its model can't show it. */
  notifyDead(delay = 0, hasNoDeath = false): void {
    this.replay?.flush();
    this.death.begin(delay, hasNoDeath);
    this.onDead();
  }

  onDead(): void {
    this.cast.end();
    this.checkSkillInterrupt(InterruptType.DEAD);
  }

  doDeadAction(hasNoDeath = false): void {
    this.death.show(hasNoDeath);
  }

  notifyRelive(): void {
    this.death.undo();
  }

  private go(type: string, dir: number, cPos: Point, pos: Point): void {
    this.doAction(Object.assign(this.actions.make(type, dir), { cPos, pos }));
  }
}
