import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { plainWords } from '../../engine/texts/plain-words';
import type { Growth } from '../../ui/kit/growth-table';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import { ownLook } from '../../ui/model/user-model-comp';
import type { AttributeGain } from '../steps';
import { growthsBetween, isPercentage } from '../widgets/growths';
import { isLookOwned, type LookRow, WaiGuanStatus, WaiGuanType } from './look-rules';
import { lookKinds, starRowOf } from './look-tables';
import { type Look, WaiGuanManager } from './wai-guan-manager';

const { TouXiang, Skin } = WaiGuanType;
type Row = Readonly<LookRow>;

/** Picture of an avatar or a title. */
export const pictureOf = ({ avatarIcon }: Pick<Row, 'avatarIcon'>): string =>
  DownLoadUtils.getImgUrl(avatarIcon, '.png', IMG_URL_TYPE.WAIGUAN_IMG);

/** Picture of the avatar or title that the player wears; "" if there is none. */
export function wornPicture(type: number): string {
  const row = WaiGuanManager.getInstance().getUseingCfgByType(type);
  return row ? pictureOf(row) : '';
}

/** Outfit with a number of stars, as it looks on the player's character. */
function outfitOnPlayer({ id }: Pick<Row, 'id'>, star: number): Pick<Exhibit, 'look' | 'picture'> {
  const outfit = starRowOf(id, star);
  const look = ownLook();
  return {
    look: { ...look, playerMsg: { ...look.playerMsg, pifuId: outfit?.key } },
    picture: DownLoadManager.getRemoteUrl(DownLoadUtils.getPortraitUrl(`pifu/${outfit?.avatarSpine}`)),
  };
}

/** Data of an avatar, title or outfit for the shelf and the stage. */
export function exhibitOf(type: number, row: Row, { id, status, lv, endTime }: Look): Exhibit {
  const canStep = WaiGuanManager.getInstance().canStep(type, { id, status, lv, endTime });
  const hasIt = isLookOwned(status);
  const most = lookKinds[type]!.maxLevelOf(row);
  const common: Pick<Exhibit, 'name' | 'quality' | 'state' | 'canRise'> = {
    name: row.name,
    quality: row.quality,
    state: status === WaiGuanStatus.Using ? 'worn' : hasIt ? 'owned' : canStep ? 'ready' : 'locked',
    canRise: hasIt && canStep,
  };
  if (type === Skin)
    return { ...common, ...outfitOnPlayer(row, lv), stars: most ? lv : undefined, note: 'Your own clothes' };
  const picture = DownLoadManager.getRemoteUrl(pictureOf(row));
  const level = [lv, most] as const;
  if (type === TouXiang) return { ...common, picture, portrait: picture, level };
  return { ...common, picture, level, look: ownLook(), overhead: { name: GlobalData.playerData.name, title: picture } };
}

/** Attributes that an avatar, title or outfit gives at a level, and at the next one. */
export function bonusesOf(type: number, { id, magics, magicsPars }: Row, lv: number, next = lv): Growth[] {
  const { rate } = lookKinds[type]!;
  // Values are whole numbers. Shares are rounded to a hundredth of a percent.
  const units = magics.map((magic) => (isPercentage(magic) ? 100 : 1));
  const gainsAt = (level: number) =>
    WaiGuanManager.getAttrPars(
      magicsPars.map((value, i) => value * units[i]!),
      magics.map(() => rate(id, level)),
    ).map((text, i): AttributeGain => [magics[i]!, units[i] === 1 ? Math.round(Number(text)) : Number(text) / 100]);
  return growthsBetween(gainsAt(lv), gainsAt(next), { sign: '+' });
}

/** How long the player has an avatar, title or outfit, or would have it. */
export function durationText({ limit }: Row, { status, endTime }: Look): string {
  if (!isLookOwned(status)) return limit || 'N/A';
  if (!endTime) return plainWords(LanguageConst.touxiangTxt1);
  const left = DateUtils.formatLeftTime(endTime - SvrTimeUtils.getSvrTime(), TimeDisplay.DISPLAY_SPECIAL_1);
  const pattern = status === WaiGuanStatus.Using ? LanguageConst.touxiangTxt2 : LanguageConst.touxiangTxt3;
  return plainWords(StringUtils.formatStr(pattern, left));
}
