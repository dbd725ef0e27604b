import type { QualityId } from '../../ui/kit/theme';
import type { BodyRow, BodyStarRow } from '../../ui/model/skins';

/** Types of looks: avatar, title and outfit. */
export const WaiGuanType = { TouXiang: 0, ChengHao: 1, Skin: 2 } as const;
export type WaiGuanType = (typeof WaiGuanType)[keyof typeof WaiGuanType];

/** Status of a look: `Using` is worn, `NoUsing` has expired. */
export const WaiGuanStatus = { Locked: 0, Unlocked: 1, Active: 2, Using: 3, NoUsing: 4 } as const;

const { Unlocked, Active, Using } = WaiGuanStatus;

/** Columns that avatars, titles and outfits share. */
export interface LookRow {
  id: string;
  name: string;
  /** Quality of the avatar, title or outfit, from 1 on. */
  quality: QualityId;
  avatarIcon: string;
  /** Item that unlocks the look, and the number needed. */
  itemid: readonly string[];
  /** 1: the item can unlock the look. */
  unlock: number;
  sort: number;
  /** 1: the look is never shown. */
  ignore: number;
  /** Race (and below, class) that can wear the look; 0: all. */
  race: number;
  job: number;
  /** How long the player has the avatar, title or outfit, in words. */
  limit: string;
  /** Ids of the attributes that the avatar, title or outfit gives at the first level. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

export interface AvatarRow extends LookRow {
  maxLv: number;
}
export interface TitleRow extends AvatarRow {
  /** 1: the title is hidden until the player can unlock it. */
  isHideTitle: number;
}
export interface OutfitRow extends LookRow, BodyRow {
  maxStar: number;
}

/** Price of the step after the level in the key, such as "12_3". */
export interface LookStepRow {
  key: string;
  ConsMate: readonly (readonly string[])[];
}
export interface OutfitStarRow extends BodyStarRow, LookStepRow {
  /** Share that the stars add to the attributes of the outfit. */
  rates: number;
  /** Talent points that the outfit gives in total. */
  talent: number;
}

export const isLookOwned = (status: number): boolean => status === Unlocked || status === Active || status === Using;

/** Share that the level adds to the attributes of an avatar or title: a tenth for each level after the first. */
export const rateOfLevel = (lv: number): number => Math.max(0, lv - 1) / 10;

export const lookPower = ({ quality }: Pick<LookRow, 'quality'>, rate: number): number =>
  Math.round(quality * 60 * (1 + rate));
