/*
 * Hooks the dialogs about training dummies and two GM words into their registries when imported,
 * and exports nothing. The dialogs are passed as factories, which make a new one at each call.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { gmWords } from '../../ui/gm/gm-words';
import { HurtMuZhuangDetailedDlg } from './hurt-mu-zhuang-detailed-dlg';
import { HurtMuZhuangRecordDlg } from './hurt-mu-zhuang-record-dlg';
import { toggleDummyStatistics, toggleStatistics } from './toggle-statistics';

dialogs.add(DialogName.HurtMuZhuangDetailedDlg, () => new HurtMuZhuangDetailedDlg());
dialogs.add(DialogName.HurtMuZhuangRecordDlg, () => new HurtMuZhuangRecordDlg());
// Running the word again removes the panel that the first run added.
gmWords.add('tongji', { match: 'input', run: toggleStatistics });
gmWords.add('muzhuang', { match: 'input', run: toggleDummyStatistics });
