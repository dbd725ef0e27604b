import { monsterPortraitUrl } from '../../core/content/monster-head';
import { make } from '../../engine/make';
import { Portrait } from '../../ui/kit/portrait';
import type { YongbingRow } from './tables';

/** Portrait of the last boss of a raid. `isPale`: the raid is locked for the player. */
export function makeRaidHead(row: YongbingRow | undefined, size: number, isPale = false): Portrait {
  const portrait = make(Portrait, {
    size,
    color: isPale ? 'Ink' : 'Violet',
    src: monsterPortraitUrl(row?.subPic),
  });
  portrait.node.alpha = isPale ? 0.6 : 1;
  return portrait;
}
