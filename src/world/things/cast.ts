import { ActionType } from '../../core/constants/action-type';
import { SkillStatus, SkillType, ThingType, VOCATION } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { ActionData } from './action-data';
import { firstAct } from './first-act';
import type { SkillRow } from './skill-row';
import type { Thing } from './thing';

const { SKILL, SKILL1, SKILL3, LIAN_CHUO, LIAN_CHUO_RUN, WALK, DIE, STAND, SPRINT } = ActionType;
const { THING_SELF, THING_USER, THING_CLONE } = ThingType;

const CHARACTERS: readonly number[] = [THING_SELF, THING_USER, THING_CLONE];
/** These aren't part of a cast, and go on when it is broken off. */
const OTHERS: ReadonlySet<string> = new Set([WALK, DIE, STAND, SPRINT]);
/** Blows of classes and monsters that are no skills of their own: nobody has to know their state. */
const BLOWS: ReadonlySet<number> = new Set([10000, 40000, 50000, 60000, 23001]);
const HELD: readonly number[] = [SkillType.YINDAO, SkillType.YINDAO2, SkillType.YINGCHANG];

/** Seconds that the first phase takes when the model doesn't show it. */
const UNKNOWN_PHASE = 0.5;
/** In pixels of the map. */
const NEAR = 100;
/** Seconds until somebody who doesn't cast is looked at again. */
const NEXT_LOOK = 5;

/** A spell or a channel, as all may see how far it has come. */
export interface Song {
  name: string;
  isChannel: boolean;
  /** By the server's clock, and for so many milliseconds. */
  begunAt: number;
  length: number;
}

/** What an entity does with its skills: it plays their phases one after the other. Any other action takes their place. */
export class Cast {
  /** The animations that are still to come. */
  acts: string[] = [];
  /** One of them goes on now. */
  isPlaying = false;
  /** Seconds until a character is done with his skill at the latest. */
  SkillTime = 1000;
  /** What he was heard to begin; how much is left of it is for the clock to tell. */
  song?: Song;
  private point: Readonly<Point> = { x: 0, y: 0 };
  private readonly statuses = new Map<number, number>();

  constructor(private readonly thing: Thing) {}

  use(acts: string | readonly string[], skill: SkillRow, point: Point, isDash: boolean): void {
    const { thing } = this;
    if (thing.isOwn && !thing.isArena && thing.IsSkillIng) return;
    thing.getData().setValue(NET_ATT.net_skill_interrupt, 0);
    const status = this.getStatus(skill.id);
    if (status === SkillStatus.EndSing || status === SkillStatus.Interrupted) return;
    const [first, ...others] = typeof acts === 'string' ? [acts] : acts;
    if (!first) return;
    // The last one only says that it is a dash.
    if (isDash) others.pop();
    const isHeld = this.castingTime > 0;
    const phases = [firstAct(this.thing, first, skill), ...(isHeld ? others : others.slice(1))];
    if (CHARACTERS.includes(this.thing.type)) this.SkillTime = this.lengthOf(phases, skill);
    this.play(phases, point, isDash);
  }

  /** All towards the same side and point. With `isDash` the last one is run there. */
  play(acts: readonly string[], point: Point, isDash: boolean): void {
    this.acts = [...acts];
    this.point = point;
    if (this.acts.length) this.next(this.thing.LoRDir, point, isDash, true);
  }

  /** What goes on now lands there, or near it. */
  isAimedAt({ x, y }: Point): boolean {
    const { isPlaying, point } = this;
    return isPlaying && Math.abs(x - point.x) < NEAR && Math.abs(y - point.y) < NEAR;
  }

  /** Something else takes over. */
  end(): void {
    this.acts = [];
    this.isPlaying = false;
  }

  /** A hunter who shoots on while he moves does both in another way. */
  transAction(type: string): string {
    const bag = this.thing.getData();
    // Broken off, such as by the fall of whom he shot at: he lowers his bow.
    if (this.SkillTime <= 0 || bag.getNumber(NET_ATT.net_job) !== VOCATION.HUNTER) return type;
    const skill = bag.getString(NET_ATT.net_curSkill);
    if (!skill || worldServices.skillRow(skill)?.skillType !== SkillType.YINDAO2) return type;
    return type === WALK ? LIAN_CHUO_RUN : type === STAND ? LIAN_CHUO : type;
  }

