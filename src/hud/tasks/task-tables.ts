import type { TaskRow } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import type { NpcRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** Somebody to talk to. */
export interface TalkerRow extends NpcRow {
  /** His portrait. */
  npcHead: string;
  /** What he says without a quest; empty: nothing. */
  npcDialogue: string;
  /** What else he offers: a row of `NpcFun` and one of `NpcFunPar`; empty: nothing. */
  npcFun: string;
}

export interface NpcFunRow {
  id: string;
  /** The first is the dialog that shows it. */
  openName: readonly string[];
}

type Places = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16 | 17 | 18 | 19;

/**
 * Entries by their places, from 1 to the first that is missing: a text, and what a tap does. Of two texts joined by "&"
 * each camp has its own.
 */
export type NpcFunParRow = { id: string } & { [Place in Places as `fun${Place}`]?: string } & {
  [Place in Places as `funpar${Place}`]?: readonly string[];
};

export const taskTable = table<TaskRow>(DataFileName.Task);
export const talkerTable = table<TalkerRow>(DataFileName.Npc);
export const npcFunTable = table<NpcFunRow>(DataFileName.NpcFun);
export const npcFunParTable = table<NpcFunParRow>(DataFileName.NpcFunPar);
/** Quests of the training ground, the easiest first. */
export const trainingTable = table<{ id: string }>(DataFileName.XunlianTaskData);
/** After which quests the offer of the first recharge is shown: pairs of a kind and an id. */
export const firstChargeTable = table<{ id: string; relayRelation: readonly (readonly string[])[] }>(
  DataFileName.shouchongtishiData,
);
