/*
 * Drives one reused row through four tasks and taps its button for the first three. Reusing the
 * row also checks that the state and callbacks of the previous task are replaced.
 */
import { expect, test, vi } from 'vitest';
import '../../core/feature';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import type { GiftState } from './gift-state';
import { TaskRow } from './task-row';

const onGo = vi.fn();
const task = (id: string, state: GiftState, way?: () => void) => ({
  id,
  state,
  done: 2,
  need: 3,
  items: [],
  text: '%s of %s',
  onGo: way,
});

test('the button of a row leads to the task, claims its reward, or is missing', async () => {
  await loadScene('main');
  const onClaim = vi.fn();
  const row = make(TaskRow, { onClaim, style: { width: 600 } });
  stage.addChild(row.node);
  const touch = (name: string) => {
    runSeconds(0.7);
    const node = stage.find(name)!;
    const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
    tap(x, y);
  };
  row.dataSource = task('1', 'open', onGo);
  touch('btnGo');
  row.dataSource = task('2', 'claimable', onGo);
  touch('btnClaim');
  // Without a way to go, the tap has to do nothing: a callback left over from an earlier task
  // would bring `onGo` to two calls.
  row.dataSource = task('3', 'open');
  touch('btnGo');
  expect(onGo).toHaveBeenCalledOnce();
  // The id proves that the row hands over the task it holds at the time of the tap, and does so
  // once.
  expect(onClaim.mock.calls.map(([{ id }]) => id)).toEqual(['2']);
  row.dataSource = task('4', 'claimed');
  expect(stage.find('claimed')?.isShown).toBe(true);
});
