/*
 * Plays the part of a player who picks a gear piece: each test opens the dialog with a request,
 * taps texts on the screen and checks what the shared mock callback received. Before each test the
 * mock is reset, the main scene is loaded and the player gets three pieces. Changes while the
 * dialog is open go through replaceGear, which makes the dialog redraw its list.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import { ItemIndex } from '../../../core/constants/codes';
import { countObjects } from '../../../core/start/counts';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { ItemManager } from '../../model/item-manager';
import '../../widgets/register';
import type { PiecePickRequest } from './candidates';
import './register';
import { makePiece, type PieceOverrides, setOwnedPieces } from './testing';

const { tap, see, gone } = player;
const callback = vi.fn();

const open = (request: Partial<PiecePickRequest> = {}) =>
  LayerManager.instance!.showDlg(DialogName.SelExtendEquipDlg, {
    itemIndex: ItemIndex.bodyEquip1,
    callback,
    ...request,
  } satisfies PiecePickRequest);

/** Replaces what the player owns, as after a reconnect. */
const replaceGear = (pieces: Readonly<Record<string, PieceOverrides>>) => {
  // The new data must be in place before the changes are announced, because the dialog reads it
  // again when it redraws.
  setOwnedPieces(pieces);
  ItemManager.emitMissedChanges();
};

beforeEach(async () => {
  callback.mockReset();
  setTable(DataFileName.ItemAttData, [{ id: 'baoJiVal', name: 'Critical' }]);
  await loadScene('main');
  setOwnedPieces({ E_axe: { zhanli: 5 }, E_bow: { zhanli: 9 }, E_cup: { zhanli: 7 } });
});

test('"Confirm" passes on the piece that was tapped last', async () => {
  open();
  await see('3 pieces can be refined');
  await tap('E_axe');
  await tap('E_cup');
  await tap('Confirm');
  expect(callback.mock.calls).toEqual([[expect.objectContaining({ uuid: 'E_cup' })]]);
  await gone('Choose Gear');
});

test('the piece on the forge page is highlighted, but not chosen yet', async () => {
  open({ itemInfo: makePiece('E_axe', {}) });
  await see('Current');
  await tap('Confirm');
  await see('Select Gear');
  expect(callback).not.toHaveBeenCalled();
  // None of the three pieces is worn, and E_bow wins with a zhanli of 9 against 7 and 5.
  await tap('Quick Select');
  await tap('Confirm');
  expect(callback.mock.lastCall).toMatchObject([{ uuid: 'E_bow' }]);
});

test("a changed piece is passed on with its current data, and a missing one isn't", async () => {
  open();
  await tap('E_axe');
  replaceGear({ E_axe: { itemLv: 61 }, E_bow: {} });
  await see('Lv 61');
  // E_axe still exists in the bank but is no longer offered, so it is deselected and "Confirm" has
  // nothing to pass on.
  replaceGear({ E_bow: {}, E_axe: { currIndexX: ItemIndex.bank } });
  await see('1 piece can be refined');
  await tap('Confirm');
  await see('Select Gear');
  await tap('E_bow');
  replaceGear({ E_bow: { lucky: 8 } });
  await tap('Confirm');
  // Exactly one call is expected, so this also proves that the refused "Confirm" passed on
  // nothing.
  expect(callback.mock.calls).toEqual([[expect.objectContaining({ uuid: 'E_bow', lucky: 8 })]]);
});

test('without any offered piece only the one chosen before can be confirmed', async () => {
  setOwnedPieces({ E_axe: { jingZao: 0 } });
  open();
  await see('No eligible Gear');
  await tap('Confirm');
  await see('Select Gear');
  // E_axe is owned but not offered, as its jingZao is 0. As selItemInfo it counts as chosen from
  // the start.
  open({ selItemInfo: makePiece('E_axe', {}) });
  await tap('Confirm');
  expect(callback.mock.lastCall).toMatchObject([{ uuid: 'E_axe' }]);
});

test('five hundred pieces use no more row components than twenty', async () => {
  const bagOf = (count: number) =>
    Object.fromEntries(Array.from({ length: count }, (_, i) => [`E_${i}`, { zhanli: i }]));
  setOwnedPieces(bagOf(20));
  open();
  await see('E_0');
  const before = countObjects();
  replaceGear(bagOf(500));
  // Waiting for the new number ensures that the list is redrawn before the objects are counted
  // again.
  await see('500 pieces');
  expect(countObjects()).toEqual(before);
  await tap('Quick Select');
  await see('E_499');
});
