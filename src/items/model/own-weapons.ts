/*
 * Works out which weapons and visible gear the worn set gives the figure, and writes them to the
 * net data only if they differ from what it holds.
 */
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue, Weapons } from '../../core/record/net-data';
import { visibleGear } from '../../core/record/worn-looks';
import { services } from '../../core/services';
import { heldWeaponIds } from '../../ui/model/weapons';
import { getItemsInfo } from './owned-items';

/** Puts the weapons of the set in use into the hands of the player's figure. */
export function showOwnWeapons(): void {
  const { playerData, player } = GlobalData;
  const { netData, usingEquipIndex } = playerData;
  const items = getItemsInfo(usingEquipIndex);
  const [zhu = '', fu = ''] = heldWeaponIds(items);
  const looks = visibleGear(items);
  const before = netData.getValue(NET_ATT.net_weapon) as Weapons | undefined;
  // The looks are compared as joined text because `===` on two arrays is false even when their
  // contents match.
  if (before?.zhu === zhu && before.fu === fu && before.looks?.join() === looks.join()) return;
  // Until there is a `player`, the values go straight into the net data.
  const write = (key: number, value: AttValue) =>
    player ? player.setAttValue(key, value) : netData.setValue(key, value);
  write(NET_ATT.net_weapon_type, services.getActionByWeapon(zhu, fu));
  write(NET_ATT.net_weapon, { zhu, fu, looks });
}
