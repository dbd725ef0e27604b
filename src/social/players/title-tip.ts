import { bonusesOf } from '../../growth/looks/exhibits';
import { WaiGuanType } from '../../growth/looks/look-rules';
import { kinds } from '../../growth/looks/look-tables';

const { ChengHao } = WaiGuanType;

/** What a title gives to whoever wears it; empty: there is no such title. */
export function titleTip(id: string): string {
  const row = kinds[ChengHao]!.row(id);
  if (!row) return '';
  const bonuses = bonusesOf(ChengHao, row, 1).map(({ name, now }) => `${name} ${now}`);
  return [row.name, ...bonuses].join('<br/>');
}
