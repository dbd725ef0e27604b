import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GameUtils } from '../../core/game-utils';
import { Image } from '../../engine/pictures/image';
import { pictureNames } from '../kit/frames';
import { findItem } from '../rewards/find-item';

/** Returns the frame name of a currency's built-in picture, or the image URL of an item that serves as a currency. */
export function coinPicture(money: number | string): { frame: string } | { picture: string } {
  const frame = GameUtils.getMoneyImg(money);
  if (pictureNames.get(frame)) return { frame };
  const icon = findItem(`${money}`)?.iconId ?? 'defaultitem';
  return { picture: DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(icon, 'png', IMG_URL_TYPE.WUPING_ICON)) };
}

/** Picture of a currency. */
export class Coin extends Image {
  set money(money: number | string) {
    const coin = coinPicture(money);
    if ('frame' in coin) this.frame = coin.frame;
    else this.src = coin.picture;
  }
}
