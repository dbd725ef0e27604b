import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';

/** What a claim is about. */
export const WechatGift = { task: 1, join: 2, invitation: 3, level: 4 } as const;
export const AlipayGift = { homePage: 1, revisit: 2, task: 3, join: 4 } as const;

type Kind<Gifts> = Gifts[keyof Gifts];

export function claimFromWechat(button: Button, intValue: Kind<typeof WechatGift>, strValue: string): void {
  ask(button, MsgId.C2S_771, { intValue, strValue }, () => thank(MsgId.C2S_773));
}

export function claimFromAlipay(button: Button, intValue: Kind<typeof AlipayGift>, strValue: string): void {
  ask(button, MsgId.C2S_823, { intValue, strValue }, () => thank(MsgId.C2S_824));
}

/** For putting the game on the desktop or into the host's side bar. */
export function claimForPlace(button: Button, str: string): void {
  ask(button, MsgId.C2S_778, { str }, () => NetClient.sendMsg(MsgId.C2S_777));
}

export function claimOnComputer(button: Button): void {
  ask(button, MsgId.C2S_827, {}, () => NetClient.sendMsg(MsgId.C2S_828));
}

function thank(report: 773 | 824): void {
  MsgManager.showText('Received successfully');
  NetClient.sendMsg(report);
}
