import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import { Portrait } from '../../ui/kit/portrait';
import type { TalkerRow } from '../tasks/task-tables';

/** Portrait of an NPC. The caller sets its picture. */
export const makeNpcPortrait = (size: number): Portrait => make(Portrait, { name: 'img_head', size, color: 'Gold' });

export const npcPortraitUrl = ({ npcHead }: Pick<TalkerRow, 'npcHead'>): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(npcHead, 'png', IMG_URL_TYPE.NPC_ICON));
