import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, TASK_TYPE, type TaskRecord, type TaskRow } from '../../core/record/quests';
import type { Reward } from '../../core/reward-utils';
import type { QuestMarkName } from '../../ui/kit/quest-mark';
import { textColor } from '../../ui/kit/theme';
import { TaskManager } from '../tasks/task-manager';
import { isRepeatable } from '../tasks/task-store';

const { TASK_STATE_CAN_ACCEPT, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const { good, bad, gold } = textColor.ink;

/** Number of levels by which a quest has to be above or below the character to count as hard or easy. */
const LEVELS_TO_HARD_OR_EASY = 2;

/** Quest as screens show it, whether it is active or available. */
export interface Quest {
  id: string;
  row: TaskRow;
  /** One of `TASK_STATUS`. */
  status: number;
  task: TaskRecord | TaskRow;
  /** How often the objective was reached, and how often it has to be. 0: not counted. */
  done: number;
  need: number;
}

/** Converts a quest. `undefined`: the tables don't know it. */
export function questOf(task: TaskRecord | TaskRow): Quest | undefined {
  const isInHand = 'config' in task;
  const row = isInHand ? task.config : task;
  if (!row.id) return undefined;
  const { finishCondition, finishConditionPars } = row as TaskRow;
  const count = isInHand ? task.count : [0];
  const [, target] = TaskManager.getTaskConditions(count, finishCondition, finishConditionPars);
  const need = Number(target) > 1 ? Number(target) : 0;
  const status = isInHand ? task.status : TASK_STATE_CAN_ACCEPT;
  return { id: task.id, row: row as TaskRow, status, task, done: Math.min(count[0] ?? 0, need), need };
}

export const isMainQuest = ({ row }: Quest): boolean => row.type === TASK_TYPE.TASK_MAINLINE;
export const isQuestComplete = ({ status }: Quest): boolean => status === TASK_STATE_COMPLETE;
/** Whether the quest can be accepted. */
export const isQuestAvailable = ({ status }: Quest): boolean => status === TASK_STATE_CAN_ACCEPT;

/**
 * Coin for the quest: its colour tells the kind of quest, its sign is the same as over the NPC who waits for the
 * player.
 */
export function questMarkOf(quest: Quest): QuestMarkName {
  const kind = isMainQuest(quest) ? 'Main' : isRepeatable(quest.row) ? 'Daily' : 'Side';
  if (isQuestAvailable(quest)) return `${kind}New`;
  return quest.status >= TASK_STATE_COMPLETE ? `${kind}Done` : `${kind}Busy`;
}

/** Colour that tells how hard the quest is for the character. Repeatable quests have a colour of their own. */
export function titleColor({ taskLv, ...row }: TaskRow): string {
  const { level } = GlobalData.playerData;
  if (isRepeatable(row)) return '#8BE7FF';
  if (taskLv > level + LEVELS_TO_HARD_OR_EASY) return bad;
  return taskLv < level - LEVELS_TO_HARD_OR_EASY ? good : gold;
}

/** Text of what remains to be done. */
export const remainingText = ({ row, status, task }: Quest): string =>
  TaskManager.getTaskText(row, status, 'count' in task ? task.count : 0);

/** Story of the quest. The NPC who takes the quest back has another text. */
export function storyOf({ row, status }: Quest, isAtEnd: boolean): string {
  const isDone = status === TASK_STATE_COMPLETE || status === TASK_STATE_PASSED;
  return TaskManager.replaceMiaoShuString((isDone && isAtEnd ? row.relayDialogue : row.relayDesc) || '');
}

/** Experience that a quest gives: a percentage of what the character's current level requires. */
function experienceOf(
  { finishResult, finishResultPars }: TaskRow,
  most = GlobalData.playerData.getNetNumber(NET_ATT.net_maxExp),
): number {
  const [percent = 0] = finishResultPars[finishResult.indexOf('addExp')] ?? [];
  return Math.round((Number(percent) * most) / 100);
}

/** Returns all rewards. The experience is shown as an item. */
export function rewardsOf(row: TaskRow, maxExperience?: number): Reward[] {
  const items = TaskManager.getRewardItems(row.finishResult, row.finishResultPars);
  const experience = experienceOf(row, maxExperience);
  return experience ? [{ tempId: String(NET_ATT.net_exp), count: experience }, ...items] : items;
}

/** Remaining milliseconds. `undefined`: the quest has no time limit. */
export function timeLeft({ task }: Quest, now: number): number | undefined {
  if (!('limitTime' in task) || !task.limitTime) return undefined;
  return Math.max(0, (task.startTime ?? 0) + task.limitTime - now);
}
