/*
 * Runs a finished quest through RewardFlight on a real stage, with time advanced by hand through
 * step. A stub for the item cell records what each cell is given, so the test can compare amounts
 * without drawing items. It covers the experience amount after a level-up, and a second quest that
 * passes while the first bag is vanishing.
 */
import { expect, test, vi } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, type TaskRow } from '../../core/record/quests';
import { Component } from '../../engine/component';
import { step } from '../../engine/frame';
import { stage } from '../../engine/game';
import { type ItemRecord, uiServices } from '../../ui/services';
import { RewardFlight } from './reward-flight';

const row = {
  id: 'TM1',
  finishCondition: '',
  finishConditionPars: [],
  finishResult: ['addExp', 'addItem'],
  finishResultPars: [[50], ['boots', 1]],
} as unknown as TaskRow;

test('rewards fly with the experience for the level on which they were earned', () => {
  const shown: string[] = [];
  provideServices(uiServices, {
    createItemCell: () =>
      Object.assign(new Component(), {
        init: (item?: ItemRecord | null) => shown.push(`${item?.count} ${item?.tempId}`),
        registerHandler() {},
        selected: false,
      }),
  });
  const flight = new RewardFlight();
  stage.addChild(flight.node);
  step(0.01);
  // The record already holds the new maximum of 400 while the event still carries the old 200. The
  // expected 100 experience is 50 percent of 200; the new level would give 200.
  GlobalData.playerData.netData.setValue(NET_ATT.net_maxExp, 400);
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [NET_ATT.net_maxExp]: { oldValue: 200, newValue: 400 } });
  const task = { id: 'TM1', config: row, status: 1 as number, count: [0] };
  // A quest that is removed without having passed gives no rewards.
  EventCenter.instance.emit(EventType.TASK_REMOVE, task, task);
  expect(flight.node.nodes).toHaveLength(0);
  task.status = TASK_STATUS.TASK_STATE_PASSED;
  EventCenter.instance.emit(EventType.TASK_REMOVE, task, task);
  expect(shown).toEqual([`100 ${NET_ATT.net_exp}`, '1 boots']);
  // Two items and the bag.
  expect(flight.node.nodes).toHaveLength(3);
  // The next quest is completed while the bag disappears.
  const errors = vi.spyOn(console, 'error');
  // The bag stays 2 * 0.09 + 0.55 + 0.45 + 0.9 = 2.08 seconds. After 42 steps of 0.05, which is
  // 2.1 seconds, it has just begun to vanish and is the only node left.
  for (let i = 0; i < 42; i++) step(0.05);
  expect(flight.node.nodes).toHaveLength(1);
  EventCenter.instance.emit(EventType.TASK_REMOVE, task, task);
  for (let i = 0; i < 40; i++) step(0.1);
  expect(flight.node.nodes).toHaveLength(0);
  expect(errors).not.toHaveBeenCalled();
});
