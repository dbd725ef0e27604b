import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TeamFubenManager } from '../team-fuben-manager';

/** Milliseconds for which a boss offers something. */
export const OFFERED = 30_000;

/** What a boss offers now. When its time is over it is forgotten. */
export function openOffer(): TeamFubenManager['ewaiReward'] {
  const manager = TeamFubenManager.getInstance();
  if (manager.ewaiReward && manager.ewaiReward.endTime <= SvrTimeUtils.svrCurTime) manager.ewaiReward = null;
  return manager.ewaiReward;
}
