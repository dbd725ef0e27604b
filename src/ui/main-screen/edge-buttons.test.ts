import { expect, test } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { visibleArea } from '../../engine/shown';
import { runSeconds } from '../../engine/testing/finger';
import { Column } from '../kit/box';
import { RedPointId } from '../red-dots/red-point-id';
import { uiServices } from '../services';
import { EdgeButtons } from './edge-buttons';
import { mainButtons } from './main-buttons';

const { instance: events } = EventCenter;

test('buttons keep their positions, whichever is ready first; only a button with a bubble comes forward from another page', async () => {
  let isWaiting = false;
  let hasAnswered = false;
  const row = { icon: 'gifts', text: 'Gifts', onTap() {} } as const;
  let isOffered = true;
  mainButtons.add('button1', { ...row, order: 1, isShown: () => isOffered });
  mainButtons.add('button2', { ...row, order: 2, isShown: () => hasAnswered, asks: [EventType.SYSTEM_OPEN] });
  mainButtons.add('button3', { ...row, order: 3 });
  mainButtons.add('asked', { ...row, order: 4, dots: () => isWaiting, asks: [EventType.SHOUCHONG_RED] });
  mainButtons.add('told', { ...row, order: 5, dots: [RedPointId.huodong] });
  const { node } = make(Column, { children: make(EdgeButtons, { style: { width: 400, height: 182 } }) });
  stage.addChild(node);
  /**
   * Returns the buttons that have room beside "More", which takes the second position, and whether "More" hides others.
   */
  const seen = async () => {
    for (let i = 0; i < 5; i++) await Promise.resolve();
    runSeconds(0.5);
    const shown = node.nodes[0]!.nodes.filter(({ visible, label }) => visible && label !== 'btnMore');
    const places = shown.map((button) => ({ ...visibleArea(button), label: button.label }));
    places.sort((a, b) => b.left - a.left || a.top - b.top);
    return [places.map(({ label }) => label).join(' '), node.find('btnMore/redPoint')?.isShown];
  };
  const tell = (isShow: boolean) => events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.huodong, isShow });
  const ask = (answer: boolean) => {
    isWaiting = answer;
    events.emit(EventType.SHOUCHONG_RED);
  };
  expect(await seen()).toEqual(['button1 button3 asked told', false]);
  hasAnswered = true;
  events.emit(EventType.SYSTEM_OPEN, { id: '' });
  expect(await seen()).toEqual(['button1 button3 button2', false]);
  runSeconds(6);
  tell(true);
  expect(await seen()).toEqual(['button1 told button2', false]);
  ask(true);
  expect(await seen()).toEqual(['button1 told asked', false]);
  tell(false);
  ask(false);
  expect(await seen()).toEqual(['button1 told asked', false]);
  tell(true);
  let isBossThere = true;
  provideServices(uiServices, { isBossThere: () => isBossThere });
  expect(await seen()).toEqual(['told', false]);
  isBossThere = false;
  expect(await seen()).toEqual(['button1 told asked', false]);
  tell(false);
  isOffered = false;
  events.emit(EventType.MAP_ENTER, 'f1001');
  expect(await seen()).toEqual(['asked told button2 button3', false]);
  isOffered = true;
  events.emit(EventType.MAP_ENTER, 'm1001');
  expect(await seen()).toEqual(['button1 told asked', false]);
});
