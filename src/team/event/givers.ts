import { GlobalData } from '../../core/record/global-data';
import { ownLook, type PlayerLook } from '../../ui/model/user-model-comp';
import type { Pull } from './bell-stage';
import { TBActivityManager } from './tb-activity-manager';

/** Who pulls at the bell: the player, and three who have given most. */
function givers(): PlayerLook[] {
  const { list = [] } = TBActivityManager.getInstance().getRankInfo() ?? {};
  const others = list.flatMap(({ playerInfo }) =>
    playerInfo && playerInfo.id !== GlobalData.selfId ? [playerInfo] : [],
  );
  return [ownLook(), ...others.slice(0, 3).map((playerMsg) => ({ playerMsg: { ...playerMsg, mountId: '' } }))];
}

/** How far the bell is. */
export function pullNow(): Pull {
  const { percent, isGateOpen } = TBActivityManager.getInstance();
  return { part: percent / 100, isOpen: isGateOpen, looks: givers() };
}
