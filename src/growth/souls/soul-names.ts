import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { getPlayerZhenYing } from '../../core/tables/lookups';
import { LanguageConst } from '../../core/texts/language-const';
import { type QualityId, qualities } from '../../ui/kit/theme';

/** The badge is the standard of the player's faction. */
const badges = {
  1: { name: 'Skyward Battle Badge', picture: 'tianqiongzhanhun_icon_0', emblem: 'junxian_icon_08' },
  2: { name: 'Bloodstain Flag', picture: 'xuehenzhanjing_icon_0', emblem: 'junxian_icon_07' },
} as const;

const own = () => badges[getPlayerZhenYing() === 2 ? 2 : 1];
const addressOf = (name: string) => DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`junxian/${name}`, 'png'));

export const badgeName = (): string => own().name;
export const badgePicture = (tier: number): string => addressOf(`${own().picture}${tier}`);
export const emblemPicture = (): string => addressOf(own().emblem);

/** The name and the colour of a tier, from 0 on. */
export const tierQuality = (tier: number) => ({
  text: LanguageConst.zzqualityName[tier]!,
  color: qualities[(tier + 2) as QualityId].onVellum,
});
