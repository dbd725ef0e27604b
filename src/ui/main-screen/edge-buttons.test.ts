import { expect, test } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { wait } from '../../engine/testing/finger';
import { Column } from '../kit/box';
import { RedPointId } from '../red-dots/red-point-id';
import { EdgeButtons } from './edge-buttons';
import { mainButtons } from './main-buttons';

const { instance: events } = EventCenter;

test('what waits on the other page lights the way there, as long as it waits', async () => {
  let isWaiting = false;
  const row = { icon: 'gifts', text: 'Gifts', onTap() {} } as const;
  for (const order of [1, 2, 3]) mainButtons.add(`button${order}`, { ...row, order });
  mainButtons.add('asked', { ...row, order: 4, dots: () => isWaiting, asks: [EventType.SHOUCHONG_RED] });
  mainButtons.add('told', { ...row, order: 5, dots: [RedPointId.huodong] });
  const { node } = make(Column, { style: { height: 91 }, children: new EdgeButtons() });
  stage.addChild(node);
  const isLit = async () => {
    for (let i = 0; i < 5; i++) await Promise.resolve();
    wait(0.5);
    return node.find('btnMore/redPoint')?.isShown;
  };
  const tell = (isShow: boolean) => events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.huodong, isShow });
  const ask = (answer: boolean) => {
    isWaiting = answer;
    events.emit(EventType.SHOUCHONG_RED);
  };
  expect(await isLit()).toBe(false);
  for (const change of [tell, ask]) {
    change(true);
    expect(await isLit()).toBe(true);
    change(false);
    expect(await isLit()).toBe(false);
  }
});
