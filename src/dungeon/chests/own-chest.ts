import { BOSS_TREASURE } from '../../combat/gathering/gathering';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { gameDayOf } from '../../core/time/game-day';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { storage } from '../../engine/storage';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';

export const CHEST_LEFT = 'Your boss chest is still closed. The first one each day is free. Exit anyway?';

const today = (): string => `${gameDayOf(SvrTimeUtils.svrCurTime)}`;
const seenKey = (): string => `ownChestSeen_${GlobalData.selfId}`;

/** The player stands before one: from then on he knows what they cost today. */
export function noteOwnChest(): void {
  storage.set(seenKey(), today());
}

const ownChest = () =>
  ThingManager.instance
    .getThingByType(ThingType.THING_COLLECT)
    .find((thing) => thing.getData().getString(NET_ATT.net_template_id) === BOSS_TREASURE);

/** One lies in sight, and he hasn't been at any today. */
export const isOwnChestLeft = (): boolean => storage.get(seenKey()) !== today() && !!ownChest();

/** As if he had touched it: it may stand behind a button. */
export function goToOwnChest(): void {
  const chest = ownChest();
  if (chest) PlayerControl.getInstance().doThingClick(chest);
}
