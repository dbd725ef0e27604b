import { DownLoadManager } from '../../core/content/down-load-manager';

const pictureOf = (name: string): string => DownLoadManager.getRemoteUrl(`images/guild/${name}.png`);

/** The address of a guild's coat of arms. */
export const armsOf = (guildId: string): string => pictureOf(`seal_${guildId}`);

/** The address of the crest of a tier in the duel, from 1 to 11. */
export const crestOf = (tier: number): string => pictureOf(`duanwei_0${tier}`);
