import { DownLoadManager } from './down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from './down-load-utils';

/** The address of the head that a table names for a monster; empty when it names none. */
export const monsterHead = (picture = ''): string =>
  picture && DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(picture, '.png', IMG_URL_TYPE.MONSTER_HEAD));
