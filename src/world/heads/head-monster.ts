import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import { isLord } from '../things/look';
import { HeadFollower } from './head-follower';

/** Over a monster: the colour of its name warns of what is too strong for the player. */
export class HeadMonster extends HeadFollower {
  private hasRoom = true;

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => changes[NET_ATT.net_lv] && this.updateName());
  }

  override get givesWay(): boolean {
    return true;
  }

  override notice(hasRoom: boolean): void {
    this.hasRoom = hasRoom;
    this.showName();
  }

  override doSelected(isSelected: boolean): void {
    super.doSelected(isSelected);
    this.showName();
  }

  /** Nobody overlooks a giant, and all that could be told of him stands on his plate above. */
  protected override canShow(): boolean {
    return super.canShow() && !isLord(this.data);
  }

  protected override get hasName(): boolean {
    return super.hasName && (this.hasRoom || this._isSelected);
  }

  protected override get ownColor(): string {
    return MapManager.getInstance().getMonsterNameColor({ lv: this.data.getNumber(NET_ATT.net_lv) });
  }
}
