import { SkillManager } from '../../combat/skills/skill-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { canTakePoint, talentsUnlockLevel } from './rules';
import { type PageSkillRow, pageSkillTable, type TalentRow, talentTable } from './talent-table';
import {
  makeTalents,
  pointsSpentOn,
  TALENT_COLUMN_COUNT,
  TALENT_ROW_COUNT,
  type TalentModel,
  type Talents,
  talentRowOf,
  talentsOnPage,
} from './talents';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Emitted when another talent page is in use. */
    VOCATION_TALENT_USE: [];
    /** A talent has risen by a level. */
    VOCATION_TALENT_UPGRADE: [id: string];
    /** All points of a page were taken back. */
    VOCATION_TALENT_RESET: [];
    /** The number of points has changed, or the server has sent all talents again. */
    VOCATION_TALENT_POINT_CHANGED: [];
  }
}

const { instance: events } = EventCenter;

/** Stores what the player has learned on his three talent pages, and which page is in use. */
export class TalentManager extends Singleton {
  static readonly vocationRow = TALENT_ROW_COUNT;
  static readonly vocationCol = TALENT_COLUMN_COUNT;
  /** Number of points that fill the bar of a page. */
  static readonly vocationTalentMaxNum = 30;
  /** Maximum number of pieces in the line to the talent above. */
  static readonly vocationTalentLineMaxNum = 5;

  /** Number of the page in use; 0: none. */
  currentTalentIndex = 0;
  private talents: Talents = new Map();
  private vocation = 0;
  private learnedCache?: readonly { row: Readonly<TalentRow> }[];

  static getSingleTalentDataFromIdAndLv(id: string | number, lv: number): Readonly<TalentRow> | undefined {
    return talentTable.get(`${id}_${lv}`);
  }

  static getTalentSkillsFromVocationAndType(vocation: number, page: number): Readonly<PageSkillRow>[] {
    return pageSkillTable.all().filter((one) => one.vocation === vocation && one.ascription === page);
  }

  static getTalentUnlockLevel(): number {
    return talentsUnlockLevel();
  }

  override _init(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_talent_point]) events.emit(EventType.VOCATION_TALENT_POINT_CHANGED);
    });
    // A skill set includes a talent page.
    this.on.addEvent(EventType.SKILL_PRESET_USE, () => {
      const { SkillPreSetIdx, skillPresetPlan } = SkillManager.getInstance();
      const page = skillPresetPlan.get(SkillPreSetIdx)?.talentIdx;
      if (page && page !== this.currentTalentIndex) this.setPageInUse(page);
    });
  }

  /** Number of talent points. Each page can spend all of them. */
  getAllTalentPNum(_page?: number): number {
    return GlobalData.playerData.getNetNumber(NET_ATT.net_talent_point);
  }

  getTalentPointFromAscription(page: number): number {
    return pointsSpentOn(this.getTalentModelFromAscription(page));
  }

  getTalentModelFromAscription(page: number): TalentModel[] {
    return talentsOnPage(this.ownTalents, page);
  }

  getSingleTalentData(id: string | number): TalentModel | undefined {
    return this.ownTalents.get(`${id}`);
  }

  /** Talents of any class, none of them learned. */
  getOtherTalentData(vocation: number, _level?: number): Talents {
    return makeTalents(vocation);
  }

  /** Talents that are learned on the page in use. */
  get learned(): readonly { row: Readonly<TalentRow> }[] {
    this.learnedCache ??= this.getTalentModelFromAscription(this.currentTalentIndex)
      .filter(({ lv }) => lv > 0)
      .map((talent) => ({ row: talentRowOf(talent) }));
    return this.learnedCache;
  }

  /** Whether the player has points left, and either a talent of the page in use can take them or no page is in use. */
  get canSpend(): boolean {
    const { currentTalentIndex: page } = this;
    const talents = this.getTalentModelFromAscription(page);
    if (this.getAllTalentPNum() <= pointsSpentOn(talents)) return false;
    return !page || talents.some((talent) => canTakePoint(talent, talents));
  }

  // Messages from the server

  setTalents({ page, talents }: Body<'TalentMsg'>): void {
    const levels = new Map(talents.map(({ id, lv }) => [id, lv]));
    for (const talent of this.ownTalents.values()) talent.lv = levels.get(talent.id) ?? 0;
    this.currentTalentIndex = page;
    this.learnedCache = undefined;
    events.emit(EventType.VOCATION_TALENT_POINT_CHANGED);
  }

  setPageInUse(page: number): void {
    this.currentTalentIndex = page;
    this.learnedCache = undefined;
    events.emit(EventType.VOCATION_TALENT_USE);
  }

  addLevel(id: string): void {
    const talent = this.getSingleTalentData(id);
    if (!talent) return;
    talent.lv++;
    this.learnedCache = undefined;
    events.emit(EventType.VOCATION_TALENT_UPGRADE, id);
  }

  clearPage(page: number): void {
    for (const talent of this.getTalentModelFromAscription(page)) talent.lv = 0;
    this.learnedCache = undefined;
    events.emit(EventType.VOCATION_TALENT_RESET);
  }

  /** The player's talents. They are created once for his class. */
  private get ownTalents(): Talents {
    const { vocation } = GlobalData.playerData;
    if (vocation !== this.vocation || !this.talents.size) {
      this.talents = makeTalents(vocation);
      this.vocation = vocation;
    }
    return this.talents;
  }
}
