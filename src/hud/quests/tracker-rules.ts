import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, TASK_TYPE, type TaskRecord, type TaskRow } from '../../core/record/quests';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { textColor } from '../../ui/kit/theme';
import { type HuntingGroundRow, huntingGroundTable } from '../../world/travel/zone-map/map-tables';
import { TaskManager } from '../tasks/task-manager';
import { isQuestComplete, questMarkOf, questOf, remainingText, timeLeft, titleColor } from './quest';
import type { TrackerContent } from './tracker-row';

const { good, gold } = textColor.ink;

/** Content of a row in the quest tracker, and where a tap on it leads. */
export interface TrackerEntry {
  shown: TrackerContent;
  task?: TaskRecord | TaskRow;
  /** Where to hunt until the next quest opens. */
  spot?: Readonly<HuntingGroundRow>;
}

function trackerEntryOf(task: TaskRecord | TaskRow, call?: string): TrackerEntry | undefined {
  const quest = questOf(task);
  if (!quest) return undefined;
  const { id, row, done, need } = quest;
  const state = call ? 'waits' : isQuestComplete(quest) ? 'complete' : 'busy';
  const left = timeLeft(quest, SvrTimeUtils.clientTime);
  const text = call ? `<color=${good}>${call}</color>` : remainingText(quest);
  return {
    task,
    shown: { id, mark: questMarkOf(quest), title: row.name, color: titleColor(row), text, done, need, left, state },
  };
}

/** Returns the active main quest, or the next one of the story. `undefined`: the story is over. */
export function mainQuestEntry(): TrackerEntry | undefined {
  const inHand = TaskManager.getInstance().mainTask ?? TaskManager.getMainTask();
  if (inHand) return trackerEntryOf(inHand);
  const last = TaskManager.getLastFinishMainTaskCfg();
  const next = last ? nextUnfinishedQuest(last) : TaskManager.getAcceptableMainTask();
  if (!next) return undefined;
  if (!last || TaskManager.getAcceptableTask(next.id)) return trackerEntryOf(next, 'Click to start new main quest');
  const title = `Next main quest open at Lv ${next.lv}`;
  const shown: TrackerContent = {
    id: next.id,
    mark: 'MainLater',
    title,
    color: gold,
    text: 'Click for AFK wayPt',
    state: 'waits',
  };
  return { shown, spot: huntingGroundTable.get(last.monsterPoint) };
}

/** Returns the first quest of the story that isn't finished yet. */
function nextUnfinishedQuest({ nextTask }: TaskRow): TaskRow | undefined {
  const row = TaskManager.getTaskConfigById(nextTask);
  return row && TaskManager.hasFinishTask(row.id) ? nextUnfinishedQuest(row) : row;
}

/** Returns the side quest for the tracker. The one that was shown before stays there while it is active. */
export function sideQuestEntry(shownId: string): TrackerEntry {
  const { tasks } = GlobalData.playerData;
  const shown = tasks.get(shownId);
  const inHand = shown ?? TaskManager.getAllTaskByType(TASK_TYPE.TASK_BRANCH).sort(compareByUrgency)[0];
  const entry = inHand && trackerEntryOf(inHand);
  if (entry) return entry;
  const offered = TaskManager.getAcceptableBranchTask();
  return (
    (offered && trackerEntryOf(offered, 'Click to claim new quest')) ?? {
      shown: { id: '', title: 'No available side quests', color: gold, text: 'AFK to Lv up', state: 'busy' },
    }
  );
}

/** Sorts quests that can be handed in before others. */
function compareByUrgency(a: TaskRecord, b: TaskRecord): number {
  const waits = ({ status }: TaskRecord) => Number(status === TASK_STATUS.TASK_STATE_COMPLETE);
  return waits(b) - waits(a) || (a.config.order ?? 0) - (b.config.order ?? 0);
}
