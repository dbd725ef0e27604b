import { MsgId } from '../../../../src/net/message-proto.ts';
import { on } from '../../server/handlers.ts';
import { hisRun } from '../runs/requests.ts';

on(MsgId.C2S_343, ({ role }) => hisRun(role).chests.describe(role));
on(MsgId.C2S_344, ({ role }, { str }) => hisRun(role).chests.open(str));
on(MsgId.C2S_345, ({ role }) => hisRun(role).chests.openAll());
