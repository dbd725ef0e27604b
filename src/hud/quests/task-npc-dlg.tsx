import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { QuestMark } from '../../ui/kit/quest-mark';
import type { TaskTalk } from '../tasks/npc-talk';
import { type NpcTask, TaskStore } from '../tasks/task-store';
import { Glance } from './glance';
import { isComplete, isMain, isOffered, markOf, type Quest, questOf, rewardsOf, storyOf } from './quest';
import { openDetails, settle } from './quest-actions';
import { TalkSheet } from './talk-sheet';

/** Seconds in which the server tells what comes next. */
const NEWS = 0.5;

/** What can be settled here goes first, and the story before all else. */
const rankOf = (quest: Quest): number => (isComplete(quest) ? 0 : isOffered(quest) ? 2 : 4) + (isMain(quest) ? 0 : 1);

/** Somebody has quests to give, or waits for news of them. */
export class TaskNpcDlg extends TalkSheet<Partial<TaskTalk>> {
  override onLoad(): void {
    super.onLoad();
    const { TASK_ADD, TASK_COMPLETE, TASK_CHANGE, TASK_ADD_ACCEPT } = EventType;
    for (const event of [TASK_ADD, TASK_CHANGE, TASK_ADD_ACCEPT] as const) this.on.addEvent(event, () => this.look());
    this.on.addEvent(TASK_COMPLETE, () => this.look(NEWS));
  }

  protected draw({ list = [] }: Partial<TaskTalk>): void {
    const quests = list.flatMap(({ task }) => questOf(task) ?? []).sort((a, b) => rankOf(a) - rankOf(b));
    const [first] = quests;
    const words = (first && !isBusy(first) && storyOf(first, true)) || this.cfg?.npcDialogue || '';
    this.say(words, [quests.map((quest) => this.rowOf(quest, list)), this.answersOf()]);
  }

  /** Something has changed: when only work remains, there is nothing more to say, unless news may still come. */
  private look(patience = 0): void {
    if (!this.cfg) return;
    const list = TaskStore.getNpcTask(this.cfg.id);
    const isSilent = list.every(({ task }) => isBusy(questOf(task)));
    if (isSilent && !patience) {
      this.close();
      return;
    }
    this.draw({ list });
    if (isSilent) this.scheduleOnce(() => this.look(), patience);
  }

  private rowOf(quest: Quest, listData: readonly NpcTask[]) {
    const { id, row, task } = quest;
    const button: Button = make(Button, {
      name: 'btnTask',
      look: 'primary',
      size: 'small',
      visible: !isBusy(quest),
      text: isComplete(quest) ? 'Complete' : 'Accept',
      style: { width: 140 },
      onTap: () => settle(button, quest),
    });
    return (
      <Row
        name={`task${id}`}
        skin="row"
        gap={12}
        style={{ height: 104, paddingHorizontal: 14 }}
        onTap={() => openDetails({ task, npc: this.cfg, listData })}
      >
        {make(QuestMark, { mark: markOf(quest) })}
        <Column grow={1} gap={4} style={{ minWidth: 0 }}>
          <Label look="heading" text={row.name} fit />
          <Glance rewards={rewardsOf(row)} />
        </Column>
        {button}
      </Row>
    );
  }
}

/** Still to be done, or nothing that the tables know. */
const isBusy = (quest?: Quest): boolean => !quest || (!isComplete(quest) && !isOffered(quest));
