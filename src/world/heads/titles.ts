import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

interface TitleRow {
  id: string;
  name: string;
  /** Its picture in `images/waiguan/`. */
  avatarIcon: string;
}

const titleTable = table<TitleRow>(DataFileName.ChengHaoData);

/** The picture of a title; empty: there is no such title. */
export function titlePicture(id: string): string {
  const title = titleTable.get(id);
  return title ? DownLoadUtils.getImgUrl(title.avatarIcon, '.png', IMG_URL_TYPE.WAIGUAN_IMG) : '';
}

/** Its address, for pictures that don't ask for it by themselves. */
export function titleAddress(id: string): string {
  const picture = titlePicture(id);
  return picture && DownLoadManager.getRemoteUrl(picture);
}

/** What it says; empty: there is no such title. */
export const titleName = (id: string): string => titleTable.get(id)?.name ?? '';
