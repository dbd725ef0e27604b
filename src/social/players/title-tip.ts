import { bonusesOf } from '../../growth/looks/exhibits';
import { WaiGuanType } from '../../growth/looks/look-rules';
import { lookKinds } from '../../growth/looks/look-tables';

const { ChengHao } = WaiGuanType;

/** Name and bonuses of a title; empty if the title doesn't exist. */
export function titleTip(id: string): string {
  const row = lookKinds[ChengHao]!.row(id);
  if (!row) return '';
  const bonuses = bonusesOf(ChengHao, row, 1).map(({ name, now }) => `${name} ${now}`);
  return [row.name, ...bonuses].join('<br/>');
}
