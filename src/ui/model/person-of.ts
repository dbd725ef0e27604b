import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import type { Person } from '../kit/head';
import { avatarPicture } from './ui-player-head';

/** What the server says of everybody who stands in a list. */
interface Described {
  name: string;
  lv: number;
  vocation: number;
  touxiangId: string;
  race: number;
}

/** The address of his portrait; without an avatar it shows his people. */
const headOf = ({ touxiangId, race }: Described): string =>
  avatarPicture(touxiangId) || DownLoadManager.getRemoteUrl(`images/npchead/race${race || 1}.png`);

/** As rows and heads show him. */
export const personOf = (record: Described): Person => ({
  name: GameUtils.getRealName(record.name),
  level: record.lv,
  vocation: record.vocation,
  head: headOf(record),
});
