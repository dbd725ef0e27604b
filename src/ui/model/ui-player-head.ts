import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { whole } from '../kit/box';

const avatarTable = table<{ id: string; avatarIcon: string }>(DataFileName.TouXiangData);

/** The address of the player's own portrait: that of his avatar, else of his figure. */
export function ownPortrait(): string {
  const { playerData } = GlobalData;
  const avatar = avatarTable.get(playerData.getNetString(NET_ATT.net_touxiangId))?.avatarIcon;
  const picture = avatar
    ? DownLoadUtils.getImgUrl(avatar, '.png', IMG_URL_TYPE.WAIGUAN_IMG)
    : DownLoadUtils.getPortraitUrl(playerData.getNetString(NET_ATT.net_resData));
  return DownLoadManager.getRemoteUrl(picture);
}

/** The face that a player shows to others. It fills the box in which it stands. */
export class UIPlayerHead extends MyComponent {
  readonly icon = make(Image, { style: whole });

  override view = () => this.icon;

  /** By the id of an avatar; without one the player's own. An unknown one leaves the face as it is. */
  init(id = ''): void {
    const avatar = avatarTable.get(id || GlobalData.playerData.getNetString(NET_ATT.net_touxiangId));
    if (!avatar) return;
    const picture = DownLoadUtils.getImgUrl(avatar.avatarIcon, '.png', IMG_URL_TYPE.WAIGUAN_IMG);
    this.icon.src = DownLoadManager.getRemoteUrl(picture);
  }
}
