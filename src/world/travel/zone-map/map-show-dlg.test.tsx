/*
 * Tests the zone map through the real dialog on the stage: markers, taps, map changes and
 * battlegrounds. Map files and table rows are supplied by the tests, and messages to the server
 * are intercepted. `openMap` shows the dialog for the current map, and `go` first moves the player
 * to another one. The results are read from the node tree, from the automatic move command of the
 * player and from the teleport offers collected in `offers`, which is emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ThingType } from '../../../core/constants/codes';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { MyLog } from '../../../core/my-log';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import type { Node } from '../../../engine/node';
import { builtInPictures } from '../../../engine/pictures/image';
import { screen } from '../../../engine/screen';
import { serveFiles, waitForFiles } from '../../../engine/testing/files';
import { swipe, tap } from '../../../engine/testing/finger';
import { Label } from '../../../engine/texts/label';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { AStarPath } from '../../grid/a-star-path';
import { MapManager } from '../../maps/map-manager';
import { PlayerControl } from '../../player/player-control';
import { enterWorld, setMaps } from '../../player/testing';
import { createNetData, passSeconds } from '../../things/testing';
import { ThingManager } from '../../things/thing-manager';
import { MapShowDlg } from './map-show-dlg';

/** Creates the file of a map without walls. */
function createMapFile(columns: number, rows: number): Uint8Array {
  // The bytes after the header words stay 0. A map of 40 by 40 cells has 1600 of them for its
  // cells and measures 2400 by 2400 pixels, at 60 pixels per cell.
  const file = new Uint8Array(21 + columns * rows);
  new Uint16Array(file.buffer, 0, 7).set([5, columns * 60, rows * 60, 512, 512, columns, rows]);
  return file;
}

const { instance: events } = EventCenter;
const offers: unknown[] = [];
// The event can also come without an offer, and such calls aren't collected.
events.on(EventType.SHOW_CHUANSONG, (offer) => offer && offers.push(offer));
const showText = vi.spyOn(MsgManager, 'showText').mockReturnValue();
/**
 * Nothing is sent, so answers of the server have to be emitted by the test itself.
 */
const sendMsg = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
vi.spyOn(MyLog, 'error').mockReturnValue();

beforeEach(async () => {
  setMaps('m1', 'm2', 'fmxzc1');
  for (const name of [DataFileName.Npc, DataFileName.TuiJianGuaJiData]) setTable(name, []);
  await enterWorld();
  // Without `isBattleStart`, each tap on the map would be refused. The marker of the player shows
  // this name without its prefix, as 'Ava'.
  Object.assign(GlobalData.playerData, { isBattleStart: true, origanlName: 's1.Ava' });
  serveFiles({ 'config/m1.bin': createMapFile(40, 40), 'config/m2.bin': createMapFile(40, 40) });
  offers.length = 0;
});

/**
 * Opens the dialog as a player would see it: the markers exist only once the map file has arrived,
 * and the time that passes afterwards lets scheduled updates run.
 */
async function openMap(): Promise<MapShowDlg> {
  const dialog = new MapShowDlg();
  stage.addChild(dialog.node);
  dialog.refresh();
  await waitForFiles();
  passSeconds(0.2);
  return dialog;
}

/**
 * Lets the change of maps finish before a test goes on. As long as it lasts, the dialog hides the
 * marker of the player and doesn't centre the view.
 */
async function go(mapId: string): Promise<void> {
  MapManager.getInstance().change.begin({ mapId, x: 5, y: 5 });
  await waitForFiles();
  passSeconds(0.5);
}

/**
 * Lists nodes in the order of the tree, each one before its own children, so the results also show
 * which marker lies below which.
 */
const nodesBelow = (node: Node): Node[] => node.nodes.flatMap((child) => [child, ...nodesBelow(child)]);
const textsOf = (node: Node) => nodesBelow(node).flatMap((child) => child.getComponent(Label)?.text ?? []);
/** Positions and texts of all markers with a name. */
const markers = (name: string) =>
  nodesBelow(stage)
    .filter(({ label }) => label === name)
    .map((node) => [node.x, node.y, ...textsOf(node)]);
/**
 * Middle of a cell on the sheet, along one axis, at the scale outside battlegrounds. Cell 5 gives
 * (300 + 30) * 0.6 = 198.
 */
