import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { type MilitaryRankRow, NO_RANK, rankTable } from '../tables';

/** Whether the player belongs to the Accord; otherwise he belongs to the Clans. */
export const isOfAccord = (): boolean => GameUtils.getPlayerZhenYing(GlobalData.playerData.race) === 1;

export const militaryRank = (id: string): MilitaryRankRow | undefined => rankTable.get(id || NO_RANK);

export const militaryRankName = (row?: MilitaryRankRow): string =>
  (isOfAccord() ? row?.lianmengName : row?.buluoName) ?? '';

const UNRANKED_OPACITY = 0.3;

/** Badge of a military rank in the colours of the player's faction. Without a rank, a pale badge. */
export function makeBadge(id: string, size: number): Image {
  const row = militaryRank(id);
  const path = row && `images/junxian/${isOfAccord() ? 'blue' : 'red'}_${row.junXianOrder}.png`;
  const badge = make(Image, {
    src: path ? DownLoadManager.getRemoteUrl(path) : '',
    style: { width: size, height: size },
  });
  badge.node.alpha = id ? 1 : UNRANKED_OPACITY;
  return badge;
}
