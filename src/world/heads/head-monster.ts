import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import { hasBossPanel } from '../things/target-info';
import { HeadFollower } from './head-follower';

/** Name plate above a monster. The colour of the name shows how strong the monster is for the player. */
export class HeadMonster extends HeadFollower {
  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => changes[NET_ATT.net_lv] && this.updateName());
  }

  /** Bosses have no name plate, because the main screen has a panel for them. */
  protected override canShow(): boolean {
    return super.canShow() && !hasBossPanel(this.data);
  }

  protected override get creatureNameColor(): string {
    return MapManager.getInstance().getMonsterNameColor({ lv: this.data.getNumber(NET_ATT.net_lv) });
  }
}
