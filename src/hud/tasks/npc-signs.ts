import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, TASK_TYPE } from '../../core/record/quests';
import { ThingManager } from '../../world/things/thing-manager';
import { isRepeatable, type NpcTask, TaskStore } from './task-store';

const { TASK_MAINLINE, TASK_BRANCH } = TASK_TYPE;

/** The first that holds is shown: in which state a quest of which type is. */
const order = [
  ['submit', TASK_MAINLINE],
  ['submit', TASK_BRANCH],
  ['jiequ', TASK_MAINLINE],
  ['jiequ', TASK_BRANCH],
  ['ing', TASK_MAINLINE],
  ['ing', TASK_BRANCH],
] as const;

/** What hangs over somebody who has to do with the player's quests; empty: nothing. */
export function signOf(npcId: string): string {
  const entries = TaskStore.getNpcTask(npcId).map((entry) => ({ state: stateOf(entry), row: rowOf(entry) }));
  for (const [state, type] of order) {
    const found = entries.find((entry) => entry.state === state && entry.row.type === type);
    if (!found) continue;
    const isSpecial = type === TASK_BRANCH && state !== 'ing' && isRepeatable(found.row);
    return `task_${isSpecial ? 'repeat' : type === TASK_MAINLINE ? 'main' : 'branch'}_${state}.png`;
  }
  return '';
}

const rowOf = ({ type, task }: NpcTask) => (type === 1 ? task.config : task);

const stateOf = ({ type, task }: NpcTask) => {
  if (type === 2) return 'jiequ';
  return task.status === TASK_STATUS.TASK_STATE_COMPLETE ? 'submit' : 'ing';
};

/** Hangs the signs over everybody in sight. */
export function hangSigns(): void {
  for (const npc of ThingManager.instance.getThingByType(ThingType.THING_NPC)) {
    if (npc.getData().getString(NET_ATT.net_NPCType) === '1') continue;
    const sign = signOf(npc.id);
    // Each change loads a picture.
    if (npc.getData().getString(NET_ATT.net_title) !== sign) npc.setAttValue(NET_ATT.net_title, sign);
  }
}
