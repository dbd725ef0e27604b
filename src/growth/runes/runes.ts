import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { SkillRune } from '../../core/record/login-records';
import { LanguageConst } from '../../core/texts/language-const';
import { getAllItemInfoById, getRealItems } from '../../items/model/holdings';
import { type Price, priceOf } from '../../items/widgets/prices';
import type { Body } from '../../net/bodies';
import type { SkillPicture } from '../../ui/kit/medallion';
import type { QualityId } from '../../ui/kit/theme';
import { type ChangeKey, changeOf } from '../changes';
import { type RuneRankRow, type RuneRow, runeLevelTable, runeRankTable, runeTable } from './rune-table';

export const SYSTEM = 'so_fuwen';
const { runePackage } = ItemIndex;

/** Of a rune: 0 is known and not active yet. */
const KNOWN = 0;

/** A rune that belongs to one of the player's skills, with its row. */
export interface OwnRune extends SkillRune {
  row: Readonly<RuneRow>;
}

/** By quality, in a sentence. */
export const qualityNames = [...LanguageConst.qualityName.slice(0, 4), 'Legendary'] as const;
/** As the interface counts them: there is none that is common. */
export const qualityOf = ({ quality }: Pick<RuneRow, 'quality'>): QualityId => (quality + 1) as QualityId;

export const skillNameOf = ({ skill }: Pick<RuneRow, 'skill'>): string =>
  SkillManager.getSkillCfgByLvId(skill, 0)?.name ?? '';

export const vocationOf = (tempId: string): number => {
  const skill = runeTable.get(tempId)?.skill;
  return Number((skill && SkillManager.getSkillCfgByLvId(skill, 0)?.vocation[0]) ?? 0);
};

// What he has

export function keepRunes({ skillId, list }: Body<'FuWenInfo'>): void {
  const { playerData } = GlobalData;
  playerData.skillFuWenInfo = new Map([...playerData.skillFuWenInfo, [skillId, list]]);
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
}

const withRow = (rune: SkillRune): OwnRune[] => {
  const row = runeTable.get(rune.id);
  return row ? [{ ...rune, row }] : [];
};

/** Also those that he could activate. */
export const runesOf = (skillId: number): OwnRune[] =>
  (GlobalData.playerData.skillFuWenInfo.get(`${skillId}`) ?? []).flatMap(withRow);

export const activeRunesOf = (skillId: number): OwnRune[] => runesOf(skillId).filter(isActive);
export const isActive = ({ status }: SkillRune): boolean => status !== KNOWN;
export const isEnabled = ({ qiYong }: Pick<SkillRune, 'qiYong'>): boolean => qiYong === 1;

export const enabledRuneOf = (skillId: number): OwnRune | undefined => runesOf(skillId).find(isEnabled);

/** A skill as somebody else has it, who has these runes for it. */
export const picturedWith = (
  skill: Pick<LearnedSkill, 'id' | 'model'>,
  runes: readonly Pick<SkillRune, 'id' | 'qiYong'>[],
): SkillPicture =>
  skillPicture(skill, runeTable.get(runes.find(isEnabled)?.id ?? '')?.skillImg || skill.model.skillImg);

/** The active one of the same kind. */
export const rivalOf = ({ skill, type }: Readonly<RuneRow>): OwnRune | undefined =>
  activeRunesOf(skill).find(({ row }) => row.type === type);

export const rankRowOf = ({ row, jie }: OwnRune, more = 0): Readonly<RuneRankRow> | undefined =>
  runeRankTable.get(`${row.quality}_${jie + more}`);

/** How strong it is at a rank. */
export const rateAt = ({ quality }: Readonly<RuneRow>, jie: number): number =>
  runeRankTable.get(`${quality}_${jie}`)?.rate ?? 1;

type RunesBySkill = typeof GlobalData.playerData.skillFuWenInfo;

/** By the record that they stand in: fights ask for them all the time. */
const enabledIn = new WeakMap<RunesBySkill, readonly { row: Readonly<RuneRow>; rate: number }[]>();

function findEnabled(record: RunesBySkill) {
  const runes = [...record.values()].flat().filter(isEnabled).flatMap(withRow);
  const enabled = runes.map(({ row, jie }) => ({ row, rate: rateAt(row, jie) }));
  enabledIn.set(record, enabled);
  return enabled;
}

/** What the enabled runes add to a property of a skill. */
export function runeChange(skillId: number, key: string): number {
  const record = GlobalData.playerData.skillFuWenInfo;
  return changeOf(enabledIn.get(record) ?? findEnabled(record), skillId, key as ChangeKey);
}

// What can be done

/** A rune in his bag: its skill can use it, and it is new or better than the one there. */
export function isUseful(row: Readonly<RuneRow>): boolean {
  const rival = rivalOf(row);
  return SkillManager.checkSKillIsUnlock(row.skill) && (!rival || rival.row.quality < row.quality);
}

/** Runes of this kind that its next rank may take: none that are better. */
const countKin = ({ type, quality }: Readonly<RuneRow>): number =>
  runeTable
    .all()
    .filter((row) => row.type === type && row.quality <= quality)
    .flatMap(({ id }) => getAllItemInfoById(id, runePackage, false))
    .reduce((sum, { count }) => sum + count, 0);

export interface RuneStep {
  isRank: boolean;
  price: Price;
}

/** What raises an active rune: a level, or a rank where no more levels are left; nothing at the end of the road. */
export function nextStep(rune: OwnRune): RuneStep | undefined {
  const { row, lv } = rune;
  const isRank = lv >= (rankRowOf(rune)?.upper ?? 0);
  const next = isRank ? rankRowOf(rune, 1) : runeLevelTable.get(`${row.quality}_${lv + 1}`);
  if (!next) return undefined;
  const [id = '', need] = next.cost;
  const price = priceOf(isRank ? row.id : id, Number(need));
  return { isRank, price: isRank ? { ...price, have: countKin(row) } : price };
}

export function canRaise(rune: OwnRune): boolean {
  const price = nextStep(rune)?.price;
  return !!price && price.have >= price.need;
}

/** The enabled one: nobody wants to be told of all others. */
export function canRaiseRune(skillId: number): boolean {
  const rune = enabledRuneOf(skillId);
  return !!rune && canRaise(rune);
}

/** None is enabled, or a better one lies in the bag. */
export function canEnableRune(skillId: number): boolean {
  if (!SkillManager.checkSKillIsUnlock(skillId)) return false;
  if (!enabledRuneOf(skillId) && activeRunesOf(skillId).length) return true;
  return heldRunes().some((row) => row.skill === skillId && isUseful(row));
}

/** What lies in his bag of runes. */
export const heldRunes = (): Readonly<RuneRow>[] =>
  getRealItems(runePackage).flatMap(({ tempId }) => runeTable.get(tempId) ?? []);

export const skillsWithRunes = (): number[] => [...GlobalData.playerData.skillFuWenInfo.keys()].map(Number);
