import { monsterPortraitUrl } from '../core/content/monster-head';
import { make } from '../engine/make';
import { Portrait } from '../ui/kit/portrait';
import { creatureTable } from '../world/things/tables';

/** Makes the portrait of a boss, which is pale if the boss is dead. */
export function makeBossHead(id: string, size: number, isDead = false): Portrait {
  const src = monsterPortraitUrl(creatureTable.get(id)?.monsteHead);
  const portrait = make(Portrait, { size, color: isDead ? 'Ink' : 'Violet', src });
  portrait.node.alpha = isDead ? 0.6 : 1;
  return portrait;
}
