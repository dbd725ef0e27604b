import type { DecomposeSettings } from '../../core/record/login-records';
import { type ItemInfo, levelOf, type Piece } from '../model/piece';

export type BagPiece = Piece & { item: ItemInfo };

/** Conditions for the gear that is dissolved. */
export interface DissolveFilter {
  /** Level limit for each quality, from Uncommon on: gear below the limit is dissolved. 0: no gear of that quality. */
  levels: readonly number[];
  keepsBetter: boolean;
  keepsUnbound: boolean;
  keepsLooks: boolean;
}

/** Functions that tell whether a piece of gear is of use to its owner. */
export interface UsefulnessChecks {
  isBetter: (piece: BagPiece) => boolean;
  /** Whether the piece can still unlock an appearance that the player lacks. */
  hasNewLook: (tempId: string) => boolean;
}

export const ANY_LEVEL = 999;
/** Qualities that can be dissolved (Uncommon to Legendary), with the numbers that the tables use. */
export const QUALITIES = [1, 2, 3, 4] as const;

/** Whether the piece was improved by a smith, or transformed into abyss gear. */
const isForged = ({ stone, upgradeJieji, refineJieji, leapEquipLv, reForgeCount, source }: ItemInfo): boolean =>
  [stone, upgradeJieji, refineJieji, leapEquipLv, reForgeCount].some((done) => done > 0) || source === 1;

export function isSelectedForDissolving(
  piece: BagPiece,
  filter: DissolveFilter,
  { isBetter, hasNewLook }: UsefulnessChecks,
): boolean {
  const { row, item } = piece;
  // Normal gear counts as Uncommon. Mythic gear is never dissolved.
  const below = filter.levels[Math.max(row.quality, 1) - 1] ?? 0;
  if (levelOf(piece) >= below || item.isLock === 1 || isForged(item)) return false;
  if (filter.keepsUnbound && item.isBind !== 1) return false;
  if (filter.keepsLooks && hasNewLook(row.tempId)) return false;
  return !(filter.keepsBetter && isBetter(piece));
}

/** Converts the settings with which the server dissolves newly found gear. */
export const filterFromSettings = (settings: DecomposeSettings): DissolveFilter => ({
  levels: QUALITIES.map((quality) => {
    const info = settings.qualityInfo.find(({ it2 }) => it2 === quality);
    return info?.it1 === 1 ? info.it3 : 0;
  }),
  keepsBetter: settings.isHigtScore === 1,
  keepsUnbound: settings.isBind === 1,
  keepsLooks: settings.isUnlockedHuanhuaEquip === 1,
});
