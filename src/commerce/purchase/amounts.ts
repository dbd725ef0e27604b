import { FAKE_ITEM } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Reward } from '../../core/reward-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable, PackList, type RechargeRow, rechargeTable } from '../../core/tables/packs';
import { PLATFORM } from '../../login/platform/platform';
import { PlatformManager } from '../../login/platform/platform-manager';
import { RechargeManager } from './recharge-manager';

type AmountRow = Readonly<RechargeRow>;

const DIAMONDS_TYPE = 1;
const CRYSTALS_TYPE = 17;
/** Display type of amounts that only accounts with GM rights see. */
const GM_ONLY_DISPLAY_TYPE = 2;

/** Id of an amount that some platforms don't sell, and these platforms. */
const RESTRICTED_AMOUNT_ID = '2010';
const platformsWithoutRestrictedAmount: readonly string[] = [PLATFORM.vuskquick, PLATFORM.qovextap, PLATFORM.qovexhy];

/** Amounts of diamonds that this build of the game sells. */
export function diamondAmounts(): AmountRow[] {
  const rows = ConfigManager.getRechargeDatas(DIAMONDS_TYPE, GlobalData.playerData.gm);
  if (PlatformManager.isMiniGame())
    return rows.filter(
      ({ platformId, showType }) => platformId === PLATFORM.qovexwx || Number(showType) === GM_ONLY_DISPLAY_TYPE,
    );
  const isSold = ({ id }: AmountRow) =>
    `${id}` !== RESTRICTED_AMOUNT_ID || !platformsWithoutRestrictedAmount.includes(PlatformManager.pid);
  return rows.filter((row) => !row.platformId && isSold(row));
}

/** Ids of all amounts of diamonds and crystals, for any platform and account. */
export const allAmountIds = (): string[] =>
  rechargeTable
    .all()
    .filter(({ goodsType }) => [DIAMONDS_TYPE, CRYSTALS_TYPE].includes(Number(goodsType)))
    .map(({ id }) => id);

/** Purchase ids of the packs with a legendary outfit or mount. */
export const legendPurchaseIds = (): string[] =>
  giftTable
    .all()
    .filter(({ type }) => Number(type) === PackList.LEGENDS)
    .flatMap(({ goodId }) => RechargeManager.getRechargeDataById(goodId)?.id ?? []);

export const crystalAmounts = (): AmountRow[] => ConfigManager.getYuanjingRechargeDatas();

/** Extra reward for the first purchase of an amount; `undefined` if the player has had that reward. */
export function firstPurchaseBonus({ id, magicPars }: AmountRow): { money: number; count: number } | undefined {
  const [money, count] = magicPars?.[0]?.[0] ?? [];
  if (!money || !count || RechargeManager.getInstance().getRechargeGiftStateById(id)) return undefined;
  return { money, count };
}

/** Crystals in the pack of an amount. */
export function crystalsIn({ goodId }: AmountRow): Reward {
  const [tempId, count] = RechargeManager.getInstance().getGiftDataById(goodId)?.itemId[0] ?? [FAKE_ITEM.YUANJING, 0];
  return { tempId, count: Number(count) };
}

/** Everything that the player gets if he buys an amount now. */
export function purchaseRewards(row: AmountRow): Reward[] {
  const bonus = firstPurchaseBonus(row)?.count ?? 0;
  if (Number(row.goodsType) === DIAMONDS_TYPE) return [{ tempId: FAKE_ITEM.GOLD, count: row.gold + bonus }];
  const isCrystals = Number(row.goodsType) === CRYSTALS_TYPE;
  const diamonds = isCrystals ? bonus : row.gold;
  const goods = isCrystals ? [crystalsIn(row)] : ConfigManager.getGiftRewardByRechargeId(row.id);
  return [...(diamonds ? [{ tempId: FAKE_ITEM.GOLD, count: diamonds }] : []), ...goods];
}
