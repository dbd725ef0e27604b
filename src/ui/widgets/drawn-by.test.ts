/*
 * Counts how often a stub draw function runs on a `Box` after various events. An event only marks
 * the view as stale and the drawing follows in a later frame, so each count is taken after two
 * simulated frames.
 */
import { expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { FRAME_SECONDS, runSeconds } from '../../engine/testing/finger';
import { Box } from '../kit/box';
import { drawnBy } from './drawn-by';

const { DAY_UPDATE, ATTR_CHANGE, SOCKET_RECONNECT_SUCCEED } = EventType;
const { net_lv, net_currHp, net_gold } = NET_ATT;
const { instance: events } = EventCenter;
const change = (key: number) => events.emit(ATTR_CHANGE, { [key]: { oldValue: 0, newValue: 1 } });

test('a view is redrawn after changes of its data, once a frame and only while it is visible', () => {
  const view = new Box();
  stage.addChild(view.node);
  const draw = vi.fn();
  const redraw = drawnBy(view, draw, { on: [DAY_UPDATE, 53], attributes: [net_lv], money: true });
  const drawnAfter = (...happens: (() => void)[]) => {
    draw.mockClear();
    for (const happen of happens) happen();
    runSeconds(2 * FRAME_SECONDS);
    return draw.mock.calls.length;
  };
  const receive = () => events.emit(53, 0, undefined);
  expect(drawnAfter(receive, () => events.emit(DAY_UPDATE), redraw)).toBe(1);
  // `net_lv` is listed in `attributes` and `net_gold` counts as money, so each causes one draw.
  // `net_currHp` is neither.
  expect([net_lv, net_gold, net_currHp].map((key) => drawnAfter(() => change(key)))).toEqual([1, 1, 0]);
  expect(drawnAfter(() => events.emit(SOCKET_RECONNECT_SUCCEED))).toBe(1);

  view.visible = false;
  expect(drawnAfter(receive)).toBe(0);
  view.visible = true;
  // Nothing is emitted here: the request made while the view was hidden is still pending, and is
  // drawn now.
  expect(drawnAfter()).toBe(1);
});
