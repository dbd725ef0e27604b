import { ActionType } from '../../core/constants/action-type';
import { SkillStatus, SkillType, ThingType, VOCATION } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { ActionComponentEx } from './action-component-ex';
import { ActionData } from './action-data';
import { Cast } from './cast';
import type { SkillRow } from './skill-row';
import { ThingBody } from './thing-body';

const { STAND, WALK, DIE, FLY, IDLE_FLY, LIAN_CHUO, LIAN_CHUO_RUN, SPRINT } = ActionType;
const MOVES: ReadonlySet<string> = new Set([WALK, FLY, LIAN_CHUO_RUN]);
/** How much faster a dash is than a walk. */
const DASH = 3;

/** An entity that acts. Whatever it does is an action, one at a time; others may wait. */
export abstract class ThingActor extends ThingBody {
  readonly actionComp = new ActionComponentEx(this.node);
  /** What it does now. */
  actionType = '';
  readonly mActionList: ActionData[] = [];
  readonly cast = new Cast(this);
  /** It counts as casting. */
  IsSkillIng = false;
  IsCombat = false;
  /** The bar over it while it casts. */
  skillChargBar?: { onChargInterrupt(): void };
  /** What buffs show on it, by the ids of their rows. */
  readonly buffEff = new Map<string, { dispose(): void }>();
  private readonly endAction = () => this.onActionEnd(-1, -1);

  /** An animation is over, or with a point: a move has arrived. */
  abstract onActionEnd(px: number, py: number): void;
  abstract doNextAction(): void;

  isMoving(): boolean {
    return this.actionType === WALK;
  }

  /** Also through the air, or shooting as it runs. */
  get isTravelling(): boolean {
    return MOVES.has(this.actionType);
  }

  isSprint(): boolean {
    return this.actionType === SPRINT;
  }

  get isStanding(): boolean {
    return this.actionType === STAND || this.actionType === IDLE_FLY;
  }

  /** Seconds that an animation of its model takes. */
  durationOf(animation: string): number | undefined {
    return this.spineComp.findAnim(animation)?.duration;
  }

  // Actions

  /** After what it does now, and after all that waits already. */
  pushAction(action: ActionData): void {
    if (this.isStanding && !this.mActionList.length) this.doAction(action);
    else this.mActionList.push(action);
  }

  /** At once, and nothing of what waited. */
  doForceAction(action: ActionData): void {
    this.removeAllActions();
    this.doAction(action);
  }

  /** At once. The action belongs to the entity from now on. */
  doAction(action: ActionData): void {
    this.cast.end();
    this.perform(action);
  }

  removeAllActions(): void {
    for (const action of this.mActionList.splice(0)) action.free();
  }

  /** `seconds`: how long the animation is held; without it, once. */
  perform(action: ActionData, seconds?: number, onEnd = this.endAction): void {
    const { type, dir, pos, isChong } = action;
    action.free();
    if (!this.node.parent) return;
    this.notifyTurnDir(dir, dir);
    const isMove = isChong || MOVES.has(type);
    if (isMove && pos && !this.setOut(pos, isChong)) return;
    if (!isMove) this.settle();
    if (this.actionType !== DIE || !this.isDead()) this.actionType = type;
    this.spineComp.act(type, { dir: this.LoRDir, seconds, onEnd: MOVES.has(type) ? undefined : onEnd });
    if (isMove) this.interruptByMoving();
    this.onAct(type, dir);
  }

  /** What goes along with it does the same. */
  protected onAct(type: string, dir: number): void {
    this.home.tellTrail(this.id, type, dir);
  }

  /** What isn't a move ends the one that goes on. */
  protected settle(): void {
    this.actionComp.stopMove();
  }

  /** The dead stay down, wherever they are put. */
  doStand(): void {
    if (this.actionType === DIE && this.isDead()) return;
    this.begin(this.transAction(this.needFly ? IDLE_FLY : STAND));
  }

  doAppear(): void {
    this.begin(ActionType.APPEAR);
  }

  doRelive(): void {
    this.begin(ActionType.RELIVE);
  }

  doFly(): void {
    this.begin(FLY);
  }

  doTakeOff(): void {
    this.begin(ActionType.TAKE_OFF);
  }

  doLanding(): void {
    this.begin(ActionType.LANDING);
  }

  /** Jumps out of sight with "jump_01", and comes back with "jump_02". */
  notifyJumpEff(name: string): void {
    if (this.isDead()) return;
    const leaves = name === 'jump_01';
    if (!leaves) this.isShown = true;
    const end = () => {
      if (leaves) this.isShown = false;
      else this.endAction();
    };
    this.cast.end();
    this.perform(this.make(name), undefined, end);
  }

