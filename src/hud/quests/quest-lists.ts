import { GlobalData } from '../../core/record/global-data';
import { TASK_TYPE } from '../../core/record/quests';
import { TaskManager } from '../tasks/task-manager';
import { acceptableRows, isRepeatable, TaskStore } from '../tasks/task-store';
import { isMainQuest, isQuestComplete, type Quest, questOf } from './quest';

const { TASK_MAINLINE, TASK_BRANCH } = TASK_TYPE;

/** Returns the active quests: first the main quest, then those that can be handed in. */
export function activeQuests(): Quest[] {
  const rank = (quest: Quest) => (isMainQuest(quest) ? 0 : isQuestComplete(quest) ? 1 : 2);
  return [...GlobalData.playerData.tasks.values()]
    .filter(({ config }) => TaskStore.checkTaskShow(config.type ?? 0))
    .flatMap((task) => questOf(task) ?? [])
    .sort((a, b) => rank(a) - rank(b) || a.row.order - b.row.order);
}

export interface AvailableQuestGroup {
  title: string;
  quests: readonly Quest[];
}

/** Returns the available quests in groups. Empty groups are left out. */
export function availableQuestGroups(): AvailableQuestGroup[] {
  const rows = TaskManager.mainTaskUISort(acceptableRows());
  const group = (title: string, belongs: (row: (typeof rows)[number]) => boolean): AvailableQuestGroup => ({
    title,
    quests: rows.filter(belongs).flatMap((row) => questOf(row) ?? []),
  });
  return [
    group('Main Quests', ({ type }) => type === TASK_MAINLINE),
    group('Side Quests', (row) => row.type === TASK_BRANCH && !isRepeatable(row)),
    group('Repeatable Quests', (row) => row.type === TASK_BRANCH && isRepeatable(row)),
  ].filter(({ quests }) => quests.length);
}
