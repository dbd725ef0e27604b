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
import { animate, stopMotions } from '../../engine/motion';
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
import { entityKinds } from './kinds';
import { EntityNamePlate } from './name-plate';
import { type WalkMessage, WalkReplay } from './replay';
import { Selection } from './selection';
import type { SkillRow } from './skill-row';
import { hasBossPanel } from './target-info';
import { type Area, ThingBase } from './thing-base';

declare module '../../core/events/event-center' {
  interface EventArgs {
    THING_MOVE_END: [id: string, thing: Thing];
    /** `killerId` is empty if the killer isn't known. */
    THING_DEAD: [id: string, killerId: string];
    NPC_LEAVE_VISUAL: [id: string];
    /** An attribute of a fighter in an arena has changed. */
    ATTR_ROBOT_CHANGE: [key: number, newValue: AttValue, oldValue: AttValue];
  }
}

/** A point on a walk, as a cell and in pixels of the map. */
export interface WalkPoint extends Point {
  px: number;
  py: number;
}

const { WALK, DIE, FLY, STAND, IDLE_FLY } = ActionType;
const TRANSLUCENT_OPACITY = 128;
/** Seconds in which an entity becomes translucent. Without them, entities that run along a forest would flicker. */
const FADE_SECONDS = 0.15;
/** Minimum distance in pixels from the feet up to which an entity is drawn. */
const MIN_DRAWN_DISTANCE = 200;
/** Pixels added to the draw order of the player's own character, so that others beside him don't cover him. */
const OWN_ORDER_BONUS = 20;
/** Area in which an entity is drawn, in pixels: minimum width on each side, above the head, and below the feet. */
const MIN_HALF_WIDTH = 128;
const SPACE_ABOVE_HEAD = 70;
const SPACE_BELOW_FEET = 40;

/** An entity that can walk, act and die. Its abilities are in objects such as `cast` and `death`. */
export class Thing extends ThingBase implements Entity {
  /** Model of the entity. A mount with its rider can be shown in place of it. */
  readonly spineComp = SpineComponent.create(this.node);
  /** Speed of the animations, those of a mount included. */
  readonly pace = new Pace(true);
  readonly actionComp = new ActionComponentEx(this.node);
  readonly actions = new Actions(this);
  readonly cast = new Cast(this);
  readonly effects = new AttachedEffects(this);
  /** One of `DIR`. */
  dir: number = DIR.DIR_RIGHT;
  /** Side to which the entity looks, left or right. */
  LoRDir: number = DIR.DIR_RIGHT;
  /** Whether the entity rides. Its own model is then hidden, but continues to act. */
  isRiding = false;
  IsCombat = false;
  /** Whether the entity counts as casting. */
  IsSkillIng = false;
  /** Bar of the current cast. */
  skillChargBar?: { isSeen: boolean; onChargInterrupt(): void };
  /** Effects of buffs, by the ids of the buffs. */
  readonly buffEff = new Map<string, { dispose(): void }>();
  private readonly plate = new EntityNamePlate(this);
  private readonly selection = new Selection(this);
  readonly fading = new Fading(this.node);
  private readonly death = new Death(this);
  /** Plays the walks of other entities. `undefined` for entities whose walks this client decides. */
  private replay?: WalkReplay;
  private isBoss = false;
  private reach = MIN_DRAWN_DISTANCE;
  private order?: number;

  override init(bag: NetData, isArena = false): void {
    super.init(bag, isArena);
    this.dir = bag.getNumber(NET_ATT.net_dir) || DIR.DIR_RIGHT;
  }

  override onLoad(): void {
    this.isBoss = hasBossPanel(this._netData);
    this.spineComp.skeleton.pace = this.pace;
    this.actionComp.onMoveUpdate = (px, py) => this.setPositionByMove(px, py);
    this.actionComp.onActionEnd = (px, py) => this.onActionEnd(px, py);
    this.spineComp.onWalkStepEnd = () => this.onWalkStepEnd();
    this.node.scale.set(this.scale);
    this.notifyTurnDir(this.dir, ThingUtils.getLOrRByDir(this.dir));
    this.showModel();
    this.setLogicPos(this.logicX, this.logicY);
    this.plate.initHead(this.selection.isSelected);
    if (this.isDead()) this.death.showCorpse();
    else if (this._netData.getBoolen(NET_ATT.net_appear)) this.actions.doAppear();
    else this.doStand();
  }

