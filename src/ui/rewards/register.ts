/*
 * Fills the registries of pools, dialogs and tip bodies as a side effect of being imported, so it
 * has to load before one of these entries is asked for.
 */
import { PoolType, pools } from '../../core/content/pool-manager';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { uiServices } from '../services';
import { tipBodies } from '../tips/tip-bodies';
import { TipsViewType } from '../tips/tips-const';
import { GiftTips } from './gift-tips';
import { ShowMonsterDropDlg } from './show-monster-drop-dlg';
import { ShowRewardDlg } from './show-reward-dlg';
import { UseAnimDlg } from './use-anim-dlg';
import './icons';

// The service is looked up at each call, so a provider that is set after this line has run still
// counts.
pools.add(PoolType.ItemCell, { create: () => uiServices.createItemCell() });
dialogs.add(DialogName.ShowReward, () => new ShowRewardDlg());
dialogs.add(DialogName.ShowMonsterDropDlg, () => new ShowMonsterDropDlg());
dialogs.add(DialogName.UseAnimDlg, () => new UseAnimDlg());
tipBodies.add(TipsViewType.Gift, () => new GiftTips());
