import { SkillControl } from '../../combat/casting/skill-control';
import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { ConfigManager } from '../../core/tables/config-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { takeTurn } from '../../ui/turns/turns';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';
import { recordMeeting } from './meeting';
import { type NpcTask, TaskStore } from './task-store';
import { npcFunParTable, npcFunTable, type TalkerRow, talkerTable } from './task-tables';

/** Something that an NPC offers besides quests: its text, and what a tap does. */
export interface NpcFunction {
  fun: string;
  funPar: readonly string[];
}

/** Parameters of the dialog with an NPC's quests, and of the dialog with everything else that the NPC offers. */
export interface TaskTalk {
  cfg: TalkerRow;
  list: readonly NpcTask[];
}
export interface FunctionTalk {
  cfg: TalkerRow;
  list: readonly NpcFunction[];
}

/**
 * Opens the dialog of an NPC as soon as the NPC is visible and the player reads nothing else, unless the character has
 * been sent elsewhere.
 */
export function openNpcDialogOnArrival(npcId: string, command?: unknown): void {
  const place = positionOfPlayer();
  const isGone = () => positionOfPlayer() !== place;
  takeTurn('visitor', {
    key: 'arrival',
    waitsFor: ['page', 'dialog'],
    isOver: () => GlobalData.playerData.isAutoMoving && !SkillControl.isApproaching,
    isDue: () => !!ThingManager.instance.getThing(npcId),
    // While the player was reading, monsters may have drawn the character away.
    open: () => (isGone() ? CmdUtils.doCmdOption(['npc', npcId]) : checkNpcTask(npcId, command)),
  });
}

function positionOfPlayer(): string {
  const { player } = PlayerControl.getInstance();
  return `${player?.logicX},${player?.logicY}`;
}

/** Opens the dialog of an NPC whom the player has reached. Mode 1: not if the NPC only has a text. */
export function checkNpcTask(npcId: string, _command?: unknown, mode = 0): void {
  const cfg = talkerTable.get(npcId);
  if (!cfg) return;
  recordMeeting(npcId);
  const list = TaskStore.getNpcTask(npcId);
  if (cfg.npcFun) {
    if (list.some(needsPlayer)) openQuestDialog({ cfg, list });
    else showNpcFun(cfg);
  } else if (list.length || (cfg.npcDialogue && mode !== 1)) {
    LayerManager.instance?.closeDlg(DialogName.TaskNpcDlg);
    openQuestDialog({ cfg, list });
  }
}

const openQuestDialog = (params: TaskTalk) => LayerManager.showDlgById(DialogName.TaskNpcDlg, params);

/** Whether the quest can be accepted or handed in. */
const needsPlayer = ({ type, task }: NpcTask): boolean =>
  type === 2 || (task.status === TASK_STATUS.TASK_STATE_COMPLETE && TaskStore.checkTaskShow(task.config.type));

export function showNpcFun(cfg: TalkerRow): void {
  const [dialog] = npcFunTable.get(cfg.npcFun)?.openName ?? [];
  const list = getNpcFunctions(cfg);
  if (dialog && list.length) LayerManager.showDlgById(dialog as DialogName, { cfg, list } satisfies FunctionTalk);
}

export function getNpcFunctions({ npcFun }: Pick<TalkerRow, 'npcFun'>): NpcFunction[] {
  const row = npcFunParTable.get(npcFun);
  const list: NpcFunction[] = [];
  for (let place = 1; row?.[`fun${place}` as 'fun1']; place++) {
    list.push({ fun: textForCamp(row[`fun${place}` as 'fun1']!), funPar: row[`funpar${place}` as 'funpar1'] ?? [] });
  }
  return list;
}

/** Returns the text for the player's camp, if there are two texts joined by "&". */
export const textForCamp = (text: string): string =>
  text.split('&')[ConfigManager.getPlayerZhenYing() === 2 ? 1 : 0] ?? text;
