import { EventType } from '../../core/events/event-type';
import type { Table } from '../../core/tables/table';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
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

/** Club of a host app for players of the game. Players get gifts for joining the club and for tasks in the club. */
export interface Club {
  /** Event after which `state` returns something new. */
  update: EventType;
  state: () => Pick<Answers[824], 'clubReward' | 'joinStatus'> | undefined;
  requestState: () => void;
  /** Lets the game server check what the player has done in the club. */
  requestClubData: () => void;
  tasks: Table<ClubTaskRow>;
  claimTask: (button: Button, id: string) => void;
  joinGift: () => GiftRow['item'];
  claimJoinGift: (button: Button) => void;
  /** Text on the host's own button. */
  buttonText: string;
  /** Called to do the first task. All other tasks are done in the club. */
  share?: () => void;
  help?: DialogName;
}

const INVITATION_TEXT = '我在"微信小游戏"中找到了好东西，来和我一起来玩！';

const JOIN_GIFT_ID = 'joinReward';

const requestWechatState = () => NetClient.sendMsg(MsgId.C2S_773);

export const shareWithFriends = (): void => PlatformManager.host.share?.(INVITATION_TEXT);

export const wechatClub: Club = {
  update: EventType.WXACTIVITIES_UPDATE,
  state: () => ActManager.getInstance().wxActivitiesData,
  requestState: requestWechatState,
  requestClubData: () => WXManager.getGameClubData(requestWechatState),
  tasks: wechatClubTasks,
  claimTask: (button, id) => claimFromWechat(button, WechatGift.task, id),
  joinGift: () => readItems(wechatConstants.get(JOIN_GIFT_ID)?.value),
  claimJoinGift: (button) => claimFromWechat(button, WechatGift.join, JOIN_GIFT_ID),
  buttonText: '',
  share: () => {
    sendRequest(unboundSender, MsgId.C2S_776, {}, requestWechatState);
    shareWithFriends();
  },
  help: DialogName.WxHelpDlg,
};

const ALIPAY_JOIN_GIFT_ID = 'JiaRuJiangLi';

export const alipayClub: Club = {
  update: EventType.ALIPAYACTIVITIES_UPDATE,
  state: () => ActManager.getInstance().alipayActivitiesData,
  requestState: () => NetClient.sendMsg(MsgId.C2S_824),
  requestClubData: () => AlipayManager.getGameClubData(),
  tasks: alipayClubTasks,
  claimTask: (button, id) => claimFromAlipay(button, AlipayGift.task, id),
  joinGift: () => alipayGifts.get(ALIPAY_JOIN_GIFT_ID)?.item ?? [],
  claimJoinGift: (button) => claimFromAlipay(button, AlipayGift.join, ALIPAY_JOIN_GIFT_ID),
  buttonText: '    ',
};

/** Items and their counts from a text such as "10004,50;10035,5". */
const readItems = (text = ''): GiftRow['item'] =>
  text.split(';').map((pair) => {
    const [tempId = '', count = ''] = pair.split(',');
    return [tempId, count];
  });
