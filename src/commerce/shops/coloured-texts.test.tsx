/*
 * Checks that texts with colour and outline tags, as they occur in data tables, reach the player
 * as plain words. The same tagged text is used as pack name and as item description, and each case
 * opens a different place that shows one of them. The imported `register` modules and features run
 * for their side effects.
 */
import { beforeAll, beforeEach, test } from 'vitest';
import '../../core/feature';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { PackRow } from '../../ui/offers/pack-row';
import { TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import '../../items/tips/register';
import '../../items/widgets/register';
import './register';

const COLOURED = '<outline color=black width=2>For <color=#2EEF15>whoever</color> sat here</outline>';
/**
 * Has to equal `COLOURED` without its tags, so both constants must be changed together.
 */
const WORDS = 'For whoever sat here';
/**
 * Here the tagged text is the name, which the first two cases show.
 */
const pack = { id: '1', name: COLOURED, items: [], price: '5', money: 10004, bought: 0, limit: 1, quota: '' };

// The item has a plain name and the tagged text as description, so the last two cases depend on
// `desc` being displayed. Article "1" sells this item, which ties the shop dialog to it.
beforeAll(() => {
  setTable(DataFileName.Item, [
    {
      tempId: 'I1',
      name: 'Bread',
      mainTypeName: '',
      quality: 1,
      desc: COLOURED,
      useCost: [],
      choice: [],
      ways: [],
      basicMP1Par: [],
    },
  ]);
  setTable(DataFileName.ShopData, [{ shopId: '1', itemId: 'I1', itemCount: 1, discount: [], buylv: [], currPrice: 5 }]);
});
// Every case starts with a freshly loaded scene and an open server connection.
beforeEach(async () => {
  await loadScene('main');
  await server.open();
});

test.each<[where: string, show: () => void]>([
  ['on a pack', () => LayerManager.instance!.node.addChild((<PackRow pack={pack} onTake={() => {}} />).node)],
  ['where a pack is bought', () => LayerManager.showDlgById(DialogName.BuyPackDlg, { pack, take() {} })],
  ['where somebody chooses how many', () => LayerManager.showDlgById(DialogName.ShopBuyDlg, '1')],
  ['in a tip', () => TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: 'I1' } } as never)],
])('a coloured text from a table is shown without its tags %s', async (_, show) => {
  show();
  await player.see(WORDS);
});
