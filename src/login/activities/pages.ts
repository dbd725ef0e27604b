/*
 * Lists the pages of the club dialogs and tells whether something can be claimed on them. Each
 * `isLit` reads the state when it is called, so the lists can be built once on import, before
 * there are any data.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { hasClaimable, stateOf } from '../../ui/rewards/gift-state';
import type { GiftPage } from '../../ui/rewards/pages-dlg';
import { ActManager } from './act-manager';
import { alipayClub, type Club, wechatClub } from './clubs';

const clubPages = (club: Club, joining: DialogName, tasks: DialogName): GiftPage[] => [
  { text: 'Join Gift', view: joining, isLit: () => stateOf(club.state()?.joinStatus) === 'claimable' },
  { text: 'Club · 游戏 圈', view: tasks, isLit: () => hasClaimable(club.state()?.clubReward) },
];

const hasInviteGift = (): boolean => {
  // The defaults cover both missing data and a missing list, so the result is false then.
  const { inviteReward = [], levelReward = [] } = ActManager.getInstance().wxActivitiesData ?? {};
  return hasClaimable([...inviteReward, ...levelReward]);
};

/**
 * Both hosts share the two club pages and differ in the club and the views.
 */
export const alipayPages = clubPages(alipayClub, DialogName.AlipayJoinGameClubView, DialogName.AlipayGameClubView);
export const wechatPages: readonly GiftPage[] = [
  ...clubPages(wechatClub, DialogName.WXJoinGameClubView, DialogName.WXGameClubView),
  { text: 'News · 公众 号', view: DialogName.WXPublicView },
  { text: 'Invite Friend', view: DialogName.WXInviteView, isLit: hasInviteGift },
];

/** Whether a gift can be claimed on one of the pages. */
export const canClaimAny = (pages: readonly GiftPage[]): boolean => pages.some(({ isLit }) => isLit?.());
