/*
 * Builds the gallery page for quest screens, with a button for each entry of a table of named
 * scenes. A scene passes one of three hand-made quest records to `openMainScreen`, and most then
 * open a dialog or send an event on top of it. The order matters, because the dialogs look their
 * quests up in `GlobalData.playerData`, which has to hold the record by then.
 */
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { TASK_STATUS } from '../../src/core/record/quests';
import { TaskManager } from '../../src/hud/tasks/task-manager';
import { TaskStore } from '../../src/hud/tasks/task-store';
import { talkerTable } from '../../src/hud/tasks/task-tables';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { gatherableTable } from '../../src/world/things/tables';
import { changeAttributes } from '../crowd';
import { openMainScreen } from '../main-screen';
import type { Page } from '../page';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/**
 * Quest ids are a prefix and a six-digit number: 6 gives `TM100006`. The side quests count
 * separately, so 6 is also `TB100006`.
 */
const mainQuestId = (number: number) => `TM${100_000 + number}`;
const sideQuestId = (number: number) => `TB${100_000 + number}`;
const mainQuestIds = (length: number) => Array.from({ length }, (_, i) => mainQuestId(i + 1));
/**
 * `done` ends up in `it2` of the single list entry, so these quests have one goal each.
 */
const createQuest = (id: string, status: number, done = 0, limit = 0) => ({
  id,
  status,
  list: [{ it1: 0, it2: done }],
  limit,
});

const earlyQuests = {
  finishTasks: mainQuestIds(1),
  acceptTasks: [
    createQuest(mainQuestId(2), TASK_STATE_ACCEPTED, 3),
    createQuest(sideQuestId(2), TASK_STATE_COMPLETE, 6),
  ],
};
/**
 * 'One quest' looks up main quest 5 among the accepted ones, so it has to stay in `acceptTasks`.
 */
const manyQuests = {
  finishTasks: mainQuestIds(4),
  canAcceptTasks: [mainQuestId(6), sideQuestId(5), sideQuestId(6)],
  acceptTasks: [
    createQuest(mainQuestId(5), TASK_STATE_ACCEPTED, 3),
    createQuest(sideQuestId(1), TASK_STATE_ACCEPTED, 4),
    createQuest(sideQuestId(2), TASK_STATE_COMPLETE, 6),
    createQuest(sideQuestId(3), TASK_STATE_ACCEPTED, 7),
    createQuest(sideQuestId(4), TASK_STATE_COMPLETE, 0, 72_000),
  ],
};
/**
 * Main quest 6 must be on offer here: `openQuestGiver` finds no row for it otherwise, and reading
 * `acceptNpcId` throws.
 */
const offeredQuests = {
  finishTasks: mainQuestIds(5),
  canAcceptTasks: [mainQuestId(6), sideQuestId(3), sideQuestId(4), sideQuestId(5), sideQuestId(6)],
};

const open = (dialog: DialogName, params?: unknown) => LayerManager.instance!.showDlg(dialog, params);

/** Opens the dialog with the character who gives a quest. */
function openQuestGiver(id: string): void {
  const { playerData } = GlobalData;
  // An accepted quest wraps its table row in `config`, while an acceptable one is the row itself.
  const row = playerData.tasks.get(id)?.config ?? playerData.acceptabletasks.get(id);
  const cfg = talkerTable.get(row!.acceptNpcId!);
  open(DialogName.TaskNpcDlg, { cfg, list: TaskStore.getNpcTask(cfg!.id) });
}

const openByName: Readonly<Record<string, () => void>> = {
  'Main screen': () => openMainScreen(earlyQuests),
  'To the brim': () => openMainScreen(manyQuests, true),
  Talking() {
    openMainScreen(offeredQuests);
    openQuestGiver(mainQuestId(6));
  },
  'Handing in'() {
    // Main quest 3 is among the finished quests of this record, so the task for the event is put
    // together by hand from its table row.
    openMainScreen(offeredQuests);
    openQuestGiver(mainQuestId(6));
    const config = TaskManager.getTaskConfigById(mainQuestId(3))!;
    const task = { id: mainQuestId(3), config, status: TASK_STATE_PASSED, count: [0] };
    EventCenter.instance.emit(EventType.TASK_REMOVE, task, task);
  },
  Gathering() {
    openMainScreen(earlyQuests);
    open(DialogName.CollectDlg, { targetId: '', target: gatherableTable.all()[0], time: 10 });
  },
  'One quest'() {
    openMainScreen(manyQuests);
    open(DialogName.TaskInfoDlg, { task: GlobalData.playerData.tasks.get(mainQuestId(5)) });
  },
  'Quest book'() {
    openMainScreen(manyQuests);
    open(DialogName.TaskDlg);
  },
  'New level'() {
    const { net_lv, net_maxHp, net_minAttack, net_maxAttack, net_defense } = NET_ATT;
    // Adds to the current value and returns text, as attributes are sent as strings: 100 with a
    // gain of 38 becomes '138'.
    const more = (key: number, gain: number) => `${GlobalData.playerData.getNetNumber(key) + gain}`;
    // The following level unlocks a feature.
    changeAttributes('', { [net_lv]: '5' });
    // The screen opens between the two changes, so that it is already there when level 5 turns
    // into 6.
    openMainScreen(earlyQuests);
    changeAttributes('', {
      [net_lv]: '6',
      [net_maxHp]: more(net_maxHp, 38),
      [net_minAttack]: more(net_minAttack, 3),
      [net_maxAttack]: more(net_maxAttack, 5),
      [net_defense]: more(net_defense, 4),
    });
  },
};

export const page: Page = {
  title: 'Quests',
  place: 45,
  make: () => (
    <Box style={{ flexWrap: 'wrap', gap: 20 }}>
      {Object.entries(openByName).map(([text, onTap]) => (
        <Button text={text} style={{ width: 317 }} onTap={onTap} />
      ))}
    </Box>
  ),
};
