import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TeamFubenManager } from '../team-fuben-manager';

/** Milliseconds for which a boss offers extra loot. */
export const OFFER_DURATION_MS = 30_000;

/** Returns the current offer of extra loot. Expired offers are removed. */
export function currentExtraLootOffer(): TeamFubenManager['ewaiReward'] {
  const manager = TeamFubenManager.getInstance();
  if (manager.ewaiReward && manager.ewaiReward.endTime <= SvrTimeUtils.svrCurTime) manager.ewaiReward = null;
  return manager.ewaiReward;
}
