/*
 * Registers sample parameters for three dialogs as functions, so the looks are read only when a
 * function runs.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { WaiGuanType } from './look-rules';
import { WaiGuanManager } from './wai-guan-manager';

samples.add(DialogName.HuanhuaDlg, () => [0, 1, 2].map((subtab) => ({ tab: 1, subtab })));
samples.add(DialogName.WaiGuanDlg, () => [{ subtab: 1 }]);
// Index 3 is the fourth visible outfit; with fewer, the parameter is undefined.
samples.add(DialogName.MaxLvDlg, () => [WaiGuanManager.getShowCfgByType(WaiGuanType.Skin)[3]?.id]);
