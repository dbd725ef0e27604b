export const TASK_STATUS = {
  TASK_STATE_CAN_ACCEPT: 0,
  TASK_STATE_ACCEPTED: 1,
  /** The objective is reached, and the quest can be handed in. */
  TASK_STATE_COMPLETE: 2,
  TASK_STATE_PASSED: 3,
} as const;

/** Main quests, side quests, and daily tasks for activity points. */
export const TASK_TYPE = { TASK_MAINLINE: 1, TASK_BRANCH: 2, TASK_HUOYUE: 3 } as const;

/** Row of a quest in the table `Task`. */
export interface TaskRow {
  id: string;
  name: string;
  /** One of `TASK_TYPE`. -1: the quest has no texts. */
  type: number;
  subType: number;
  /** Position of the quest in the story. */
  order: number;
  /** Recommended level of the character. */
  taskLv: number;
  /** Level from which the quest can be taken. */
  lv: number;
  nextTask: string;
  /** Text of the objective. "%s" stands for the progress. */
  desc: string;
  /** Text when the objective is reached. "%s" stands for the NPC who takes the quest back. */
  completeDesc: string;
  relayDesc: string;
  /** Words of the NPC who takes the quest back. */
  relayDialogue: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Kinds of rewards, and the parameters of each kind. */
  finishResult: readonly string[];
  finishResultPars: readonly (readonly (string | number)[])[];
  /** Commands that lead to the objective, and to the NPC who takes the quest back. */
  docmd: readonly string[];
  commitcmd: readonly string[];
  acceptNpcId: string;
  relayNpcId: string;
  /** Set if the quest can be done again every day (`reTaksTimes`) or every week (`weekReTaks`). */
  reTaksTimes?: number;
  weekReTaks?: number;
  quality: number;
  /** Hunting ground until the next quest unlocks: id of a row in `TuiJianGuaJiData`. */
  monsterPoint: string;
}

/** A quest that the character has taken. */
export interface TaskRecord {
  id: string;
  /** Row of the quest. Empty if the table doesn't have the quest. */
  config: TaskRow | Record<string, never>;
  /** One of `TASK_STATUS`. */
  status: number;
  /** Progress of each condition. */
  count: number[];
  /** Client time when the quest was taken, and the time limit in milliseconds. */
  startTime?: number;
  limitTime?: number;
}

declare module '../events/event-center' {
  interface EventArgs {
    TASK_ADD: [task: TaskRecord, row: TaskRow];
    /** A quest has changed. Without a quest, all of them may have changed. */
    TASK_CHANGE: [task?: TaskRecord, isNewStatus?: boolean];
    TASK_REMOVE: [task: TaskRecord, same: TaskRecord | null];
    TASK_REMOVE_BY_TYPE: [type: number];
    TASK_ADD_ACCEPT: [];
    TASK_COMPLETE: [taskId: string];
    /** The player has chosen to work on this quest. */
    TASK_DO: [task?: TaskRecord | TaskRow | null];
    /** The quest tracker shows this side quest. */
    TASK_SELECT_CURID: [taskId: string];
    FRESH_NPC_FLAG: [npcId: string, status?: number];
  }
}
