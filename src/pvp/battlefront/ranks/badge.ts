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

/** How much is seen of a badge that nobody has yet. */
const PALE = 0.3;

/** Of the own faction. Whoever has no rank sees his first one, pale. */
export function makeBadge(id: string, size: number): Image {
  const row = rankOf(id);
  const path = row && `images/junxian/${isOfAccord() ? 'blue' : 'red'}_${row.junXianOrder}.png`;
  const badge = make(Image, {
    src: path ? DownLoadManager.getRemoteUrl(path) : '',
    style: { width: size, height: size },
  });
  badge.node.alpha = id ? 1 : PALE;
  return badge;
}
