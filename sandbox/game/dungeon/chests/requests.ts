/*
 * Lets players list the chests of their current run, open one by its boss's id, or open all.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { on } from '../../server/handlers.ts';
import { currentRun } from '../runs/requests.ts';

on(MsgId.C2S_343, ({ role }) => currentRun(role).chests.describe(role));
on(MsgId.C2S_344, ({ role }, { str }) => currentRun(role).chests.open(str));
on(MsgId.C2S_345, ({ role }) => currentRun(role).chests.openAll());
