import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { MainTaskUI } from './main-task-ui';
import { NpcDlg } from './npc-dlg';
import { TaskDlg } from './task-dlg';
import { TaskInfoDlg } from './task-info-dlg';
import { TaskNpcDlg } from './task-npc-dlg';

mainParts.add('MainTaskUI', { area: 'quests', order: 10, create: () => new MainTaskUI() });
dialogs.add(DialogName.TaskNpcDlg, () => new TaskNpcDlg());
dialogs.add(DialogName.NpcDlg, () => new NpcDlg());
dialogs.add(DialogName.TaskInfoDlg, () => new TaskInfoDlg());
dialogs.add(DialogName.TaskDlg, () => new TaskDlg());
