import { DownLoadManager } from './down-load-manager';

/** Folders of pictures on the content network. */
export const IMG_URL_TYPE = {
  DEFAULT: '',
  SKILL_ICON: 'skillicon/',
  ICON_NAME: 'iconname/',
  KFHUIMG_NAME: 'kfimg/',
  GONGHUI_IMG: 'gonghuiimg/',
  GUIDE_IMG: 'guide/',
  /** Pictures and banners of events. */
  HUODONG_IMG: 'huodong/',
  TALENT_ICON: 'talenticon/',
  /** Avatars and titles. */
  WAIGUAN_IMG: 'waiguan/',
  NPC_ICON: 'npchead/',
  MONSTER_HEAD: 'monsterhead/',
  BUFF_ICON: 'bufficon/',
  STRONGERGUID: 'StrongerGuid/',
  BONFIRE_ICON: 'gouhuoicon/',
  WUPING_ICON: 'itemicon/',
} as const;
export type ImageKind = (typeof IMG_URL_TYPE)[keyof typeof IMG_URL_TYPE];

/** Builds the paths of pictures on the content network. */
export class DownLoadUtils {
  static getImgUrl(name: string, ext = '', type: ImageKind = IMG_URL_TYPE.DEFAULT): string {
    const dot = ext && !ext.startsWith('.') ? '.' : '';
    return `images/${type}${name}${dot}${ext}`;
  }

  /** Path of the portrait that belongs to a character's model. */
  static getPortraitUrl(model: string): string {
    return DownLoadUtils.getImgUrl(`portrait/${model}`, 'png');
  }

  static getSmallMapUrl(mapRes: string): string {
    return DownLoadUtils.getImgUrl(`maps/${mapRes}`, DownLoadManager.mapTextureExt);
  }

  static getBlurMapUrl(mapRes: string): string {
    return DownLoadUtils.getImgUrl(`maps/${mapRes}_m`, DownLoadManager.mapTextureExt);
  }

  static getTitleImgUrl(name: string): string {
    return DownLoadUtils.getImgUrl(`title/${name}`);
  }
}
