/*
 * Tests the hall of fame from the manager's data to the notices and the dialog that the player
 * taps. Each test starts with new singletons, a table of seven deeds and two records that are
 * already set. Server messages are imitated by calling `updateHofData` directly, or by answering
 * requests that the code under test has sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { inquiries } from '../../net/inquiries';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { type FameEntry, type FameRecord, HofManager } from './hof-manager';
import './register';
import { initialRowIndex } from './initial-row';
import type { FameRow } from './tables';

const { tap, see, gone } = player;
const { instance: events } = EventCenter;

/**
 * For type 1 the goal is the end of the id, so "1040" gives "40", which the notice shows as "to
 * reach Lv 40". The other types get the dungeon "f1001", whose name comes from the map table.
 */
const row = (id: string, type1: number, jobLimit = 0, ignore = 0): FameRow => ({
  id,
  type1,
  jobLimit,
  ignore,
  dec: `Deed ${id}`,
  awards: ['10003', '50'],
  finishConditionPars: [type1 === 1 ? id.slice(-2) : 'f1001'],
});
const record = (id: string, state = 0, ...heroes: string[]) =>
  ({
    id,
    state,
    time: 1,
    leaderId: '',
    playerInfo: heroes.map((one) => ({ playerMsg: { id: one, name: `s1.${one}` }, equipList: [], cpEquipList: [] })),
  }) as unknown as FameRecord;

const manager = () => HofManager.getInstance();
const told = () => manager().hofMapData;
const notices = () => LayerManager.instance!.noticesWithButton;

beforeEach(async () => {
  motion.isReduced = true;
  await loadScene('main');
  await server.open();
  SingletonManager.destroyAllInstances();
  Object.assign(GlobalData.playerData, { id: 'me', curMapId: 'm1' });
  setTable(DataFileName.MapConfig, [{ id: 'f1001', name: 'The Old Mill' }]);
  // The ids are out of order and "1050" is marked as ignored, so that the test of the lists can
  // prove both the sorting and the hiding.
  setTable(DataFileName.mingRenTangData, [
    row('1040', 1),
    row('1030', 1),
    row('1020', 1),
    row('1050', 1, 0, 1),
    row('2301', 2, 3),
    row('3001', 3),
    row('3002', 3),
  ]);
  // Has to come after the tables and the removal of the old singletons, so that a new manager
  // reads these deeds.
  manager().initData([record('1020', 0, 'Ines'), record('3001', 0, 'Ines', 'Bram')]);
});

// Each digit is the state of one record. In "321" the claimable one, at 1, is expected. Without
// any, it is the one before the first open record: in "3311" that one is at 2, so the list opens
// at 1. If none is open either, as in "333", it is the last.
test.each([
  ['3311', 1],
  ['311', 0],
  ['3331', 2],
  ['321', 1],
  ['333', 2],
  ['0001', 2],
  ['111', 0],
])('records in the states %s open at %i', (states, position) => {
  expect(initialRowIndex([...states].map((state) => ({ info: { state: Number(state) } }) as FameEntry))).toBe(position);
});

test('each achievement is on its tab, in the order of the ids, unless it is hidden', () => {
  const { levelId, normalId, heroId } = manager();
  const list = (id: string) =>
    told()
      .get(id)!
      .map((fame) => [fame.id, fame.info.state]);
  // Only "1020" has a record from the setup. The other two appear as open, in state 1, without one
  // from the server.
  expect(list(levelId[0])).toEqual([['1020', 0], ['1030', 1], ['1040', 1]]); // biome-ignore format: a table
  expect([list(normalId[3]), list(normalId[0])]).toEqual([[['2301', 1]], []]);
  expect(list(heroId)).toEqual([['3001', 0], ['3002', 1]]); // biome-ignore format: a table
});

test('the first player to set a record keeps it, and views are told of the update', () => {
  const hear = vi.fn();
  events.on(EventType.HOF_UPDATE, hear);
  // Bram comes second for the same deed, so Orla must stay.
  for (const one of ['Orla', 'Bram']) manager().updateHofData(0, record('1030', 0, one));
  manager().updateHofData(1, record('1040', 0, 'Orla'));
  events.off(EventType.HOF_UPDATE, hear);
  const heroes = told()
    .get(manager().levelId[0])!
    .map(({ info }) => info.playerInfo[0]?.playerMsg?.id);
  // Ines is from the setup. "1040" has no hero, as an update with 1 as its first argument must not
  // enter the record. Three updates lead to two events.
  expect([heroes, hear.mock.calls.length]).toEqual([['Ines', 'Orla', undefined], 2]);
});

test('a record set in a dungeon is announced outside, and its notice stays until it is tapped', async () => {
  GlobalData.playerData.curMapId = 'f1001';
  for (const id of ['1030', '1040']) manager().updateHofData(0, record(id, 2, 'me'));
  // A move from one dungeon to another must not show the notice yet.
  events.emit(EventType.MAP_WILL_CHANGE, 'f1002');
  expect(notices()).toEqual([]);
  // Repeats the same move, which must not add a second notice. Of the two records only the later
  // one, "1040", is announced.
  for (const _ of 'twice') events.emit(EventType.MAP_WILL_CHANGE, 'm1');
  expect(notices().map(({ key }) => key)).toEqual(['1040']);
  notices()[0]!.cb();
  await see('to reach Lv 40');
  expect([notices(), manager().floatMsg]).toEqual([[], null]);
});

test('two notices lead to two records, also after a lost connection', async () => {
  for (const id of ['1030', '3002']) manager().updateHofData(0, record(id, 2, 'me'));
  inquiries.get('HofManager')!.ask();
  // Answers the manager's new request with an empty list, which must not remove the notices that
  // still wait.
  sentRequestsOf(621).at(-1)!.answer({ list: [] });
  for (const text of ['to reach Lv 30', 'first team on the server to complete The Old Mill']) {
    // Takes the last notice each time, so the loop reaches the second one only if the first has
    // been removed by its own callback.
    notices().at(-1)!.cb();
    await see(text);
  }
  expect(notices()).toEqual([]);
});

test('the notice leads to the record’s niche, where the reward can be claimed once', async () => {
  manager().updateHofData(0, record('3002', 2, 'me'));
  notices()[0]!.cb();
  await tap('btnGo');
  await see('Deed 3002');
  // The deed has type 3 and so opens the Heroic tab, where the class tabs are hidden.
  await gone('All Classes');
  expect(manager().getHofRed()).toBe(true);
  await tap('btnClaim');
  // The second tap comes before the answer and must not send another request.
  await tap('btnClaim');
  const [claim, ...others] = sentRequestsOf(622);
  expect([claim!.body, others]).toEqual([{ str: '3002' }, []]);
  claim!.answer();
  await gone('Claim');
  expect(manager().getHofRed()).toBe(false);
  LayerManager.instance!.closeDlg(DialogName.HofDlg);
});
