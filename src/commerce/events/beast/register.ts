import { NetClient } from '../../../net/net-client';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { tabOf } from '../feast';
import { ownDots } from '../feast-manager';
import { feasts } from '../feasts';
import { managerOf } from '../managers';
import { isHunted } from './timeline';

for (const feast of feasts) {
  const tab = tabOf(feast, 'beast');
  if (!tab) continue;
  ownDots.add(RedPointId[tab.dot], {
    ask: () => NetClient.sendMsg(tab.state),
    isLit() {
      const { timeType = 0, enterCount = 0 } = managerOf(feast).beastInfo ?? {};
      return isHunted(timeType) && enterCount > 0;
    },
  });
}
