/*
 * Provides sample data for the mount dialogs, made from the first mount of the table with its
 * state overridden.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { MountManager, type MountRecord } from './mount-manager';

/**
 * Copies the mount for each state, so the manager's record stays unchanged. Without a mount in the
 * table there are no samples.
 */
const mountWith = (...states: Partial<MountRecord>[]): MountRecord[] => {
  const mount = MountManager.getInstance().mountCfgData[0];
  return mount ? states.map((state) => ({ ...mount, ...state })) : [];
};

samples.add(DialogName.MountTipDlg, () =>
  mountWith({ isHave: false }, { isHave: true }, { isHave: true, isShow: true }),
);
samples.add(DialogName.ShowRewardMountDlg, () => [{ mountItems: mountWith({ isHave: true }), itemlist: [] }]);
samples.add(DialogName.MountPopDlg, () => [{ gains: [[10004, 80]], buy: () => {} }]);
