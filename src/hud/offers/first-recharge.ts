import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { zoneTable } from '../../world/maps/map-tables';

/** State of one day of a top-up gift. */
export const GiftDayState = { UNPAID: -1, WAITING: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

/** Types of maps on which nobody wants to buy anything. */
const BUSY_MAP_TYPES: readonly (number | undefined)[] = [5, 7, 10, 14];

const topUpGifts = () => GlobalData.playerData.shouChongStatus ?? [];
const isTopUpUnlocked = () => services.isOpenById('so_shouchong');
export const isGiftUnpaid = (gift?: { ints: readonly number[] }) =>
  !!gift?.ints.every((day) => day === GiftDayState.UNPAID);

/** Whether the reward of any day of any top-up gift can be claimed. */
export const getShouChongRedPoint = (): boolean =>
  topUpGifts().some(({ ints }) => ints.includes(GiftDayState.CLAIMABLE));

/** Whether any top-up gift is left to buy or to claim. */
export const isCheckAllGetShouChong = (): boolean =>
  isTopUpUnlocked() && topUpGifts().some(({ ints }) => ints.some((day) => day !== GiftDayState.CLAIMED));

/** Whether any top-up gift hasn't been bought yet. */
export const isCheckAllBuy = (): boolean => isTopUpUnlocked() && topUpGifts().some(isGiftUnpaid);

/** Whether the player has bought nothing yet. Only then does a bubble advertise the gifts. */
export const hasBoughtNothing = (): boolean => isGiftUnpaid(topUpGifts()[0]);

/** Whether the button is visible. In dungeons it stays for players who have something left to buy. */
export function isFirstRechargeShown(): boolean {
  const { curMapId } = GlobalData.playerData;
  if (services.platform.isInAppleReview || !isCheckAllGetShouChong()) return false;
  if (!GameUtils.isInstanceMap(curMapId)) return true;
  return isCheckAllBuy() && !BUSY_MAP_TYPES.includes(zoneTable.get(curMapId)?.special);
}
