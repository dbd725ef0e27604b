/*
 * Exercises the shared event center, directly and through proxies: the order of calls, changes
 * during an `emit`, targets, and subscriptions that end with a node. The tests use one instance,
 * so each has to end its own subscriptions before the next one runs.
 */
import { expect, test, vi } from 'vitest';
import { Node } from '../../engine/node';
import { MyLog } from '../my-log';
import { EventCenter } from './event-center';
import { EventProxy } from './event-proxy';
import { EventType } from './event-type';

const center = EventCenter.instance;
const { DAY_UPDATE } = EventType;

test('listeners run in order, even if one subscribes, unsubscribes or throws an error', () => {
  const said: string[] = [];
  const error = vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  const proxy = EventProxy.create();
  const late = () => said.push('late');
  const dropped = () => said.push('dropped');
  proxy.addEvent(DAY_UPDATE, () => {
    said.push('first');
    // `dropped` is still in the list that this `emit` walks, but `off` has marked it as gone, so
    // it is skipped.
    center.off(DAY_UPDATE, dropped);
    // `on` replaces the list instead of extending it, so `late` is first heard in the next `emit`.
    proxy.addEvent(DAY_UPDATE, late);
    throw new Error('broken');
  });
  center.on(DAY_UPDATE, dropped);
  proxy.addEvent(DAY_UPDATE, () => said.push('last'));

  center.emit(DAY_UPDATE);
  expect(said).toEqual(['first', 'last']);
  expect(error).toHaveBeenCalledOnce();
  // This adds `late` a second time but calls only the one from the first `emit`: 2 + 3 = 5 entries
  // in total.
  center.emit(DAY_UPDATE);
  expect(said.slice(2)).toEqual(['first', 'last', 'late']);
  proxy.destroy();
  center.emit(DAY_UPDATE);
  expect(said).toHaveLength(5);
});

test('a listener is called on its target, and removed only with the same target', () => {
  const [one, other] = [{ got: [0] }, { got: [0] }];
  function add(this: typeof one, ...numbers: number[]) {
    this.got = numbers;
  }
  center.on(2500, add, one);
  // The function matches but the target doesn't, so nothing is removed.
  center.off(2500, add, other);
  center.emit(2500, 0, 7);
  expect(one.got).toEqual([0, 7]);
  center.off(2500, add, one);
  center.emit(2500, 1);
  expect(one.got).toEqual([0, 7]);
});

test("a view's listeners stay while it is hidden and go with its node", () => {
  const before = center.size;
  const heard = vi.fn();
  const parent = new Node();
  const view = new Node();
  parent.addChild(view);
  const proxy = EventProxy.create(view);
  proxy.addEvent(DAY_UPDATE, heard);
  view.visible = false;
  center.emit(DAY_UPDATE);
  expect(heard).toHaveBeenCalledOnce();

  parent.destroy();
  // Destroying the parent has destroyed the view too, so this adds nothing and `size` is back at
  // `before`.
  proxy.addEvent(DAY_UPDATE, heard);
  center.emit(DAY_UPDATE);
  expect(heard).toHaveBeenCalledOnce();
  expect(center.size).toBe(before);
});
