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
import { widenArea } from './changed-skill';
import { AUTO_CAST_SKILL_TYPE, type LearnedSkill } from './learned-skill';
import { levelIdOf } from './skill-const';
import { currentSkill } from './skill-now';
import type { SkillOrderRow } from './skill-order-table';
import { type SkillDataRow, skillTable } from './skill-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    SKILL_RESETCD: [skillId: number, change?: number];
    /** `change`: milliseconds by which the cooldown ends later. */
    SKILL_CDCHNAGE: [skillId: number, change: number];
    /** The learned skills have changed. */
    SKILL_CHANGE_UP: [];
    SKILL_PRESET_USE: [];
  }
}

type SkillRecord = Body<'SkillMsg'>;

/** Skill set that the player has arranged. For the set in use, the skills are those in the quick bar. */
class SkillPlan {
  readonly talentIdx: number;
  name: string;
  private readonly index: number;
  private readonly savedSkills: readonly QuickSkill[];

  constructor({ index, name, skillQuicks, talentIdx }: Body<'SkillPlan'>) {
    this.index = index;
    this.name = name;
    this.savedSkills = skillQuicks;
    this.talentIdx = talentIdx;
  }

  get skillQuicks(): readonly QuickSkill[] {
    const isUsed = this.index === SkillManager.getInstance().SkillPreSetIdx;
    return isUsed ? [...GlobalData.playerData.skillQuickMap.values()] : this.savedSkills;
  }
}

const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;

/** Keeps the skills that the character has learned, and gives access to the skill table. */
export class SkillManager extends Singleton {
  /** Ids of the skills that the player has pressed too early. They are cast next, in this order. */
  readonly prioritySkill: number[] = [];
  /** Ids of learned skills that the player hasn't looked at yet. */
  readonly newSkillIds: number[] = [];
  /** Ids of the skills that were cast and allow a follow-up skill. */
  readonly releasableSkillIds: string[] = [];
  /** Id of the trap that shows the effect of a trap skill. */
  skillTrapID = '';
  SkillPreSetIdx = 0;
  readonly skillPresetPlan = new Map<number, SkillPlan>();
  private readonly talentCounts = new Map<number, number>();
  private readonly runeCounts = new Map<number, number>();

  /** Returns a learned skill, or `null` if the character hasn't learned it. */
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

  /** Bonus of talents for a property of a skill. */
  static getSkillAttrChangeValue(skillId: number, key: string): number {
    return combatServices.talentChange(skillId, key);
  }

  /** Bonus of runes for a property of a skill. */
  static getFuwenAttrChangeValue(skillId: number, key: string): number {
    return combatServices.runeChange(skillId, key);
  }

  /** Bonus of talents and runes together. */
  static getBonusOfTalentsAndRunes(skillId: number | string, key: string): number {
    const id = Number(skillId);
    return SkillManager.getSkillAttrChangeValue(id, key) + SkillManager.getFuwenAttrChangeValue(id, key);
  }

  static getChangedRangePars(skillId: number, pars: SkillDataRow['mainAttrScopePars']) {
    return widenArea(pars, SkillManager.getBonusOfTalentsAndRunes(skillId, 'range'));
  }

  /**
   * Returns where a skill without a target takes effect: ahead of the character, up to its range or the first obstacle.
   */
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

  /** Whether walking interrupts the cast. Hunters can shoot while they run. */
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

  /** Rows of the skill sets that players arrange themselves. */
  static get customProgramsCfg() {
    return getSkillOrdersByVocation<SkillOrderRow>().filter(({ typeValue }) => typeValue === SkillOrderType.Custom);
  }

  // Learned skills

  /** Replaces all learned skills. Auto-battle casts them in the order of the list. */
  setSkills(list: readonly SkillRecord[]): void {
    const { playerData } = GlobalData;
    const known = playerData.skillInfo;
    playerData.skillInfo = {};
    for (const taught of list) storeSkillRecord(taught, known[taught.id]);
    const isAuto = ({ id, type }: SkillRecord) => type === AUTO_CAST_SKILL_TYPE && playerData.skillInfo[id];
    playerData.autoSkillList = list.filter(isAuto).map(({ id }) => id);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  }

