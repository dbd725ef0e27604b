import { SkillType } from '../../core/constants/codes';
import type { SkillDataRow } from './skill-table';

type Row = Readonly<SkillDataRow>;
type ScopePars = SkillDataRow['mainAttrScopePars'];

/** What talents, or runes, add to a property of a skill, by the name of the change. */
export type Added = (key: string) => number;

/** A skill as somebody has it. */
export interface ChangedSkill extends SkillDataRow {
  /** How often it can be used before it must rest. */
  charges: number;
  /** How many it reaches at most. */
  targets: number;
}

/** Of the parameters of an area: its sizes, and how many it reaches. */
const SIZES = 2;
const COUNT = 4;

/** What talents and runes make of a skill. The server reckons with it too: so nobody gets more than he has learned. */
export function changeSkill(row: Row, talents: Added, runes: Added): ChangedSkill {
  const { mainAttrScopePars: pars = [], releaseCon = [], releaseConPars = [] } = row;
  const sum: Added = (key) => talents(key) + runes(key);
  const isFree = sum('free') > 0;
  const health = releaseCon.includes('checkHp') ? sum('checkHp') : 0;
  const count = Number(pars[COUNT]?.[0] ?? 0);
  const targets = count ? count + wholeOf(sum('targetAdd')) : 1;
  const reach = (group: readonly string[], i: number) =>
    i === COUNT && count ? [`${targets}`, ...group.slice(1)] : group;
  // Fights ask for it all the time: what stays as it is isn't copied.
  return Object.assign(Object.create(row) as SkillDataRow, {
    cd: row.cd * leftOf(sum('cd')),
    // What ticks would only do less in less time.
    castingTime: row.castingTime * (row.skillType === SkillType.YINDAO2 ? 1 : leftOf(sum('cast'))),
    expend: isFree ? [] : priceOf(row, talents, runes),
    releaseCon: isFree ? [] : releaseCon,
    releaseConPars: health > 0 ? [`${health}`, ...releaseConPars.slice(1)] : releaseConPars,
    mainAttrScopePars: widen(pars, sum('range')).map(reach),
    charges: 1 + wholeOf(sum('skillCount')),
    targets,
  });
}

/** The area with a part added to its sizes; a sector keeps its angle. */
export function widen(pars: ScopePars, part: number): ScopePars {
  if (!part) return pars;
  const isSector = pars[1]?.[0] === 'sx';
  const grow = (size: string, i: number) => (isSector && i > 0 ? size : `${Number(size) * (1 + part)}`);
  return pars.map((group, i) => (i === SIZES ? group.map(grow) : group));
}

/** When some part of it is taken off. */
const leftOf = (part: number): number => Math.max(0, 1 - part);

/** A rune may bring one and a half: that is one. */
export const wholeOf = (count: number): number => Math.floor(count + 1e-6);

/** Talents change it by a part, runes by an amount. Nobody can pay half a point. */
function priceOf({ expend: [kind, amount] = [] }: Row, talents: Added, runes: Added): readonly number[] {
  if (!kind || !amount) return [];
  const price = amount * (1 + talents('consumNuqiRate') + talents('consumFaliRate')) + runes('consumFaliRate');
  // 30 × 1.1 is a little more than 33.
  const whole = Math.ceil(price - 1e-6);
  return whole > 0 ? [kind, whole] : [];
}
