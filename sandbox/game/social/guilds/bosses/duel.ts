import { MsgId } from '../../../../../src/net/message-proto.ts';
import { svrTime } from '../../../server/clock.ts';
import { on } from '../../../server/handlers.ts';
import { endOfGuildWeek } from '../guilds.ts';

const SIGN_UP = 0;
const SECOND = 1000;

/** Guilds sign up for the duel until their week ends. Nobody fights in it yet. */
on(MsgId.C2S_1101, () => ({
  guildRank: 1,
  activityPhase: SIGN_UP,
  closeTime: Math.ceil((endOfGuildWeek(svrTime()) - svrTime()) / SECOND),
  activeMembers: 0,
  isLeaderJoinActivity: 0,
  isApplyGuildBattle: 0,
}));
