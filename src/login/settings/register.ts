/*
 * Connects the settings dialogs with the rest of the game when the module is imported: it adds a
 * factory for each dialog name, a GM word and the handler of the licences link. The order of the
 * calls doesn't matter, as each adds an entry of its own.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { gmWords } from '../../ui/gm/gm-words';
import { linkTypes } from '../../ui/links/link-types';
import { NativeManager } from '../platform/native-manager';
import { BugDlg } from './bug-dlg';
import { ChangeNameDlg } from './change-name-dlg';
import { MyWebview } from './my-webview';
import { PingjiaDlg } from './pingjia-dlg';
import { SetDlg } from './set-dlg';
import { YaoQingDlg } from './yao-qing-dlg';
import { ZhuXiaoAccountDlg } from './zhu-xiao-account-dlg';

/**
 * Merges into the interface of the other module, so that addLink in the credits accepts the type
 * 'licences'.
 */
declare module '../../core/html-utils' {
  interface LinkData {
    /** Link to the licences, which needs no further data. */
    licences: object;
  }
}

// Registers a function rather than an instance, so no dialog is built at import.
dialogs.add(DialogName.SetDlg, () => new SetDlg());
dialogs.add(DialogName.ChangeNameDlg, () => new ChangeNameDlg());
dialogs.add(DialogName.ZhuXiaoAccountUI, () => new ZhuXiaoAccountDlg());
dialogs.add(DialogName.BugDlg, () => new BugDlg());
dialogs.add(DialogName.PingjiaDlg, () => new PingjiaDlg());
dialogs.add(DialogName.YaoQingDlg, () => new YaoQingDlg());
dialogs.add(DialogName.Webview, () => new MyWebview());

gmWords.add('showAppRating', { match: 'input', run: () => NativeManager.showAppRating() });

/** Opens the licences of all packages in the game. They are in a file beside the game. */
linkTypes.add('licences', () =>
  LayerManager.showDlgById(DialogName.Webview, { url: 'licences.txt', title: 'Licences' }),
);
