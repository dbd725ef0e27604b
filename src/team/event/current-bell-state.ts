import { GlobalData } from '../../core/record/global-data';
import { ownLook, type PlayerLook } from '../../ui/model/user-model-comp';
import type { BellState } from './bell-stage';
import { TBActivityManager } from './tb-activity-manager';

/** Looks of the players who pull the bell up: the player himself, and the three who have contributed most. */
function bellPullers(): PlayerLook[] {
  const { list = [] } = TBActivityManager.getInstance().getRankInfo() ?? {};
  const others = list.flatMap(({ playerInfo }) =>
    playerInfo && playerInfo.id !== GlobalData.selfId ? [playerInfo] : [],
  );
  return [ownLook(), ...others.slice(0, 3).map((playerMsg) => ({ playerMsg: { ...playerMsg, mountId: '' } }))];
}

/** Present progress of the bell, and who pulls it up. */
export function currentBellState(): BellState {
  const { contributionPercent: percent, isGateOpen } = TBActivityManager.getInstance();
  return { progress: percent / 100, isOpen: isGateOpen, looks: bellPullers() };
}
