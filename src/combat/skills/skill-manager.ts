import { ArrayUtils } from '../../core/array-utils';
import { SkillOrderType, SkillType, VOCATION } from '../../core/constants/codes';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import type { QuickSkill } from '../../core/record/login-records';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { getSkillOrdersByVocation } from '../../core/tables/queries/character';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { g_cell_step, type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { MapGrid } from '../../world/grid/map-grid';
import type { ThingBase } from '../../world/things/thing-base';
import { ownPlayer } from '../own';
import { combatServices } from '../services';
import { widen } from './changed-skill';
import { AUTO, type LearnedSkill } from './learned-skill';
import { levelIdOf } from './skill-const';
import { skillNow } from './skill-now';
import type { SkillOrderRow } from './skill-order-table';
import { type SkillDataRow, skillTable } from './skill-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    SKILL_RESETCD: [skillId: number, change?: number];
    /** By how many milliseconds it is ready later. */
    SKILL_CDCHNAGE: [skillId: number, change: number];
    /** What he has learned has changed. */
    SKILL_CHANGE_UP: [];
    SKILL_PRESET_USE: [];
  }
}

type Taught = Body<'SkillMsg'>;

/** A set of skills that the player has arranged. While it is in use, it is what the slots hold. */
class SkillPlan {
  readonly talentIdx: number;
  name: string;
  private readonly index: number;
  private readonly kept: readonly QuickSkill[];

  constructor({ index, name, skillQuicks, talentIdx }: Body<'SkillPlan'>) {
    this.index = index;
    this.name = name;
    this.kept = skillQuicks;
    this.talentIdx = talentIdx;
  }

  get skillQuicks(): readonly QuickSkill[] {
    const isUsed = this.index === SkillManager.getInstance().SkillPreSetIdx;
    return isUsed ? [...GlobalData.playerData.skillQuickMap.values()] : this.kept;
  }
}

const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;

/** Knows the skills: those that the character has learned, and the rows of all others. */
export class SkillManager extends Singleton {
  /** Skills that the player has pressed too early: they are cast next, the first one first. */
  readonly prioritySkill: number[] = [];
  /** Learned, and not yet looked at. */
  readonly newSkillIds: number[] = [];
  /** After these, others can follow that ask for them. */
  readonly releasableSkillIds: string[] = [];
  /** The trap that shows what a trap skill does. */
  skillTrapID = '';
  SkillPreSetIdx = 0;
  readonly skillPresetPlan = new Map<number, SkillPlan>();
  private readonly talentCounts = new Map<number, number>();
  private readonly runeCounts = new Map<number, number>();

  /** Nothing when he hasn't learned it. */
  static getSkill(skillId: number): LearnedSkill | null {
    return (GlobalData.playerData.skillInfo[skillId] as LearnedSkill | undefined) ?? null;
  }

  static getSkillConfig(levelId: string): Readonly<SkillDataRow> | null {
    return skillTable.get(levelId) ?? null;
  }

  static getSkillCfgByLvId(skillId: number, level: number): Readonly<SkillDataRow> | null {
    return SkillManager.getSkillConfig(levelIdOf(skillId, level));
  }

  static getSkillIcon(name: string): string {
    return DownLoadUtils.getImgUrl(name, 'png', IMG_URL_TYPE.SKILL_ICON);
  }

  static getRealSkillIcon(skillId: number): string {
    return combatServices.skillIcon(skillId) || (SkillManager.getSkillCfgByLvId(skillId, 0)?.skillImg ?? '');
  }

  /** What talents add to a property of a skill. */
  static getSkillAttrChangeValue(skillId: number, key: string): number {
    return combatServices.talentChange(skillId, key);
  }

  /** What runes add to it. */
  static getFuwenAttrChangeValue(skillId: number, key: string): number {
    return combatServices.runeChange(skillId, key);
  }

  /** What both add. */
  static getChange(skillId: number | string, key: string): number {
    const id = Number(skillId);
    return SkillManager.getSkillAttrChangeValue(id, key) + SkillManager.getFuwenAttrChangeValue(id, key);
  }

