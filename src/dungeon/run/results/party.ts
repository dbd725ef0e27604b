import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { personOf } from '../../../ui/model/person-of';
import { ownPortrait } from '../../../ui/model/ui-player-head';
import { ownLook, type PlayerLook } from '../../../ui/model/user-model-comp';
import { currentRun } from '../current-run';
import type { RankedPlayer } from './statistic-rows';

/** Returns the looks of the team, beginning with the player. Mounts aren't shown in the picture. */
export function teamLooks(): PlayerLook[] {
  const others = currentRun.members.flatMap(({ playerMsg, ...gear }) =>
    playerMsg && playerMsg.id !== GlobalData.selfId ? { ...gear, playerMsg: { ...playerMsg, mountId: '' } } : [],
  );
  return [ownLook(), ...others];
}

/** Returns the damage and healing of each player since the beginning of the run. */
export const runStatistics = (): RankedPlayer[] =>
  currentRun.figures.map(({ id, name, vocation, hurtCount, cureCount }) => {
    const known = currentRun.findPlayer(id);
    const isSelf = id === GlobalData.selfId;
    return {
      ...(known ? personOf(known) : { name: GameUtils.getRealName(name), level: 0, vocation, head: '' }),
      ...(isSelf && { head: ownPortrait() }),
      isSelf,
      damage: hurtCount,
      healing: cureCount,
    };
  });
