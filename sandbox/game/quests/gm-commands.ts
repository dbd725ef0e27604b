/*
 * Registers a GM command that moves the story to a chosen quest, with the strength of that quest's
 * level, or completes the accepted quests so that they can be handed in.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { attributes } from '../characters/attributes.ts';
import { fullStrengthAt } from '../characters/strength.ts';
import { describeRecord } from '../login/character-data.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { questbookOf } from './questbook.ts';

const desc = 'Its number or id: your story goes on there. Or "done": what you have taken is done';

addWorldCommand('quest', 'Quest', desc, (self, [word = '']) => {
  const { role } = self;
  const book = questbookOf(role);
  if (word === 'done') {
    book.completeAll();
    return;
  }
  const row = book.find(word);
  if (!row) return;
  self.push(MsgId.S2C_11, { attrs: attributes({ net_exp: 0, ...fullStrengthAt(role, row.lv) }) });
  book.skipTo(row);
  // Sent after skipTo, so that its quest lists show the new state.
  self.push(MsgId.S2C_4, describeRecord(role));
});
