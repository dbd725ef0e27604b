import { RewardState } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { getAllItemCountById } from '../../items/model/holdings';
import type { GiftState } from '../../ui/rewards/claim-button';
import { PackKind, Track } from './tables';
import { TBActivityManager } from './tb-activity-manager';

/** How messages call the state of a gift; another number: it was missed. */
const CLAIMABLE = 2;
const states: Readonly<Record<number, GiftState>> = { 1: 'open', [CLAIMABLE]: 'claimable', 3: 'claimed' };
export const stateOf = (state: number): GiftState | 'missed' => states[state] ?? 'missed';

/** What can be given, by the item that it is. */
export const things = { [Track.Jiake]: 'I0020060', [Track.JieJing]: 'I0020061' } as const;

export const eventNews = [
  ...[EventType.TB_QIANDAO_UPDATE, EventType.JUANXIAN_UPDATE, EventType.TBLI_BAO_UPDATE],
  ...[EventType.TB_RANK_INFO_UPDATE, EventType.ITEM_CHANGE],
] as const;

const manager = () => TBActivityManager.getInstance();
const isDue = ({ state }: { state: number }): boolean => state === CLAIMABLE;

export const hasDay = (): boolean =>
  manager().getSignInfoList().some(isDue) || manager().getSignRewardInfoList().some(isDue);
export const hasLevel = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.list.some(({ it2 }) => it2 === CLAIMABLE);
export const hasQuest = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.tasks.some(({ intValue }) => intValue === CLAIMABLE);
/** He could give something, and it would count. */
export const canGive = (track: Track): boolean => manager().isOn && getAllItemCountById(things[track]) > 0;
export const hasPack = (kind: (typeof PackKind)[keyof typeof PackKind]): boolean =>
  manager().isOn &&
  manager()
    .getLibaoInfoList(kind)
    .some(({ isFree, buyCount }) => isFree && !buyCount);
export const hasRank = (): boolean => manager().isOn && manager().getRankInfo()?.status === RewardState.CLAIMABLE;

/** By the page on which it waits. */
export const pageGifts = [
  hasDay,
  () => hasLevel(Track.Jiake) || hasQuest(Track.Jiake),
  () => hasLevel(Track.JieJing) || hasQuest(Track.JieJing),
  hasRank,
  () => hasPack(PackKind.MONEY) || hasPack(PackKind.DIAMONDS),
] as const;

export const hasGifts = (): boolean => pageGifts.some((has) => has());
