import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { zoneTable } from '../../world/maps/map-tables';

/** Where a day of a gift stands. */
export const Day = { UNPAID: -1, WAITING: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

/** Maps on which nobody wants to buy: their kinds. */
const BUSY_MAPS: readonly (number | undefined)[] = [5, 7, 10, 14];

const gifts = () => GlobalData.playerData.shouChongStatus ?? [];
const isOpen = () => services.isOpenById('so_shouchong');
export const isUnpaid = (gift?: { ints: readonly number[] }) => !!gift?.ints.every((day) => day === Day.UNPAID);

/** A day of some gift can be claimed. */
export const getShouChongRedPoint = (): boolean => gifts().some(({ ints }) => ints.includes(Day.CLAIMABLE));

/** Something is left to buy or to claim. */
export const isCheckAllGetShouChong = (): boolean =>
  isOpen() && gifts().some(({ ints }) => ints.some((day) => day !== Day.CLAIMED));

/** Some gift was never bought. */
export const isCheckAllBuy = (): boolean => isOpen() && gifts().some(isUnpaid);

/** Only whoever has bought nothing yet is called to it. */
export const isStillToBuy = (): boolean => isUnpaid(gifts()[0]);

/** In dungeons the button stays for players who have something to buy. */
export function isFirstRechargeShown(): boolean {
  const { curMapId } = GlobalData.playerData;
  if (services.platform.isInAppleReview || !isCheckAllGetShouChong()) return false;
  if (!GameUtils.isInstanceMap(curMapId)) return true;
  return isCheckAllBuy() && !BUSY_MAPS.includes(zoneTable.get(curMapId)?.special);
}
