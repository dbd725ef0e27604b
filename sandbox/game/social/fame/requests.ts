/*
 * Answers three Hall of Fame messages: the full list, a reward claim, and the account description
 * of one record holder.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { on } from '../../server/handlers.ts';
import { describeAccountOf } from '../guilds/describe.ts';
import { claimReward, describeAll, findHero } from './hall.ts';

on(MsgId.C2S_621, ({ role }) => describeAll(role));
on(MsgId.C2S_622, ({ role }, { str }) => claimReward(role, str));
on(MsgId.C2S_624, (_player, { str1, str2 }) => describeAccountOf(findHero(str1, str2)));
