import { MsgId } from '../../../src/net/message-proto.ts';
import { moments } from '../characters/moments.ts';
import { on } from '../server/handlers.ts';
import { claimAll, claimLetter, deleteMails, readMail, removeExpiredMails } from './letters.ts';
import { describeBox } from './mail.ts';

on(MsgId.C2S_151, ({ role }, { it }) => describeBox(role, it));
on(MsgId.C2S_152, ({ role }, { intValue, strValue }) => ({ items: claimLetter(role, intValue, strValue) }));
on(MsgId.C2S_153, ({ role }, { intValue, strValue }) => deleteMails(role, intValue, strValue));
on(MsgId.C2S_154, ({ role }, { it }) => ({ items: claimAll(role, it) }));
on(MsgId.C2S_155, ({ role }, { intValue, strValue }) => readMail(role, intValue, strValue));
moments.lives.add('mail', removeExpiredMails);
