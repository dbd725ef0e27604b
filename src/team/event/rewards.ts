import { RewardState } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { getAllItemCountById } from '../../items/model/owned-items';
import { type GiftState, stateOf as giftStateOf } from '../../ui/rewards/gift-state';
import { levelRow, levelTable, PackKind, Track } from './tables';
import { TBActivityManager } from './tb-activity-manager';

/** Converts the state of a reward from a message. Numbers that quests don't use mean that the reward was missed. */
export const rewardStateOf = (state: number): GiftState | 'missed' =>
  state >= 1 && state <= 3 ? giftStateOf(state) : 'missed';

/** Id of the item that players contribute for each certificate. */
export const contributionItems = { [Track.Jiake]: 'I0020060', [Track.JieJing]: 'I0020061' } as const;

/** Events after which the rewards may have changed. */
export const rewardEvents = [
  EventType.TB_QIANDAO_UPDATE,
  EventType.JUANXIAN_UPDATE,
  EventType.TBLI_BAO_UPDATE,
  EventType.TB_RANK_INFO_UPDATE,
  EventType.ITEM_CHANGE,
] as const;

const manager = () => TBActivityManager.getInstance();
const isClaimableState = (state: number): boolean => rewardStateOf(state) === 'claimable';
const isRewardClaimable = ({ state }: { state: number }): boolean => isClaimableState(state);

export const hasSignInReward = (): boolean =>
  manager().getSignInfoList().some(isRewardClaimable) || manager().getSignRewardInfoList().some(isRewardClaimable);
export const hasLevelReward = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.list.some(({ it2 }) => isClaimableState(it2));
export const hasQuestReward = (track: Track): boolean =>
  !!manager()
    .certificateOf(track)
    ?.tasks.some(({ intValue }) => isClaimableState(intValue));

/** Levels of a certificate, and the next level that the player can reach. */
export function certificateLevels(track: Track) {
  const rows = levelTable.all().filter(({ type }) => type === track);
  const { exp = 0, list = [] } = manager().certificateOf(track) ?? {};
  const levels = list.flatMap(({ it1, it2 }) => {
    const row = levelRow(rows, it1);
    return row ? [{ row, state: rewardStateOf(it2) }] : [];
  });
  return { exp, levels, next: levels.find(({ row }) => row.exp > exp)?.row };
}

/** Whether the items that the player holds are enough for the next level. */
export function canReachNextLevel(track: Track): boolean {
  const { exp, next } = certificateLevels(track);
  return manager().isOn && !!next && exp + getAllItemCountById(contributionItems[track]) >= next.exp;
}

export const hasFreePack = (kind: (typeof PackKind)[keyof typeof PackKind]): boolean =>
  manager().isOn &&
  manager()
    .getLibaoInfoList(kind)
    .some(({ isFree, buyCount }) => isFree && !buyCount);
export const hasRankReward = (): boolean => manager().isOn && manager().getRankInfo()?.status === RewardState.CLAIMABLE;

const hasCertificateReward = (track: Track): boolean =>
  hasLevelReward(track) || hasQuestReward(track) || canReachNextLevel(track);

/** Whether a reward can be claimed, for each page of the event dialog. */
export const rewardChecksByPage = [
  hasSignInReward,
  () => hasCertificateReward(Track.Jiake),
  () => hasCertificateReward(Track.JieJing),
  hasRankReward,
  () => hasFreePack(PackKind.MONEY) || hasFreePack(PackKind.DIAMONDS),
] as const;

export const hasAnyReward = (): boolean => rewardChecksByPage.some((has) => has());
