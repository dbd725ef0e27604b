/*
 * Supplies the names, picture addresses and tier colours for the badge. The faction is looked up
 * on each call, so nothing here goes stale when another character is played.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { getPlayerZhenYing } from '../../core/tables/lookups';
import { LanguageConst } from '../../core/texts/language-const';
import { type QualityId, qualities } from '../../ui/kit/theme';

/** Badge of each faction. */
const badges = {
  1: { name: 'Skyward Battle Badge', picture: 'tianqiongzhanhun_icon_0', emblem: 'junxian_icon_08' },
  2: { name: 'Bloodstain Flag', picture: 'xuehenzhanjing_icon_0', emblem: 'junxian_icon_07' },
} as const;

/**
 * Any value other than 2 falls back to the first badge, so there is always a name and a picture.
 */
const ownBadge = () => badges[getPlayerZhenYing() === 2 ? 2 : 1];
const pictureUrl = (name: string) => DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`junxian/${name}`, 'png'));

export const badgeName = (): string => ownBadge().name;
/**
 * The tier completes the file name: tier 3 of the first badge is tianqiongzhanhun_icon_03.
 */
export const badgePicture = (tier: number): string => pictureUrl(`${ownBadge().picture}${tier}`);
export const emblemPicture = (): string => pictureUrl(ownBadge().emblem);

/** Name and colour of a tier, from 0 on. */
export const tierQuality = (tier: number) => ({
  text: LanguageConst.zzqualityName[tier]!,
  color: qualities[(tier + 2) as QualityId].onVellum,
});
