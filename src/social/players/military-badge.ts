import { DownLoadManager } from '../../core/content/down-load-manager';
import { Image } from '../../engine/pictures/image';
import { worldServices } from '../../world/services';

/** Badge of a player's military rank; hidden if he has none. */
export class MilitaryBadge extends Image {
  showRank(rankId: string, race: number): void {
    const picture = worldServices.rankPicture(rankId, race);
    this.visible = !!picture;
    this.src = picture && DownLoadManager.getRemoteUrl(picture);
  }
}
