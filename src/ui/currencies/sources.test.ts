import { beforeEach, expect, test, vi } from 'vitest';
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { BaseView } from '../dialogs/base-view';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { LayerManager } from '../dialogs/layer-manager';
import { MsgManager } from '../messages/msg-manager';
import { offerMore } from './sources';

const show = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
const say = vi.spyOn(MsgManager, 'showText').mockReturnValue();
beforeEach(() => void vi.clearAllMocks());

test.each([
  ['leads to more', COST_MONEY_TYPE.MONEY_B, [[DialogName.DianJinDlg]], 0],
  ['without such a place says what is short', COST_MONEY_TYPE.MONEY, [], 1],
])('whoever taps a price that is too high for him: it %s', (_what, id, opened, said) => {
  if (!dialogs.get(DialogName.DianJinDlg)) dialogs.add(DialogName.DianJinDlg, () => new BaseView());
  offerMore(id);
  expect([show.mock.calls, say.mock.calls.length]).toEqual([opened, said]);
});
