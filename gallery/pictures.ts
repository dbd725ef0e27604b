import { DownLoadManager } from '../src/core/content/down-load-manager';

/** The address of a picture of the game, such as `npchead/human1`. */
export const picture = (path: string): string => DownLoadManager.getRemoteUrl(`images/${path}.png`);
