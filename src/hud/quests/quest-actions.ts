import { AudioManager } from '../../core/audio-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { TaskRecord, TaskRow } from '../../core/record/quests';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { PopManager } from '../../ui/popups/pop-manager';
import { TaskManager } from '../tasks/task-manager';
import type { NpcTask } from '../tasks/task-store';
import type { TalkerRow } from '../tasks/task-tables';
import { isMainQuest, isQuestComplete, type Quest } from './quest';

/** Parameters of the dialog with the details of a quest. */
export interface QuestDetails {
  task: TaskRecord | TaskRow;
  /** NPC before whom the player stands. */
  npc?: TalkerRow;
  /** Other quests at that NPC. */
  listData?: readonly NpcTask[];
}

export const openQuestDetails = (details: QuestDetails) => LayerManager.showDlgById(DialogName.TaskInfoDlg, details);

/** Id of a quest for which the player hands in gear, and loses what was spent on improving it. */
const GEAR_QUEST_ID = 'TM120063';
const WARNING_TEXT =
  "<outline color=black width=2><color=#ff0000>Submitting refined Gear won't refund Refinement Stones!</color> Use [Reshaping Hammer] to extract stones before submission. Locking Gear or storing refined items in bank prevents accidents.</outline>";

const QUESTION_OPTIONS = {
  btnNum: 2,
  okStr: 'Continue Turn-In',
  cancelStr: 'Cancel Turn-In',
} as const;

/** Shows a side quest in the tracker when the player accepts it or sets out for it. */
export function trackQuest(quest: Quest): void {
  if (!isMainQuest(quest) && TaskManager.hasTask(quest.id))
    EventCenter.instance.emit(EventType.TASK_SELECT_CURID, quest.id);
}

/** Accepts a quest, or hands it in. */
export function acceptOrHandInQuest(button: Button, quest: Quest, done?: () => void): void {
  const { id } = quest;
  if (!isQuestComplete(quest)) {
    AudioManager.getInstance().playSound('ui_task_recive_a.mp3');
    sendRequest([button, unboundSender], MsgId.C2S_421, { str: id }, () => {
      trackQuest(quest);
      done?.();
    });
    return;
  }
  AudioManager.getInstance().playSound('ui_task_finish_a.mp3');
  const handIn = () => sendRequest(button, MsgId.C2S_422, { str: id }, done);
  if (id === GEAR_QUEST_ID) PopManager.showPop(WARNING_TEXT, handIn, null, QUESTION_OPTIONS);
  else handIn();
}