const pointOf = (cell: number) => (cell * 60 + 30) * 0.6;

// Each kind of marker has one row that must appear. The gate with `ignore: 1` and the NPC who
// isn't among the things of the world must not.
test('shows gates, NPCs, hunting grounds, and the player in the middle', async () => {
  const gate = { mapId: 'm1', currX: 3, currY: 4, targetId: 'm2' };
  setTable(DataFileName.MapTransferData, [
    { id: 'a', ...gate, ignore: 0 },
    { id: 'b', ...gate, currX: 9, ignore: 1 },
  ]);
  const person = { mapId: 'm1', initX: 7, initY: 8, resId: '' };
  setTable(DataFileName.Npc, [
    { id: 'here', name: 'Orla', ...person },
    { id: 'away', name: 'Hale', ...person },
  ]);
  setTable(DataFileName.TuiJianGuaJiData, [{ id: 's', zuobiao: ['m1', '5', '6'], monsterID: 'wolf', isHard: 1 }]);
  setTable(DataFileName.MonsterData, [
    { id: 'wolf', name: 'Wolf', lv: 9, monsteHead: 'wolf', dongtaiLevel: [9, 10, 11] },
  ]);
  // Both NPCs have the same map and cell, so only this entry can make the difference between them.
  ThingManager.instance.setOf()!.add(createNetData('here', { [NET_ATT.net_type]: ThingType.THING_NPC }));
  await openMap();
  expect([markers('chunsongNode'), markers('npcNode'), markers('imgMonster'), markers('imgPlayer')]).toEqual([
    [[pointOf(3), pointOf(4), 'Somewhere']],
    [[pointOf(7), pointOf(8), 'Orla']],
    [[pointOf(5), pointOf(6), 'lv.9  Wolf', 'Gear Lv 9-11']],
    [[pointOf(5), pointOf(5), 'Ava']],
  ]);
});

/** Height of the header above the map. */
const HEADER_HEIGHT = 96;

// The first tap is 60 pixels into the sheet, and 60 / 0.6 = 100 lies in cell 1. In the dungeon the
// scale is 0.208, so the map is only about 499 pixels wide and is centred, which moves cell 1 away
// from the corner.
test.each([
  ['a tap sends the character there, and offers a teleport', 'm1', () => tap(60, HEADER_HEIGHT + 60), ['m1', 1, 1], 1],
  ['scrolling doesn’t send the character anywhere', 'm1', () => swipe(300, 600, { x: -200, y: -200 }), undefined, 0],
  ['there is no teleport in a dungeon', 'fmxzc1', () => tap(145, 485), ['fmxzc1', 1, 1], 0],
])('%s', async (_, mapId, touch, goal, offered) => {
  serveFiles({ [`config/${mapId}.bin`]: createMapFile(40, 40) });
  await go(mapId);
  await openMap();
  touch();
  expect(PlayerControl.getInstance().getAutoMoveCmd()).toEqual(goal && { cmd: 'goto', pars: goal });
  expect(offers).toEqual(offered ? [{ type: 'flypos', info: { mapId, x: 1, y: 1 } }] : []);
});

test('a tap on the name of a gate leads through it, also after a teleport', async () => {
  setTable(DataFileName.MapTransferData, [{ id: 'a', mapId: 'm1', currX: 3, currY: 4, targetId: 'm2', ignore: 0 }]);
  await openMap();
  // The name is below the picture of the gate, so the tap hits cell (3, 5), although the gate is
  // at (3, 4). The goal must still be the gate.
  tap(pointOf(3), HEADER_HEIGHT + pointOf(5));
  const onward = { cmd: 'goto', pars: ['m1', 3, 4] };
  expect(PlayerControl.getInstance().getAutoMoveCmd()).toEqual(onward);
  expect(offers).toEqual([{ type: 'flypos', info: { mapId: 'm1', x: 3, y: 4 }, targetId: 'm2', nextCmd: onward }]);
});

