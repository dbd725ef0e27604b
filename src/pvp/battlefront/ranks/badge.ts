import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { type MilitaryRankRow, NO_RANK, rankTable } from '../tables';

/** In the Accord; else among the Clans. */
export const isOfAccord = (): boolean => GameUtils.getPlayerZhenYing(GlobalData.playerData.race) === 1;

export const rankOf = (id: string): MilitaryRankRow | undefined => rankTable.get(id || NO_RANK);

export const nameOf = (row?: MilitaryRankRow): string => (isOfAccord() ? row?.lianmengName : row?.buluoName) ?? '';

/** Of the own faction. Whoever has no rank has no badge. */
export function makeBadge(id: string, size: number): Image {
  const row = id ? rankOf(id) : undefined;
  const path = row && `images/junxian/${isOfAccord() ? 'blue' : 'red'}_${row.junXianOrder}.png`;
  return make(Image, { src: path ? DownLoadManager.getRemoteUrl(path) : '', style: { width: size, height: size } });
}
