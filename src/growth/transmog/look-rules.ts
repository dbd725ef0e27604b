import { BodyEquipParts } from '../../core/constants/codes';
import type { LookRow } from './tables';

const { TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI, ZHUSHOU, FUSHOU } = BodyEquipParts;

/** Slots whose look can be changed: from head to foot, then both hands. */
export const HuanIdx2Parts = [TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI, ZHUSHOU, FUSHOU] as const;

/** State of a look. `CanUnlock`: the player has what unlocks it. */
export const HuanHuaStatus = { Locked: 0, UnLocked: 1, CanUnlock: 2, NoUse: 3 } as const;
/** Type of a transmog set: the player's own, or one of the game. */
export const HuanHuaSuitType = { Custom: 0, Sys: 1 } as const;
/** Status of a reward. */
export const BoxStatus = { Open: 0, Claimable: 1, Claimed: 2 } as const;

/** Ids of what unlocks a look: an item, or any of several pieces of gear. */
export const unlockingIds = ({ itemId, tempIds }: Pick<LookRow, 'itemId' | 'tempIds'>): readonly string[] =>
  itemId ? [itemId] : tempIds;

const isForAllClasses = ({ vocation: [first] }: Pick<LookRow, 'vocation'>): boolean => !first;
export const suitsClass = (look: Pick<LookRow, 'vocation'>, vocation: number): boolean =>
  isForAllClasses(look) || look.vocation.includes(vocation);

/**
 * Sorts looks: first the original one, then those that the player has, could unlock, or that are for his class. All
 * others follow by number.
 */
export function sortLooks<Look extends Readonly<LookRow>>(
  looks: readonly Look[],
  vocation: number,
  stateOf: (id: string) => number | undefined,
): Look[] {
  const ranks = (look: Look) => {
    const state = stateOf(look.huanHuaId);
    const firsts = [
      !look.showEquipId,
      state === HuanHuaStatus.UnLocked,
      state === HuanHuaStatus.CanUnlock,
      !isForAllClasses(look) && look.vocation.includes(vocation),
    ];
    return [...firsts.map((isFirst) => (isFirst ? 0 : 1)), Number(look.huanHuaId)];
  };
  const ranked = looks.map((look) => ({ look, ranks: ranks(look) }));
  const compare = (one: readonly number[], other: readonly number[]) =>
    one.map((rank, i) => rank - other[i]!).find((difference) => difference !== 0) ?? 0;
  return ranked.sort((one, other) => compare(one.ranks, other.ranks)).map(({ look }) => look);
}

const STATUS_ORDER: readonly number[] = [BoxStatus.Claimable, BoxStatus.Open, BoxStatus.Claimed];

/** Sorts rewards: those that can be claimed come first, claimed ones last. */
export const sortByStatus = <Box extends { status: number }>(boxes: readonly Box[]): Box[] =>
  [...boxes].sort((one, other) => STATUS_ORDER.indexOf(one.status) - STATUS_ORDER.indexOf(other.status));
