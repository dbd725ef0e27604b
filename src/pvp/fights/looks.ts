import type { PlayerLook } from '../../ui/model/user-model-comp';
import type { Fighter } from './entrants';

/** How somebody stands in the ring: on his own feet. Of some nothing is known but the name. */
export function lookOf({ playerInfo }: Partial<Pick<Fighter, 'playerInfo'>>): PlayerLook | undefined {
  const { playerMsg, ...worn } = playerInfo ?? {};
  return playerMsg && { ...worn, playerMsg: { ...playerMsg, mountId: '' } };
}
