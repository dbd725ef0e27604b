import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import type { Person } from '../kit/head';
import { avatarPicture } from './ui-player-head';

/** Data that the server sends of every player in a list. */
interface PlayerRecord {
  name: string;
  lv: number;
  vocation: number;
  touxiangId: string;
  race: number;
}

/** URL of a player's portrait. Without an avatar it shows the player's race. */
const portraitUrl = ({ touxiangId, race }: PlayerRecord): string =>
  avatarPicture(touxiangId) || DownLoadManager.getRemoteUrl(`images/npchead/race${race || 1}.png`);

/** Converts a player's record for rows and heads. */
export const personOf = (record: PlayerRecord): Person => ({
  name: GameUtils.getRealName(record.name),
  level: record.lv,
  vocation: record.vocation,
  head: portraitUrl(record),
});
