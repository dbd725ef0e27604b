import { MyUtils } from '../../core/my-utils';
import {
  getQiangHuaAttIdByPlace,
  getQiangHuaAttZhiByLvAndPlace,
  getQiangHuaSuitByLv,
} from '../../core/tables/queries/gear';
import type { Growth } from '../../ui/kit/growth-table';
import {
  type Compared,
  getCompareMagicAttr,
  getCompareNewMagicAttr,
  getCompareNewMagicAttr2,
} from '../model/attribute-lists';
import { inPercent } from '../model/attribute-texts';
import { sumGains } from './gains';
import { levelOf, levelsNow, tierNow } from './places';

/** What a place gives now and on the next level. */
export function growthsOf(place: number): Growth[] {
  const level = levelOf(place);
  const now = getQiangHuaAttZhiByLvAndPlace(level, place);
  const next = getQiangHuaAttZhiByLvAndPlace(level + 1, place);
  if (!now) return [];
  return getCompareNewMagicAttr2(getQiangHuaAttIdByPlace(place) ?? [], now, next).flatMap((line) => {
    if (!line) return [];
    const { name, value, value1 } = line;
    const gain = next && MyUtils.numFloatSub(Number(value1), Number(value));
    return { name, now: `${value}`, ...(next && { next: `${value1}`, gain: `${gain}` }) };
  });
}

/** The part by which places give more. */
const bonusNow = (): number => getQiangHuaSuitByLv(tierNow())?.strengVal[0] ?? 0;

/** What all places give together, with what the chain adds to it. */
export function totalAttributes(): Compared[] {
  const gains = levelsNow().flatMap((level, place) => {
    const values = getQiangHuaAttZhiByLvAndPlace(level, place) ?? [];
    return (getQiangHuaAttIdByPlace(place) ?? []).map((id, i) => [id, values[i] ?? 0] as const);
  });
  const sums = [...sumGains(gains, bonusNow())].filter(([, value]) => value > 0);
  return getCompareNewMagicAttr(
    sums.map(([id]) => id),
    sums.map(([, value]) => value),
  );
}

const NONE = 'N/A';

/** What the tier of the chain that was reached gives, beside the next one. Either may be missing. */
export function chainGrowths(): Growth[] {
  const now = getQiangHuaSuitByLv(tierNow());
  const next = getQiangHuaSuitByLv(tierNow() + 1);
  const attributes = [now?.magics ?? [], now?.magicsPars ?? [], next?.magics, next?.magicsPars] as const;
  const after = getCompareMagicAttr(...attributes, false);
  const [bonus, more] = [now?.strengVal[0], next?.strengVal[0]];
  return [
    { name: 'All Slots', now: `+${now?.strengLv ?? 0}`, next: next && `+${next.strengLv}` },
    ...getCompareMagicAttr(...attributes).map(({ name, value, change }, i) => ({
      name,
      now: now ? value : NONE,
      next: after[i]!.change,
      gain: change,
    })),
    {
      name: 'Enhance Bonus',
      now: bonus ? inPercent(bonus) : NONE,
      next: more ? inPercent(more) : undefined,
      gain: more ? inPercent(MyUtils.numFloatSub(more, bonus ?? 0)) : undefined,
    },
  ];
}
