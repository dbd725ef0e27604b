import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { StringUtils } from '../core/string-utils';
import { DataFileName } from '../core/tables/data-file-name';
import { table } from '../core/tables/table';
import { escapeRich } from '../engine/rich-text/parse';
import { MsgManager } from '../ui/messages/msg-manager';
import { MsgId } from './message-proto';

/** What the player reads when the server refuses something, by its code. */
export interface RefusalRow {
  id: string;
  /** With "%s" for what it is about. */
  desc: string;
}

const texts = table<RefusalRow>(DataFileName.ErrorData);

/** Messages whose screens say themselves why something was refused, or mean to keep quiet about it. */
export const ownTexts = new Set<number>([
  MsgId.S2C_1,
  MsgId.S2C_2,
  MsgId.S2C_3,
  MsgId.S2C_5,
  MsgId.S2C_27,
  MsgId.C2S_35,
  MsgId.S2C_41,
  MsgId.S2C_111,
  MsgId.S2C_1132,
]);

/** Whether the table has words for it. */
export const isExplained = (code: number): boolean => !!texts.get(code);

export function tellRefusal(code: number, about: readonly string[] = []): void {
  const row = texts.get(code);
  if (row) MsgManager.showErrorText(StringUtils.formatStr(row.desc, ...about.map(escapeRich)));
  else MyLog.log(`refused with code ${code}`);
}

/** Something was asked for, and nobody knows whether it was done. */
export const tellLoss = (text = 'No answer came. Please look whether it was done.'): void =>
  MsgManager.showErrorText(text);

/** What was lost, in so many words; nothing for the usual ones. */
const losses = new Set<string | undefined>();
/** While the connection is lost he has other things to read. */
export const tellLossLater = (text?: string): unknown => losses.add(text);
EventCenter.instance.on(EventType.SOCKET_RECONNECT_SUCCEED, () => {
  for (const text of losses) tellLoss(text);
  losses.clear();
});
