import type { TaskRow } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import type { NpcRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** NPC to whom the player can talk. */
export interface TalkerRow extends NpcRow {
  /** Name of the NPC's portrait. */
  npcHead: string;
  /** Text of the NPC without a quest. Empty: none. */
  npcDialogue: string;
  /**
   * Ids of a row of `NpcFun` and of one of `NpcFunPar`, which hold what the NPC offers besides quests. Empty: nothing.
   */
  npcFun: string;
}

export interface NpcFunRow {
  id: string;
  /** The first entry is the dialog that shows what the NPC offers. */
  openName: readonly string[];
}

type FunctionNumber = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16 | 17 | 18 | 19;

/**
 * Offers of an NPC, numbered from 1 to the first that is missing: a text, and what a tap does. Two texts joined by "&":
 * one for each camp.
 */
export type NpcFunParRow = { id: string } & { [Place in FunctionNumber as `fun${Place}`]?: string } & {
  [Place in FunctionNumber as `funpar${Place}`]?: readonly string[];
};

export const taskTable = table<TaskRow>(DataFileName.Task);
export const talkerTable = table<TalkerRow>(DataFileName.Npc);
export const npcFunTable = table<NpcFunRow>(DataFileName.NpcFun);
export const npcFunParTable = table<NpcFunParRow>(DataFileName.NpcFunPar);
/** Quests of the training ground, beginning with the easiest. */
export const trainingTable = table<{ id: string }>(DataFileName.XunlianTaskData);
/** Quests after which the offer of the first top-up is shown, as pairs of a kind and an id. */
export const firstChargeTable = table<{ id: string; relayRelation: readonly (readonly string[])[] }>(
  DataFileName.shouchongtishiData,
);
