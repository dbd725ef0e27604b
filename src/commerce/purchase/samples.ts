/*
 * Registers sample parameters for three purchase dialogs; the two offers have the shape that
 * `RechargePopDlg` reads.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.RechargeDlg, () => [0, 1]);
samples.add(DialogName.RechargePopDlg, () => [{ recharge_id: '1005', rmb: 50 }]);
samples.add(DialogName.YuanjingRechargePopDlg, () => [{ recharge_id: '8000103', gift_id: '103', rmb: 5 }]);
