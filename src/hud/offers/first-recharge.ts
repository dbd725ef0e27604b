import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { zoneTable } from '../../world/maps/map-tables';

/** What a day of a gift is worth to the player. */
const DAY = { unpaid: -1, claimable: 1, claimed: 2 } as const;

/** Maps on which nobody wants to buy: their kinds. */
const BUSY_MAPS: readonly (number | undefined)[] = [5, 7, 10, 14];

const gifts = () => GlobalData.playerData.shouChongStatus ?? [];
const isOpen = () => services.isOpenById('so_shouchong');
export const isUnpaid = (gift?: { ints: readonly number[] }) => !!gift?.ints.every((day) => day === DAY.unpaid);

/** A day of some gift can be claimed. */
export const getShouChongRedPoint = (): boolean => gifts().some(({ ints }) => ints.includes(DAY.claimable));

/** Something is left to buy or to claim. */
export const isCheckAllGetShouChong = (): boolean =>
  isOpen() && gifts().some(({ ints }) => ints.some((day) => day !== DAY.claimed));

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
