import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { worldServices } from '../services';
import { isOwnPartner } from './relations';
import type { Thing } from './thing';

/** Shows how much health an entity has regained, if the player wants to see such numbers. */
export function showHealing(thing: Thing, health: number, before: number): void {
  const full = thing.getData().getNumber(NET_ATT.net_maxHp);
  if (health <= before || before >= full) return;
  // A monster that gives up a fight regains all its health at once.
  if (thing.type === ThingType.THING_MONSTER && health >= full) return;
  if (SetManager.getGlobalConfig('showHurt', 1) !== 1) return;
  const isPicky = !thing.isArena && SetManager.getGlobalConfig('onlyShowMe', 0) === 1;
  if (isPicky && !thing.isOwn && !isOwnPartner(thing.getData())) return;
  worldServices.showHealing(thing, health - before);
}
