import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import { CmdUtils } from '../../../core/cmd-utils';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { MyLog } from '../../../core/my-log';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { Image } from '../../../engine/pictures/image';
import { loadScene } from '../../../engine/scenes';
import { serveFiles } from '../../../engine/testing/files';
import { runSeconds, tap } from '../../../engine/testing/finger';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { mapRequests } from '../../maps/map-requests';
import '../register';
import { continents } from './zone-shapes';

const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue();
const question = vi.spyOn(PopManager, 'showPop').mockReturnValue();
const command = vi.spyOn(CmdUtils, 'doCmdOption').mockReturnValue();
const flight = vi.spyOn(mapRequests, 'fly').mockReturnValue();

const zones = Object.values(continents).flat();
const nodeOf = (mapId: string) => {
  const continent = stage.find(mapId.startsWith('m2') ? 'buluoNode' : 'mapNode')!;
  return continent.find(zones.find((zone) => zone.mapId === mapId)!.node)!;
};

/** Taps a zone below its name. */
function tapZone(mapId: string): void {
  const node = nodeOf(mapId);
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height * 0.72 });
  tap(x, y);
}

const lastMessages = () =>
  [toast, question].map(({ mock }) => String(mock.lastCall?.[0] ?? '').replace(/<[^>]+>/g, ''));

/** Opens the world map for a player of level 35 on the map m1001. */
function open(faction = 1): void {
  GlobalData.setPlayerValue(NET_ATT.net_camp_type, faction);
  Object.assign(GlobalData.playerData, { level: 35, curMapId: 'm1001' });
  LayerManager.showDlgById('MapWorldDlg');
  runSeconds(0.5);
}

beforeEach(async () => {
  vi.clearAllMocks();
  vi.spyOn(MyLog, 'log').mockReturnValue();
  serveFiles({});
  await loadScene('main');
  const levels: Record<string, number> = { m1004: 40, m1008: 35 };
  setTable(
    DataFileName.MapConfig,
    zones.map(({ mapId: id }) => ({ id, name: id, lv: levels[id] ?? 1, ignore: +(id === 'm1005'), inPoints: [3, 4] })),
  );
});

const EAST = 'Cannot enter Eastern faction zones.';
const WEST = 'Cannot enter Western faction zones.';

test.each([
  { faction: 1, mapId: 'm1002', asks: 'Go to 【m1002】? (Rec. Lv:1)' },
  { faction: 1, mapId: 'm1001', says: 'Already in this zone!' },
  { faction: 1, mapId: 'm1005' },
  { faction: 1, tab: 'button_wTab', mapId: 'm2003', says: WEST },
  { faction: 2, mapId: 'm2003', asks: 'Go to 【m2003】? (Rec. Lv:1)' },
  { faction: 2, tab: 'button_eTab', mapId: 'm1002', says: EAST },
  { faction: 2, tab: 'button_eTab', mapId: 'm1008', asks: 'Go to 【m1008】? (Rec. Lv:35)' },
])('faction $faction touches $mapId', ({ faction, tab, mapId, says = '', asks = '' }) => {
  open(faction);
  if (tab) {
    const { x, y } = stage.find(tab)!.toGlobal({ x: 100, y: 30 });
    tap(x, y);
    runSeconds(0.3);
  }
  tapZone(mapId);
  expect(lastMessages()).toEqual([says, asks]);
  runSeconds(0.1);
  expect(nodeOf(mapId).scale.x < 0.95).toBe(says !== EAST && says !== WEST && mapId !== 'm1005');
});

test('a zone can be reached by teleport and on foot, and both close the map', () => {
  for (const answer of [1, 2] as const) {
    open();
    tapZone('m1002');
    question.mock.lastCall![answer]!();
    expect(LayerManager.instance!.isOpened('MapWorldDlg')).toBe(false);
    runSeconds(0.5);
  }
  expect(flight).toHaveBeenCalledExactlyOnceWith('m1002', '');
  expect(command).toHaveBeenCalledExactlyOnceWith({ cmd: 'goto', pars: ['m1002', 3, 4] });
});

test('the map shows where the player is, also after he has been moved to another zone', () => {
  open();
  const markedZones = () =>
    zones.flatMap(({ mapId }) => (nodeOf(mapId).find('here')!.visible && nodeOf(mapId).visible ? mapId : []));
  expect(markedZones()).toEqual(['m1001']);
  GlobalData.playerData.curMapId = 'm1002';
  EventCenter.instance.emit(EventType.MAP_ENTER, 'm1002');
  expect(markedZones()).toEqual(['m1002']);
});

test('a zone gets its colours as soon as the player has its level', () => {
  open();
  const isCovered = () => !!nodeOf('m1004').find('mask')!.getComponent(Image)!.src;
  expect(isCovered()).toBe(true);
  GlobalData.playerData.level = 40;
  EventCenter.instance.emit(EventType.ROLE_ATTR_LEVEL_CHANGE, 35, 40);
  expect(isCovered()).toBe(false);
});
