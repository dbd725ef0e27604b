import { beforeEach, expect, test, vi } from 'vitest';
import '../../../../core/feature';
import '../../../../items/widgets/register';
import '../../../../ui/feature';
import '../../../../ui/kit/icons-in-game';
import { provideServices } from '../../../../core/declare-services';
import { EventCenter } from '../../../../core/events/event-center';
import { services } from '../../../../core/services';
import { SetManager } from '../../../../core/set-manager';
import { SingletonManager } from '../../../../core/start/singleton';
import { DataFileName } from '../../../../core/tables/data-file-name';
import { setTable } from '../../../../core/tables/testing';
import { layoutCounts } from '../../../../engine/flex';
import { gameInspector } from '../../../../engine/inspector';
import { Node } from '../../../../engine/node';
import { loadScene } from '../../../../engine/scenes';
import { runSeconds } from '../../../../engine/testing/finger';
import { player } from '../../../../engine/testing/player';
import { MsgId } from '../../../../net/message-proto';
import { sentRequestsOf, server } from '../../../../net/testing';
import { LayerManager } from '../../../../ui/dialogs/layer-manager';
import { fillParent } from '../../../../ui/kit/box';
import { PopManager } from '../../../../ui/popups/pop-manager';
import { tabOf } from '../../feast';
import { homecoming } from '../homecoming';
import { ReturnActivityCJView } from './return-activity-cj-view';
import { DOOR_COUNT, ringOf } from './rings';

const { tap, see, gone } = player;

/** Each reward has another amount. */
const cards = Array.from({ length: DOOR_COUNT }, (_, door) => {
  const reward = [['10002', `${door}`]];
  return { id: `${door}`, bigReward: 0, rewardType: ringOf(door) + 1, reward01: reward, chance: 1 };
});

let held = 0;
provideServices(services, { getAllItemCountById: () => held });

beforeEach(async () => {
  held = 0;
  SingletonManager.destroyAllInstances();
  setTable(DataFileName.HuiGuiActCJData, cards);
  setTable(DataFileName.HuiGuiActCLData, [{ key: 'drawCount', value: '50' }]);
  await loadScene('main');
  await server.open();
});

let view: ReturnActivityCJView;

async function draw(isTen = 0, isSkipped = 0): Promise<void> {
  SetManager.setConfig('HuiGuiTenCalls', isTen);
  SetManager.setConfig('HuiGuiSkipAnim', isSkipped);
  view = new ReturnActivityCJView(homecoming, tabOf(homecoming, 'lane')!);
  view.style = fillParent;
  LayerManager.instance!.CenterLayer.children = view;
  view.refresh();
  await tap('button_call');
  // A second tap must not start another draw.
  await tap('button_call');
}

const win = (count: number) =>
  server.push(MsgId.S2C_44, { items: Array(count).fill({ tempId: '10002', count: 7 }) } as never);

function find(...strs: string[]): void {
  win(strs.length);
  sentRequestsOf(MsgId.C2S_1339)[0]!.answer({ strs });
}

test.each([
  ['a draw', [0, 0], () => find('7')],
  ['ten at once', [1, 0], () => find(...cards.slice(0, 10).map(({ id }) => id))],
  ['what he has skipped', [0, 1], () => find('7')],
  [
    'goods that come late',
    [0, 1],
    () => {
      sentRequestsOf(MsgId.C2S_1339)[0]!.answer({ strs: ['7'] });
      win(1);
    },
  ],
  ['a card that is not there', [0, 0], () => find('99')],
  [
    'a lost connection',
    [0, 0],
    () => {
      find('7');
      return server.loseAndReconnect();
    },
  ],
  [
    'a lost answer',
    [0, 0],
    async () => {
      held = 7;
      await server.loseAndReconnect();
      server.push(MsgId.S2C_4);
      runSeconds(3);
    },
  ],
  [
    'a look at another page',
    [0, 0],
    async () => {
      find('7');
      view.visible = false;
      await see('Congratulations');
      view.visible = true;
    },
  ],
])('after %s the player can draw again', async (_, choice, happen) => {
  await draw(...choice);
  expect(sentRequestsOf(MsgId.C2S_1339).map(({ body }) => body)).toEqual([{ it: choice[0] }]);
  await happen();
  await see('Congratulations');
  await tap('Confirm');
  await gone('Congratulations');
  await tap('button_call');
  expect(sentRequestsOf(MsgId.C2S_1339)).toHaveLength(2);
});

test.each([
  ['refused', () => sentRequestsOf(MsgId.C2S_1339)[0]!.refuse()],
  ['lost on its way', () => server.loseAndReconnect()],
  ['answered without any goods', () => sentRequestsOf(MsgId.C2S_1339)[0]!.answer({ strs: ['7'] })],
])('after a draw that is %s the player can draw again, and sees no items of another draw', async (_, happen) => {
  win(1);
  await draw();
  await happen();
  runSeconds(10);
  expect(gameInspector.texts()).not.toContain('Congratulations');
  await tap('button_call');
  expect(sentRequestsOf(MsgId.C2S_1339)).toHaveLength(2);
});

test('items of a lost draw are shown once, even if the player taps again while offline', async () => {
  const tell = vi.spyOn(PopManager, 'showRewardPanel');
  await draw();
  const listeners = EventCenter.instance.size;
  server.close();
  runSeconds(3);
  await tap('button_call');
  await server.open();
  held = 7;
  server.push(MsgId.S2C_4);
  expect(tell.mock.calls).toEqual([[[{ tempId: '10002', count: 7 }]]]);
  await see('Congratulations');
  await tap('Confirm');
  await gone('Congratulations');
  expect(EventCenter.instance.size).toBe(listeners);
});

test('while the light runs nothing is created, rendered as text or laid out; the numbers change afterwards', async () => {
  await draw();
  find('7');
  server.push(MsgId.S2C_1343, { todayCountDraw: 1 });
  runSeconds(0.1);
  const look = () => [Node.count, layoutCounts.passes, ...gameInspector.texts()];
  const before = look();
  expect(before).toContain('0/50');
  runSeconds(2);
  expect(look()).toEqual(before);
  await see('1/50');
});
