import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { personOf } from '../../../ui/model/person-of';
import { ownPortrait } from '../../../ui/model/ui-player-head';
import { ownLook, type PlayerLook } from '../../../ui/model/user-model-comp';
import { currentRun } from '../current-run';
import type { Doer } from './deed-row';

/** The party, the player first. Nobody rides on a stage. */
export function heroesOf(): PlayerLook[] {
  const others = currentRun.members.flatMap(({ playerMsg, ...gear }) =>
    playerMsg && playerMsg.id !== GlobalData.selfId ? { ...gear, playerMsg: { ...playerMsg, mountId: '' } } : [],
  );
  return [ownLook(), ...others];
}

/** Who has done how much since it began. */
export const doersOf = (): Doer[] =>
  currentRun.figures.map(({ id, name, vocation, hurtCount, cureCount }) => {
    const known = currentRun.find(id);
    const isSelf = id === GlobalData.selfId;
    return {
      ...(known ? personOf(known) : { name: GameUtils.getRealName(name), level: 0, vocation, head: '' }),
      ...(isSelf && { head: ownPortrait() }),
      isSelf,
      damage: hurtCount,
      healing: cureCount,
    };
  });
