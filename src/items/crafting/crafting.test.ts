import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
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
import { allowedCount, type Recipe } from './recipes';
import './register';

const { pBag } = ItemIndex;
const { tap, see, write } = player;
const GOLD = `${NET_ATT.net_bind_money}`;

const recipe = (tempId: string, type: number, synthesisCeiling: number, ...materials: string[][]): Recipe => ({
  tempId,
  type,
  synthesisWupin: materials,
  synthesisCeiling,
});
const ticket = recipe('I1', 3, 99, ['I2', '2'], [GOLD, '300']);

beforeEach(async () => {
  setTable(
    DataFileName.Item,
    ['Ticket', 'Shard', 'Key'].map((name, i) => ({ tempId: `I${i + 1}`, name, quality: 1, packageType: pBag })),
  );
  setTable(DataFileName.HechengData, [ticket, recipe('I3', 3, 5, ['I1', '1'])]);
  await loadScene('main');
  await server.open();
  vi.spyOn(GlobalData.playerData, 'getNetNumber').mockImplementation((key) => (`${key}` === GOLD ? 1000 : 0));
  carry(['I2', 7], ['I2', 50, 1]);
});

function carry(...stacks: readonly (readonly [tempId: string, count: number, isLock?: number])[]): void {
  const items = stacks.map(([tempId, count, isLock = 0], i) => {
    const item = { tempId, uuid: `${tempId}/${i}`, count, isLock, currIndexX: pBag, currIndexY: i };
    return item as ItemInfo;
  });
  ItemManager.initItemInfo({ weidu: pBag, items });
  ItemManager.emitMissedChanges();
}

test.each([
  ['money for three', 10, ticket, 3],
  ['whole ones', 2.7, ticket, 2],
  ['never less than one', 0, ticket, 1],
  ['so many at once', 10, { ...ticket, synthesisCeiling: 2 }, 2],
  ['one, even if something is missing', 5, { ...ticket, synthesisWupin: [['I3', '1']] }, 1],
])('%s', (_what, wanted, one, count) => {
  expect(allowedCount(one, wanted)).toBe(count);
});

test('the chosen item is crafted once, and a tap without enough materials shows their sources', async () => {
  const showWays = vi.spyOn(PopManager, 'showItemNotEnoughTip').mockReturnValue();
  LayerManager.instance!.showDlg(DialogName.HeChengDlg);
  // The first recipe that can be made is chosen already.
  await see('You have 0');
  await tap('button_update');
  await tap('Others');
  await see('Insufficient Materials');
  await tap('recipe_I1');
  await tap('btnOk');
  await write('edit', '10');
  await see('/ 900');
  await tap('button_hecheng');
  await tap('button_hecheng');
  expect(sentRequests).toMatchObject([{ id: MsgId.C2S_1054, body: { intValue: 3, strValue: 'I1' } }]);
  carry(['I1', 3], ['I2', 1]);
  sentRequests[0]!.answer({});
  await see('Missing: 1 Shard');
  await tap('button_hecheng');
  expect(showWays).toHaveBeenCalledWith('I2');
  expect(sentRequests).toHaveLength(1);
  await tap('ready_I3');
  await see('Key');
});
