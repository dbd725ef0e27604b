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

test('what calls comes first and stays until the next map; what waits on the other page lights the way there', async () => {
  let isWaiting = false;
  const row = { icon: 'gifts', text: 'Gifts', onTap() {} } as const;
  for (const order of [1, 2, 3]) mainButtons.add(`button${order}`, { ...row, order });
  mainButtons.add('asked', { ...row, order: 4, dots: () => isWaiting, asks: [EventType.SHOUCHONG_RED] });
  mainButtons.add('told', { ...row, order: 5, dots: [RedPointId.huodong] });
  const { node } = make(Column, { style: { height: 91 }, children: new EdgeButtons() });
  stage.addChild(node);
  /** The only one that has room beside "More", and whether others wait behind that. */
  const seen = async () => {
    for (let i = 0; i < 5; i++) await Promise.resolve();
    wait(0.5);
    const [buttons] = node.nodes;
    const [{ label } = { label: '' }] = buttons!.nodes.filter(({ visible }) => visible);
    return [label, node.find('btnMore/redPoint')?.isShown];
  };
  const tell = (isShow: boolean) => events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.huodong, isShow });
  const ask = (answer: boolean) => {
    isWaiting = answer;
    events.emit(EventType.SHOUCHONG_RED);
  };
  expect(await seen()).toEqual(['button1', false]);
  tell(true);
  expect(await seen()).toEqual(['told', false]);
  ask(true);
  expect(await seen()).toEqual(['asked', true]);
  tell(false);
  ask(false);
  expect(await seen()).toEqual(['asked', false]);
  events.emit(EventType.MAP_ENTER, 'm1001');
  expect(await seen()).toEqual(['button1', false]);
});
