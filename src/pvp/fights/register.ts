/*
 * Adds factories to the dialog registry as a side effect of being imported; three fight dialogs
 * share one view class, and three countdown dialogs share another.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { ArenaBattleView } from './arena-battle-view';
import { CountDownDlg } from './count-down-dlg';

for (const name of [DialogName.ArenaBattleView, DialogName.ArenaThreeBattleView, DialogName.GuildBattleView])
  dialogs.add(name, () => new ArenaBattleView());
for (const name of [DialogName.CountDownDlg, DialogName.CountDown3V3Dlg]) dialogs.add(name, () => new CountDownDlg());
dialogs.add(DialogName.GuildPkCountDownAnim, () => new CountDownDlg(true));
