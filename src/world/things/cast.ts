import { ActionType } from '../../core/constants/action-type';
import { SkillStatus, SkillType, ThingType, VOCATION } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { ActionData } from './action-data';
import { firstSkillAnimation } from './first-skill-animation';
import type { SkillRow } from './skill-row';
import type { Thing } from './thing';

const { SKILL, SKILL1, SKILL3, LIAN_CHUO, LIAN_CHUO_RUN, WALK, DIE, STAND, SPRINT } = ActionType;
const { THING_SELF, THING_USER, THING_CLONE } = ThingType;

const CHARACTER_KINDS: readonly number[] = [THING_SELF, THING_USER, THING_CLONE];
/** Animations that don't belong to a cast. They continue when it is interrupted. */
const INDEPENDENT_ANIMATIONS: ReadonlySet<string> = new Set([WALK, DIE, STAND, SPRINT]);
/** Ids of normal attacks. No cast status is stored for them. */
const NORMAL_ATTACK_IDS: ReadonlySet<number> = new Set([10000, 40000, 50000, 60000, 23001]);
const TIMED_SKILL_TYPES: readonly number[] = [SkillType.YINDAO, SkillType.YINDAO2, SkillType.YINGCHANG];

/** Seconds for the first phase of a cast, if the model has no animation for it. */
const DEFAULT_PHASE_SECONDS = 0.5;
/** Distance in pixels within which a point counts as the target of a cast. */
const MAX_TARGET_DISTANCE = 100;
/** Seconds between two checks of an entity that isn't casting. */
const IDLE_CHECK_SECONDS = 5;

/** A cast or channelled skill, whose progress is visible for everybody. */
export interface CastProgress {
  name: string;
  isChannel: boolean;
  /** Start on the server's clock, and duration. Both in milliseconds. */
  begunAt: number;
  length: number;
}

/** Casts of an entity: plays the phases of a skill one after the other. Any other action ends them. */
export class Cast {
  /** Animations that are still to be played. */
  nextAnimations: string[] = [];
  /** Whether one of the phases is being played. */
  isPlaying = false;
  /** Seconds until the character's skill counts as finished. */
  SkillTime = 1000;
  /** Skill that the entity is casting. `undefined`: none. */
  progress?: CastProgress;
  private point: Readonly<Point> = { x: 0, y: 0 };
  private readonly statuses = new Map<number, number>();

  constructor(private readonly thing: Thing) {}

  castSkill(acts: string | readonly string[], skill: SkillRow, point: Point, isDash: boolean): void {
    const { thing } = this;
    if (thing.isOwn && !thing.isArena && thing.IsSkillIng) return;
    thing.getData().setValue(NET_ATT.net_skill_interrupt, 0);
    const status = this.getSkillStatus(skill.id);
    if (status === SkillStatus.EndSing || status === SkillStatus.Interrupted) return;
    const [first, ...others] = typeof acts === 'string' ? [acts] : acts;
    if (!first) return;
    // The last animation only marks the skill as a dash.
    if (isDash) others.pop();
    const isHeld = this.castingTime > 0;
    const phases = [firstSkillAnimation(this.thing, first, skill), ...(isHeld ? others : others.slice(1))];
    if (CHARACTER_KINDS.includes(this.thing.type)) this.SkillTime = this.skillSeconds(phases, skill);
    this.play(phases, point, isDash);
  }

  /** Plays animations towards a point. With `isDash`, the entity runs there during the last one. */
  play(acts: readonly string[], point: Point, isDash: boolean): void {
    this.nextAnimations = [...acts];
    this.point = point;
    if (this.nextAnimations.length) this.playNextPhase(this.thing.LoRDir, point, isDash, true);
  }

  /** Whether the current skill is aimed at a point, or near it. */
  isAimedAt({ x, y }: Point): boolean {
    const { isPlaying, point } = this;
    return isPlaying && Math.abs(x - point.x) < MAX_TARGET_DISTANCE && Math.abs(y - point.y) < MAX_TARGET_DISTANCE;
  }

  /** Ends the cast, because another action begins. */
  end(): void {
    this.nextAnimations = [];
    this.isPlaying = false;
  }

  /** Returns the animation for an action. A hunter who shoots while he moves has other ones. */
  transAction(type: string): string {
    const bag = this.thing.getData();
    // After an interruption, for example because the target has died, the hunter lowers his bow.
    if (this.SkillTime <= 0 || bag.getNumber(NET_ATT.net_job) !== VOCATION.HUNTER) return type;
    const skill = bag.getString(NET_ATT.net_curSkill);
    if (!skill || worldServices.skillRow(skill)?.skillType !== SkillType.YINDAO2) return type;
    return type === WALK ? LIAN_CHUO_RUN : type === STAND ? LIAN_CHUO : type;
  }

