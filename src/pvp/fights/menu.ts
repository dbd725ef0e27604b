import type { Node } from '../../engine/node';
import { uiServices } from '../../ui/services';
import type { Entrant } from './entrants';

/** Opens the menu for one player of a side. Robots have none. */
export function openFighterMenu({ fighters, isRobot, serverId }: Entrant, index: number, target?: Node): void {
  const fighter = fighters[index];
  if (!fighter || isRobot) return;
  const { id, name, lv, vocation, curTouxinag: touxiangId, playerInfo } = fighter;
  const { race, serverId: home = '' } = playerInfo?.playerMsg ?? {};
  uiServices.openPlayerMenu({ id, name, serverId: serverId ?? home, lv, vocation, race, touxiangId }, { target });
}
