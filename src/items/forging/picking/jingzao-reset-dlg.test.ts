/*
 * Drives the reset popup like a player, in a loaded scene whose network call is replaced by a
 * mock. A test opens the popup, taps its buttons by their text and then plays the server with
 * `answer`. What matters is checked from outside: the request in `sent`, the event in `reset` and
 * whether the popup is still there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { PopManager } from '../../../ui/popups/pop-manager';
import { ItemManager } from '../../model/item-manager';
import '../../widgets/register';
import './register';
import { makePiece, type PieceOverrides, setOwnedPieces } from './testing';

const { tap, see, gone } = player;
const reset = vi.fn();
// Registered once for the whole file. `beforeEach` only clears the mock, so each event is counted
// once and no calls are left over from the test before.
EventCenter.instance.on(EventType.JINGZAO_RESET, reset);
/** Requests that the dialog sends. The test answers them in place of the server. */
const sent = vi.fn<(id: number, body: unknown, hear: (answer: unknown, code: number) => void) => void>();
/**
 * Calls the callback of the latest request, its third argument. A body goes with code 0 for
 * success, no body with code 1 for a refusal. It throws if nothing was sent yet.
 */
const answer = (body?: object) => sent.mock.lastCall![2](body, body ? 0 : 1);

function open(made: PieceOverrides = {}): void {
  // Only the owned piece gets the 34 stones and the overrides. The request below carries a piece
  // made without them, as the popup needs just its uuid to look up the current one.
  setOwnedPieces({ E_ring: { stone: 34, ...made } });
  const itemCfg = ItemManager.getEquipConfigById('E_ring')!;
  LayerManager.instance!.showDlg(DialogName.JingzaoResetDlg, { itemInfo: makePiece('E_ring', {}), itemCfg });
}

beforeEach(async () => {
  reset.mockReset();
  sent.mockReset();
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(sent as never);
  const goods = { quality: 3, ways: [], choice: [], useCost: [], packageType: 1 };
  setTable(DataFileName.Item, [
    { tempId: 'I0020005', name: 'Refine Stone', ...goods },
    { tempId: 'I1', name: 'Coin', ...goods },
  ]);
  // All six prices differ, so the price alone shows which row and column were read: quality 4
  // costs 5 at level 60 but 2 at level 59.
  setTable(DataFileName.EquipsStageData, [
    { id: '1', itemLevel: [1, 59], chongzhi_zi: ['I1', '1'], chongzhi_cheng: ['I1', '2'], chongzhi_hong: ['I1', '3'] },
    { id: '2', itemLevel: [60, 80], chongzhi_zi: ['I1', '4'], chongzhi_cheng: ['I1', '5'], chongzhi_hong: ['I1', '6'] },
  ]);
  await loadScene('main');
});

test.each([
  [3, 60, '4'],
  [4, 60, '5'],
  [5, 60, '6'],
  [4, 59, '2'],
])('quality %i at level %i', async (quality, itemLv, price) => {
  open({ quality, itemLv });
  await see('· you have');
  // The space before the price matters: without it, an expected 4 would also match 14.
  expect(gameInspector.texts().join(' ')).toContain(` ${price} · you have`);
  expect(stage.find('stoneCell')!.children).toContainEqual(expect.objectContaining({ text: '×34' }));
});

const lines = { forgeAttr: [], score: [], lucky: 0, stone: 0 };

test('two taps send one request, and the answer closes the popup', async () => {
  open();
  await tap('Confirm');
  // This tap comes before any answer, so the single recorded call proves that the button doesn't
  // send again while a request is pending.
  await tap('Confirm');
  expect(sent.mock.calls).toEqual([[MsgId.C2S_69, { str: 'E_ring' }, expect.anything()]]);
  answer(lines);
  expect(reset.mock.calls).toEqual([[lines, 'E_ring']]);
  await gone('Refine Reset');
});

test('the reset is reported even if the popup was closed meanwhile', async () => {
  open();
  await tap('Confirm');
  // Closes the popup while the request is pending, so the success callback runs after the dialog
  // is gone.
  await tap('Let Me Think');
  answer(lines);
  expect(reset.mock.calls).toEqual([[lines, 'E_ring']]);
});

test('a refusal changes nothing, and shows where to get what is missing', async () => {
  // Must come before `open`, because the dialog takes its reference to this function for `onShort`
  // when it is created. A later spy would miss the tap on the cost.
  const showWays = vi.spyOn(PopManager, 'showItemNotEnoughTip').mockReturnValue();
  open();
  await tap('Confirm');
  answer();
  expect([reset.mock.calls, showWays.mock.calls]).toEqual([[], [['I1']]]);
  await tap('· you have');
  expect(showWays).toHaveBeenCalledTimes(2);
  // The refusal must free the button again, so this tap sends a second request.
  await tap('Confirm');
  expect(sent).toHaveBeenCalledTimes(2);
});

test('the popup closes when the piece is gone', async () => {
  open();
  await see('Refine Reset');
  // `E_ring` is no longer owned, so the redraw after the change finds no piece for its uuid.
  setOwnedPieces({ E_other: {} });
  ItemManager.emitMissedChanges();
  await gone('Refine Reset');
});