  /** Interrupts the player's skill, if he can't cast it while he walks. */
  onMove(): void {
    if (!this.thing.isOwn) return;
    const skill = this.thing.getData().getString(NET_ATT.net_curSkill);
    if (skill && worldServices.canBreakSkill(skill)) this.thing.checkSkillInterrupt(InterruptType.DO_ACTION);
  }

  /** Interrupts the cast, if the reason applies to the entity. */
  checkInterrupt(reason: number): void {
    const { thing } = this;
    if (reason === InterruptType.BUFF) {
      if (thing.canSing()) return;
      thing.skillChargBar?.onChargInterrupt();
      thing.skillChargBar = undefined;
    }
    if (reason === InterruptType.DO_ACTION && !thing.isMoving()) return;
    if (reason === InterruptType.DEAD && !thing.isDead()) return;
    const isQuiet = reason === InterruptType.DEAD || reason === InterruptType.MAP_CHANGE;
    if (reason === InterruptType.MAP_CHANGE) thing.removeAllActions();
    if (isQuiet) thing.removeAllBuffEff();
    thing.onSkillInterrupt(isQuiet);
  }

  /** Interrupts the cast. Its closing phase is still played, unless `isQuiet` is set. */
  interrupt(isQuiet: boolean): void {
    this.SkillTime = 0;
    this.progress = undefined;
    if (isQuiet || !this.isPlaying) return;
    this.nextAnimations = this.nextAnimations.at(-1) === SKILL3 ? [SKILL3] : [];
    if (!INDEPENDENT_ANIMATIONS.has(this.thing.actionType)) this.thing.spineComp.setAnimStop();
  }

  onFrame(seconds: number): void {
    this.SkillTime -= seconds;
    if (this.SkillTime > 0) return;
    this.SkillTime = IDLE_CHECK_SECONDS;
    this.finishSkill();
  }

  getSkillStatus(skillId: number): number {
    return this.statuses.get(skillId) ?? SkillStatus.Normal;
  }

  setSkillStatus(skillId: number, status: number): void {
    if (!NORMAL_ATTACK_IDS.has(skillId)) this.statuses.set(skillId, status);
  }

  resetSkillStatus(): void {
    this.statuses.clear();
  }

  /** Marks the skill as finished, even if the server hasn't reported that. */
  private finishSkill(): void {
    const bag = this.thing.getData();
    const current = bag.getString(NET_ATT.net_curSkill);
    if (current && worldServices.skillRow(current)?.skillType === SkillType.NORMAL_ATK) return;
    if (current) bag.setValue(NET_ATT.net_curSkill, '');
    this.resetSkillStatus();
    this.thing.IsSkillIng = false;
  }

  private playNextPhase(dir: number, point: Point, isDash: boolean, isFirst: boolean): void {
    const { thing } = this;
    const type = this.nextAnimations.shift()!;
    const { length: left } = this.nextAnimations;
    const action = ActionData.create();
    Object.assign(action, { type, dir, time: 0, pos: point, isChong: isDash && left === (isFirst ? 1 : 0) });
    const goOn = () => {
      if (this.nextAnimations.length) {
        this.playNextPhase(dir, point, isDash, false);
        return;
      }
      this.isPlaying = false;
      // A dash ends on arrival.
      if (!thing.actionComp.isMoving) thing.onActionEnd(-1, -1);
    };
    thing.removeAllActions();
    this.isPlaying = true;
    thing.actions.perform(action, this.heldSeconds(type), goOn);
    if (isFirst) thing.spineComp.setTimeScale(thing.getData().getNumber(NET_ATT.net_spine_rate) || 1);
  }

  /** Cast time in seconds. */
  private get castingTime(): number {
    return this.thing.getData().getNumber(NET_ATT.net_castingTime) / 1000;
  }

  private durationOf(animation: string): number | undefined {
    return this.thing.spineComp.findAnim(animation)?.duration;
  }

  /** Seconds for which a phase is held. `undefined`: it is played once. */
  private heldSeconds(type: string): number | undefined {
    const { castingTime } = this;
    if (castingTime <= 0) return undefined;
    if (type === LIAN_CHUO) return castingTime;
    return type === SKILL1 ? Math.max(castingTime - (this.durationOf(SKILL) ?? DEFAULT_PHASE_SECONDS), 0) : undefined;
  }

  private skillSeconds(phases: readonly string[], { id, skillType }: SkillRow): number {
    const { castingTime } = this;
    if (phases.length > 1) return Math.max(castingTime, 1, worldServices.publicCooldown(id) / 1000);
    const duration = this.durationOf(phases[0]!) ?? 1;
    const length = duration >= 1.7 ? 1.5 : Math.min(duration, 1);
    return TIMED_SKILL_TYPES.includes(skillType) ? Math.max(length, castingTime) : length;
  }
}
