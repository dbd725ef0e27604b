/*
 * Answers the client's requests about the guild duel: its state, signing up, teams, the guild
 * formation, and fights with their reports. The handlers leave the rules to the sign-up, jobs and
 * challenge functions, which may refuse, and shape the replies with the describe functions.
 * Besides replies, the state goes to players when it has changed, and a new formation goes to the
 * officers of the guild.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { charactersInPlay } from '../../social/simulated-players.ts';
import { revealResult } from '../fights/hidden-results.ts';
import { challenge, requireLastFight, rewardsFor } from './challenges.ts';
import {
  describeActivity,
  describeBattle,
  describeJobs,
  describeLog,
  describeReport,
  describeRounds,
  describeTeams,
} from './describe.ts';
import type { DuelGuild } from './duel-guild.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { assignJob, autoAssign, removeFromFormation, requireOfficerGuild } from './jobs.ts';
import { duelUpdates } from './updates.ts';
import './periods.ts';
import { isOfficer, registerByOfficer, signUpMember } from './sign-up.ts';

const FADED = addReason(12040, 'This fight is no longer in the log.');

const REMOVES = 1;

/**
 * State of the duel that each player was last sent. The state is only sent again after a change, as the client then
 * redraws the panel and requests more data.
 */
const lastSent = oneForEach((_role: Role) => ({ activity: '' }));

function takeActivity(role: Role) {
  // The two times are left out of the comparison, so a change in them alone doesn't count as news.
  // They are still sent.
  const { closeTime, nextJoinTime, ...activity } = describeActivity(role);
  // The old text must be read before the next line replaces it. It starts as '', which no JSON
  // text equals, so the first state is new.
  const before = lastSent(role).activity;
  lastSent(role).activity = JSON.stringify(activity);
  return { isNew: before !== lastSent(role).activity, activity: { ...activity, closeTime, nextJoinTime } };
}

// A requested state is remembered as well, so the next update doesn't send the same one again.
on(MsgId.C2S_1101, ({ role }) => takeActivity(role).activity);
duelUpdates.add('activity', (role) => {
  const { isNew, activity } = takeActivity(role);
  if (isNew) role.player?.push(MsgId.S2C_1101, activity);
});

on(MsgId.C2S_1102, ({ role }, { it }) => {
  // With a truthy number the character signs up himself; with 0 he registers the guild.
  if (it) signUpMember(role);
  else registerByOfficer(role);
  const { guildJoinCount, closeTime, isLeaderJoinActivity, isApplyGuildBattle, activeMembers } = describeActivity(role);
  return { guildJoinCount, closeTime, isLeaderJoinActivity, isApplyGuildBattle, activeMembers };
});

// Without an id, or with his own, the character asks for his own teams, which the second argument
// tells describeTeams.
on(MsgId.C2S_1103, ({ role }, { str }) => describeTeams(str || role.id, !str || str === role.id));

// Guild formation: commander, vanguards and guardians

const sendJobsToOfficers = (band: DuelGuild): void => {
  // The officer who made the change is among the receivers, which is how he gets the new
  // formation, as the handlers below return nothing.
  for (const one of charactersInPlay())
    if (guildOf(one) === band.guild && isOfficer(one)) one.player?.push(MsgId.S2C_1105, describeJobs(band));
};

on(MsgId.C2S_1105, ({ role }) => describeJobs(ownDuelGuild(role)));
on(MsgId.C2S_1106, ({ role }, { intValue, intValue2: job, intValue3: place, strValue: id }) => {
  // This comes before any change, because neither function below checks the rank.
  const band = requireOfficerGuild(role);
  // Removal goes by the member's id alone; job and place matter only for an assignment.
  if (intValue === REMOVES) removeFromFormation(band, id);
  else assignJob(band, job, place, id);
  sendJobsToOfficers(band);
});
on(MsgId.C2S_1107, ({ role }) => {
  const band = requireOfficerGuild(role);
  autoAssign(band);
  sendJobsToOfficers(band);
});

// Fights in a battle

on(MsgId.C2S_1108, ({ role }) => describeBattle(role));
on(MsgId.C2S_1109, ({ role }, { intValue, strValue }) => {
  // The whole challenge is fought here, but the reply holds only the fighters of each round. Logs
  // and outcomes follow on the next request, from the last fight.
  const { rounds } = challenge(role, strValue, intValue);
  return { guildCrossRankInfo: rounds.map(({ sides: [attackers, defenders] }) => ({ attackers, defenders })) };
});
on(MsgId.C2S_1113, ({ role }) => ({
  logInfo: requireLastFight(role).rounds.map(({ log, outcome }) => ({ combatLogList: log, outcome })),
}));

/**
 * finishFight adds a fight to the logs of both guilds, so attackers and defenders can both find
 * it. Ids of fights between other guilds are refused.
 */
const requireFight = (role: Role, id: string) =>
  ownDuelGuild(role).clashes.find((one) => one.id === id) ?? refuse(FADED);

/**
 * Returns the report of a fight. Without an id, returns the character's own last fight, which counts as watched from
 * now on.
 */
on(MsgId.C2S_1110, ({ role }, { str }) => {
  // A fight from the log is reported with an empty list of rewards, and the character's own result
  // is not revealed by it.
  if (str) return describeReport(requireFight(role, str), []);
  const fought = requireLastFight(role);
  // This runs only after requireLastFight has found a fight; a refusal there leaves everything as
  // it was.
  revealResult(role);
  return describeReport(fought, rewardsFor(fought));
});
on(MsgId.C2S_1111, ({ role }, { it }) => describeLog(role, it === 1));
on(MsgId.C2S_1112, ({ role }, { str }) => ({ detail: describeRounds(requireFight(role, str)) }));
