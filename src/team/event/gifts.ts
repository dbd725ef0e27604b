/*
 * Works out from the manager's data which rewards of the event wait for the player. The small
 * checks for days, levels, quests, packs and rank are combined by page, and the last function asks
 * the pages in turn until one has something. Days, levels and quests depend only on the states in
 * the manager's lists, while packs, rank and the next level also need the event to be running.
 */
import { RewardState } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { getAllItemCountById } from '../../items/model/holdings';
import { type GiftState, stateOf as giftStateOf } from '../../ui/rewards/gift-state';
import { levelOf, levelTable, PackKind, Track } from './tables';
import { TBActivityManager } from './tb-activity-manager';

/** Other numbers than those of a quest: it was missed. */
export const stateOf = (state: number): GiftState | 'missed' =>
  state >= 1 && state <= 3 ? giftStateOf(state) : 'missed';

/** What can be given, by the item that it is. */
export const things = { [Track.Jiake]: 'I0020060', [Track.JieJing]: 'I0020061' } as const;

/**
 * `ITEM_CHANGE` belongs here because `canRise` counts the items that the player holds.
 */
export const eventNews = [
  EventType.TB_QIANDAO_UPDATE,
  EventType.JUANXIAN_UPDATE,
  EventType.TBLI_BAO_UPDATE,
  EventType.TB_RANK_INFO_UPDATE,
  EventType.ITEM_CHANGE,
] as const;

const manager = () => TBActivityManager.getInstance();
const isClaimable = (state: number): boolean => stateOf(state) === 'claimable';
const isDue = ({ state }: { state: number }): boolean => isClaimable(state);

export const hasDay = (): boolean =>
  manager().getSignInfoList().some(isDue) || manager().getSignRewardInfoList().some(isDue);
/**
 * Without a certificate the chain gives undefined, which `!!` turns into false. In a level entry
 * `it1` finds the row and `it2` is the state.
 */
export const hasLevel = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.list.some(({ it2 }) => isClaimable(it2));
export const hasQuest = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.tasks.some(({ intValue }) => isClaimable(intValue));

/** The levels of a certificate, and the one that comes next. */
export function levelsOf(track: Track) {
  const rows = levelTable.all().filter(({ type }) => type === track);
  const { exp = 0, list = [] } = manager().certificateOf(track) ?? {};
  // Levels of the server that have no row in the table are left out.
  const levels = list.flatMap(({ it1, it2 }) => {
    const row = levelOf(rows, it1);
    return row ? [{ row, state: stateOf(it2) }] : [];
  });
  // The comparison is strict, so a level whose `exp` is just reached is no longer next: with
  // levels at 100, 200 and 300 and 200 gained, it is the one at 300. The search follows the order
  // of the server's list, and beyond the last level `next` is undefined.
  return { exp, levels, next: levels.find(({ row }) => row.exp > exp)?.row };
}

/** With all that he has he would reach the next level. */
export function canRise(track: Track): boolean {
  const { exp, next } = levelsOf(track);
  // Each item counts as one point: with 150 gained and the next level at 200, 50 items are enough.
  return manager().isOn && !!next && exp + getAllItemCountById(things[track]) >= next.exp;
}

export const hasPack = (kind: (typeof PackKind)[keyof typeof PackKind]): boolean =>
  manager().isOn &&
  manager()
    .getLibaoInfoList(kind)
    .some(({ isFree, buyCount }) => isFree && !buyCount);
export const hasRank = (): boolean => manager().isOn && manager().getRankInfo()?.status === RewardState.CLAIMABLE;

const hasTrack = (track: Track): boolean => hasLevel(track) || hasQuest(track) || canRise(track);

/** By the page on which it waits. */
export const pageGifts = [
  hasDay,
  () => hasTrack(Track.Jiake),
  () => hasTrack(Track.JieJing),
  hasRank,
  () => hasPack(PackKind.MONEY) || hasPack(PackKind.DIAMONDS),
] as const;

export const hasGifts = (): boolean => pageGifts.some((has) => has());