  /** Gathers something at a point of the map. */
  doCollectAction(type: string, x: number, y: number): void {
    const action = this.make(type, ThingUtils.getDirLOrR(this.node.x, this.node.y, x, y) || this.LoRDir);
    action.time = 0;
    this.doForceAction(action);
  }

  /** A hunter who shoots on while he moves does both in another way. */
  transAction(type: string): string {
    if (this._netData.getNumber(NET_ATT.net_job) !== VOCATION.HUNTER) return type;
    const skill = this._netData.getString(NET_ATT.net_curSkill);
    if (!skill || worldServices.skillRow(skill)?.skillType !== SkillType.YINDAO2) return type;
    return type === WALK ? LIAN_CHUO_RUN : type === STAND ? LIAN_CHUO : type;
  }

  // Effects of skills and buffs that go along with it

  /** By how much each stands above its feet, by their keys. */
  get effectOffset(): Map<string, number> {
    return this.effects.offsets;
  }

  /** Its owner begins it as soon as it is `loaded`. One that shows the same already goes on. */
  addEffect(
    key: string,
    effectId: string,
    zIndex = 1,
    loops = 0,
    loopMode = 0,
    duration = 0,
    parent: Node = this.home.scene.thingNode,
    loaded?: (effect: EffectSpineComponent) => void,
    ended?: (effect: EffectSpineComponent) => void,
  ): EffectSpineComponent {
    const effect = this.effects.add(key, effectId, parent);
    effect.zIndex = zIndex;
    effect.play2(effectId, loops, loopMode, duration, loaded, ended);
    this.effects.follow(this.node);
    return effect;
  }

  removeEffect(key: string): void {
    this.effects.remove(key);
  }

  removeAllEffect(): void {
    this.effects.removeAll();
  }

  setActiveEffect(isShown: boolean): void {
    this.effects.show(isShown);
  }

  setPositionEffect(_ignored: unknown, isUp: boolean): void {
    this.effects.lift(isUp);
    this.effects.follow(this.node);
  }

  // Skills

  /** With `isDash` the last animation only says so, and the one before it runs to the point. */
  notifyUseSkill(acts: string | readonly string[], skill: SkillRow, px: number, py: number, isDash = false): void {
    if (this.type === ThingType.THING_SELF && !this.isArena && this.IsSkillIng) return;
    this._netData.setValue(NET_ATT.net_skill_interrupt, 0);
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

  resetSkillStatus(): void {
    this.cast.resetStatus();
  }

  /** Ends a cast, if the reason is one: see `InterruptType`. */
  checkSkillInterrupt(reason: number): void {
    if (reason === InterruptType.BUFF) {
      if (this.canSing()) return;
      this.skillChargBar?.onChargInterrupt();
      this.skillChargBar = undefined;
    }
    if (reason === InterruptType.DO_ACTION && !this.isMoving()) return;
    if (reason === InterruptType.DEAD && !this.isDead()) return;
    const isQuiet = reason === InterruptType.DEAD || reason === InterruptType.MAP_CHANGE;
    if (reason === InterruptType.MAP_CHANGE) this.removeAllActions();
    if (isQuiet) this.removeAllBuffEff();
    this.onSkillInterrupt(isQuiet);
  }

  onSkillInterrupt(isQuiet = false): void {
    this.setAttValue(NET_ATT.net_skill_interrupt, 1);
    this.cast.interrupt(isQuiet);
  }

  removeBuffEff(key: string): void {
    this.buffEff.get(key)?.dispose();
    this.buffEff.delete(key);
  }

  removeAllBuffEff(): void {
    for (const key of [...this.buffEff.keys()]) this.removeBuffEff(key);
  }

  protected make(type: string, dir = this.dir): ActionData {
    return Object.assign(ActionData.create(), { type, dir });
  }

  private begin(type: string): void {
    this.doAction(this.make(type));
  }

  /** False when it can't: then it stands. */
  private setOut({ x, y }: Point, isDash: boolean): boolean {
    const speed = this._netData.getNumber(NET_ATT.net_speed) * (isDash ? DASH : 1);
    if (speed <= 0) {
      MyLog.error(isDash ? 'Charge movement speed error' : 'Movement speed error');
      this.doStand();
      return false;
    }
    this.spineComp.setTimeScale(1, true);
    this.actionComp.move2Pos(Math.hypot(x - this.node.x, y - this.node.y) / speed, { x, y });
    return true;
  }

  /** Whatever skill it is that the player can't go on with while he walks. */
  private interruptByMoving(): void {
    if (!this.isOwn) return;
    const skill = this._netData.getString(NET_ATT.net_curSkill);
    if (skill && worldServices.canBreakSkill(skill)) this.checkSkillInterrupt(InterruptType.DO_ACTION);
  }
}
