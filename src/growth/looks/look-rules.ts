import type { QualityId } from '../../ui/kit/theme';
import type { BodyRow, BodyStarRow } from '../../ui/model/skins';

export const WaiGuanType = { TouXiang: 0, ChengHao: 1, Skin: 2 } as const;
export type WaiGuanType = (typeof WaiGuanType)[keyof typeof WaiGuanType];

/** `Using` is worn; `NoUsing` has run out. */
export const WaiGuanStatus = { Locked: 0, Unlocked: 1, Active: 2, Using: 3, NoUsing: 4 } as const;

const { Unlocked, Active, Using } = WaiGuanStatus;

/** What avatars, titles and outfits have in common. */
export interface LookRow {
  id: string;
  name: string;
  /** As the interface counts them, from 1. */
  quality: QualityId;
  avatarIcon: string;
  /** The item that unlocks it, and how many. */
  itemid: readonly string[];
  /** 1: that can be done. */
  unlock: number;
  sort: number;
  /** 1: never shown. */
  ignore: number;
  /** Whom it fits; 0: everybody. */
  race: number;
  job: number;
  /** How long it lasts, in words. */
  limit: string;
  /** What it gives at first. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

export interface AvatarRow extends LookRow {
  maxLv: number;
}
export interface TitleRow extends AvatarRow {
  /** 1: nobody hears of it before he could unlock it. */
  isHideTitle: number;
}
export interface OutfitRow extends LookRow, BodyRow {
  maxStar: number;
}

/** What a step costs: the next one after the level in its key, such as "12_3". */
export interface LookStepRow {
  key: string;
  ConsMate: readonly (readonly string[])[];
}
export interface OutfitStarRow extends BodyStarRow, LookStepRow {
  /** The part of its bonus that it gives more. */
  rates: number;
  /** Talent points that come with it, all in all. */
  talent: number;
}

export const isOwned = (status: number): boolean => status === Unlocked || status === Active || status === Using;

/** Avatars and titles begin with level 1, and give a tenth more with each one after it. */
export const rateOfLevel = (lv: number): number => Math.max(0, lv - 1) / 10;

export const powerOf = ({ quality }: Pick<LookRow, 'quality'>, rate: number): number =>
  Math.round(quality * 60 * (1 + rate));
