import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { QuestMark } from '../../ui/kit/quest-mark';
import type { TaskTalk } from '../tasks/npc-talk';
import { type NpcTask, TaskStore } from '../tasks/task-store';
import {
  isMainQuest,
  isQuestAvailable,
  isQuestComplete,
  type Quest,
  questMarkOf,
  questOf,
  rewardsOf,
  storyOf,
} from './quest';
import { acceptOrHandInQuest, openQuestDetails } from './quest-actions';
import { RewardsPreview } from './rewards-preview';
import { TalkSheet } from './talk-sheet';

/** Seconds for which the dialog waits for the next quest before it closes. */
const MAX_NEXT_QUEST_WAIT_SECONDS = 0.5;

/** Sort order: first quests that can be handed in here. Main quests come before others. */
const sortRankOf = (quest: Quest): number =>
  (isQuestComplete(quest) ? 0 : isQuestAvailable(quest) ? 2 : 4) + (isMainQuest(quest) ? 0 : 1);

/** Dialog of an NPC who gives quests, or takes them back. */
export class TaskNpcDlg extends TalkSheet<Partial<TaskTalk>> {
  override onLoad(): void {
    super.onLoad();
    const { TASK_ADD, TASK_COMPLETE, TASK_CHANGE, TASK_ADD_ACCEPT } = EventType;
    for (const event of [TASK_ADD, TASK_CHANGE, TASK_ADD_ACCEPT] as const)
      this.on.addEvent(event, () => this.updateQuests());
    this.on.addEvent(TASK_COMPLETE, () => this.updateQuests(MAX_NEXT_QUEST_WAIT_SECONDS));
  }

  protected draw({ list = [] }: Partial<TaskTalk>): void {
    const quests = list.flatMap(({ task }) => questOf(task) ?? []).sort((a, b) => sortRankOf(a) - sortRankOf(b));
    const [first] = quests;
    const words = (first && !isInProgress(first) && storyOf(first, true)) || this.cfg?.npcDialogue || '';
    this.showTextAndAnswers(words, [quests.map((quest) => this.rowOf(quest, list)), this.answersOf()]);
  }

  /**
   * Updates the dialog after a change. It closes if there is nothing left to accept or to hand in, unless another quest
   * may still arrive.
   */
  private updateQuests(patience = 0): void {
    if (!this.cfg) return;
    const list = TaskStore.getNpcTask(this.cfg.id);
    const isSilent = list.every(({ task }) => isInProgress(questOf(task)));
    if (isSilent && !patience) {
      this.close();
      return;
    }
    this.draw({ list });
    if (isSilent) this.scheduleOnce(() => this.updateQuests(), patience);
  }

  private rowOf(quest: Quest, listData: readonly NpcTask[]) {
    const { id, row, task } = quest;
    const button: Button = make(Button, {
      name: 'btnTask',
      look: 'primary',
      size: 'small',
      visible: !isInProgress(quest),
      text: isQuestComplete(quest) ? 'Complete' : 'Accept',
      style: { width: 140 },
      onTap: () => acceptOrHandInQuest(button, quest),
    });
    return (
      <Row
        name={`task${id}`}
        skin="row"
        gap={12}
        style={{ height: 104, paddingHorizontal: 14 }}
        onTap={() => openQuestDetails({ task, npc: this.cfg, listData })}
      >
        {make(QuestMark, { mark: questMarkOf(quest) })}
        <Column grow={1} gap={4} style={{ minWidth: 0 }}>
          <Label look="heading" text={row.name} fit />
          <RewardsPreview rewards={rewardsOf(row)} />
        </Column>
        {button}
      </Row>
    );
  }
}

/** Whether the quest still has to be done, or isn't in the tables. */
const isInProgress = (quest?: Quest): boolean => !quest || (!isQuestComplete(quest) && !isQuestAvailable(quest));
