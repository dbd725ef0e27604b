/*
 * Runs commands and compares the payload of the view-switch event, if one is emitted, with the
 * expected object.
 */
import { expect, test, vi } from 'vitest';
import { CmdUtils, type Command } from './cmd-utils';
import { EventCenter } from './events/event-center';
import './feature';

test.each<[Command, object | undefined]>([
  [['mainbottom', '0', '2', 'tuanben'], { index: 0, parIndex: 2, btnClick: 'tuanben' }],
  [
    { cmd: 'mainbottom', pars: [0, 2, 'tuanben'] },
    { index: 0, parIndex: 2, btnClick: 'tuanben' },
  ],
  [['mainbottom', 2], { index: 2 }],
  [['dance', 2], undefined],
])('%o', (command, view) => {
  const switched = vi.fn();
  const end = EventCenter.instance.on('SWITCH_MAIN_VIEW', switched);
  CmdUtils.doCmdOption(command);
  // `dance` has no registered function, so nothing is emitted and both sides are `undefined`.
  expect(switched.mock.lastCall?.[0]).toEqual(view);
  end();
});
