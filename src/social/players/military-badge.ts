import { DownLoadManager } from '../../core/content/down-load-manager';
import { Image } from '../../engine/pictures/image';
import { worldServices } from '../../world/services';

/** Somebody's military rank. Of whoever has none nothing is seen. */
export class MilitaryBadge extends Image {
  wear(rankId: string, race: number): void {
    const picture = worldServices.rankPicture(rankId, race);
    this.visible = !!picture;
    this.src = picture && DownLoadManager.getRemoteUrl(picture);
  }
}
