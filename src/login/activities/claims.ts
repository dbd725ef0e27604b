import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { BaseView } from '../../ui/dialogs/base-view';
import { MsgManager } from '../../ui/messages/msg-manager';

/** What a claim is about. */
export const WechatGift = { task: 1, join: 2, invitation: 3, level: 4 } as const;
export const AlipayGift = { homePage: 1, revisit: 2, task: 3, join: 4 } as const;

type Kind<Gifts> = Gifts[keyof Gifts];

export function claimFromWechat(view: BaseView, intValue: Kind<typeof WechatGift>, strValue: string): void {
  NetClient.sendMsgCallBack(MsgId.C2S_771, { intValue, strValue }, (_body, code) => thank(view, code, MsgId.C2S_773));
}

export function claimFromAlipay(view: BaseView, intValue: Kind<typeof AlipayGift>, strValue: string): void {
  NetClient.sendMsgCallBack(MsgId.C2S_823, { intValue, strValue }, (_body, code) => thank(view, code, MsgId.C2S_824));
}

/** What is refused stays as it was. */
function thank(view: BaseView, code: number, report: 773 | 824): void {
  if (code !== 0 || !view.isValid) return;
  MsgManager.showText('Received successfully');
  NetClient.sendMsg(report);
}
