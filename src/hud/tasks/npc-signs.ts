import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, TASK_TYPE } from '../../core/record/quests';
import { featureDots } from '../../ui/dialogs/features';
import { LitDots } from '../../ui/red-dots/lit-dots';
import type { RedPoint } from '../../ui/red-dots/red-point-id';
import { ThingManager } from '../../world/things/thing-manager';
import { getNpcFunctions } from './npc-talk';
import { isRepeatable, type NpcTask, TaskStore } from './task-store';
import { npcFunParTable, talkerTable } from './task-tables';

const { TASK_MAINLINE, TASK_BRANCH } = TASK_TYPE;

/** States and types of quests with a sign, the most important first. The first one that an NPC has is shown. */
const signPriority = [
  ['submit', TASK_MAINLINE],
  ['submit', TASK_BRANCH],
  ['jiequ', TASK_MAINLINE],
  ['jiequ', TASK_BRANCH],
  ['ing', TASK_MAINLINE],
  ['ing', TASK_BRANCH],
] as const;

/** Picture over the head of an NPC who has to do with the player's quests. Empty: none. */
export function npcSignOf(npcId: string): string {
  const entries = TaskStore.getNpcTask(npcId).map((entry) => ({ state: questStateOf(entry), row: questRowOf(entry) }));
  for (const [state, type] of signPriority) {
    const found = entries.find((entry) => entry.state === state && entry.row.type === type);
    if (!found) continue;
    const isSpecial = type === TASK_BRANCH && state !== 'ing' && isRepeatable(found.row);
    return `task_${isSpecial ? 'repeat' : type === TASK_MAINLINE ? 'main' : 'branch'}_${state}.png`;
  }
  return redDotsOfNpc(talkerTable.get(npcId)?.npcFun ?? '').some((id) => LitDots.getInstance().has(id))
    ? RED_DOT_SIGN
    : '';
}

/** Red dots of the dialogs that an NPC opens. */
const redDotsOfNpc = (npcFun: string): readonly RedPoint[] =>
  getNpcFunctions({ npcFun }).flatMap(({ funPar: [word, name = ''] }) => (word === 'open' ? featureDots.of(name) : []));

/** Whether any NPC opens the dialog to which the red dot belongs. */
export const isRedDotOfNpc = (id: RedPoint): boolean =>
  npcFunParTable.all().some((row) => redDotsOfNpc(row.id).includes(id));

/** Sign over an NPC whose dialog has a red dot. */
const RED_DOT_SIGN = 'task_main_open.png';

const questRowOf = ({ type, task }: NpcTask) => (type === 1 ? task.config : task);

const questStateOf = ({ type, task }: NpcTask) => {
  if (type === 2) return 'jiequ';
  return task.status === TASK_STATUS.TASK_STATE_COMPLETE ? 'submit' : 'ing';
};

/** Updates the signs over all visible NPCs. */
export function updateNpcSigns(): void {
  for (const npc of ThingManager.instance.getThingByType(ThingType.THING_NPC)) {
    if (npc.getData().getString(NET_ATT.net_NPCType) === '1') continue;
    const sign = npcSignOf(npc.id);
    // Only sets signs that differ, as each change loads a picture.
    if (npc.getData().getString(NET_ATT.net_title) !== sign) npc.setAttValue(NET_ATT.net_title, sign);
  }
}
