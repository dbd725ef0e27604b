/*
 * Registers the editor dialog and its two pages with the dialog registry, and a GM word that opens
 * the dialog.
 */
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { gmWords } from '../../ui/gm/gm-words';
import { BuffEditView } from './buff-edit-view';
import { SkillEditView } from './skill-edit-view';
import { SkillEditorDlg } from './skill-editor-dlg';

dialogs.add(DialogName.SkillEditorDlg, () => new SkillEditorDlg());
dialogs.add(DialogName.SkillEditorUI, () => new SkillEditView());
dialogs.add(DialogName.BuffEditorUI, () => new BuffEditView());
gmWords.add('skilleditor', {
  match: 'input',
  // Opens the editor only in a local test or for a player whose `gm` is above 0; for others the
  // word does nothing.
  run() {
    if (services.platform.isLocalTest || GlobalData.playerData.gm > 0)
      LayerManager.showDlgById(DialogName.SkillEditorDlg);
  },
});
