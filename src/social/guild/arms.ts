import { DownLoadManager } from '../../core/content/down-load-manager';

/** The address of a guild's coat of arms. */
export const armsOf = (guildId: string): string => DownLoadManager.getRemoteUrl(`images/guild/seal_${guildId}.png`);
