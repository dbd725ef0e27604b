/*
 * Plays the upgrade of a card through the real dialogs against a test server. The setup writes
 * small tables with one card, opens the connection and fills the bag. The test then taps the
 * button, pushes server answers by hand and counts the requests that were sent. It guards the rule
 * that one step may be requested only once until an answer or a reconnection.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import { motion } from '../../ui/kit/appear';
import '../../ui/kit/icons-in-game';
import '../../items/widgets/register';
import './register';
import { CangManager } from './cang-manager';
import { MONSTER_CARD_TYPE } from './card-tables';

const { tap, see } = player;
const { pBag } = ItemIndex;

beforeEach(async () => {
  // Keeps animated components still during the test.
  motion.isReduced = true;
  // Each step costs one piece of each item. The bag below holds five, so a lack of items never
  // explains a missing request.
  const step = { playerLv: 1, costCurrency: [], costItem: ['Ink', '1'], costEquip: [['Card', '1']], seniorMagicVal: 0 };
  const card = {
    id: '7',
    type: MONSTER_CARD_TYPE,
    source: [0, 1],
    quality: 1,
    name: 'Marsh hopper',
    Equipid: 'Card',
    playerLv: 1,
  };
  setTable(DataFileName.CangPinData, [
    { ...card, effectDesc: '', magicAttrs1: ['hpVal'], seniorAttr_0: [], seniorAttr_0Pars: [], index: 1, ignore: 0 },
  ]);
  // The keys are the card id, two zeros and the level: 7000, 7001 and 7002. As there is no 7003,
  // level 2 is the last.
  setTable(
    DataFileName.CangPinLvData,
    [0, 1, 2].map((lv) => ({ key: `700${lv}`, ...step, mainMagicVal: [10 + lv] })),
  );
  setTable(
    DataFileName.CangPinXingData,
    [0, 1].map((star) => ({ key: `700${star}`, ...step, mainMagicVal: star / 10 })),
  );
  setTable(DataFileName.ItemAttData, [{ id: 'hpVal', name: 'Health' }]);
  setTable(
    DataFileName.Item,
    ['Ink', 'Card'].map((tempId) => ({ tempId, name: tempId, quality: 1, packageType: pBag })),
  );
  await loadScene('main');
  await server.open();
  // Well above the `playerLv` of 1, so the level blocks nothing.
  Object.assign(GlobalData.playerData, { level: 20 });
  const items = ['Ink', 'Card'].map((tempId, currIndexY) => ({
    tempId,
    uuid: tempId,
    count: 5,
    currIndexX: pBag,
    currIndexY,
  }));
  ItemManager.initItemInfo({ weidu: pBag, items: items as unknown as ItemInfo[] });
});

test('quick taps request a step only once, also after a lost answer, and none after the last step', async () => {
  CangManager.getInstance();
  // Plays the server's part: the card's record changes only when this is called, not by a tap.
  const tell = (lv: number) => server.push(MsgId.S2C_84, { uuid: '7', lv, star: 0, status: 2 });
  tell(0);
  LayerManager.instance!.showDlg(DialogName.CangPinJIHuoDlg, { uuid: '7' });
  // This tap is on the card's dialog and only opens the one for the level. The next taps there are
  // the ones that send requests.
  await tap('btn_up');
  await see('Lv 1');
  // No answer arrives between the taps, so four of the five must be swallowed.
  for (let i = 0; i < 5; i++) await tap('btn_up');
  expect(sentRequests.map(({ id, body }) => [id, body])).toEqual([[MsgId.C2S_82, { str: '7' }]]);
  // The answer to the first request is lost here. The next tap must send again, which brings the
  // total to two, or the button would stay blocked for good.
  await server.loseAndReconnect();
  await tap('btn_up');
  expect(sentRequests).toHaveLength(2);
  // The dialog names the level to reach, so a card that is now at level 1 shows "Lv 2".
  tell(1);
  await see('Lv 2');
  // Level 2 has no following row, so the dialog must report the maximum instead of another step.
  tell(2);
  await see('Collection Lv Maxed');
});
