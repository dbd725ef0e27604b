import { declareServices } from '../../core/declare-services';
import type { Component } from '../../engine/component';
import type { Answers } from '../../net/message-proto';
import { MsgManager } from '../../ui/messages/msg-manager';

/** Functions that the guild needs from the arenas, with harmless defaults until the arenas provide them. */
export const guildServices = declareServices({
  /** Panel of the guild duel for the events page. Without it, a tap on the duel's card only shows a text. */
  duelPanel: (_activity: Answers[1101]): Component | undefined => {
    MsgManager.showText('Feature not available');
    return undefined;
  },
  /** Row with the days of the duel, in which the current one is marked. */
  duelDays: (_dates: Answers[1120]): Component | undefined => undefined,
  /** Called when a fight of the duel begins. */
  startDuel: (_ranks: Answers[1109]): void => {},
  /** Called when the logs of a duel's fight have arrived. */
  takeDuelLogs: (_logs: Answers[1113]): void => {},
});
