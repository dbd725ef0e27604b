/*
 * Ties the client's mail messages to the functions that carry them out, and lets expired mail go
 * at the ticks of a character.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import { on } from '../server/handlers.ts';
import { describeBox } from './mail.ts';
import { claimAllMails, claimMail, deleteMails, readMail, removeExpiredMails } from './mail-actions.ts';

on(MsgId.C2S_151, ({ role }, { it }) => describeBox(role, it));
on(MsgId.C2S_152, ({ role }, { intValue, strValue }) => ({ items: claimMail(role, intValue, strValue) }));
// With the id "-1" it clears the box, but mails that still hold items stay.
on(MsgId.C2S_153, ({ role }, { intValue, strValue }) => deleteMails(role, intValue, strValue));
on(MsgId.C2S_154, ({ role }, { it }) => ({ items: claimAllMails(role, it) }));
on(MsgId.C2S_155, ({ role }, { intValue, strValue }) => readMail(role, intValue, strValue));
characterEvents.ticks.add('mail', removeExpiredMails);
