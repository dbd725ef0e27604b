/*
 * Checks the rules behind the guild dialog without drawing it: the first tab, the order and menus
 * of members, the question before leaving, and the texts of the log. The functions under test read
 * tables, player data and server time from shared state, so every test starts from a fresh set and
 * adds what its case needs.
 */
import { create } from '@bufbuild/protobuf';
import { beforeEach, expect, test } from 'vitest';
import { ShowBangPaiInfoRespSchema } from '../../../../proto/generated/index';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { PlayerData } from '../../../core/record/player-data';
import { SingletonManager } from '../../../core/start/singleton';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { DAY, HOUR } from '../../../core/time/time-display';
import type { Answers } from '../../../net/message-proto';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { jobEntries } from '../../players/guild-actions';
import { GuildManager, type Member } from '../guild-manager';
import { initialTab } from '../guild-tabs';
import { leaveQuestion } from './leaving';
import { logEntryText, logTimeText } from './log';
import { memberMenuEntries, onlineStateText, sortMembers } from './members';

const views = ['GuildInfoView', 'GuildBossDlgUI', 'GuildCangKu', 'GuildListView'] as const;
for (const name of views) dialogs.add(DialogName[name], () => new BaseView());

/**
 * A lower number is a higher job, which the sorting and the menus depend on.
 */
const [LEADER, OFFICER, ELITE, MEMBER] = [1, 2, 3, 4];

beforeEach(() => {
  // Drops managers left from the test before, so that a guild record handled there can't reach the
  // next one.
  SingletonManager.destroyAllInstances();
  GlobalData.playerData = new PlayerData();
  setTable(DataFileName.GuildConstData, [{ id: 'exitApplyHours', value: '3#0,24' }]);
  setTable(DataFileName.GuildPurviewData, [
    { job: LEADER, list: ['241', '243', '245'] },
    { job: OFFICER, list: ['241', '243', '247'] },
    { job: ELITE, list: ['247'] },
    { job: MEMBER, list: ['247'] },
  ]);
});

// The wish may be a number, a text, or an object with a tab. Unknown, negative and unreadable
// wishes lead to tab 0, and a player without a guild gets tab 4 whatever he wished for.
test.each<[wish: unknown, hasGuild: boolean, tab: number]>([
  [undefined, true, 0],
  [{ tab: '2' }, true, 2],
  ['1', true, 1],
  [4, true, 4],
  // No guild skills are registered in this test.
  [3, true, 0],
  [9, true, 0],
  [-1, true, 0],
  ['bank', true, 0],
  [{ tab: 2 }, false, 4],
])('the guild dialog opened with %j, in a guild: %j, shows tab %i', (wish, hasGuild, tab) => {
  expect(initialTab(wish, hasGuild)).toBe(tab);
});

// The pairs sit on both sides of each limit. Everything from 1 to 3599 seconds shares one text,
// full hours are rounded down, and 604,800 seconds are still 168 hours while one more gives "7d+".
test.each([
  [0, 'Online'],
  [1, 'in 24h'],
  [3599, 'in 24h'],
  [3600, 'in 1h'],
  [4000, 'in 1h'],
  [604_800, 'in 168h'],
  [604_801, '7d+'],
])('a member who is offline for %i seconds has the text "%s"', (away, text) =>
  expect(onlineStateText(away)).toBe(text),
);

test('the leader comes first, then the stronger one of two officers', () => {
  // Rank outweighs power: Sable comes last in spite of 9000, and Aldith leads with 10. Power only
  // settles the order of the two officers, 900 before 500.
  const members = [
    { name: 'Maud', rank: OFFICER, zhanDouLi: 500 },
    { name: 'Sable', rank: MEMBER, zhanDouLi: 9000 },
    { name: 'Isolde', rank: OFFICER, zhanDouLi: 900 },
    { name: 'Aldith', rank: LEADER, zhanDouLi: 10 },
  ] as Member[];
  expect(sortMembers(members).map(({ name }) => name)).toEqual(['Aldith', 'Isolde', 'Maud', 'Sable']);
});

