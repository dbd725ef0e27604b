import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { StringUtils } from '../core/string-utils';
import { DataFileName } from '../core/tables/data-file-name';
import { table } from '../core/tables/table';
import { escapeRich } from '../engine/rich-text/parse';
import { MsgManager } from '../ui/messages/msg-manager';
import { MsgId } from './message-proto';

/**
 * Row of `ErrorData`: the text that the player reads when the server refuses a request. Its id is the code of the
 * answer.
 */
export interface RefusalRow {
  id: string;
  /** May contain "%s" for the name of what is refused. */
  desc: string;
}

const refusalTexts = table<RefusalRow>(DataFileName.ErrorData);

/** Messages whose refusals aren't shown here: their screens have texts of their own, or ignore them on purpose. */
export const messagesWithOwnTexts = new Set<number>([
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

export const hasRefusalText = (code: number): boolean => !!refusalTexts.get(code);

export function showRefusal(code: number, about: readonly string[] = []): void {
  const row = refusalTexts.get(code);
  if (row) MsgManager.showErrorText(StringUtils.formatStr(row.desc, ...about.map(escapeRich)));
  else MyLog.log(`refused with code ${code}`);
}

/** Tells the player that no answer came, so that nobody knows whether his request succeeded. */
export const showAnswerLost = (text = 'No answer came. Please look whether it was done.'): void =>
  MsgManager.showErrorText(text);

/** Texts to show after the reconnect. `undefined` stands for the default text of `showAnswerLost`. */
const answerLostTexts = new Set<string | undefined>();
/** Shows the text after the reconnect: until then the player sees that the connection is lost. */
export const showAnswerLostLater = (text?: string): unknown => answerLostTexts.add(text);
EventCenter.instance.on(EventType.SOCKET_RECONNECT_SUCCEED, () => {
  for (const text of answerLostTexts) showAnswerLost(text);
  answerLostTexts.clear();
});