// The three cases stop at different steps: before `walkTo` runs, at its check for a refusal, and
// when no path is found. None of them may offer a teleport.
test.each<[string, string, () => void]>([
  ['who is AFK', 'Cannot perform this action while auto-battling!', () => (GlobalData.playerData.tuoGuanStatus = 1)],
  [
    'whose battle hasn’t begun',
    'Cannot control movement before combat starts',
    () => (GlobalData.playerData.isBattleStart = false),
  ],
  [
    'whose goal can’t be reached',
    'Pathfinding not supported',
    () => vi.spyOn(AStarPath, 'find').mockReturnValueOnce(undefined),
  ],
])('a player %s sees a message', async (_, words, happens) => {
  await openMap();
  happens();
  tap(60, HEADER_HEIGHT + 60);
  expect(showText).toHaveBeenLastCalledWith(words);
  expect(offers).toEqual([]);
});

test('a map file that is loaded after the player has left the map is ignored', async () => {
  setTable(DataFileName.MapTransferData, [{ id: 'a', mapId: 'm1', currX: 3, currY: 4, targetId: 'm2', ignore: 0 }]);
  let arrive!: (file: Uint8Array) => void;
  const late = new Promise<Uint8Array>((resolve) => {
    arrive = resolve;
  });
  // The file of m1 is held back until the dialog has turned to m2. If it were still used, the gate
  // of m1 and a second marker of the player would appear.
  serveFiles({ 'config/m1.bin': late, 'config/m2.bin': createMapFile(40, 40) });
  const dialog = new MapShowDlg();
  stage.addChild(dialog.node);
  dialog.refresh();
  MapManager.getInstance().change.begin({ mapId: 'm2', x: 20, y: 20 });
  arrive(createMapFile(40, 40));
  await waitForFiles();
  passSeconds(0.5);
  expect([markers('chunsongNode'), markers('imgPlayer')]).toEqual([[], [[pointOf(20), pointOf(20), 'Ava']]]);
});

test('all strongholds are in view, and their flags change with their owners', async () => {
  const flags = { blueFarmFlag: [48, 12], redFarmFlag: [12, 38], loggingFlag: [14, 12], smithyFlag: [46, 38] };
  const others = { mineFlag: [30, 25], rageBuff: [30, 8], healBuff: [30, 34], speedBuff: [30, 43] };
  setTable(DataFileName.moxiZhanChangInfoData, [{ id: 'mxzc', ...flags, ...others }]);
  // The map measures 3600 by 3000 pixels, so at 0.208 it takes about 749 by 624 pixels on the
  // screen.
  serveFiles({ 'config/fmxzc1.bin': createMapFile(60, 50) });
  await go('fmxzc1');
  await openMap();
  expect(sendMsg.mock.calls.map(([id]) => id)).toEqual(expect.arrayContaining([MsgId.C2S_1159, MsgId.C2S_1156]));
  // The flags are created when this message arrives, so they can't be looked up earlier.
  events.emit(MsgId.S2C_1156, 0, { blueFarm: 0, redFarm: 1, logging: 0, smithy: 0, mine: 0 });
  const shown = nodesBelow(stage).filter(({ label }) => label === 'judianNode');
  // Each stronghold is inserted below the one before it, so the list is reversed to get the order
  // in which they were added. The buffs further down are compared without reversing.
  expect(shown.map((node) => textsOf(node)).reverse()).toEqual([
    ['Farm'],
    ['Farm'],
    ['Lumber Mill'],
    ['Blacksmith'],
    ['Mine'],
  ]);
  const places = shown.map((node) => node.toGlobal({ x: 0, y: 0 }));
  expect(
    places.filter(({ x, y }) => x < 60 || x > screen.width - 60 || y < HEADER_HEIGHT || y > screen.height),
  ).toEqual([]);
  expect(markers('buffNode').map(([, , text]) => text)).toEqual(['Speed Buff', 'Restoration Buff', 'Enrage Buff']);
  // Watching starts after the first owners are shown, so only pictures that the notices request
  // are counted.
  const find = vi.spyOn(builtInPictures, 'find');
  // Only the second notice is about a captured flag. The first one has another type and must not
  // request a picture.
  events.emit(MsgId.S2C_1144, 0, { type: 2, tempId: 'Cj50050115', team: 1 });
  events.emit(MsgId.S2C_1144, 0, { type: 3, tempId: 'Cj50050115', team: 2 });
  expect(find.mock.calls).toEqual([['zhanchang_icon_23']]);
});
