import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Steps that belong together, and when they come. */
export interface GuideGroupRow {
  id: string;
  /** The kind of its occasion, and what belongs to it; empty: somebody asks for it. */
  trigger: readonly string[];
  /** Whoever is above this level knows it by now. */
  lvlimit: number;
  /** Who speaks; of two joined by "&" each camp has its own. */
  npcId: string;
}

export interface GuideStepRow {
  id: string;
  group: string;
  order: number;
  /** The name of a node, "npc:" with an id, "monster", "plant" or "house". */
  target: string;
  /** Without one there is nothing to see: the step waits for its event. */
  text: string;
  /** What mages and priests are told instead: their staffs strike nobody. */
  textOfCasters?: string;
  /** An occasion, as of a group, at which he has done it already, by whatever way. Empty: nothing tells of it. */
  done: readonly string[];
  /** What ends it: "tap" on the target, "button" on the plate, or the name of an event. */
  next: string;
}

export const guideGroups = table<GuideGroupRow>(DataFileName.GuideData2);
export const guideSteps = table<GuideStepRow>(DataFileName.GuideData);
