/*
 * Opens tips through TipsManager in the loaded main scene and checks what they say, how they wrap
 * and how they close.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { LayerManager } from '../dialogs/layer-manager';
import { RichText } from '../kit/rich-text';
import type { TipsData } from './base-tips';
import { TipsManager } from './tips-manager';

function open(tipsData: TipsData) {
  TipsManager.showTipsDlg({ tipsData });
  runSeconds(0.3);
  // The panel's first child is the node of the body, and the rich text sits on the first child of
  // that.
  const [body] = stage.find('tip')!.nodes;
  return { panel: body!, text: body!.nodes[0]!.getComponent(RichText)! };
}

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  await loadScene('main');
});

// A plain string is shown as it is, while content may be a key that is replaced by a name and an
// amount. The key toString must not find the method that plain objects inherit, and an empty
// object must give an empty text.
test.each<[TipsData, string]>([
  ['money', 'money'],
  [{ content: 'money' }, '<color=#FFF>Gold: </color><color=#F1FF57>12500</color>'],
  [{ content: 'huan' }, '<color=#FFF>Transmog coin: </color><color=#F1FF57>0</color>'],
  [{ content: 'mijing' }, '<color=#FFF>Realm coin: </color><color=#F1FF57>7</color>'],
  [{ content: 'zhanling' }, '<color=#FFF>Brave Prove: </color><color=#F1FF57>3</color>'],
  [{ content: 'toString' }, 'toString'],
  [{}, ''],
])('%j says %s', (data, text) => {
  vi.spyOn(services, 'getAllItemCountById').mockReturnValue(3);
  GlobalData.playerData.netData.setValue(NET_ATT.net_money, 12_500);
  GlobalData.setPlayerValue(NET_ATT.net_mijingCoin, 7);
  expect(open(data).text.text).toBe(text);
});

test('the panel is a little larger than its text, which wraps at the given width', () => {
  const content = 'Whoever carries the horn hears the herd run at night.';
  const { panel, text } = open({ content, maxWidth: 200 });
  expect(text.size.width).toBeLessThanOrEqual(200);
  // NormalTips adds padding of 25 on the left and right and 10 above and below, hence 50 and 20.
  expect([panel.width, panel.height]).toEqual([text.size.width + 50, text.size.height + 20]);
});

test('a tap anywhere closes the tip', () => {
  open('A tip');
  // This point lies beside the tip, on the background that closes it.
  tap(20, 900);
  expect(LayerManager.instance!.isOpened('TipsDlg')).toBe(false);
});
