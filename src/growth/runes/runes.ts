import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { SkillRune } from '../../core/record/login-records';
import { LanguageConst } from '../../core/texts/language-const';
import { getAllItemInfoById, getRealItems } from '../../items/model/owned-items';
import { type Price, priceOf } from '../../items/widgets/prices';
import type { Body } from '../../net/bodies';
import type { SkillPicture } from '../../ui/kit/medallion';
import type { QualityId } from '../../ui/kit/theme';
import { type SkillChangeKey, sumOfSkillChanges } from '../changes';
import { type RuneRankRow, type RuneRow, runeLevelTable, runeRankTable, runeTable } from './rune-table';

export const RUNES_FEATURE_ID = 'so_fuwen';
const { runePackage } = ItemIndex;

/** Status of a rune that isn't active yet. */
const INACTIVE_RUNE_STATUS = 0;

/** Rune of one of the player's skills, with its table row. */
export interface OwnRune extends SkillRune {
  row: Readonly<RuneRow>;
}

/** Names of the qualities, as they stand in sentences. */
export const runeQualityNames = [...LanguageConst.qualityName.slice(0, 4), 'Legendary'] as const;
/** Quality for the interface, where 1 is common. There are no common runes. */
export const qualityOf = ({ quality }: Pick<RuneRow, 'quality'>): QualityId => (quality + 1) as QualityId;

export const skillNameOf = ({ skill }: Pick<RuneRow, 'skill'>): string =>
  SkillManager.getSkillCfgByLvId(skill, 0)?.name ?? '';

export const runeClassOf = (tempId: string): number => {
  const skill = runeTable.get(tempId)?.skill;
  return Number((skill && SkillManager.getSkillCfgByLvId(skill, 0)?.vocation[0]) ?? 0);
};

// The player's runes

export function setRunes({ skillId, list }: Body<'FuWenInfo'>): void {
  const { playerData } = GlobalData;
  playerData.skillFuWenInfo = new Map([...playerData.skillFuWenInfo, [skillId, list]]);
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
}

const withTableRow = (rune: SkillRune): OwnRune[] => {
  const row = runeTable.get(rune.id);
  return row ? [{ ...rune, row }] : [];
};

/** Runes of a skill, including those that the player could activate. */
export const runesOf = (skillId: number): OwnRune[] =>
  (GlobalData.playerData.skillFuWenInfo.get(`${skillId}`) ?? []).flatMap(withTableRow);

export const activeRunesOf = (skillId: number): OwnRune[] => runesOf(skillId).filter(isRuneActive);
export const isRuneActive = ({ status }: SkillRune): boolean => status !== INACTIVE_RUNE_STATUS;
export const isRuneEnabled = ({ qiYong }: Pick<SkillRune, 'qiYong'>): boolean => qiYong === 1;

export const enabledRuneOf = (skillId: number): OwnRune | undefined => runesOf(skillId).find(isRuneEnabled);

/** Icon of a skill for another player, who has these runes. */
export const skillPictureWith = (
  skill: Pick<LearnedSkill, 'id' | 'model'>,
  runes: readonly Pick<SkillRune, 'id' | 'qiYong'>[],
): SkillPicture =>
  skillPicture(skill, runeTable.get(runes.find(isRuneEnabled)?.id ?? '')?.skillImg || skill.model.skillImg);

/** Active rune of the same type. */
export const activeRuneLike = ({ skill, type }: Readonly<RuneRow>): OwnRune | undefined =>
  activeRunesOf(skill).find(({ row }) => row.type === type);

export const rankRowOf = ({ row, jie }: OwnRune, more = 0): Readonly<RuneRankRow> | undefined =>
  runeRankTable.get(`${row.quality}_${jie + more}`);

/** Strength of a rune at a rank. */
export const runeStrengthAt = ({ quality }: Readonly<RuneRow>, jie: number): number =>
  runeRankTable.get(`${quality}_${jie}`)?.rate ?? 1;

type RunesBySkill = typeof GlobalData.playerData.skillFuWenInfo;

/** Enabled runes, cached by the record that contains them: fights need them all the time. */
const enabledRunesCache = new WeakMap<RunesBySkill, readonly { row: Readonly<RuneRow>; rate: number }[]>();

function findEnabledRunes(record: RunesBySkill) {
  const runes = [...record.values()].flat().filter(isRuneEnabled).flatMap(withTableRow);
  const enabled = runes.map(({ row, jie }) => ({ row, rate: runeStrengthAt(row, jie) }));
  enabledRunesCache.set(record, enabled);
  return enabled;
}

/** Sum of what the enabled runes change about a property of a skill. */
export function changeByRunes(skillId: number, key: string): number {
  const record = GlobalData.playerData.skillFuWenInfo;
  return sumOfSkillChanges(enabledRunesCache.get(record) ?? findEnabledRunes(record), skillId, key as SkillChangeKey);
}

// Checks of what the player can do

/** Whether a rune's skill can use it, and the rune is new or better than the active one. */
export function isRuneUseful(row: Readonly<RuneRow>): boolean {
  const rival = activeRuneLike(row);
  return SkillManager.checkSKillIsUnlock(row.skill) && (!rival || rival.row.quality < row.quality);
}

/** Number of runes in the bag that the next rank can use up: those of the same type that aren't better. */
const countRankMaterial = ({ type, quality }: Readonly<RuneRow>): number =>
  runeTable
    .all()
    .filter((row) => row.type === type && row.quality <= quality)
    .flatMap(({ id }) => getAllItemInfoById(id, runePackage, false))
    .reduce((sum, { count }) => sum + count, 0);

export interface RuneStep {
  isRank: boolean;
  price: Price;
}

/** Next step of an active rune: a level, or a rank after the last level. `undefined` after the last step. */
export function nextRuneStep(rune: OwnRune): RuneStep | undefined {
  const { row, lv } = rune;
  const isRank = lv >= (rankRowOf(rune)?.upper ?? 0);
  const next = isRank ? rankRowOf(rune, 1) : runeLevelTable.get(`${row.quality}_${lv + 1}`);
  if (!next) return undefined;
  const [id = '', need] = next.cost;
  const price = priceOf(isRank ? row.id : id, Number(need));
  return { isRank, price: isRank ? { ...price, have: countRankMaterial(row) } : price };
}

export function canPayNextRuneStep(rune: OwnRune): boolean {
  const price = nextRuneStep(rune)?.price;
  return !!price && price.have >= price.need;
}

/** Whether the enabled rune of a skill can be raised. Others aren't checked, as that would give too many red dots. */
export function canRaiseRune(skillId: number): boolean {
  const rune = enabledRuneOf(skillId);
  return !!rune && canPayNextRuneStep(rune);
}

/** Whether a skill has no enabled rune although one is active, or a better rune lies in the bag. */
export function canEnableRune(skillId: number): boolean {
  if (!SkillManager.checkSKillIsUnlock(skillId)) return false;
  if (!enabledRuneOf(skillId) && activeRunesOf(skillId).length) return true;
  return runesInBag().some((row) => row.skill === skillId && isRuneUseful(row));
}

/** Runes in the player's bag. */
export const runesInBag = (): Readonly<RuneRow>[] =>
  getRealItems(runePackage).flatMap(({ tempId }) => runeTable.get(tempId) ?? []);

export const skillsWithRunes = (): number[] => [...GlobalData.playerData.skillFuWenInfo.keys()].map(Number);
