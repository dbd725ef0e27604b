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
import { change } from '../crowd';
import { openMainScreen } from '../main-screen';
import type { Page } from '../page';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

const main = (number: number) => `TM${100_000 + number}`;
const side = (number: number) => `TB${100_000 + number}`;
const story = (length: number) => Array.from({ length }, (_, i) => main(i + 1));
const task = (id: string, status: number, done = 0, limit = 0) => ({
  id,
  status,
  list: [{ it1: 0, it2: done }],
  limit,
});

const early = {
  finishTasks: story(1),
  acceptTasks: [task(main(2), TASK_STATE_ACCEPTED, 3), task(side(2), TASK_STATE_COMPLETE, 6)],
};
const busy = {
  finishTasks: story(4),
  canAcceptTasks: [main(6), side(5), side(6)],
  acceptTasks: [
    task(main(5), TASK_STATE_ACCEPTED, 3),
    task(side(1), TASK_STATE_ACCEPTED, 4),
    task(side(2), TASK_STATE_COMPLETE, 6),
    task(side(3), TASK_STATE_ACCEPTED, 7),
    task(side(4), TASK_STATE_COMPLETE, 0, 72_000),
  ],
};
const offered = { finishTasks: story(5), canAcceptTasks: [main(6), side(3), side(4), side(5), side(6)] };

const open = (dialog: DialogName, params?: unknown) => LayerManager.instance!.showDlg(dialog, params);

/** Whoever gives a quest, and what there is to settle with him. */
function talkAbout(id: string): void {
  const { playerData } = GlobalData;
  const row = playerData.tasks.get(id)?.config ?? playerData.acceptabletasks.get(id);
  const cfg = talkerTable.get(row!.acceptNpcId!);
  open(DialogName.TaskNpcDlg, { cfg, list: TaskStore.getNpcTask(cfg!.id) });
}

const scenes: Readonly<Record<string, () => void>> = {
  'Main screen': () => openMainScreen(early),
  'To the brim': () => openMainScreen(busy, true),
  Talking() {
    openMainScreen(offered);
    talkAbout(main(6));
  },
  'Handing in'() {
    openMainScreen(offered);
    talkAbout(main(6));
    const config = TaskManager.getTaskConfigById(main(3))!;
    const task = { id: main(3), config, status: TASK_STATE_PASSED, count: [0] };
    EventCenter.instance.emit(EventType.TASK_REMOVE, task, task);
  },
  Gathering() {
    openMainScreen(early);
    open(DialogName.CollectDlg, { targetId: '', target: gatherableTable.all()[0], time: 10 });
  },
  'One quest'() {
    openMainScreen(busy);
    open(DialogName.TaskInfoDlg, { task: GlobalData.playerData.tasks.get(main(5)) });
  },
  'Quest book'() {
    openMainScreen(busy);
    open(DialogName.TaskDlg);
  },
  'New level'() {
    const { net_lv, net_maxHp, net_minAttack, net_maxAttack, net_defense } = NET_ATT;
    const more = (key: number, gain: number) => `${GlobalData.playerData.getNetNumber(key) + gain}`;
    // The next one opens a function.
    change('', { [net_lv]: '5' });
    openMainScreen(early);
    change('', {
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
      {Object.entries(scenes).map(([text, onTap]) => (
        <Button text={text} style={{ width: 317 }} onTap={onTap} />
      ))}
    </Box>
  ),
};
