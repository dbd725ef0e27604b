import { MsgId } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/moments.ts';
import { on } from '../server/handlers.ts';
import { claimAllMails, claimMail, deleteMails, readMail, removeExpiredMails } from './letters.ts';
import { describeBox } from './mail.ts';

on(MsgId.C2S_151, ({ role }, { it }) => describeBox(role, it));
on(MsgId.C2S_152, ({ role }, { intValue, strValue }) => ({ items: claimMail(role, intValue, strValue) }));
on(MsgId.C2S_153, ({ role }, { intValue, strValue }) => deleteMails(role, intValue, strValue));
on(MsgId.C2S_154, ({ role }, { it }) => ({ items: claimAllMails(role, it) }));
on(MsgId.C2S_155, ({ role }, { intValue, strValue }) => readMail(role, intValue, strValue));
characterEvents.ticks.add('mail', removeExpiredMails);
