import type { PlayerLook } from '../../ui/model/user-model-comp';
import type { Fighter } from './entrants';

/** Look of a fighter, without his mount. Undefined if the server has sent only his name. */
export function lookOf({ playerInfo }: Partial<Pick<Fighter, 'playerInfo'>>): PlayerLook | undefined {
  const { playerMsg, ...worn } = playerInfo ?? {};
  return playerMsg && { ...worn, playerMsg: { ...playerMsg, mountId: '' } };
}
