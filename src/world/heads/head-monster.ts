import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import { HeadFollower } from './head-follower';

/** Over a monster: the colour of its name warns of what is too strong for the player. */
export class HeadMonster extends HeadFollower {
  protected override get ownColor(): string {
    return MapManager.getInstance().getMonsterNameColor({ lv: this.data.getNumber(NET_ATT.net_lv) });
  }
}
