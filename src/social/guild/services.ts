import { questions } from '../../core/questions';
import type { Component } from '../../engine/component';
import type { Answers } from '../../net/message-proto';
import { MsgManager } from '../../ui/messages/msg-manager';

/** What the guild asks of the arenas, each with a harmless answer until they know. */
export const guildServices = questions({
  /** The duel's panel, for the tab of the guild's events. Without it a tap on its tile only says so. */
  duelPanel: (_activity: Answers[1101]): Component | undefined => {
    MsgManager.showText('Feature not available');
    return undefined;
  },
  /** The days of the duel, and which of them it is. */
  duelDays: (_dates: Answers[1120]): Component | undefined => undefined,
  /** A fight of the duel begins. */
  startDuel: (_ranks: Answers[1109]): void => {},
  /** How a fight of the duel went. */
  takeDuelLogs: (_logs: Answers[1113]): void => {},
});
