import { DownLoadManager } from '../src/core/content/down-load-manager';

/** Returns the address of a picture of the game, such as `npchead/human1`. */
export const pictureUrl = (path: string): string => DownLoadManager.getRemoteUrl(`images/${path}.png`);
