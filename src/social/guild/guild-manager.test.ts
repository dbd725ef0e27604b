/*
 * Feeds server answers and attribute changes straight into the guild manager's handlers and checks
 * its record, the events it sends, its applicants and the duel's sign-up dot. Before each test a
 * new manager hears the same record: level 4, 12 members, the player at rank 4. The listeners on
 * the shared event center are added once and stay, so between tests just their recorded calls are
 * cleared.
 */
import { create } from '@bufbuild/protobuf';
import { beforeEach, expect, test, vi } from 'vitest';
import { BangPaiInfoChangeRespSchema, ShowBangPaiInfoRespSchema } from '../../../proto/generated/index';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import type { Answers } from '../../net/message-proto';
import { GuildJob, GuildManager } from './guild-manager';

const told = vi.fn();
EventCenter.instance.on(EventType.FAMILY_LV_CHANGE, () => told('level'));
EventCenter.instance.on(EventType.FAMILY_INFO, () => told('record'));

function hearRecord(): void {
  const record = create(ShowBangPaiInfoRespSchema, { lv: 4, money: 900, count: 12, auto: 1, rank: 4 });
  GuildManager.getInstance().handleGuildInfo(record as unknown as Answers[233]);
}

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  hearRecord();
  // Hearing the record already sends FAMILY_INFO. Without this step after it, the expected events
  // would be preceded by an extra 'record'.
  told.mockClear();
});

// A level of -1 means unchanged, so it stays 4 and sends no level event, whereas 0 is a real
// value: money drops from 900 to 0. A new level is announced before the record.
test.each<[news: object, after: object, told: string[]]>([
  [{ money: 500 }, { lv: 4, money: 500, count: 12 }, ['record']],
  [{ lv: -1, money: 0 }, { lv: 4, money: 0 }, ['record']],
  [{ lv: 5 }, { lv: 5, money: 900 }, ['level', 'record']],
  [{ auto: 0 }, { auto: 0, rank: 4 }, ['record']],
])('the update %o changes nothing else in the guild’s record', (news, after, events) => {
  const body = create(BangPaiInfoChangeRespSchema, news);
  GuildManager.getInstance().handleGuildChange(body as unknown as Answers[234]);
  expect(GuildManager.getGuildInfo()).toMatchObject(after);
  expect(told.mock.calls.flat()).toEqual(events);
});

const roster = (guildId: string, names: readonly string[]) =>
  ({ guildId, list: names.map((name) => ({ id: name, name })), top: [] }) as unknown as Answers[240];

test.each([
  ['g1', 'g2'],
  // The server may leave out the guild's id.
  ['', ''],
])('member lists of other guilds aren’t stored: "%s", "%s"', (own, other) => {
  const manager = GuildManager.getInstance();
  GlobalData.playerData.id = 'Odo';
  GlobalData.playerData.netData.setValue(NET_ATT.net_guild_id, 'g1');
  manager.handleMembers(roster(own, ['Maud', 'Odo']));
  manager.handleMembers(roster(other, ['Figg']));
  // The first list replaces the record's count of 12 with its own length, 2. Accepting the second
  // list would make both numbers 1.
  expect([manager.members.length, GuildManager.getGuildInfo().count]).toEqual([2, 2]);
});

test('applications disappear when the player has to leave the guild', () => {
  const manager = GuildManager.getInstance();
  manager.handleApplicants({ list: [{ name: 'Wat' }] } as unknown as Answers[250]);
  const attribute = NET_ATT.net_guild_id;
  // Moving from g1 to g2 keeps the applications, as the manager cleans up only when the guild id
  // is lost.
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [attribute]: { oldValue: 'g1', newValue: 'g2' } });
  expect(manager.getIsHaveApply()).toBe(true);
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [attribute]: { oldValue: 'g1', newValue: '' } });
  expect(manager.getIsHaveApply()).toBe(false);
});

test('applications disappear when the player is no officer any more', () => {
  const manager = GuildManager.getInstance();
  manager.handleApplicants({ list: [{ name: 'Wat' }] } as unknown as Answers[250]);
  // Lower numbers are higher jobs: rank 2 returns before the clean-up, while 3 is past
  // GuildJob.Officer and empties the list.
  for (const [rank, hasApplicants] of [
    [GuildJob.Officer, true],
    [GuildJob.Elite, false],
  ] as const) {
    manager.handleJobChange({ id: GlobalData.selfId, rank } as Answers[236]);
    expect(manager.getIsHaveApply()).toBe(hasApplicants);
  }
});

test.each<[what: string, news: Partial<Answers[1101]>, isLit: boolean]>([
  ['guilds sign up', {}, true],
  ['too few were there', { activeMembers: 2 }, false],
  ['the guild has signed up', { isLeaderJoinActivity: 1 }, false],
  ['they fight', { activityPhase: 1 }, false],
])('the duel shows officers a red dot when %s: %s', (_, news, isLit) => {
  setTable(DataFileName.GongHuiZhanConstData, [
    { key: 'guildBattleLv', value: '3' },
    { key: 'guildBattlePlayers', value: '5' },
  ]);
  // The manager takes the job for this dot from the player's attribute, not from the record, whose
  // rank is still 4.
  GlobalData.playerData.netData.setValue(NET_ATT.net_guild_job, GuildJob.Officer);
  const activity = { activityPhase: 0, isLeaderJoinActivity: 0, activeMembers: 5, closeTime: 60 };
  const manager = GuildManager.getInstance();
  // Lights the dot first, so that the cases with false prove that it goes out again.
  manager.isShowGuildPkSignRed(activity as Answers[1101]);
  manager.isShowGuildPkSignRed({ ...activity, ...news } as Answers[1101]);
  expect(GuildManager.isShowPKSignRed).toBe(isLit);

  // The duel's state may arrive before the guild's record.
  SingletonManager.destroyAllInstances();
  // The new manager has no record yet and passes level 0, which keeps the dot off until the record
  // brings level 4.
  GuildManager.getInstance().isShowGuildPkSignRed({ ...activity, ...news } as Answers[1101]);
  expect(GuildManager.isShowPKSignRed).toBe(false);
  hearRecord();
  expect(GuildManager.isShowPKSignRed).toBe(isLit);
});
