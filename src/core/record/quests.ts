export const TASK_STATUS = {
  TASK_STATE_CAN_ACCEPT: 0,
  TASK_STATE_ACCEPTED: 1,
  /** The objective is reached; it waits to be handed in. */
  TASK_STATE_COMPLETE: 2,
  TASK_STATE_PASSED: 3,
} as const;

/** Main quests, side quests, and what the daily activity asks for. */
export const TASK_TYPE = { TASK_MAINLINE: 1, TASK_BRANCH: 2, TASK_HUOYUE: 3 } as const;

/** A quest as the table `Task` tells it. */
export interface TaskRow {
  id: string;
  name: string;
  /** `TASK_TYPE`; -1: it has no texts. */
  type: number;
  subType: number;
  /** Its place in the story. */
  order: number;
  /** For characters of this level. */
  taskLv: number;
  /** From this level on it can be taken. */
  lv: number;
  nextTask: string;
  /** The objective, with "%s" for how far it is. */
  desc: string;
  /** What remains to do then; "%s": who waits for it. */
  completeDesc: string;
  relayDesc: string;
  /** What he says who takes it back. */
  relayDialogue: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Kinds of rewards, and for each what it gives. */
  finishResult: readonly string[];
  finishResultPars: readonly (readonly (string | number)[])[];
  /** Commands that lead to its work, and to where it is handed in. */
  docmd: readonly string[];
  commitcmd: readonly string[];
  acceptNpcId: string;
  relayNpcId: string;
  /** Set when it comes again every day, or every week. */
  reTaksTimes?: number;
  weekReTaks?: number;
  quality: number;
  /** Where to hunt until the next one opens: a row of `TuiJianGuaJiData`. */
  monsterPoint: string;
}

/** A quest that the character has taken. */
export interface TaskRecord {
  id: string;
  /** An empty object when the table doesn't know the quest. */
  config: TaskRow | Record<string, never>;
  /** `TASK_STATUS` */
  status: number;
  /** How far each of its conditions is. */
  count: number[];
  /** When it was taken, by the client's clock, and the milliseconds that it had then. */
  startTime?: number;
  limitTime?: number;
}

declare module '../events/event-center' {
  interface EventArgs {
    TASK_ADD: [task: TaskRecord, row: TaskRow];
    /** Without a quest: all of them may have changed. */
    TASK_CHANGE: [task?: TaskRecord, isNewStatus?: boolean];
    TASK_REMOVE: [task: TaskRecord, same: TaskRecord | null];
    TASK_REMOVE_BY_TYPE: [type: number];
    TASK_ADD_ACCEPT: [];
    TASK_COMPLETE: [taskId: string];
    /** The player sets out to work on it. */
    TASK_DO: [task?: TaskRecord | TaskRow | null];
    /** The tracker shows this side quest. */
    TASK_SELECT_CURID: [taskId: string];
    FRESH_NPC_FLAG: [npcId: string, status?: number];
  }
}