  /** Adds a learned skill or updates it. Auto-battle casts a new skill first. */
  updateSkill(taught: SkillRecord): void {
    const { skillInfo, autoSkillList } = GlobalData.playerData;
    const { id, type } = taught;
    if (!skillInfo[id]) this.newSkillIds.push(Number(id));
    if (type !== AUTO_CAST_SKILL_TYPE) ArrayUtils.removeByValue(autoSkillList, id);
    else if (!autoSkillList.includes(id)) autoSkillList.unshift(id);
    storeSkillRecord(taught, skillInfo[id]);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  }

  // Skill sets

  /** Whether the player has a second set, so that he can switch. */
  get SkillPresetUnlocked(): boolean {
    const second = SkillManager.customProgramsCfg[1];
    return !!second && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= second.unclock;
  }

  /** Sets the player's own skill sets, and which of them is in use. */
  setPlans({ index, plans }: Body<'SkillUseRes'>): void {
    this.SkillPreSetIdx = index;
    this.skillPresetPlan.clear();
    for (const plan of plans) this.skillPresetPlan.set(plan.index, new SkillPlan(plan));
  }

  // Cooldowns and casting times

  getFinalCD(skillId: number, skill = SkillManager.getSkill(skillId)): number {
    return skill ? currentSkill(skill.model).cd : 0;
  }

  /**
   * Delays the end of a cooldown by `change` milliseconds; 0 ends it. Skills on the quick bar are left out, as their
   * buttons do this.
   */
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
      ? currentSkill(row).castingTime
      : row.castingTime / (1 + caster.getData().getNumber(NET_ATT.net_jiSu));
  }

  getNeedSing(caster: ThingBase, levelId: string): boolean {
    return this.getCastingTime(caster, levelId) > 0;
  }

  // Charges in addition to the first one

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

  // Conditions that talents and runes change

  getSingChanged(skillId: string): boolean {
    return SkillManager.getBonusOfTalentsAndRunes(skillId, 'cast') !== 0;
  }

  /** Ids of the skills that no longer cost anything. */
  get expendChangeSkills(): string[] {
    const skills = Object.entries(GlobalData.playerData.skillInfo as Record<string, LearnedSkill>);
    return skills.filter(([, { model }]) => model.expend[1] && !currentSkill(model).expend[1]).map(([id]) => id);
  }

  noNeedCheckCon(skillId: string): boolean {
    return SkillManager.getBonusOfTalentsAndRunes(skillId, 'free') > 0;
  }

  noNeedCheckHp(skillId: string): boolean {
    return SkillManager.getBonusOfTalentsAndRunes(skillId, 'checkHp') >= 1;
  }

  /** Whether no buff prevents auto-battle from casting the skill. */
  buffSkillCanUse(skillId: string): boolean {
    const buffs = [...(ownPlayer()?.buffData.values() ?? [])];
    return !buffs.some(({ model }) => model.withheldSkills?.some((id) => `${id}` === skillId));
  }

  checkFuWenUpgradeRed(skillId: number): boolean {
    return combatServices.canRaiseRune(skillId);
  }

  // Casts

  /** Notes that a skill was cast, so that its follow-up skills are allowed. */
  refreshConSkill(skillId: string): void {
    if (!this.releasableSkillIds.includes(skillId)) this.releasableSkillIds.push(skillId);
  }

  /** Called when a skill with conditions was cast. If it was a follow-up skill, it isn't allowed again. */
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

/** Stores a learned skill. A known one is updated in place, as other objects hold it. */
function storeSkillRecord({ id, lv, exp, type, releaseNum, cdLeft }: SkillRecord, known: unknown): void {
  const model = SkillManager.getSkillCfgByLvId(Number(id), lv);
  if (!model) {
    MyLog.warn(`no skill ${id} at level ${lv}`);
    return;
  }
  const cdEndTime = cdLeft > 0 ? SvrTimeUtils.getSvrTime() + cdLeft : 0;
  const skill: Omit<LearnedSkill, 'intervalEndTime'> = { id: Number(id), lv, exp, type, model, releaseNum, cdEndTime };
  GlobalData.playerData.skillInfo[id] = Object.assign(known ?? { intervalEndTime: 0 }, skill);
}