  override onFrame(seconds: number): void {
    this.plate.createIfPostponed(this.selection.isSelected);
    this.replay?.onFrame();
    this.actionComp.onFrame(seconds);
    this.pace.isCalm = !this.isWatched;
  }

  /**
   * Whether the player pays attention to the entity. True for himself, bosses, his target and his attackers, and for
   * everybody in an arena. All others are animated with fewer frames.
   */
  private get isWatched(): boolean {
    const { own } = this.home;
    if (this.isOwn || this.isBoss || this.isArena || this.id === GlobalData.playerData.targetId) return true;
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
    else if (key === net_speed) this.actions.changeSpeed(Number(newValue) / Number(oldValue));
    if (this.isArena) EventCenter.instance.emit(EventType.ATTR_ROBOT_CHANGE, key, newValue, oldValue);
  }

  /** Required by `Entity`. Nothing to do, because `updateAttValue` changes the speed of the current walk. */
  speedChanged(): void {}

  playLevelUpEff(): void {}

  // Appearance

  get scale(): number {
    return this._netData.getNumber(NET_ATT.net_scale) || 1;
  }

  /** Opacity from 0 to 255, while nothing covers the entity. */
  protected get ownOpacity(): number {
    return this._netData.getNumber(NET_ATT.net_opacity) || 255;
  }

  get isShown(): boolean {
    return this.node.visible;
  }

  /** Shows or hides the model, the name plate and the effects. */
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

  /** Tints the model. `color`: hexadecimal digits without leading zeros. Empty: the original colours. */
  setColors(color = ''): void {
    this.spineComp.setColor(color ? `#${color.padStart(6, '0')}` : '#FFFFFF');
  }

  setOpacity(opacity: number): void {
    this.fading.fadeTo(opacity, this.actions.type ? FADE_SECONDS : 0);
  }

  tweenScale(scale: number, seconds = 0): void {
    stopMotions(this.node.scale);
    const size = scale * this.scale;
    animate(this.node.scale, this).to(seconds, { x: size, y: size }).start();
  }

  protected showModel(): void {
    this.spineComp.updateModel(this._netData.getString(NET_ATT.net_resData), 'default', () => this.onModel());
  }

  protected onModel(): void {
    this.updateHeight();
    if (this.selection.isSelected) this.selection.playSelectedAni();
  }

  updateHeight(): void {
    this.reach = Math.max(this.getModelHeight() * this.scale * 2, MIN_DRAWN_DISTANCE);
    this.plate.measure();
    const tall = this.plate.height / this.scale;
    const wide = Math.max(tall, MIN_HALF_WIDTH);
    Object.assign(this.fading.area, {
      x: -wide,
      y: -tall - SPACE_ABOVE_HEAD,
      width: wide * 2,
      height: tall + SPACE_ABOVE_HEAD + SPACE_BELOW_FEET,
    });
  }

  /** Lets the model flash when a hit lands, after some seconds. */
  notifyHit(seconds: number): void {
    if (!services.platform.isNative) this.spineComp.doFlash(seconds);
  }

  notifyStopHitEff(): void {
    this.spineComp.stopFlash();
  }

  // Position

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

  /** Called for every step of a walk. */
  setPositionByMove(px: number, py: number): void {
    this.setPosition(px, py);
    const x = ThingUtils.pixesPos2LogicPosX(px);
    const y = ThingUtils.pixesPos2LogicPosY(py);
    if (x !== this._cellPosX || y !== this._cellPosY) this.setLogicPos(x, y, false);
  }

  setPosition(px: number, py: number): void {
    const { node } = this;
    node.position.set(px, py);
    const order = Math.round(py) + (this.isOwn ? OWN_ORDER_BONUS : 0);
    if (order !== this.order) {
      this.order = order;
      this.home.scene.thingNode.setOrder(node, order);
    }
    this.plate.follow(node);
    this.effects.follow(node);
    this.selection.follow();
  }

  /** Makes the entity translucent while something tall covers its cell. */
  updateCellState(x: number, y: number): void {
    const isBehind = this.home.scene.map.checkCellIsAlpha(x, y, this.isOwn);
    this.setOpacity(isBehind ? Math.min(TRANSLUCENT_OPACITY, this.ownOpacity) : this.ownOpacity);
  }

  override cullOutside({ x, y, width, height }: Readonly<Area>): void {
    const { node, reach, mHead } = this;
    const isBeyond =
      node.x + reach < x || node.y + reach < y || node.x - reach > x + width || node.y - reach > y + height;
    if (isBeyond === node.culled) return;
    node.culled = isBeyond;
    if (mHead) mHead.node.culled = isBeyond;
  }

