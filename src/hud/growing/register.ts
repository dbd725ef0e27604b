/*
 * Registers the ways to get stronger with the dialogs, commands, combat services and main buttons
 * as a side effect of being imported, since it exports nothing.
 */
import { combatServices } from '../../combat/services';
import { commands } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { BianQiangDlg } from './bian-qiang-dlg';
import { BianQiangGuideDlg } from './bian-qiang-guide-dlg';
import { goHunting } from './guide-actions';

const { BianQiangDlg: own, ReliveBianQiangDlg } = DialogName;

dialogs.add(own, () => new BianQiangDlg());
/** Leads to monsters of the character's strength, and starts to fight them. */
commands.add('hunt', () => goHunting({ cmd: 'autofight' }));
// Passed as a function, so each call builds a new instance and none exists before the first call.
provideServices(combatServices, { waysToGrow: () => new BianQiangGuideDlg() });

mainButtons.add('bianQiangNode', {
  order: 100,
  icon: 'levelUp',
  text: 'Stronger',
  system: 'so_bianqiang',
  dialog: own,
  onTap() {
    const { instance } = LayerManager;
    // Either dialog counts, so a tap while `ReliveBianQiangDlg` is open doesn't open the other one
    // too. Without a layer manager this is false, and `instance?.` below then opens nothing.
    const isThere = [own, ReliveBianQiangDlg].some((name) => instance?.isOpened(name));
    runUnlessAfk(() => !isThere && instance?.showDlg(own));
  },
});
