import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { getMagicNameById } from '../../core/tables/queries/attributes';
import { shareOf } from '../../items/model/piece';
import type { Body } from '../../net/bodies';
import type { Growth } from '../../ui/kit/growth-table';

const BASE = ['naiLiVal', 'hpVal', 'defenseVal', 'attackStrenVal', 'magicStrenVal', 'zhenShiDefenseVal'];
const RATES = ['hpRate', 'liLiangRate', 'minJieRate', 'zhiLiRate'];
const ADVANCED = [
  'mingZhongVal',
  'baoJiVal',
  'jiSuVal',
  'quanNengVal',
  'jingZhunVal',
  'renXingVal',
  'zhaoJiaVal',
  'shanDuoVal',
  'geDangVal',
  ...RATES,
];

type Sum = Body<'AttrSum'>;

const inOrder = (sums: readonly Sum[], order: readonly string[]): Sum[] =>
  [...sums].sort((a, b) => order.indexOf(a.attrName) - order.indexOf(b.attrName));

/** What a rating is worth to the player, in percent. */
const percentOf = ({ attrName, attrNum }: Sum): number =>
  RATES.includes(attrName) ? attrNum * 100 : (shareOf(attrName, attrNum, GlobalData.playerData.level) ?? 0);

const nameOf = ({ attrName }: Sum): string => getMagicNameById(attrName) ?? attrName;

/** All that the collection adds: numbers, and ratings in percent. */
export function totalsOf(attrs: readonly Sum[]): { base: Growth[]; advanced: Growth[] } {
  const isBase = ({ attrName }: Sum) => BASE.includes(attrName);
  return {
    base: inOrder(attrs.filter(isBase), BASE).map((sum) => ({
      name: nameOf(sum),
      now: `+${MyUtils.GetPreciseDecimal(sum.attrNum, 2)}`,
    })),
    advanced: inOrder(
      attrs.filter((sum) => !isBase(sum)),
      ADVANCED,
    ).map((sum) => ({ name: nameOf(sum), now: `+${percentOf(sum).toFixed(2)}%`, kind: 'affix' as const })),
  };
}
