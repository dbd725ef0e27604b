import { expect, test, vi } from 'vitest';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MapManager } from '../../maps/map-manager';
import { mapRequests } from '../../maps/map-requests';
import { enterWorld, goTo, setMaps } from '../../player/testing';
import './opening';

const show = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
vi.spyOn(mapRequests, 'transfer').mockReturnValue();

test.each([
  ['m1', 'm1004', 'through a gate', true],
  ['m1', 'm1002', 'through a gate', true],
  ['m1002', 'm1', 'through a gate', true],
  ['m1', 'm1003', 'through a gate', false],
  ['m1004', 'f1001', 'through a gate', false],
  ['m1', 'm1004', 'by teleport', false],
])('from %s to %s %s, the travel scene is shown: %s', async (from, to, way, isSeen) => {
  setMaps(from, to);
  await enterWorld();
  await goTo(from, 9, 5);
  show.mockClear();
  if (way === 'through a gate') MapManager.getInstance().checkTransfer(9, 5);
  await goTo(to, 1, 1);
  expect(show.mock.calls).toEqual(isSeen ? [['TransferSceneDlg', to]] : []);
});
