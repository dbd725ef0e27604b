import { DownLoadManager } from '../../../core/content/down-load-manager';

/** Of all that there is at the pond. */
export const addressOf = (what: string): string => DownLoadManager.getRemoteUrl(`images/pond/${what}.png`);
