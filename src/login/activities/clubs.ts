import { EventType } from '../../core/events/event-type';
import type { Table } from '../../core/tables/table';
import { anybody, ask } from '../../net/ask';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import type { Button } from '../../ui/kit/button';
import { AlipayManager } from '../platform/alipay-manager';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import { AlipayGift, claimFromAlipay, claimFromWechat, WechatGift } from './claims';
import {
  alipayClubTasks,
  alipayGifts,
  type ClubTaskRow,
  type GiftRow,
  wechatClubTasks,
  wechatConstants,
} from './tables';
import { WXManager } from './wx-manager';

/** A host's club for the players of the game: joining it is rewarded, and what they do there. */
export interface Club {
  /** The state has changed. */
  update: EventType;
  state: () => Pick<Answers[824], 'clubReward' | 'joinStatus'> | undefined;
  askState: () => void;
  /** Has the game server look at what the player has done there. */
  askData: () => void;
  tasks: Table<ClubTaskRow>;
  claimTask: (button: Button, id: string) => void;
  joinGift: () => GiftRow['item'];
  claimJoinGift: (button: Button) => void;
  /** The text on the host's own button. */
  buttonText: string;
  /** How the player does the first task; all others are done in the club. */
  share?: () => void;
  help?: DialogName;
}

const INVITATION = '我在"微信小游戏"中找到了好东西，来和我一起来玩！';

const JOINING = 'joinReward';

const askWechat = () => NetClient.sendMsg(MsgId.C2S_773);

export const shareWithFriends = (): void => PlatformManager.host.share?.(INVITATION);

export const wechatClub: Club = {
  update: EventType.WXACTIVITIES_UPDATE,
  state: () => ActManager.getInstance().wxActivitiesData,
  askState: askWechat,
  askData: () => WXManager.getGameClubData(askWechat),
  tasks: wechatClubTasks,
  claimTask: (button, id) => claimFromWechat(button, WechatGift.task, id),
  joinGift: () => readItems(wechatConstants.get(JOINING)?.value),
  claimJoinGift: (button) => claimFromWechat(button, WechatGift.join, JOINING),
  buttonText: '',
  share: () => {
    ask(anybody, MsgId.C2S_776, {}, askWechat);
    shareWithFriends();
  },
  help: DialogName.WxHelpDlg,
};

const ALIPAY_JOINING = 'JiaRuJiangLi';

export const alipayClub: Club = {
  update: EventType.ALIPAYACTIVITIES_UPDATE,
  state: () => ActManager.getInstance().alipayActivitiesData,
  askState: () => NetClient.sendMsg(MsgId.C2S_824),
  askData: () => AlipayManager.getGameClubData(),
  tasks: alipayClubTasks,
  claimTask: (button, id) => claimFromAlipay(button, AlipayGift.task, id),
  joinGift: () => alipayGifts.get(ALIPAY_JOINING)?.item ?? [],
  claimJoinGift: (button) => claimFromAlipay(button, AlipayGift.join, ALIPAY_JOINING),
  buttonText: '    ',
};

/** "10004,50;10035,5" */
const readItems = (text = ''): GiftRow['item'] =>
  text.split(';').map((pair) => {
    const [tempId = '', count = ''] = pair.split(',');
    return [tempId, count];
  });
