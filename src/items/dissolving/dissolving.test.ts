/*
 * Plays the dissolve dialogs through as a player would, against a test server whose answers the
 * tests give by hand. `beforeEach` fills the bag with four rings, sets the manual switches and
 * puts a spy in place of the reward panel. The tests then follow the order of requests and check
 * what happens when the bag, the connection or the stored settings change in between.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { PopManager } from '../../ui/popups/pop-manager';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import '../widgets/register';
import './register';

const { pteEquipBag } = ItemIndex;
const { tap, see, gone } = player;

const won = vi.fn();

beforeEach(async () => {
  // The spy is shared by the tests, so calls from an earlier one would spoil the exact count
  // below.
  won.mockClear();
  vi.spyOn(PopManager, 'showRewardPanel').mockImplementation(won);
  const ring = { mainType: 16, itemLv: 10, zhanli: 5, pType: ItemIndex.bodyEquip1, place: [12], vocation: [] };
  setTable(DataFileName.Equip, [
    { tempId: 'E1', name: 'Plain Ring', quality: 1, ...ring },
    { tempId: 'E3', name: 'Epic Ring', quality: 3, ...ring },
  ]);
  await loadScene('main');
  await server.open();
  // The first four values are the qualities, the last three the "keep" switches. The ring of
  // quality 3 is thus left out until Toggle3 is tapped.
  SetManager.setConfig('manualDecomposeSet', '1,1,0,0,0,0,1');
  fillBag([1, 1, 1, 3]);
});

/** Puts rings of these qualities into the bag. `locked` holds the indexes of the locked rings. */
function fillBag(qualities: readonly (number | undefined)[], ...locked: readonly number[]): void {
  const items = qualities.flatMap((quality, i) => {
    const isLock = locked.includes(i) ? 1 : 0;
    const item = { tempId: `E${quality}`, uuid: `ring${i}`, count: 1, isBind: 1, isLock };
    // An undefined quality leaves a gap without shifting the rest: [undefined, 1] yields only
    // ring1, in its old place.
    return quality ? ({ ...item, currIndexX: pteEquipBag, currIndexY: i } as ItemInfo) : [];
  });
  ItemManager.initItemInfo({ weidu: pteEquipBag, items });
  ItemManager.emitMissedChanges();
}

/**
 * Reads the list at the moment of the call, and needs at least one request to have been sent.
 */
const last = () => sentRequests.at(-1)!;
const dust = (intValue: number) => ({ list: [{ strValue: 'dust', intValue }] });

test('only the pieces that were shown are dissolved, and only once', async () => {
  LayerManager.instance!.showDlg(DialogName.DecomposeDlg);
  await tap('Toggle3');
  await tap('Dissolve 4');
  expect(last()).toMatchObject({ id: MsgId.C2S_66, body: { items: ['ring0', 'ring1', 'ring2', 'ring3'] } });
  // The player locks a ring while the answer is on its way.
  fillBag([1, 1, 1, 3], 1);
  // This answer is for four rings, so it must not be shown; the popup asks again for three.
  last().answer(dust(40));
  expect(last().body).toEqual({ items: ['ring0', 'ring2', 'ring3'] });
  last().answer(dust(30));
  await see('3 pieces will be dissolved.');
  await tap('btnOk');
  // The second tap comes while the first request is unanswered and must not send another.
  await tap('btnOk');
  expect(sentRequests.map(({ id }) => id)).toEqual([MsgId.C2S_66, MsgId.C2S_66, MsgId.C2S_59]);
  expect(last().body).toEqual({ items: ['ring0', 'ring2', 'ring3'] });
  // The bag changes before the answer comes. Only the locked ring is left, and the popup must not
  // ask for a new preview now.
  fillBag([undefined, 1], 1);
  last().answer({});
  // The answer was empty, so the 30 can come only from the preview.
  expect(won).toHaveBeenCalledWith([{ tempId: 'dust', count: 30 }]);
  await gone('Materials from dissolve');
  await see('No pieces selected');
  // The third value has become 1, because tapping "Dissolve 4" saved the switches.
  expect(SetManager.getConfigVal('manualDecomposeSet')).toBe('1,1,1,0,0,0,1');
});

test('after a reconnect the confirmation shows the remaining pieces, or closes if none is left', async () => {
  LayerManager.instance!.showDlg(DialogName.DecomposeGoodsPreDlg, [['ring0', 'ring1'], []]);
  await server.loseAndReconnect();
  EventCenter.instance.emit(MsgId.S2C_4, 0, undefined);
  last().answer(dust(20));
  await tap('btnOk');
  expect(last().id).toBe(MsgId.C2S_59);
  await server.loseAndReconnect();
  // The answer to the confirmed request is lost, and ring1 is still there. The popup has to ask
  // for it alone and get a new confirmation, without showing rewards.
  fillBag([undefined, 1]);
  EventCenter.instance.emit(MsgId.S2C_4, 0, undefined);
  expect(last()).toMatchObject({ id: MsgId.C2S_66, body: { items: ['ring1'] } });
  last().answer(dust(10));
  await see('Plain Ring will be dissolved.');
  await tap('btnOk');
  await server.loseAndReconnect();
  // With the bag empty, the second confirmed request counts as carried out although its answer
  // never came.
  fillBag([]);
  EventCenter.instance.emit(MsgId.S2C_4, 0, undefined);
  await gone('Materials from dissolve');
  // The first preview, with 20, must not be paid out.
  expect(won).toHaveBeenCalledExactlyOnceWith([{ tempId: 'dust', count: 10 }]);
});

test('automatic settings are saved once, confirmed or not', async () => {
  const open = async () => {
    LayerManager.instance!.showDlg(DialogName.DecomposeDlg);
    await tap('Auto');
  };
  const close = () => LayerManager.instance!.closeDlg(DialogName.DecomposeDlg);
  await open();
  await tap('Toggle3');
  await tap('grade3');
  await tap('grade_999');
  await see('all Epic gear');
  await tap('btnOk');
  // Quality 3 is on with limit 999; the others are off and keep the initial limit of 10.
  const qualityInfo = [0, 0, 1, 0].map((it1, i) => ({ it1, it2: i + 1, it3: it1 ? 999 : 10 }));
  const settings = { qualityInfo, isHigtScore: 0, isBind: 0, isUnlockedHuanhuaEquip: 0 };
  expect(last()).toMatchObject({ id: MsgId.C2S_60, body: settings });
  last().answer({});
  expect(GlobalData.playerData.decomposeSetData).toEqual(settings);
  close();
  // Closing adds no request, since the confirmed settings have become the baseline.
  expect(sentRequests).toHaveLength(1);

  await open();
  // Four quality toggles come first, so the fifth is the switch that keeps better gear.
  await tap('Toggle5');
  close();
  expect(last().body).toEqual({ ...settings, isHigtScore: 1 });
  last().refuse();
  // A refused save must leave the player's record as it was.
  expect(GlobalData.playerData.decomposeSetData).toEqual(settings);

  // The settings were changed on another phone.
  await open();
  // Without entries, the qualities count as switched off.
  server.push(MsgId.S2C_65, { ...settings, qualityInfo: [] });
  await see('No gear is dissolved automatically');
  close();
  // The pushed settings also set the baseline, so closing sends nothing.
  expect(sentRequests).toHaveLength(2);
});
