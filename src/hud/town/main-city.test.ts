/*
 * Runs the complete town view against fake files and checks taps, locks, signposts, reopening and
 * the late replacement of small pictures. `beforeEach` serves the files, fills the tables and
 * builds a new `city`, then waits until its houses exist. The tests share `open`, which stands for
 * the unlocked systems, and the variable `city`, which `afterEach` destroys even if a test has
 * assigned another one to it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { commands } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { textures } from '../../engine/pictures/assets';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { createPng, serveFiles, waitForFiles } from '../../engine/testing/files';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { featureDots } from '../../ui/dialogs/features';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { House } from './house';
import { townHouses } from './houses';
import { MainCity } from './main-city';
import type { TownSheet } from './sheet';

const { instance: events } = EventCenter;
const { see, tap, gone } = player;
const open = new Set<string>();
const role = { id: 'Wren', lv: 9, name: 's1.Wren', race: 1, vocation: 1, sex: 0, items: [], piFuId: '' };
/**
 * Gives each house the same 200 × 200 frame and no marks, so the sheet itself brings nothing that
 * moves.
 */
const sheet: TownSheet = {
  scale: 1,
  pictures: Object.fromEntries(
    townHouses.map(({ kind }) => [kind, { frame: [0, 0, 200, 200], foot: [100, 180], marks: [] }]),
  ),
  ground: [],
};
const go = vi.fn();
commands.add('npc', go);
provideServices(services, { isOpenById: (id) => open.has(id) });
featureDots.add('so_family', [RedPointId.guildApply]);

let city: MainCity;
beforeEach(async () => {
  vi.spyOn(MyLog, 'error').mockReturnValue();
  serveFiles({
    'town/houses.json': JSON.stringify(sheet),
    'town/houses.png': createPng(),
    'town/ground.jpg': createPng(),
  });
  // `whyLocked` compares `openPars[0]` with the player's level: 16 for the family against level 9
  // gives "Lv 16" while that system is closed.
  const row = (id: string, level: number, cmd: string[]) => ({ id, openPars: [level], desc: '', cmd });
  setTable(DataFileName.SystemOpenData, [
    row('so_mail', 1, ['npc', '7']),
    row('so_family', 16, ['npc', '8']),
    row('so_yinhang', 1, ['open', 'BankDlg']),
  ]);
  open.clear();
  open.add('so_mail').add('so_yinhang');
  GlobalData.playerData.level = 9;
  GlobalConfig.selectedRoleList = Array(5).fill(role);
  city = new MainCity();
  city.style = { width: 750, height: 1190 };
  stage.addChild(city.node);
  // The houses are created only after the sheet and the pictures have arrived, so nodes such as
  // `btn_mail` can't be found before this.
  await see('Mail');
});
afterEach(() => city.destroy());

test('a house opens its function, and says how to unlock it', async () => {
  await see('Soon');
  await tap('btn_mail');
  expect(go.mock.lastCall?.[0]).toEqual([7]);
  expect(city.node.find('btn_family')!.find('life')!.visible).toBe(false);
});

test('a signpost leads to an unlocked house beyond the edge where something waits', async () => {
  events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildApply, isShow: true });
  // Signposts are placed in `Town.update`, so some time must pass before their visibility means
  // anything.
  runSeconds(0.1);
  // The named node is the button; its parent is the signpost, whose visibility the town switches.
  // It stays hidden here although the red dot is on, because the house is still locked.
  expect(city.node.find('to_btn_family')!.parentNode!.visible).toBe(false);
  open.add('so_family');
  // The event makes the city compute all locks again from `open`, so the id has to be in the set
  // by then.
  events.emit(EventType.SYSTEM_OPEN, { id: 'so_family' });
  await tap('to_btn_family');
  await see('Guild');
  await gone('Soon');
  await tap('btn_family');
  expect(go.mock.lastCall?.[0]).toEqual([8]);
});

test('opening the town again shows the square, and creates nothing anew', () => {
  const scroll = city.node.find('scroll')!.getComponent(ScrollView)!;
  // Leaves the square first; otherwise the offsets at the end would prove nothing about reopening.
  scroll.scrollTo({ x: 0, y: 0 });
  runSeconds(0.1);
  const nodes = Node.count;
  city.visible = false;
  city.visible = true;
  runSeconds(0.1);
  expect([scroll.across.offset, scroll.down.offset, Node.count]).toEqual([850, 300, nodes]);
});

test('on a slow connection the town has small pictures first, which are replaced later', async () => {
  // Destroying the city releases its holds on the pictures. Only then can the next line free them,
  // and without that the large page would be at hand at once.
  city.destroy();
  for (const address of textures.unusedAddresses()) textures.free(address);
  let arrive = (_: Uint8Array) => {};
  // Keeps the large page pending until the test calls `arrive`.
  const page = new Promise<Uint8Array>((resolve) => {
    arrive = resolve;
  });
  serveFiles({
    'town/houses.json': JSON.stringify(sheet),
    'town/houses.png': page,
    'town/ground.jpg': createPng(400, 320),
    'town/houses_m.png': createPng(50, 50),
    'town/ground_m.jpg': createPng(100, 80),
  });
  // `loadTown` starts its wait of 300 ms when the city joins the stage, so the clock must be
  // replaced before that.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  city = new MainCity();
  city.style = { width: 750, height: 1190 };
  stage.addChild(city.node);
  vi.advanceTimersByTime(300);
  vi.useRealTimers();
  await see('Mail');
  const { texture } = city.node.find('btn_mail')!.getComponent(House)!.picture;
  const widths = () => [texture.source.pixelWidth, texture.frame.width, texture.uvs.x2];
  // The small page has 50 pixels for a frame of 200, a factor of 4. The frame spans the whole
  // page, so its right edge is at 1.
  expect(widths()).toEqual([50, 200, 1]);
  arrive(createPng(200, 200));
  await waitForFiles();
  // The same texture object now reads from the large page, while its frame keeps its size, so the
  // sprite need not change.
  expect(widths()).toEqual([200, 200, 1]);
});
