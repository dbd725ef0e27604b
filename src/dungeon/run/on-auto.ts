import { FightControl } from '../../combat/casting/fight-control';
import { GlobalData } from '../../core/record/global-data';
import { PlayerControl } from '../../world/player/player-control';

/** Whether auto-battle is on and the character has nothing to do. Never true for players who fight by hand. */
export function isIdleOnAuto(): boolean {
  const { isAutoFighting, isFubenAutoFight, isAfk: isHosted } = GlobalData.playerData;
  const { player, isGathering } = PlayerControl.getInstance();
  const isBusy = !player || player.hasGoal || player.isMoving() || player.IsSkillIng || isGathering;
  return isFubenAutoFight && !isAutoFighting && !isHosted && !isBusy && !FightControl.getInstance().isResting;
}
