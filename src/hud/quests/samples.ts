import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { type FunctionTalk, getNpcFunctions, type TaskTalk } from '../tasks/npc-talk';
import { TaskStore } from '../tasks/task-store';
import { talkerTable } from '../tasks/task-tables';

/** Finds NPCs with quests for the player. */
const npcsWithQuests = (): TaskTalk[] =>
  talkerTable
    .all()
    .map((cfg) => ({ cfg, list: TaskStore.getNpcTask(cfg.id) }))
    .filter(({ list }) => list.length)
    .slice(0, 1);
const npcsWithFunctions = (): FunctionTalk[] =>
  talkerTable
    .all()
    .map((cfg) => ({ cfg, list: getNpcFunctions(cfg) }))
    .filter(({ list }) => list.length)
    .slice(0, 1);

samples.add(DialogName.TaskNpcDlg, npcsWithQuests);
samples.add(DialogName.TaskInfoDlg, () =>
  npcsWithQuests().map(({ cfg, list }) => ({ task: list[0]?.task, npc: cfg, listData: list })),
);
samples.add(DialogName.NpcDlg, npcsWithFunctions);