  static getChangedRangePars(skillId: number, pars: SkillDataRow['mainAttrScopePars']) {
    return widen(pars, SkillManager.getChange(skillId, 'range'));
  }

  /** Where a skill happens that needs no target: ahead, as far as it reaches and the way is free. */
  static resetTargetPos(skillId: number, from: Point, dir: number): Point {
    const [x, y] = g_cell_step[ThingUtils.getLOrRByDir(dir)]!;
    const distance = SkillManager.getSkill(skillId)?.model.distance ?? 0;
    let point = from;
    for (let units = 1; units <= distance; units++) {
      const next = ThingUtils.getOffsetPixesPosByDir(from, { x, y }, units);
      const cell = ThingUtils.pixesPos2LogicPos(next.x, next.y);
      if (MapGrid.current.isBlocked(cell.x, cell.y)) break;
      point = next;
    }
    return point;
  }

  /** Whether walking ends the cast. Hunters shoot as they run. */
  static skillCanBreak(levelId: string): boolean {
    const row = SkillManager.getSkillConfig(levelId);
    if (row?.skillType === YINDAO2) return Number(row.vocation[0]) !== VOCATION.HUNTER;
    return row?.skillType === YINGCHANG || row?.skillType === YINDAO;
  }

  static checkSkillUp(skill: LearnedSkill | number): boolean {
    return combatServices.canRaiseSkill(idOf(skill));
  }

  static checkSKillIsUnlock(skill: LearnedSkill | number): boolean {
    return SkillManager.getSkill(idOf(skill)) !== null;
  }

  static checkSkillFuWenCanUse(skill: LearnedSkill | number): boolean {
    return combatServices.canEnableRune(idOf(skill));
  }

  /** The skill sets that players arrange. */
  static get customProgramsCfg() {
    return getSkillOrdersByVocation<SkillOrderRow>().filter(({ typeValue }) => typeValue === SkillOrderType.Custom);
  }

  // What he has learned

  /** All that there is, in the order in which he casts by himself. */
  learnAll(list: readonly Taught[]): void {
    const { playerData } = GlobalData;
    const known = playerData.skillInfo;
    playerData.skillInfo = {};
    for (const taught of list) keep(taught, known[taught.id]);
    const isAuto = ({ id, type }: Taught) => type === AUTO && playerData.skillInfo[id];
    playerData.autoSkillList = list.filter(isAuto).map(({ id }) => id);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  }

  /** One is new, or another than before. A new one is the first that he casts by himself. */
  learn(taught: Taught): void {
    const { skillInfo, autoSkillList } = GlobalData.playerData;
    const { id, type } = taught;
    if (!skillInfo[id]) this.newSkillIds.push(Number(id));
    if (type !== AUTO) ArrayUtils.removeByValue(autoSkillList, id);
    else if (!autoSkillList.includes(id)) autoSkillList.unshift(id);
    keep(taught, skillInfo[id]);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  }

  // His own sets

  /** With a second set there is something to switch. */
  get SkillPresetUnlocked(): boolean {
    const second = SkillManager.customProgramsCfg[1];
    return !!second && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= second.unclock;
  }

  /** The player's own sets, and which one is in use. */
  takePlans({ index, plans }: Body<'SkillUseRes'>): void {
    this.SkillPreSetIdx = index;
    this.skillPresetPlan.clear();
    for (const plan of plans) this.skillPresetPlan.set(plan.index, new SkillPlan(plan));
  }

  // How long it takes

  getFinalCD(skillId: number, skill = SkillManager.getSkill(skillId)): number {
    return skill ? skillNow(skill.model).cd : 0;
  }

  /** By so many milliseconds; without them it is ready. What lies on the quick bar, that shifts as it shows it. */
  shiftCd(skillId: number, change = 0): void {
    const { skillQuickMap } = GlobalData.playerData;
    const skill = SkillManager.getSkill(skillId);
    const now = SvrTimeUtils.getSvrTime();
    if (!skill || skill.cdEndTime <= now) return;
    if ([...skillQuickMap.values()].some((slot) => Number(slot.skillId) === skillId)) return;
    skill.cdEndTime = change ? skill.cdEndTime + change : now;
  }

