import { DownLoadManager } from '../../core/content/down-load-manager';

const guildPictureUrl = (name: string): string => DownLoadManager.getRemoteUrl(`images/guild/${name}.png`);

/** The address of a guild's coat of arms. */
export const coatOfArmsUrl = (guildId: string): string => guildPictureUrl(`seal_${guildId}`);

/** The address of the crest of a tier in the duel, from 1 to 11. */
export const crestUrl = (tier: number): string => guildPictureUrl(`duanwei_0${tier}`);