  /** Turns the entity. `side`: left, right, or 0 for the current one. */
  notifyTurnDir(dir: number, side = 0): void {
    this.dir = dir;
    this._netData.setValue(NET_ATT.net_dir, dir);
    if (side !== DIR.DIR_LEFT && side !== DIR.DIR_RIGHT) return;
    this.LoRDir = side;
    const { scale } = this.spineComp.node;
    scale.x = Math.abs(scale.x) * (side === DIR.DIR_LEFT ? -1 : 1);
    this.effects.turn(side === DIR.DIR_LEFT);
  }

  // Name plate, and whether the entity is the player's target

  override get mHead(): Head | undefined {
    return this.plate.head;
  }

  updateTitlePos(x: number, y: number): void {
    this.plate.follow({ x, y });
  }

  /** Height of the entity with its name plate, above the feet. */
  get topHeight(): number {
    return this.plate.top;
  }

  override sortHead(): void {
    this.plate.sort();
  }

  doSelected(isSelected: boolean): void {
    if (!isSelected || this.canSelected()) this.selection.select(isSelected);
  }

  /** Whether a point of the stage lies on the entity. */
  isTouched(point: Point): boolean {
    const canTouch = entityKinds.get(this.type)?.isTouchable && !this.isDead() && this.node.isShown;
    return !!canTouch && this.spineComp.hitTest(point);
  }

  // Effects of skills and buffs

  /** Node above the model, for bars and texts. `undefined` for kinds of entities that have none. */
  get mEffectNode(): Node | undefined {
    return this.effects.top;
  }

  /** Height of each effect above the feet, by the key of the effect. */
  get effectOffset(): Map<string, number> {
    return this.effects.offsets;
  }

  /** Adds an effect that follows the entity. The caller starts its animation as soon as it is loaded. */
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

  // Actions

  get actionType(): string {
    return this.actions.type;
  }

  isMoving(): boolean {
    return this.actionType === WALK;
  }

  /** Adds an action to the end of the queue. */
  pushAction(action: ActionData): void {
    this.actions.push(action);
  }

  /** Performs an action immediately, and clears the queue. */
  doForceAction(action: ActionData): void {
    this.removeAllActions();
    this.doAction(action);
  }

