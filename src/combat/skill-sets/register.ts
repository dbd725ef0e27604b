/*
 * Connects the skill set features to startup, main screen and dialogs. Loading it is enough, and
 * the plain import of news-of-sets adds the red dots in the same way.
 */
import { startup } from '../../core/start/main-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { NewSkillDlg } from './new-skill-dlg';
import './news-of-sets';
import { PresetPanel } from './preset-panel';
import { SkillNews } from './skill-news';
import { SkillOrderTalentDlg } from './skill-order-talent-dlg';
import { SkillPreSetDlg } from './skill-pre-set-dlg';

startup.add('SkillNews', { on: 'INIT_MANAGER', step: 7, start: () => SkillNews.getInstance() });

// Stays available in dungeons, for which the panel has a position of its own.
mainParts.add('PresetPanel', { area: 'skills', order: 30, create: () => new PresetPanel(), inDungeons: true });

// Dialogs are registered as functions, so none is built while this module loads.
dialogs.add(DialogName.SkillPreSetDlg, () => new SkillPreSetDlg());
dialogs.add(DialogName.SkillOrderTalentDlg, () => new SkillOrderTalentDlg());
dialogs.add(DialogName.NewSkillDlg, () => new NewSkillDlg());
