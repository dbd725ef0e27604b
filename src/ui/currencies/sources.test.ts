/*
 * Checks where `offerMoreCurrency` leads for each kind of currency. Spies stand in for opening a
 * dialog and showing a text, so a case only compares the recorded calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { BaseView } from '../dialogs/base-view';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { LayerManager } from '../dialogs/layer-manager';
import { MsgManager } from '../messages/msg-manager';
import { offerMoreCurrency } from './sources';

const show = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
const say = vi.spyOn(MsgManager, 'showText').mockReturnValue();
beforeEach(() => void vi.clearAllMocks());

// The player has 20 and the price is 90, so 70 are missing. Exactly 70 diamonds are enough to
// offer the exchange; with 69 he is led to the diamonds instead.
test.each([
  ['leads to more', COST_MONEY_TYPE.MONEY_B, [[DialogName.DianJinDlg, undefined]], 0],
  ['offers to exchange what is missing', COST_MONEY_TYPE.GOLD_B, [[DialogName.BZuanExchangeDlg, 70]], 0],
  ['leads to diamonds if he has too few to exchange', COST_MONEY_TYPE.GOLD_B, [[DialogName.RechargeDlg, 0]], 0, 69],
  ['leads to where diamonds are sold', COST_MONEY_TYPE.GOLD, [[DialogName.RechargeDlg, 0]], 0],
  ['without such a place says what is short', COST_MONEY_TYPE.MONEY, [], 1],
] as const)("a tap on a price that the player can't pay: it %s", (_what, id, opened, said, diamonds?: number) => {
  // A source counts only if its dialog is registered; otherwise each case would end in the text.
  for (const name of [DialogName.DianJinDlg, DialogName.BZuanExchangeDlg, DialogName.RechargeDlg])
    if (!dialogs.get(name)) dialogs.add(name, () => new BaseView());
  GlobalData.playerData.netData.setValue(COST_MONEY_TYPE.GOLD, diamonds ?? 70);
  // In the diamond case this overwrites the line before, leaving 20 diamonds.
  GlobalData.playerData.netData.setValue(id, 20);
  offerMoreCurrency(id, 90);
  expect([show.mock.calls, say.mock.calls.length]).toEqual([opened, said]);
});
