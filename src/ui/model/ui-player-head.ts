import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { fillParent } from '../kit/box';

const avatarTable = table<{ id: string; avatarIcon: string }>(DataFileName.TouXiangData);

/** URL of an avatar's picture. Empty: there is no such avatar. */
export function avatarPicture(id: string): string {
  const icon = avatarTable.get(id)?.avatarIcon;
  return icon ? DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(icon, '.png', IMG_URL_TYPE.WAIGUAN_IMG)) : '';
}

const ownAvatar = (): string => GlobalData.playerData.getNetString(NET_ATT.net_touxiangId);

/** URL of the player's own portrait: the chosen avatar, or else the character's figure. */
export function ownPortrait(): string {
  const model = GlobalData.playerData.getNetString(NET_ATT.net_resData);
  return avatarPicture(ownAvatar()) || DownLoadManager.getRemoteUrl(DownLoadUtils.getPortraitUrl(model));
}

/** Portrait that a player has chosen. Fills its box. */
export class UIPlayerHead extends MyComponent {
  readonly icon = make(Image, { style: fillParent });

  override view = () => this.icon;

  /** Shows an avatar by its id; by default, the player's own. An unknown id changes nothing. */
  init(id = ''): void {
    const picture = avatarPicture(id || ownAvatar());
    if (picture) this.icon.src = picture;
  }
}
