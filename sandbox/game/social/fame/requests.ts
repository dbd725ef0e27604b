import { MsgId } from '../../../../src/net/message-proto.ts';
import { on } from '../../server/handlers.ts';
import { describeKin } from '../guilds/describe.ts';
import { claim, describeAll, findHero } from './hall.ts';

on(MsgId.C2S_621, ({ role }) => describeAll(role));
on(MsgId.C2S_622, ({ role }, { str }) => claim(role, str));
on(MsgId.C2S_624, (_player, { str1, str2 }) => describeKin(findHero(str1, str2)));