// Entries 12 and 13 need a leader or officer facing a lower job; an elite facing a member doesn't
// get them. Entry 21 appears in the cases where the target is the leader.
test.each([
  [LEADER, OFFICER, [1, 2, 4, 12, 13]],
  [OFFICER, LEADER, [1, 2, 4, 21]],
  [OFFICER, OFFICER, [1, 2, 4]],
  [OFFICER, MEMBER, [1, 2, 4, 12, 13]],
  [ELITE, MEMBER, [1, 2, 4]],
  [MEMBER, LEADER, [1, 2, 4, 21]],
])('the menu of a player with job %i for a member with job %i has the entries %j', (own, rank, entries) => {
  // The same job is passed for the guild record and the member list, so these cases cover the two
  // being in agreement.
  expect(memberMenuEntries({ rank }, own, own)).toEqual(entries);
});

// The entries depend on both jobs: for an ordinary member the leader has 15, 16 and 20, an officer
// only 16.
test.each([
  [LEADER, OFFICER, [16, 17, 20]],
  [LEADER, MEMBER, [15, 16, 20]],
  [OFFICER, MEMBER, [16]],
  [OFFICER, ELITE, [17]],
])('a player with job %i can give a member with job %i the jobs %j', (own, rank, entries) =>
  expect(jobEntries(own, rank)).toEqual(entries),
);

// For someone who has left a guild before, the hours depend on the server day: 0 on day 2, 24 on
// day 9. The two cases for the leader look for different parts of the same question.
test.each([
  [MEMBER, 0, 9, 'Leave Guild?'],
  [MEMBER, 1, 9, '>24</color> hours'],
  [MEMBER, 1, 2, '>0</color> hours'],
  [LEADER, 1, 9, 'the guild will be dissolved'],
  [LEADER, 1, 9, 'within 24 hours'],
])('the question before leaving a guild: job %i, has left one before: %i, server day %i', (rank, left, day, words) => {
  // leaveQuestion() takes no arguments, so time, earlier exit and rank must all be in shared state
  // before it is called.
  SvrTimeUtils.setServerTime(day * DAY, DAY);
  GlobalData.playerData.netData.setValue(NET_ATT.net_guild_exit, left);
  const record = create(ShowBangPaiInfoRespSchema, { rank });
  GuildManager.getInstance().handleGuildInfo(record as unknown as Answers[233]);
  expect(leaveQuestion()).toContain(words);
});

test('names in the log can’t hold markup', () => {
  // The first name carries both a server prefix and a tag, and neither may survive in the
  // sentence. The last check shows that an unknown type gives an empty text instead of an error.
  const sentence = logEntryText({ type: 6, time: 0, strs: ['s1.<b>Odo', 'Late <color=red>Again'] });
  expect(sentence).not.toMatch(/<b>|<color=red>|s1\./);
  expect(sentence).toContain('Created the guild');
  expect(logEntryText({ type: 8, time: 0, strs: ['The Toll Keeper', '15000'] })).toContain('15,000');
  expect(logEntryText({ type: 99, time: 0, strs: [] })).toBe('');
});

test('the log shows the hour for today, then weekday and hour, then the date', () => {
  // Months count from 0, so this is Thursday, May 14. The entry from 22 hours ago already shows
  // "Wed 23:30": the calendar day decides, not whether 24 hours have passed.
  const now = new Date(2026, 4, 14, 21, 30).getTime();
  SvrTimeUtils.setServerTime(now);
  const at = (ms: number) => logTimeText(now - ms);
  expect([at(0), at(22 * HOUR), at(3 * DAY), at(8 * DAY)]).toEqual(['21:30', 'Wed 23:30', 'Mon 21:30', 'May 6']);
});
