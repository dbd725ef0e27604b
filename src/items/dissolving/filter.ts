import type { DecomposeSettings } from '../../core/record/login-records';
import { type ItemInfo, levelOf, type Piece } from '../model/piece';

export type Held = Piece & { item: ItemInfo };

/** Which gear is taken apart. */
export interface Filter {
  /** By quality, from Uncommon on: gear below that level goes; 0: none does. */
  levels: readonly number[];
  keepsBetter: boolean;
  keepsUnbound: boolean;
  keepsLooks: boolean;
}

/** What a piece would be to its owner. */
export interface Opinion {
  isBetter: (piece: Held) => boolean;
  /** It can still unlock a look that he lacks. */
  hasNewLook: (tempId: string) => boolean;
}

export const ANY_LEVEL = 999;
/** The four that can go, as tables count them. */
export const QUALITIES = [1, 2, 3, 4] as const;

/** A smith has put something into it. */
const isForged = ({ stone, upgradeJieji, refineJieji, leapEquipLv, reForgeCount, source }: ItemInfo): boolean =>
  [stone, upgradeJieji, refineJieji, leapEquipLv, reForgeCount].some((done) => done > 0) || source === 1;

export function goes(piece: Held, filter: Filter, { isBetter, hasNewLook }: Opinion): boolean {
  const { row, item } = piece;
  // Normal gear goes with what is Uncommon, and Mythic gear never.
  const below = filter.levels[Math.max(row.quality, 1) - 1] ?? 0;
  if (levelOf(piece) >= below || item.isLock === 1 || isForged(item)) return false;
  if (filter.keepsUnbound && item.isBind !== 1) return false;
  if (filter.keepsLooks && hasNewLook(row.tempId)) return false;
  return !(filter.keepsBetter && isBetter(piece));
}

/** What the server does with finds by itself. */
export const toFilter = (settings: DecomposeSettings): Filter => ({
  levels: QUALITIES.map((quality) => {
    const info = settings.qualityInfo.find(({ it2 }) => it2 === quality);
    return info?.it1 === 1 ? info.it3 : 0;
  }),
  keepsBetter: settings.isHigtScore === 1,
  keepsUnbound: settings.isBind === 1,
  keepsLooks: settings.isUnlockedHuanhuaEquip === 1,
});
