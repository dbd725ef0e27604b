import { SkillType } from '../../core/constants/codes';
import type { SkillDataRow } from './skill-table';

type SkillConfig = Readonly<SkillDataRow>;
type ScopePars = SkillDataRow['mainAttrScopePars'];

/** Returns the bonus of talents, or of runes, for a property of a skill. `key`: name of the bonus. */
export type BonusLookup = (key: string) => number;

/** Skill as changed by the talents and runes of a character. */
export interface ChangedSkill extends SkillDataRow {
  /** How often the skill can be used before its cooldown. */
  charges: number;
  /** Maximum number of targets. */
  targets: number;
}

/** Indexes in the parameters of an area: its sizes, and the maximum number of targets. */
const AREA_SIZES_INDEX = 2;
const MAX_TARGETS_INDEX = 4;

/**
 * Returns a skill as changed by talents and runes. The server uses this function too, so that client and server agree.
 */
export function applyBonuses(row: SkillConfig, talents: BonusLookup, runes: BonusLookup): ChangedSkill {
  const { mainAttrScopePars: pars = [], releaseCon = [], releaseConPars = [] } = row;
  const sum: BonusLookup = (key) => talents(key) + runes(key);
  const isFree = sum('free') > 0;
  const health = releaseCon.includes('checkHp') ? sum('checkHp') : 0;
  const count = Number(pars[MAX_TARGETS_INDEX]?.[0] ?? 0);
  const targets = count ? count + roundDown(sum('targetAdd')) : 1;
  const reach = (group: readonly string[], i: number) =>
    i === MAX_TARGETS_INDEX && count ? [`${targets}`, ...group.slice(1)] : group;
  // Fights call this all the time: unchanged fields are inherited from the row instead of copied.
  return Object.assign(Object.create(row) as SkillDataRow, {
    cd: row.cd * remainingShare(sum('cd')),
    // A shorter casting time would only give a ticking channel fewer ticks.
    castingTime: row.castingTime * (row.skillType === SkillType.YINDAO2 ? 1 : remainingShare(sum('cast'))),
    expend: isFree ? [] : skillCostOf(row, talents, runes),
    releaseCon: isFree ? [] : releaseCon,
    releaseConPars: health > 0 ? [`${health}`, ...releaseConPars.slice(1)] : releaseConPars,
    mainAttrScopePars: widenArea(pars, sum('range')).map(reach),
    charges: 1 + roundDown(sum('skillCount')),
    targets,
  });
}

/** Returns the parameters of an area with its sizes increased by a share. A sector keeps its angle. */
export function widenArea(pars: ScopePars, part: number): ScopePars {
  if (!part) return pars;
  const isSector = pars[1]?.[0] === 'sx';
  const grow = (size: string, i: number) => (isSector && i > 0 ? size : `${Number(size) * (1 + part)}`);
  return pars.map((group, i) => (i === AREA_SIZES_INDEX ? group.map(grow) : group));
}

/** Share that is left after a reduction. */
const remainingShare = (part: number): number => Math.max(0, 1 - part);

/** Rounds down: a rune that brings one and a half charges counts as one. */
export const roundDown = (count: number): number => Math.floor(count + 1e-6);

/** Cost of a skill. Talents change it by a share, runes by an amount. Fractions are rounded up. */
function skillCostOf(
  { expend: [kind, amount] = [] }: SkillConfig,
  talents: BonusLookup,
  runes: BonusLookup,
): readonly number[] {
  if (!kind || !amount) return [];
  const price = amount * (1 + talents('consumNuqiRate') + talents('consumFaliRate')) + runes('consumFaliRate');
  // Without the tolerance, 30 × 1.1 would be rounded up to 34.
  const whole = Math.ceil(price - 1e-6);
  return whole > 0 ? [kind, whole] : [];
}
