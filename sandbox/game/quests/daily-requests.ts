/*
 * Answers requests for the daily tasks and their chests, and adds a GM command that completes
 * tasks.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { dailyRoundOf } from './daily-round.ts';

on(MsgId.C2S_424, ({ role }) => dailyRoundOf(role).describe());

on(MsgId.C2S_425, (player, { it }) => {
  const round = dailyRoundOf(player.role);
  // Chests are claimed before the round is described, so the pushed state already shows them as
  // opened.
  const strs = round.claimChests(player, it).map(String);
  player.push(MsgId.S2C_424, round.describe());
  return { strs };
});

addWorldCommand(
  'daily',
  'Daily task',
  'Its place in the list, its id, or "all": it is done',
  ({ role }, [word = 'all']) => {
    dailyRoundOf(role).completeByCommand(word);
  },
);
