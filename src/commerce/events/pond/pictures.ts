import { DownLoadManager } from '../../../core/content/down-load-manager';

/** Returns the address of a picture for the fishing game. */
export const pondPictureUrl = (what: string): string => DownLoadManager.getRemoteUrl(`images/pond/${what}.png`);
