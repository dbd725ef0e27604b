import { BOSS_TREASURE_ID } from '../../combat/gathering/gathering';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { gameDayOf } from '../../core/time/game-day';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { storage } from '../../engine/storage';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';

export const CHEST_LEFT_WARNING = 'Your boss chest is still closed. The first one each day is free. Exit anyway?';

const todayAsText = (): string => `${gameDayOf(SvrTimeUtils.svrCurTime)}`;
const chestSeenKey = (): string => `ownChestSeen_${GlobalData.selfId}`;

/** Remembers that the player has seen today's price of the boss chest, so that no warning is needed any more. */
export function markOwnChestSeen(): void {
  storage.set(chestSeenKey(), todayAsText());
}

const findOwnChest = () =>
  ThingManager.instance
    .getThingByType(ThingType.THING_COLLECT)
    .find((thing) => thing.getData().getString(NET_ATT.net_template_id) === BOSS_TREASURE_ID);

/** Whether a boss chest is in sight and the player hasn't looked at one today. */
export const isOwnChestLeft = (): boolean => storage.get(chestSeenKey()) !== todayAsText() && !!findOwnChest();

/** Does the same as a tap on the chest, which may be covered by a button. */
export function goToOwnChest(): void {
  const chest = findOwnChest();
  if (chest) PlayerControl.getInstance().doThingClick(chest);
}