  /** Whatever skill it is that the player can't go on with while he walks. */
  onMove(): void {
    if (!this.thing.isOwn) return;
    const skill = this.thing.getData().getString(NET_ATT.net_curSkill);
    if (skill && worldServices.canBreakSkill(skill)) this.thing.checkSkillInterrupt(InterruptType.DO_ACTION);
  }

  /** Whether the reason counts now. */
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

  /** The phase that closes it is still played, unless it ends quietly. */
  interrupt(isQuiet: boolean): void {
    this.SkillTime = 0;
    this.song = undefined;
    if (isQuiet || !this.isPlaying) return;
    this.acts = this.acts.at(-1) === SKILL3 ? [SKILL3] : [];
    if (!OTHERS.has(this.thing.actionType)) this.thing.spineComp.setAnimStop();
  }

  onFrame(seconds: number): void {
    this.SkillTime -= seconds;
    if (this.SkillTime > 0) return;
    this.SkillTime = NEXT_LOOK;
    this.forget();
  }

  getStatus(id: number): number {
    return this.statuses.get(id) ?? SkillStatus.Normal;
  }

  setStatus(id: number, status: number): void {
    if (!BLOWS.has(id)) this.statuses.set(id, status);
  }

  resetSkillStatus(): void {
    this.statuses.clear();
  }

  /** The skill is over, whatever the server has told of it. */
  private forget(): void {
    const bag = this.thing.getData();
    const current = bag.getString(NET_ATT.net_curSkill);
    if (current && worldServices.skillRow(current)?.skillType === SkillType.NORMAL_ATK) return;
    if (current) bag.setValue(NET_ATT.net_curSkill, '');
    this.resetSkillStatus();
    this.thing.IsSkillIng = false;
  }

  private next(dir: number, point: Point, isDash: boolean, isFirst: boolean): void {
    const { thing } = this;
    const type = this.acts.shift()!;
    const { length: left } = this.acts;
    const action = ActionData.create();
    Object.assign(action, { type, dir, time: 0, pos: point, isChong: isDash && left === (isFirst ? 1 : 0) });
    const goOn = () => {
      if (this.acts.length) {
        this.next(dir, point, isDash, false);
        return;
      }
      this.isPlaying = false;
      // A dash is over when it has arrived.
      if (!thing.actionComp.isMoving) thing.onActionEnd(-1, -1);
    };
    thing.removeAllActions();
    this.isPlaying = true;
    thing.actions.perform(action, this.secondsOf(type), goOn);
    if (isFirst) thing.spineComp.setTimeScale(thing.getData().getNumber(NET_ATT.net_spine_rate) || 1);
  }

  /** In seconds. */
  private get castingTime(): number {
    return this.thing.getData().getNumber(NET_ATT.net_castingTime) / 1000;
  }

  private durationOf(animation: string): number | undefined {
    return this.thing.spineComp.findAnim(animation)?.duration;
  }

  /** How long a phase is held; most are played once. */
  private secondsOf(type: string): number | undefined {
    const { castingTime } = this;
    if (castingTime <= 0) return undefined;
    if (type === LIAN_CHUO) return castingTime;
    return type === SKILL1 ? Math.max(castingTime - (this.durationOf(SKILL) ?? UNKNOWN_PHASE), 0) : undefined;
  }

  private lengthOf(phases: readonly string[], { id, skillType }: SkillRow): number {
    const { castingTime } = this;
    if (phases.length > 1) return Math.max(castingTime, 1, worldServices.publicCooldown(id) / 1000);
    const duration = this.durationOf(phases[0]!) ?? 1;
    const length = duration >= 1.7 ? 1.5 : Math.min(duration, 1);
    return HELD.includes(skillType) ? Math.max(length, castingTime) : length;
  }
}
