import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';

/** Kinds of gifts in the requests that claim one. */
export const WechatGift = { task: 1, join: 2, invitation: 3, level: 4 } as const;
export const AlipayGift = { homePage: 1, revisit: 2, task: 3, join: 4 } as const;

type GiftKind<Gifts> = Gifts[keyof Gifts];

export function claimFromWechat(button: Button, intValue: GiftKind<typeof WechatGift>, strValue: string): void {
  sendRequest(button, MsgId.C2S_771, { intValue, strValue }, () => confirmClaim(MsgId.C2S_773));
}

export function claimFromAlipay(button: Button, intValue: GiftKind<typeof AlipayGift>, strValue: string): void {
  sendRequest(button, MsgId.C2S_823, { intValue, strValue }, () => confirmClaim(MsgId.C2S_824));
}

/** Claims the gift for adding the game to the phone's desktop, or for opening the game from the host's sidebar. */
export function claimShortcutGift(button: Button, str: string): void {
  sendRequest(button, MsgId.C2S_778, { str }, () => NetClient.sendMsg(MsgId.C2S_777));
}

export function claimComputerGift(button: Button): void {
  sendRequest(button, MsgId.C2S_827, {}, () => NetClient.sendMsg(MsgId.C2S_828));
}

function confirmClaim(report: 773 | 824): void {
  MsgManager.showText('Received successfully');
  NetClient.sendMsg(report);
}
