/*
 * Plays the server and the finger against the adventure guide, and checks which zone is open, what
 * its tabs do and how goals are sorted. The tables must be filled before the scene loads and the
 * dialog opens. From then on, messages change the progress in the manager, which tells the dialog
 * to draw itself again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { rewardGroup } from './goal-table';
import { MaoXianManger } from './mao-xian-manger';
import './register';

/**
 * The manager treats 2 as claimable and 3 as claimed. A goal with status 1 is sorted between them,
 * like one with no known status.
 */
const [BUSY, DONE, CLAIMED] = [1, 2, 3];
/**
 * Must match the text in `MaoXianDlg` word for word, as the whole message is compared.
 */
const LOCKED = 'Unlocks after claiming all previous zone rewards';
const zones = { 1001: 'Marsh', 1002: 'Mill', 2001: 'Mesa' };

/**
 * One goal for each reward group of each zone. Number-like keys are listed in ascending order, so
 * the zones open as 1001, 1002, 2001.
 */
const goals = Object.keys(zones).flatMap((zone) =>
  Object.values(rewardGroup).map((group) => ({
    id: `${zone}${group}`,
    mapId: Number(zone),
    group,
    desc: `Goal ${zone}`,
    cmd: [],
    finishCondition: 'F_KillMonster',
    finishConditionPars: ['3'],
    awards: [],
    specialAward: [['apple', '1']],
    normalAward: [['pear', '1']],
  })),
);

const say = (id: string, status: number, count = 0) =>
  EventCenter.instance.emit(MsgId.S2C_612, 0, { id, status, list: [{ it1: 0, it2: count }], limit: 0 });

function touch(name: string): void {
  const node = stage.find(name)!;
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  tap(x, y);
  runSeconds(0.5);
}

const said = vi.spyOn(MsgManager, 'showText').mockReturnValue();

beforeEach(async () => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  setTable(DataFileName.maoXianData, goals);
  setTable(
    DataFileName.MapConfig,
    Object.entries(zones).map(([zone, name]) => ({ id: `m${zone}`, name })),
  );
  GlobalData.playerData.race = 1;
  said.mockClear();
  await loadScene('main');
  MaoXianManger.getInstance();
});

test('the tab of the next zone is highlighted after the last reward was claimed', () => {
  const manager = MaoXianManger.getInstance();
  const ids = goals.filter(({ mapId }) => mapId === 1001).map(({ id }) => id);
  // Leaves a single reward of zone 1001 to claim, so that one answer from the server is enough to
  // open zone 1002.
  for (const id of ids) say(id, id === ids[0] ? DONE : CLAIMED, 3);
  LayerManager.showDlgById(DialogName.MaoXianDlg);
  runSeconds(0.5);
  expect(manager.curMapIdx).toBe(0);
  expect(manager.isRedPoint(manager.maoxianMapData.get(1001)!)).toBe(true);
  touch('Mill');
  expect(said).toHaveBeenCalledWith(LOCKED);
  const goal = `task1002${rewardGroup.listAward}`;
  expect(stage.find(goal)).toBeFalsy();

  // The answer to a claim marks the goal as passed. The open dialog then recomputes `curMapIdx`
  // while drawing, but `isShowRedPoint` changes only in `onUpdateRed`.
  EventCenter.instance.emit(MsgId.S2C_611, 0, { str: ids[0]! });
  manager.onUpdateRed();
  expect([manager.curMapIdx, manager.isShowRedPoint, manager.isShowMainUIBtn()]).toEqual([1, false, true]);
  // `a` is the horizontal scale of the tab: 1 at rest, more while it swells.
  const sizeOfTab = () => stage.find('Mill')!.getGlobalTransform().a;
  runSeconds(1);
  expect(sizeOfTab()).toBe(1);
  // The reward panel has covered the tabs until now.
  EventCenter.instance.emit(EventType.CLOSE_DIALOG, DialogName.ShowReward);
  // The first swell starts 0.2 seconds after the panel closes, so 0.28 catches the tab while it is
  // larger.
  runSeconds(0.28);
  expect(sizeOfTab()).toBeGreaterThan(1);
  runSeconds(1);
  said.mockClear();
  touch('Mill');
  expect([said.mock.calls.length, stage.find(goal)?.isShown]).toEqual([0, true]);
  for (const { id } of goals) say(id, CLAIMED);
  expect(manager.isShowMainUIBtn()).toBe(false);
});

test('goals that can be claimed come first, completed ones last', () => {
  const [a, b, c] = goals.map(({ id }) => ({ id })) as [{ id: string }, { id: string }, { id: string }];
  say(a.id, CLAIMED);
  say(b.id, BUSY);
  say(c.id, DONE);
  const list = [a, b, c];
  // The ranks are 2, 1 and 0 for a, b and c, so the list is reversed.
  MaoXianManger.sortByStatus(list);
  expect(list).toEqual([c, b, a]);
});
