import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

interface TitleRow {
  id: string;
  name: string;
  /** Name of the title's picture in `images/waiguan/`. */
  avatarIcon: string;
}

const titleTable = table<TitleRow>(DataFileName.ChengHaoData);

/** Path of a title's picture. Empty if the title doesn't exist. */
export function titlePicture(id: string): string {
  const title = titleTable.get(id);
  return title ? DownLoadUtils.getImgUrl(title.avatarIcon, '.png', IMG_URL_TYPE.WAIGUAN_IMG) : '';
}

/** Full URL of a title's picture, for views that can't use a path. */
export function titleUrl(id: string): string {
  const picture = titlePicture(id);
  return picture && DownLoadManager.getRemoteUrl(picture);
}

/** Text of a title. Empty if the title doesn't exist. */
export const titleName = (id: string): string => titleTable.get(id)?.name ?? '';
