/*
 * Supplies sample parameters for the talent popup, one normal and one with onlyShow; a page
 * without talents adds no sample.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { TalentManager } from './talent-manager';

const { VocationTalentDlgUI } = DialogName;

samples.add(VocationTalentDlgUI, () =>
  [1, 2].flatMap((page) =>
    TalentManager.getInstance()
      .getTalentModelFromAscription(page)
      .slice(0, 1)
      .map((talentModel) => ({ talentModel, onlyShow: page === 2 })),
  ),
);
