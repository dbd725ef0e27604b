import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { played } from '../../social/people.ts';
import { endSuspense } from '../fights/suspense.ts';
import type { Band } from './band.ts';
import { hisBand } from './bands.ts';
import { challenge, lastClash, rewardsFor } from './challenges.ts';
import {
  describeActivity,
  describeBattle,
  describeJobs,
  describeLog,
  describeReport,
  describeRounds,
  describeTeams,
} from './describe.ts';
import { appoint, autoAssign, ledBy, release } from './jobs.ts';
import { tidings } from './news.ts';
import './periods.ts';
import { enlist, isOfficer, registerFor } from './sign-up.ts';

const FADED = addReason(12040, 'This fight is no longer in the log.');

const REMOVES = 1;

/** What each player knows of it: a panel that is told again is drawn again, and asks for more. */
const known = oneForEach((_role: Role) => ({ activity: '' }));

function learnActivity(role: Role) {
  const { closeTime, nextJoinTime, ...activity } = describeActivity(role);
  const before = known(role).activity;
  known(role).activity = JSON.stringify(activity);
  return { isNew: before !== known(role).activity, activity: { ...activity, closeTime, nextJoinTime } };
}

on(MsgId.C2S_1101, ({ role }) => learnActivity(role).activity);
tidings.add('activity', (role) => {
  const { isNew, activity } = learnActivity(role);
  if (isNew) role.player?.push(MsgId.S2C_1101, activity);
});

on(MsgId.C2S_1102, ({ role }, { it }) => {
  if (it) enlist(role);
  else registerFor(role);
  const { guildJoinCount, closeTime, isLeaderJoinActivity, isApplyGuildBattle, activeMembers } = describeActivity(role);
  return { guildJoinCount, closeTime, isLeaderJoinActivity, isApplyGuildBattle, activeMembers };
});

on(MsgId.C2S_1103, ({ role }, { str }) => describeTeams(str || role.id, !str || str === role.id));

// Who leads, who goes first and who guards

const tellOfficers = (band: Band): void => {
  for (const one of played())
    if (guildOf(one) === band.guild && isOfficer(one)) one.player?.push(MsgId.S2C_1105, describeJobs(band));
};

on(MsgId.C2S_1105, ({ role }) => describeJobs(hisBand(role)));
on(MsgId.C2S_1106, ({ role }, { intValue, intValue2: job, intValue3: place, strValue: id }) => {
  const band = ledBy(role);
  if (intValue === REMOVES) release(band, id);
  else appoint(band, job, place, id);
  tellOfficers(band);
});
on(MsgId.C2S_1107, ({ role }) => {
  const band = ledBy(role);
  autoAssign(band);
  tellOfficers(band);
});

// Fighting

on(MsgId.C2S_1108, ({ role }) => describeBattle(role));
on(MsgId.C2S_1109, ({ role }, { intValue, strValue }) => {
  const { rounds } = challenge(role, strValue, intValue);
  return { guildCrossRankInfo: rounds.map(({ sides: [attackers, defenders] }) => ({ attackers, defenders })) };
});
on(MsgId.C2S_1113, ({ role }) => ({
  logInfo: lastClash(role).rounds.map(({ log, outcome }) => ({ combatLogList: log, outcome })),
}));

const find = (role: Role, id: string) => hisBand(role).clashes.find((one) => one.id === id) ?? refuse(FADED);

/** Without an id: of his own last fight, which he has seen now. */
on(MsgId.C2S_1110, ({ role }, { str }) => {
  if (str) return describeReport(find(role, str), []);
  const fought = lastClash(role);
  endSuspense(role);
  return describeReport(fought, rewardsFor(fought));
});
on(MsgId.C2S_1111, ({ role }, { it }) => describeLog(role, it === 1));
on(MsgId.C2S_1112, ({ role }, { str }) => ({ detail: describeRounds(find(role, str)) }));
