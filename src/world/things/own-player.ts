import { InterruptType } from '../../core/constants/const';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { looksOf } from '../../core/record/worn-looks';
import { inHands } from '../../ui/model/weapons';
import type { Point } from '../geometry/thing-utils';
import { travellers } from '../maps/map-change';
import { adopt, world } from './arrivals';
import { loseTarget } from './target';
import { Thing } from './thing';
import { ThingManager } from './thing-manager';

travellers.add('ThingManager', {
  interrupt(): void {
    const own = world()?.own;
    own?.checkSkillInterrupt(InterruptType.MAP_CHANGE);
    own?.effects.removeAll();
    loseTarget(GlobalData.playerData.targetId ?? '');
  },

  leave: () => world()?.clear(),

  arrive({ x, y }: Point): void {
    const set = world()!;
    const own = set.own ?? create();
    own?.setLogicPos(x, y);
    set.refreshCells();
    set.scene.camera.follow(own?.node);
  },
});

/** The character comes into the world for the first time. */
function create(): Thing | undefined {
  const bag = GlobalData.playerData.netData;
  if (bag.getValue(NET_ATT.net_weapon) === undefined) {
    const role = GlobalConfig.selectedRoleList.find(({ id }) => id === GlobalData.selfId);
    const items = role?.items ?? [];
    const [zhu = '', fu = ''] = inHands(items);
    bag.setValue(NET_ATT.net_weapon, { zhu, fu, looks: looksOf(items) });
    bag.setValue(NET_ATT.net_weapon_type, ThingManager.getActionByWeapon(zhu, fu));
  }
  const own = world()?.add(bag);
  if (!(own instanceof Thing)) return undefined;
  adopt(bag, own.home);
  GlobalData.player = own;
  return own;
}
