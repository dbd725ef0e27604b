import { BodyEquipParts } from '../../core/constants/codes';
import type { LookRow } from './tables';

const { TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI, ZHUSHOU, FUSHOU } = BodyEquipParts;

/** The places that can look like something else: from head to foot, then what he holds. */
export const HuanIdx2Parts = [TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI, ZHUSHOU, FUSHOU] as const;

/** `CanUnlock`: the player has what it takes. */
export const HuanHuaStatus = { Locked: 0, UnLocked: 1, CanUnlock: 2, NoUse: 3 } as const;
/** Whose plan it is: the player's or the game's. */
export const HuanHuaSuitType = { Custom: 0, Sys: 1 } as const;
/** Of a box. */
export const BoxStatus = { Open: 0, Claimable: 1, Claimed: 2 } as const;

/** What unlocks it: an item, or any of these pieces. */
export const keysOf = ({ itemId, tempIds }: Pick<LookRow, 'itemId' | 'tempIds'>): readonly string[] =>
  itemId ? [itemId] : tempIds;

const isForAll = ({ vocation: [first] }: Pick<LookRow, 'vocation'>): boolean => !first;
export const suits = (look: Pick<LookRow, 'vocation'>, vocation: number): boolean =>
  isForAll(look) || look.vocation.includes(vocation);

/** Its own look first, then what the player has, what he could have, what is for his class, and all others by number. */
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
      !isForAll(look) && look.vocation.includes(vocation),
    ];
    return [...firsts.map((isFirst) => (isFirst ? 0 : 1)), Number(look.huanHuaId)];
  };
  const ranked = looks.map((look) => ({ look, ranks: ranks(look) }));
  const compare = (one: readonly number[], other: readonly number[]) =>
    one.map((rank, i) => rank - other[i]!).find((difference) => difference !== 0) ?? 0;
  return ranked.sort((one, other) => compare(one.ranks, other.ranks)).map(({ look }) => look);
}

const BOXES: readonly number[] = [BoxStatus.Claimable, BoxStatus.Open, BoxStatus.Claimed];

/** What can be claimed first, and what is claimed last. */
export const sortByStatus = <Box extends { status: number }>(boxes: readonly Box[]): Box[] =>
  [...boxes].sort((one, other) => BOXES.indexOf(one.status) - BOXES.indexOf(other.status));
