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

/** Levels by which a quest is far above or below the character. */
const FAR = 2;

/** A quest as screens show it, whether it is in hand or on offer. */
export interface Quest {
  id: string;
  row: TaskRow;
  /** `TASK_STATUS` */
  status: number;
  task: TaskRecord | TaskRow;
  /** How often it was done, and how often it has to be: 0 for what nobody counts. */
  done: number;
  need: number;
}

/** Of one that the tables don't know there is nothing to show. */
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

export const isMain = ({ row }: Quest): boolean => row.type === TASK_TYPE.TASK_MAINLINE;
export const isComplete = ({ status }: Quest): boolean => status === TASK_STATE_COMPLETE;
/** It can be taken. */
export const isOffered = ({ status }: Quest): boolean => status === TASK_STATE_CAN_ACCEPT;

/** Its colour tells the kind, its sign is the one over the person who waits. */
export function markOf(quest: Quest): QuestMarkName {
  const kind = isMain(quest) ? 'Main' : isRepeatable(quest.row) ? 'Daily' : 'Side';
  if (isOffered(quest)) return `${kind}New`;
  return quest.status >= TASK_STATE_COMPLETE ? `${kind}Done` : `${kind}Busy`;
}

/** How hard it is for the character. Those that come again have a colour of their own. */
export function titleColor({ taskLv, ...row }: TaskRow): string {
  const { level } = GlobalData.playerData;
  if (isRepeatable(row)) return '#8BE7FF';
  if (taskLv > level + FAR) return bad;
  return taskLv < level - FAR ? good : gold;
}

/** What remains to do. */
export const textOf = ({ row, status, task }: Quest): string =>
  TaskManager.getTaskText(row, status, 'count' in task ? task.count : 0);

/** His story; whoever takes it back has words of his own. */
export function storyOf({ row, status }: Quest, isAtEnd: boolean): string {
  const isDone = status === TASK_STATE_COMPLETE || status === TASK_STATE_PASSED;
  return TaskManager.replaceMiaoShuString((isDone && isAtEnd ? row.relayDialogue : row.relayDesc) || '');
}

/** Experience isn't among the items: it is given as a part of what the present level takes. */
function experienceOf(
  { finishResult, finishResultPars }: TaskRow,
  most = GlobalData.playerData.getNetNumber(NET_ATT.net_maxExp),
): number {
  const [percent = 0] = finishResultPars[finishResult.indexOf('addExp')] ?? [];
  return Math.round((Number(percent) * most) / 100);
}

/** With the experience, which has an item of its own to show it. */
export function rewardsOf(row: TaskRow, maxExperience?: number): Reward[] {
  const items = TaskManager.getRewardItems(row.finishResult, row.finishResultPars);
  const experience = experienceOf(row, maxExperience);
  return experience ? [{ tempId: String(NET_ATT.net_exp), count: experience }, ...items] : items;
}

/** Milliseconds that are left; nothing without a limit. */
export function timeLeft({ task }: Quest, now: number): number | undefined {
  if (!('limitTime' in task) || !task.limitTime) return undefined;
  return Math.max(0, (task.startTime ?? 0) + task.limitTime - now);
}
