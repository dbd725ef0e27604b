/*
 * Checks the name plates of monsters, followers, NPCs and objects to gather through what a player
 * would see: visibility, colours, texts and the filled share of the bar. Most tests show a plate
 * with some attributes, change one of them or let time pass, and look again. The tables and the
 * map are set anew before each test, since the plates look up their creature and the kind of map
 * there.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { COLOR_CONST } from '../../core/constants/colours';
import { DownLoadManager } from '../../core/content/down-load-manager';
import type { Entity } from '../../core/entity';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { createPng, serveFiles, waitForFiles } from '../../engine/testing/files';
import { runSeconds } from '../../engine/testing/finger';
import { MapManager } from '../maps/map-manager';
import { HeadCollect } from './head-collect';
import { HeadFollower } from './head-follower';
import { HeadMonster } from './head-monster';
import { HeadNpc } from './head-npc';
import { type Attributes, changeAttribute, createNetData, showHead } from './testing';

const wolf: Attributes = { net_template_id: 'wolf', net_name: 'Wolf', net_currHp: 80, net_maxHp: 100, net_lv: 20 };

beforeEach(() => {
  setTable(DataFileName.ZhaoHuanWuData, [{ id: 'guard', showHp: 1 }]);
  setTable(DataFileName.MapConfig, [{ id: 'war', special: 14 }]);
  MapManager.getInstance().change.mapId = 'm1';
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('the health bar of a monster appears with a hit, sinks when it lands, and disappears later', () => {
  const head = showHead(new HeadMonster(), wolf);
  // The share is rounded because a finished motion may leave a tiny fraction.
  const bar = () => [head.barHp.visible && head.txtHp.visible, Number(head.barHp.filledShare.toFixed(2))];
  expect([...bar(), head.txtName.color]).toEqual([false, 0.8, COLOR_CONST.RED]);
  // The delay must be set before the health, because it is read at the moment the health changes.
  // With 0.5, the bar waits 0.4 seconds and then moves for 0.1, so it still shows 0.8 after 0.39
  // seconds and 0.4 after 0.51.
  changeAttribute(head, 'net_hp_tween', 0.5);
  changeAttribute(head, 'net_currHp', 40);
  runSeconds(0.39);
  expect(bar()).toEqual([true, 0.8]);
  runSeconds(0.12);
  expect(bar()).toEqual([true, 0.4]);
  runSeconds(3);
  // A second hit starts the five seconds anew. The countdown of the first one would have ended
  // about 1.5 seconds from here.
  changeAttribute(head, 'net_currHp', 30);
  runSeconds(4.9);
  expect(bar()).toEqual([true, 0.3]);
  runSeconds(0.2);
  expect(bar()).toEqual([false, 0.3]);

  head.doSelected(true);
  runSeconds(6);
  expect(bar()).toEqual([true, 0.3]);
  // The bar outlasts the five seconds while the monster is selected, and a full countdown begins
  // when the selection ends.
  head.doSelected(false);
  runSeconds(5.1);
  expect(bar()).toEqual([false, 0.3]);
});

test('some creatures always show their health, but not the next owner of their name plate', () => {
  const head = showHead(new HeadFollower(), { ...wolf, net_template_id: 'guard' });
  runSeconds(6);
  expect(head.barHp.visible).toBe(true);
  // The same plate goes through its pool to a creature without a row in the table, which mustn't
  // inherit the permanent bar.
  head.unuse();
  head.dataSource = createNetData(wolf);
  expect(head.barHp.visible).toBe(false);
});

test('dead entities have no name plate', () => {
  const head = showHead(new HeadFollower(), wolf);
  changeAttribute(head, 'net_dead', true);
  // The wish to be visible is remembered but has no effect while the entity is dead.
  head.visible = true;
  expect(head.visible).toBe(false);
  // The health arrives before the revival, so the bar must be calculated again when net_dead
  // changes.
  changeAttribute(head, 'net_currHp', 50);
  changeAttribute(head, 'net_dead', false);
  expect([head.visible, head.barHp.filledShare]).toEqual([true, 0.5]);
  // A plate that was hidden on purpose stays hidden, even when the entity is reported alive again.
  head.visible = false;
  changeAttribute(head, 'net_dead', false);
  expect(head.visible).toBe(false);
});

test('on a battleground, a pet has the colour of its owner’s side', () => {
  const owner = { getData: () => createNetData({ net_group: '2' }) } as Entity;
  vi.spyOn(services, 'getThing').mockImplementation((id) => (id === 'p2' ? owner : null));
  MapManager.getInstance().change.mapId = 'war';
  // The owner p2 is found, so his side decides the colour. The owner of the second pet is unknown,
  // so its own colour remains.
  const colors = ['p2', 'gone'].map(
    (net_owner_id) => showHead(new HeadFollower(), { ...wolf, net_owner_id, net_name_color: '#ABCDEF' }).txtName.color,
  );
  expect(colors).toEqual([COLOR_CONST.RED, '#ABCDEF']);
});

test('the mark above an NPC changes with his quest', async () => {
  DownLoadManager.resDownUrl = '/';
  serveFiles({ '/images/title/task_main_jiequ.png': createPng() });
  const head = showHead(new HeadNpc(), { net_name: 'Orla', net_title: 'task_main_jiequ.png' });
  await waitForFiles();
  expect([head.txtName.text, head.imgTitle.visible]).toEqual(['Orla', true]);
  changeAttribute(head, 'net_title', '');
  expect(head.imgTitle.visible).toBe(false);
});

test('only flags have a name plate, and no other objects to gather', () => {
  setTable(DataFileName.CollectData, [
    { id: 'flag', name: 'White flag', resId: 'qizi_bai', mainType: 502 },
    { id: 'herb', name: 'Silverleaf', resId: 'herb', mainType: 501 },
  ]);
  // The last id has no row in the table at all, which must hide the plate instead of failing.
  const plates = ['flag', 'herb', 'unknown'].map((id) => showHead(new HeadCollect(), { net_template_id: id }));
  expect(plates.map(({ visible }) => visible)).toEqual([true, false, false]);
  expect(plates[0]!.txtName.text).toBe('White flag');
});

// The white flag belongs to neither side, so it asks both groups. Of the coloured flags, each
// group is asked only by the one it doesn't own.
test.each([
  ['1', ['qizi_bai', 'qizi_hong']],
  ['2', ['qizi_bai', 'qizi_lan']],
])('flags that group %s can capture ask for a tap', (group, called) => {
  const all = ['qizi_bai', 'qizi_hong', 'qizi_lan'];
  setTable(
    DataFileName.CollectData,
    all.map((resId) => ({ id: resId, name: 'Flag', resId, mainType: 502 })),
  );
  // The group must be set before the plates are shown, because the hint is decided when a plate is
  // refreshed.
  GlobalData.playerData.netData.setValue(NET_ATT.net_group, group);
  const isCalled = (id: string) => showHead(new HeadCollect(), { net_template_id: id }).txtHint.visible;
  expect(all.filter(isCalled)).toEqual(called);
});
