/*
 * Registers five battlefront dialogs under their names when the module is imported. Each entry is
 * a function, so a dialog is constructed when that function is called and not during import. The
 * module exports nothing and has to be imported for its effect.
 */
import { MsgId } from '../../../net/message-proto';
import { messagesWithOwnTexts } from '../../../net/refusals';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { BattlefrontDlg } from './battlefront-dlg';
import { BattlefrontMilitaryRankDlg } from './battlefront-military-rank-dlg';
import { BattlefrontRankAwardDlg } from './battlefront-rank-award-dlg';
import { BattlefrontRankDlg } from './battlefront-rank-dlg';
import { BattlefrontRankRewardDlg } from './battlefront-rank-reward-dlg';

dialogs.add(DialogName.BattlefrontMilitaryRankDlg, () => new BattlefrontMilitaryRankDlg());
dialogs.add(DialogName.BattlefrontDlg, () => new BattlefrontDlg());
dialogs.add(DialogName.BattlefrontRankRewardDlg, () => new BattlefrontRankRewardDlg());
dialogs.add(DialogName.BattlefrontRankDlg, () => new BattlefrontRankDlg());
dialogs.add(DialogName.BattlefrontRankAwardDlg, () => new BattlefrontRankAwardDlg());

// The server refuses when there is no new rank. This is the usual case, and needs no error text.
messagesWithOwnTexts.add(MsgId.S2C_1192);
