/*
 * Measures how much work it takes to keep an open zone map on the screen. Loading fills the tables
 * and the game with a small made-up zone and draws the one shared dialog until it is sharp. Both
 * versions then put that same dialog on the stage: one goes on drawing the game's frames, the
 * other draws only a copy of the pictures. Loading has to come first, as neither version fills or
 * refreshes the dialog.
 */
import { ThingType } from '../../src/core/constants/codes';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { NetData } from '../../src/core/record/net-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { MainScene } from '../../src/world/scene/main-scene';
import { ThingManager } from '../../src/world/things/thing-manager';
import { MapShowDlg } from '../../src/world/travel/zone-map/map-show-dlg';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { countRedrawing } from './idle';

const MAP = 'm1001';
const dialog = new MapShowDlg();

/** Adds a character with a quest, a gate and two hunting spots. */
function populate(): void {
  const gate = { id: 'gate', mapId: MAP, currX: 45, currY: 20, targetId: MAP, ignore: 0 };
  const person = { id: 'captain', mapId: MAP, initX: 20, initY: 16, name: 'Captain Hale', resId: 'npc_captain' };
  // The id doubles as the middle value of zuobiao, so '11' gives [MAP, '11', '7'] and the two rows
  // stay distinct.
  const spots = ['11', '37'].map((x) => ({ id: x, zuobiao: [MAP, x, '7'], monsterID: 'wolf', isHard: 1, isSHard: 0 }));
  setTable(DataFileName.MapConfig, [{ id: MAP, name: 'Marshbrook', resId: '1001' }]);
  setTable(DataFileName.MapTransferData, [gate]);
  setTable(DataFileName.Npc, [person]);
  setTable(DataFileName.TuiJianGuaJiData, spots);
  setTable(DataFileName.MonsterData, [{ id: 'wolf', name: 'Wolf', lv: 9, monsteHead: 'wolf', dongtaiLevel: [9, 11] }]);
  const bag = new NetData();
  bag.setValue(NET_ATT.net_id, person.id);
  bag.setValue(NET_ATT.net_type, ThingType.THING_NPC);
  bag.setValue(NET_ATT.net_title, 'task_main_jiequ.png');
  // The main scene has to exist before this runs, as the assertion checks nothing at run time.
  ThingManager.instance.open(MainScene.instance!).add(bag);
}

/** Opens the map once and waits until it is sharp, so that the network doesn't influence the measurement. */
export async function loadZoneMap(): Promise<void> {
  populate();
  GlobalData.playerData.curMapId = MAP;
  stage.addChild(dialog.node);
  dialog.refresh();
  // Waiting for an animation frame hands control back to the browser. Without it the loop would
  // block the page, and nothing that loads could arrive.
  while (!dialog.isSharp) {
    drawFrame(1 / 60);
    await new Promise(requestAnimationFrame);
  }
  dialog.node.removeFromParent();
}

function openGameVersion(): Show {
  stage.addChild(dialog.node);
  return { frame: () => drawFrame(1 / 60), end: () => dialog.node.removeFromParent() };
}

function openBareVersion(): Show {
  stage.addChild(dialog.node);
  // The dialog is on the stage only until its pictures are copied, so the repeated drawing doesn't
  // include it.
  drawFrame(0);
  const twin = copyPictures();
  dialog.node.removeFromParent();
  return repeatDrawing(twin);
}

/** The open map of a zone. Nothing is laid out, written or loaded. */
export const zoneMap: Scene = {
  name: 'zone map idle',
  ours: openGameVersion,
  bare: openBareVersion,
  counts: countRedrawing,
};
