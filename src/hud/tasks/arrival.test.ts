/*
 * Checks when `arriveAt` starts a talk: at once if no dialog is open, otherwise after it closes,
 * provided that the player still stands in the same cell.
 */
import { expect, test, vi } from 'vitest';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { pass } from '../../world/things/testing';
import { arriveAt } from './arrival';
import { checkNpcTask } from './npc-talk';

vi.mock('./npc-talk', () => ({ checkNpcTask: vi.fn() }));

test('whoever reads something is spoken to afterwards, if he still stands there', () => {
  const layers = { topDialog: undefined as object | undefined };
  LayerManager.instance = layers as never;
  const player = { logicX: 1, logicY: 1, isMoving: () => false };
  vi.spyOn(PlayerControl.getInstance(), 'player', 'get').mockReturnValue(player as never);
  const heard = () => vi.mocked(checkNpcTask).mock.calls.map(([id]) => id);

  arriveAt('hale', null);
  expect(heard()).toEqual(['hale']);
  layers.topDialog = { dlgName: 'GonglueDlg' };
  arriveAt('orla', null);
  pass(2);
  expect(heard()).toEqual(['hale']);
  layers.topDialog = undefined;
  // The loop looks every 0.3 seconds, so 2 seconds are enough to notice the closed dialog.
  pass(2);
  expect(heard()).toEqual(['hale', 'orla']);

  layers.topDialog = { dlgName: 'GonglueDlg' };
  arriveAt('hale', null);
  // The cell changes from "1,1" to "5,1" during the wait, so the second talk with hale is dropped.
  player.logicX = 5;
  layers.topDialog = undefined;
  pass(2);
  expect(heard()).toEqual(['hale', 'orla']);
});
