import { SHANGCHENG_TYPE } from '../../core/constants/codes';
import type { ReputationArticleRow } from './reputation-tables';

/** The names of a reputation's levels, by their numbers. */
export const levelNames = ['', 'Neutral', 'Friendly', 'Honored', 'Revered', 'Exalted'] as const;

/** Who would like to buy. */
export interface Visitor {
  lv: number;
  /** The level of the reputation. */
  standing: number;
  /** Of the server; the first one is 1. */
  day: number;
}

/** Why it isn't for him yet: the last reason that holds. */
export function barFor(
  { buyDay, buylv: [kind, lv = 0], sheangwangType }: Pick<ReputationArticleRow, 'buyDay' | 'buylv' | 'sheangwangType'>,
  visitor: Visitor,
): string {
  if (sheangwangType > visitor.standing) return `Rep level: ${levelNames[sheangwangType] ?? ''}`;
  if (kind === SHANGCHENG_TYPE.SHANGCHENG_NOMAL && lv > visitor.lv) return `Character Lv: ${lv}`;
  return buyDay > visitor.day ? 'Server not yet open' : '';
}

export const isFor = ({ showClasss }: Pick<ReputationArticleRow, 'showClasss'>, vocation: number): boolean =>
  showClasss[0] === '0' || showClasss.includes(`${vocation}`);
