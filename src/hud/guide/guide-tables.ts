import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Group of hints that belong together, and when they are shown. */
export interface GuideGroupRow {
  id: string;
  /** Kind of the trigger, and its parameters. Empty: the group is only shown on request. */
  trigger: readonly string[];
  /** Highest level at which the group is shown. */
  lvlimit: number;
  /** Id of the speaker. Two ids joined by "&": one for each camp. */
  npcId: string;
}

export interface GuideStepRow {
  id: string;
  group: string;
  order: number;
  /** Target of the hint: the name of a node, "npc:" with an id, "monster", "plant" or "house". */
  target: string;
  /** Text of the hint. Empty: nothing is visible, and the step waits for its event. */
  text: string;
  /** Text for mages and priests, who don't hit enemies with their staffs. */
  textOfCasters?: string;
  /** Trigger, as of a group, that tells that the player has done the step already. Empty: there is none. */
  done: readonly string[];
  /** Event that ends the step: "tap" on the target, "button" on the plate, or the name of an event. */
  next: string;
}

export const guideGroups = table<GuideGroupRow>(DataFileName.GuideData2);
export const guideSteps = table<GuideStepRow>(DataFileName.GuideData);
