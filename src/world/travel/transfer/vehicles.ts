import { GameUtils } from '../../../core/game-utils';

const HARBOUR_MAP = 'm1004';
const TRAIN_MAP = 'm1002';

/** Vehicle between two maps. `undefined` where the player just walks through a gate. */
export function vehicleBetween(from: string, to: string): 'chuan' | 'ditie' | undefined {
  const maps = [from, to];
  if (maps.some(GameUtils.isInstanceMap)) return undefined;
  if (maps.includes(HARBOUR_MAP)) return 'chuan';
  return maps.includes(TRAIN_MAP) ? 'ditie' : undefined;
}
