import { GameUtils } from '../../../core/game-utils';

const HARBOUR = 'm1004';
const UNDERGROUND = 'm1002';

/** Vehicle between two maps. `undefined` where the player just walks through a gate. */
export function vehicleBetween(from: string, to: string): 'chuan' | 'ditie' | undefined {
  const maps = [from, to];
  if (maps.some(GameUtils.isInstanceMap)) return undefined;
  if (maps.includes(HARBOUR)) return 'chuan';
  return maps.includes(UNDERGROUND) ? 'ditie' : undefined;
}
