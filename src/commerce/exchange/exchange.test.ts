import { expect, test } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import './register';

const { tap, see, gone, write } = player;

test('the dialog proposes the missing amount, and exchanges it only after a confirmation', async () => {
  await loadScene('main');
  await server.open();
  GlobalData.playerData.netData.setValue(NET_ATT.net_gold, 5000);
  LayerManager.showDlgById(DialogName.BZuanExchangeDlg, 70);
  await tap('btnExchange');
  await see('You can’t change them back.');
  expect(sentRequestsOf(MsgId.C2S_471)).toHaveLength(0);
  await tap('btnOk');
  const [wish] = sentRequestsOf(MsgId.C2S_471);
  expect(wish!.body).toEqual({ it: 70 });
  wish!.answer();
  await gone('btnExchange');
});

test('an empty gift code isn’t sent', async () => {
  await loadScene('main');
  await server.open();
  LayerManager.showDlgById(DialogName.ExchangeGiftCodeDlg);
  await tap('btnOk');
  expect(sentRequestsOf(MsgId.C2S_761)).toHaveLength(0);
  await write('code', ' BREAD ');
  await tap('btnOk');
  expect(sentRequestsOf(MsgId.C2S_761).map(({ body }) => body)).toEqual([{ str: 'BREAD' }]);
});
