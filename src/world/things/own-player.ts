/*
 * Connects the player's own entity with changes of the map. An interruption checks his skill,
 * removes his effects and clears his target; leaving clears the world; arrival places him and
 * points the camera at him. If the world holds no own entity on arrival, one is created from the
 * shared `GlobalData` record and stored in `GlobalData.player`.
 */
import { InterruptType } from '../../core/constants/const';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { visibleGear } from '../../core/record/worn-looks';
import { heldWeaponIds } from '../../ui/model/weapons';
import type { Point } from '../geometry/thing-utils';
import { mapChangeHandlers } from '../maps/map-change';
import { clearTarget } from './target';
import { Thing } from './thing';
import { ThingManager } from './thing-manager';
import { updateClonesAndPets, worldEntities } from './world-entities';

mapChangeHandlers.add('ThingManager', {
  interrupt(): void {
    const own = worldEntities()?.own;
    own?.checkSkillInterrupt(InterruptType.MAP_CHANGE);
    own?.effects.removeAll();
    clearTarget(GlobalData.playerData.targetId ?? '');
  },

  leave: () => worldEntities()?.clear(),

  arrive({ x, y }: Point): void {
    const set = worldEntities()!;
    const own = set.own ?? createOwnPlayer();
    own?.setLogicPos(x, y);
    set.refreshCells();
    set.scene.camera.follow(own?.node);
  },
});

/** Creates the player's character when he enters the world for the first time. */
function createOwnPlayer(): Thing | undefined {
  const bag = GlobalData.playerData.netData;
  // Weapons that the record already holds are kept. Otherwise they come from the items of the
  // selected role, with empty ids if no role matches.
  if (bag.getValue(NET_ATT.net_weapon) === undefined) {
    const role = GlobalConfig.selectedRoleList.find(({ id }) => id === GlobalData.selfId);
    const items = role?.items ?? [];
    const [zhu = '', fu = ''] = heldWeaponIds(items);
    bag.setValue(NET_ATT.net_weapon, { zhu, fu, looks: visibleGear(items) });
    bag.setValue(NET_ATT.net_weapon_type, ThingManager.getActionByWeapon(zhu, fu));
  }
  const own = worldEntities()?.add(bag);
  // If `add` returns nothing or another class, `GlobalData.player` keeps its value, and `arrive`
  // goes on without an entity.
  if (!(own instanceof Thing)) return undefined;
  updateClonesAndPets(bag, own.home);
  GlobalData.player = own;
  return own;
}
