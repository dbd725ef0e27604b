/*
 * Requests the opening of all chests for the given button; `done` is passed for success, while a
 * refusal shows a text.
 */
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';

export function openAllChests(button: Button, done = () => {}): void {
  const refused = () => MsgManager.showText('Auto-opening loot chests - please wait for distribution');
  sendRequest(button, MsgId.C2S_345, {}, done, refused);
}
