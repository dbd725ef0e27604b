import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import { HeadFollower } from './head-follower';

/** Over a monster: the colour of its name warns of what is too strong for the player. */
export class HeadMonster extends HeadFollower {
  private isNear = true;

  /** In a pack the names would lie on each other: they show on the target, and round the player. */
  override notice(isNear: boolean): void {
    this.isNear = isNear;
    this.showName();
  }

  override doSelected(isSelected: boolean): void {
    super.doSelected(isSelected);
    this.showName();
  }

  protected override get hasName(): boolean {
    return super.hasName && (this.isNear || this._isSelected);
  }

  protected override get ownColor(): string {
    return MapManager.getInstance().getMonsterNameColor({ lv: this.data.getNumber(NET_ATT.net_lv) });
  }
}
