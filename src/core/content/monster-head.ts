import { DownLoadManager } from './down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from './down-load-utils';

/** URL of a monster's portrait, by the picture name in its table row. Empty if the row names none. */
export const monsterPortraitUrl = (picture = ''): string =>
  picture && DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(picture, '.png', IMG_URL_TYPE.MONSTER_HEAD));
