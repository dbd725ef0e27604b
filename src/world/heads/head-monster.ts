import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import { isLord } from '../things/look';
import { HeadFollower } from './head-follower';

/** Over a monster: the colour of its name warns of what is too strong for the player. */
export class HeadMonster extends HeadFollower {
  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => changes[NET_ATT.net_lv] && this.updateName());
  }

  /** Nobody overlooks a giant, and all that could be told of him stands on his plate above. */
  protected override canShow(): boolean {
    return super.canShow() && !isLord(this.data);
  }

  protected override get ownColor(): string {
    return MapManager.getInstance().getMonsterNameColor({ lv: this.data.getNumber(NET_ATT.net_lv) });
  }
}
