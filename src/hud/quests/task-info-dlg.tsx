import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { TaskManager } from '../tasks/task-manager';
import { type TalkerRow, talkerTable } from '../tasks/task-tables';
import { makeNpcPortrait, npcPortraitUrl } from './npc-portrait';
import { isQuestAvailable, isQuestComplete, type Quest, questOf, rewardsOf, storyOf } from './quest';
import { acceptOrHandInQuest, type QuestDetails } from './quest-actions';
import { QuestObjective, QuestRewards, QuestStory } from './quest-details';

/** Dialog with a quest: its story, what is to be done, the rewards, and one button. */
export class TaskInfoDlg extends BaseDialog<QuestDetails> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private quest?: Quest;
  private npc?: TalkerRow;
  private readonly content = make(Column, { gap: 22, align: 'center', style: { alignSelf: 'stretch' } });
  private readonly popup = make(Popup, { onClose: this.onClickCloseBtn, children: this.content });

  view = () => this.popup;

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.TASK_REMOVE, ({ id }) => id === this.quest?.id && this.close());
    this.on.addEvent(EventType.TASK_CHANGE, (task) => (!task || task.id === this.quest?.id) && this.updateQuest());
  }

  override refresh({ task, npc }: Partial<QuestDetails> = {}): void {
    const quest = task && questOf(task);
    this.quest = quest;
    this.npc = npc;
    this.content.replaceChildren(null);
    if (!quest) return;
    const { row } = quest;
    const isAtEnd = !!npc && npc.id === row.relayNpcId;
    this.popup.title = row.name;
    this.content.children = [
      <QuestStory head={portraitOf(npcForQuest(quest, isAtEnd))} text={storyOf(quest, isAtEnd)} />,
      <QuestObjective quest={quest} />,
      rewardsOf(row).length > 0 && (
        <Column gap={8} align="center" style={{ alignSelf: 'stretch' }}>
          <Label look="caption" color={textColor.vellum.muted} text="Rewards" />
          <QuestRewards quest={quest} size={84} />
        </Column>
      ),
      this.buttonFor(quest, npc),
    ];
  }

  /** Shows the current state of the quest, which may have changed even if an answer was lost with the connection. */
  private updateQuest(): void {
    const id = this.quest?.id ?? '';
    const task = TaskManager.getTaskById(id) ?? TaskManager.getAcceptableTask(id);
    if (task) this.refresh({ task, npc: this.npc });
    else this.close();
  }

  /**
   * Returns a button that accepts the quest or hands it in if the right NPC is there, and otherwise one that leads to
   * the quest.
   */
  private buttonFor(quest: Quest, npc?: TalkerRow): Button {
    const { acceptNpcId, relayNpcId } = quest.row;
    const isHere = isQuestAvailable(quest) ? npc?.id === acceptNpcId : isQuestComplete(quest) && npc?.id === relayNpcId;
    const style = { width: 290 };
    if (!isHere || !npc)
      return make(Button, {
        name: 'btngo',
        text: 'Go',
        look: 'primary',
        style,
        onTap: () => runUnlessAfk(() => this.startQuest(quest)),
      });
    const [name, text] = isQuestAvailable(quest) ? ['btnjiequ', 'Accept'] : ['btnComplete', 'Complete'];
    return make(Button, {
      name,
      text,
      look: 'primary',
      style,
      onTap: (button) => acceptOrHandInQuest(button, quest, () => this.isValid && this.close()),
    });
  }

  private startQuest({ task }: Quest): void {
    this.close();
    LayerManager.instance?.closeDlg(DialogName.TaskNpcDlg);
    LayerManager.instance?.closeDlg(DialogName.TaskDlg);
    TaskManager.doTaskAction(task);
  }
}

/** NPC beside the story: the one who takes the quest back if the player stands there, otherwise the one who gave it. */
const npcForQuest = ({ row }: Quest, isAtEnd: boolean): TalkerRow | undefined =>
  talkerTable.get(isAtEnd ? row.relayNpcId : row.acceptNpcId);

function portraitOf(person?: TalkerRow) {
  if (!person) return undefined;
  const head = makeNpcPortrait(112);
  head.src = npcPortraitUrl(person);
  return head;
}