  /** Performs an action immediately. Don't use `action` afterwards, because it is recycled. */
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
    else if (!this.actions.isStanding && !(this.actions.isTravelling && this.replay?.continueWalk())) this.doStand();
  }

  /** Called when an animation has ended. With a point, a move has arrived there. */
  onActionEnd(px: number, py: number): void {
    if (px !== -1 && py !== -1) {
      this.setPositionByMove(px, py);
      EventCenter.instance.emit(EventType.THING_MOVE_END, this.id, this);
      if (this.replay?.stopAt(px, py) || this.cast.isPlaying) return;
    }
    if (this.actionType === DIE) this.death.finishDeath();
    else this.doNextAction();
  }

  /** Passes the action on to what follows the entity. */
  notifyFollowers(type: string, dir: number): void {
    this.home.notifyTrail(this.id, type, dir);
  }

  /** Ends the current move, before another action begins. */
  endMove(): void {
    if (!this.replay?.isStopping) this.actionComp.stopMove();
  }

  /** Lets the entity stand. Dead entities don't get up. */
  doStand(): void {
    if (this.actionType === DIE && this.isDead()) return;
    this.actions.startAction(this.cast.transAction(this.needFly ? IDLE_FLY : STAND));
    if (!this.canAction()) this.spineComp.playAction('');
  }

  /**
   * Freezes the animation while a buff forbids all actions. The interrupted action counts as ended, because its end
   * wouldn't be reported any more.
   */
  protected updateFrozenPose(): void {
    if (!this.canAction()) this.doStand();
    else if (!this.spineComp.skeleton.animation) this.spineComp.playAction(STAND);
  }

  /** Gathers an object on a cell. */
  doCollectAction(type: string, x: number, y: number): void {
    this.replay?.flush();
    const side = x === this.logicX ? 0 : ThingUtils.getDirLOrR(this.logicX, this.logicY, x, y);
    this.doForceAction(Object.assign(this.actions.createAction(type, side || this.LoRDir), { time: 0 }));
  }

  // Walking

  /** Called at the end of each cycle of the walking animation. */
  onWalkStepEnd(): void {}

  /** Called when the server has sent that another entity starts to walk, or stops. */
  handleWalkMessage(walk: WalkMessage): void {
    this.replay ??= new WalkReplay(this);
    this.replay.addWalk(walk);
  }

  notifyWalk(dir: number, cell: Point, point: Point): void {
    if (this.needFly) this.notifyFly(dir, cell, point);
    else this.startMove(this.cast.transAction(WALK), dir, cell, point);
  }

  notifyFly(dir: number, cell: Point, point: Point): void {
    this.startMove(FLY, dir, cell, point);
  }

  /** Walks to a point in a straight line, and looks in that direction. */
  walkTo({ x, y, px, py }: WalkPoint): void {
    const dir = ThingUtils.getDirLOrR(this.node.x, this.node.y, px, py) || this.LoRDir;
    this.notifyWalk(dir, { x, y }, { x: px, y: py });
  }

  /** Plays all delayed steps at once, because something has happened after them. */
  protected playDelayedSteps(): void {
    this.replay?.flush();
  }

  /** Walks along points. The first one is the start. */
  addWalkPath(points: readonly WalkPoint[]): void {
    const goal = points[1] ?? points[0];
    if (goal) this.walkTo(goal);
  }

  /** Removes the rest of a walk, except for the current leg. */
  removeAllWallPath(): void {}

  notifyStopMove(x = this.logicX, y = this.logicY): void {
    this.actionComp.stopMove();
    this.setLogicPos(x, y);
    this.doStand();
  }

  /** Stops the entity on a cell. If the entity is on another cell, it is put on this one. */
  notifyForceStopMove(x: number, y: number): void {
    if (this.isMoving()) this.actionComp.stopMove();
    if (x !== this.logicX || y !== this.logicY) this.setLogicPos(x, y);
    this.doStand();
  }

  /** Called when the server has put the entity on another cell. */
  recorrectPos(_ignored: unknown, x: number, y: number): void {
    this.replay?.flush();
    this.removeAllWallPath();
    this.notifyStopMove(x, y);
  }

  /** Pushes the entity back to a point, because of an attack. */
  notifyHitBack(type: string, px: number, py: number): void {
    const action = Object.assign(this.actions.createAction(type), { pos: { x: px, y: py }, isChong: true });
    if (this.isMoving()) this.pushAction(action);
    else this.doForceAction(action);
  }

  cancleMoving(): void {}

  // Skills

  /**
   * Plays the animations of a skill. With `isDash`, the last one only marks the dash, and the entity runs to the point
   * during the one before.
   */
  notifyUseSkill(acts: string | readonly string[], skill: SkillRow, px: number, py: number, isDash = false): void {
    this.replay?.flush();
    if (!this.replay?.isStopping) this.cancleMoving();
    this.cast.castSkill(acts, skill, { x: px, y: py }, isDash);
  }

  doMulAction(acts: readonly string[], px: number, py: number, isDash = false): void {
    this.cast.play(acts, { x: px, y: py }, isDash);
  }

  getSkillStatus(id: number): number {
    return this.cast.getSkillStatus(id);
  }

  setSkillStatus(id: number, status: number = SkillStatus.Normal): void {
    this.cast.setSkillStatus(id, status);
  }

  /** Interrupts the cast if the reason applies. `reason`: one of `InterruptType`. */
  checkSkillInterrupt(reason: number): void {
    this.cast.checkInterrupt(reason);
  }

  onSkillInterrupt(isQuiet = false): void {
    this.setAttValue(NET_ATT.net_skill_interrupt, 1);
    this.cast.interrupt(isQuiet);
  }

  // Death

  /**
   * Called when the entity has died. Its death is shown after `delay` seconds. `lacksAnimation`: its model has no
   * animation for that.
   */
  notifyDead(delay = 0, lacksAnimation = false): void {
    this.replay?.flush();
    this.death.startDeath(delay, lacksAnimation);
    this.onDead();
  }

  onDead(): void {
    this.cast.end();
    this.checkSkillInterrupt(InterruptType.DEAD);
  }

  doDeadAction(lacksAnimation = false): void {
    this.death.showDeathAnimation(lacksAnimation);
  }

  notifyRelive(): void {
    this.death.revive();
  }

  private startMove(type: string, dir: number, cPos: Point, pos: Point): void {
    this.doAction(Object.assign(this.actions.createAction(type, dir), { cPos, pos }));
  }
}