  getCastingTime(caster: ThingBase, levelId: string): number {
    const row = SkillManager.getSkillConfig(levelId);
    if (!row) return 0;
    return caster.isOwn
      ? skillNow(row).castingTime
      : row.castingTime / (1 + caster.getData().getNumber(NET_ATT.net_jiSu));
  }

  getNeedSing(caster: ThingBase, levelId: string): boolean {
    return this.getCastingTime(caster, levelId) > 0;
  }

  // How often it can be used in a row, beyond once

  getTalentRelCount(skillId: number): number {
    return this.talentCounts.get(skillId) ?? 0;
  }

  getFuwenRelCount(skillId: number): number {
    return this.runeCounts.get(skillId) ?? 0;
  }

  updateTalentRelCount(skillId: number, count: number): void {
    this.talentCounts.set(skillId, count);
  }

  updateFuwenRelCount(skillId: number, count: number): void {
    this.runeCounts.set(skillId, count);
  }

  // What talents and runes change of the conditions

  getSingChanged(skillId: string): boolean {
    return SkillManager.getChange(skillId, 'cast') !== 0;
  }

  /** These use up nothing any more. */
  get expendChangeSkills(): string[] {
    const skills = Object.entries(GlobalData.playerData.skillInfo as Record<string, LearnedSkill>);
    return skills.filter(([, { model }]) => model.expend[1] && !skillNow(model).expend[1]).map(([id]) => id);
  }

  noNeedCheckCon(skillId: string): boolean {
    return SkillManager.getChange(skillId, 'free') > 0;
  }

  noNeedCheckHp(skillId: string): boolean {
    return SkillManager.getChange(skillId, 'checkHp') >= 1;
  }

  /** Whether no buff keeps it from being cast automatically. */
  buffSkillCanUse(skillId: string): boolean {
    const buffs = [...(ownPlayer()?.buffData.values() ?? [])];
    return !buffs.some(({ model }) => model.withheldSkills?.some((id) => `${id}` === skillId));
  }

  checkFuWenUpgradeRed(skillId: number): boolean {
    return combatServices.canRaiseRune(skillId);
  }

  // Casts

  /** It was cast: others may follow it now. */
  refreshConSkill(skillId: string): void {
    if (!this.releasableSkillIds.includes(skillId)) this.releasableSkillIds.push(skillId);
  }

  /** A skill with conditions was cast. Whatever it had to follow is used up. */
  releaseConditionSkill(skillId: number): void {
    const row = SkillManager.getSkill(skillId)?.model;
    if (row?.releaseCon.includes('checkConditionSkillId'))
      ArrayUtils.removeByValue(this.releasableSkillIds, row.releaseConPars[0]);
  }

  updatePrioritySkill(skillId: number): void {
    if (!this.prioritySkill.includes(skillId)) this.prioritySkill.push(skillId);
  }

  clearPrioritySkill(skillId: number): void {
    ArrayUtils.removeByValue(this.prioritySkill, skillId);
  }
}

const idOf = (skill: LearnedSkill | number): number => (typeof skill === 'number' ? skill : skill.id);

/** Whoever holds the record of a skill goes on with the same one. */
function keep({ id, lv, exp, type, releaseNum, cdLeft }: Taught, known: unknown): void {
  const model = SkillManager.getSkillCfgByLvId(Number(id), lv);
  if (!model) {
    MyLog.warn(`no skill ${id} at level ${lv}`);
    return;
  }
  const cdEndTime = cdLeft > 0 ? SvrTimeUtils.getSvrTime() + cdLeft : 0;
  const skill: Omit<LearnedSkill, 'intervalEndTime'> = { id: Number(id), lv, exp, type, model, releaseNum, cdEndTime };
  GlobalData.playerData.skillInfo[id] = Object.assign(known ?? { intervalEndTime: 0 }, skill);
}
