import { MyUtils } from '../../core/my-utils';
import {
  getQiangHuaAttIdByPlace,
  getQiangHuaAttZhiByLvAndPlace,
  getQiangHuaSuitByLv,
} from '../../core/tables/queries/gear';
import type { Growth } from '../../ui/kit/growth-table';
import {
  type ComparedAttribute,
  getCompareMagicAttr,
  getCompareNewMagicAttr,
  getCompareNewMagicAttr2,
} from '../model/attribute-lists';
import { percentageText } from '../model/attribute-texts';
import { sumAttributeGains } from './gains';
import { currentChainTier, slotLevelOf, slotLevels } from './slot-levels';

/** Attributes that a slot gives now and on the next level. */
export function slotGrowths(place: number): Growth[] {
  const level = slotLevelOf(place);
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

/** Share that the enhancement chain adds to the attributes of the slots. */
const chainBonusShare = (): number => getQiangHuaSuitByLv(currentChainTier())?.strengVal[0] ?? 0;

/** Attributes that all slots give together, including the bonus of the enhancement chain. */
export function totalAttributes(): ComparedAttribute[] {
  const gains = slotLevels().flatMap((level, place) => {
    const values = getQiangHuaAttZhiByLvAndPlace(level, place) ?? [];
    return (getQiangHuaAttIdByPlace(place) ?? []).map((id, i) => [id, values[i] ?? 0] as const);
  });
  const sums = [...sumAttributeGains(gains, chainBonusShare())].filter(([, value]) => value > 0);
  return getCompareNewMagicAttr(
    sums.map(([id]) => id),
    sums.map(([, value]) => value),
  );
}

const NO_VALUE = 'N/A';

/** Bonuses of the reached tier of the enhancement chain beside those of the next tier. Either tier may be missing. */
export function chainGrowths(): Growth[] {
  const now = getQiangHuaSuitByLv(currentChainTier());
  const next = getQiangHuaSuitByLv(currentChainTier() + 1);
  const attributes = [now?.magics ?? [], now?.magicsPars ?? [], next?.magics, next?.magicsPars] as const;
  const after = getCompareMagicAttr(...attributes, false);
  const [bonus, more] = [now?.strengVal[0], next?.strengVal[0]];
  return [
    ...getCompareMagicAttr(...attributes).map(({ name, value, change }, i) => ({
      name,
      now: now ? value : NO_VALUE,
      next: after[i]!.change,
      gain: now && change,
    })),
    {
      name: 'Enhance Bonus',
      now: bonus ? percentageText(bonus) : NO_VALUE,
      next: more ? percentageText(more) : undefined,
      gain: more && bonus ? percentageText(MyUtils.numFloatSub(more, bonus)) : undefined,
    },
  ];
}
