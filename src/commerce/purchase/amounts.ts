import { FAKE_ITEM } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Reward } from '../../core/reward-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable, PackList, type RechargeRow, rechargeTable } from '../../core/tables/packs';
import { PLATFORM } from '../../login/platform/platform';
import { PlatformManager } from '../../login/platform/platform-manager';
import { RechargeManager } from './recharge-manager';

type Row = Readonly<RechargeRow>;

const DIAMONDS = 1;
const CRYSTALS = 17;
/** For accounts with rights. */
const HIDDEN = 2;

/** One amount isn't sold everywhere. */
const RARE = '2010';
const withoutRare: readonly string[] = [PLATFORM.vuskquick, PLATFORM.qovextap, PLATFORM.qovexhy];

/** The diamonds that this build sells. */
export function diamondAmounts(): Row[] {
  const rows = ConfigManager.getRechargeDatas(DIAMONDS, GlobalData.playerData.gm);
  if (PlatformManager.isMiniGame())
    return rows.filter(({ platformId, showType }) => platformId === PLATFORM.qovexwx || Number(showType) === HIDDEN);
  const isSold = ({ id }: Row) => `${id}` !== RARE || !withoutRare.includes(PlatformManager.pid);
  return rows.filter((row) => !row.platformId && isSold(row));
}

/** Of all that stands on one of the two lists, for whomever. */
export const listedIds = (): string[] =>
  rechargeTable
    .all()
    .filter(({ goodsType }) => [DIAMONDS, CRYSTALS].includes(Number(goodsType)))
    .map(({ id }) => id);

/** Of the packs with a legendary outfit or mount. */
export const legendIds = (): string[] =>
  giftTable
    .all()
    .filter(({ type }) => Number(type) === PackList.LEGENDS)
    .flatMap(({ goodId }) => RechargeManager.getRechargeDataById(goodId)?.id ?? []);

export const crystalAmounts = (): Row[] => ConfigManager.getYuanjingRechargeDatas();

/** What its first purchase still brings besides. */
export function bonusOf({ id, magicPars }: Row): { money: number; count: number } | undefined {
  const [money, count] = magicPars?.[0]?.[0] ?? [];
  if (!money || !count || RechargeManager.getInstance().getRechargeGiftStateById(id)) return undefined;
  return { money, count };
}

/** The crystals that lie in its pack. */
export function crystalsOf({ goodId }: Row): Reward {
  const [tempId, count] = RechargeManager.getInstance().getGiftDataById(goodId)?.itemId[0] ?? [FAKE_ITEM.YUANJING, 0];
  return { tempId, count: Number(count) };
}

/** All that it brings if it is bought now. */
export function gainsOf(row: Row): Reward[] {
  const bonus = bonusOf(row)?.count ?? 0;
  if (Number(row.goodsType) === DIAMONDS) return [{ tempId: FAKE_ITEM.GOLD, count: row.gold + bonus }];
  const isCrystals = Number(row.goodsType) === CRYSTALS;
  const diamonds = isCrystals ? bonus : row.gold;
  const goods = isCrystals ? [crystalsOf(row)] : ConfigManager.getGiftRewardByRechargeId(row.id);
  return [...(diamonds ? [{ tempId: FAKE_ITEM.GOLD, count: diamonds }] : []), ...goods];
}
