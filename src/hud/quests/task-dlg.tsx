import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { EmptyState, Heading } from '../../ui/kit/panel';
import { addScrollMarks, SCROLL_PADDING } from '../../ui/kit/scroll';
import { Tab } from '../../ui/widgets/tab';
import { HerosPath } from './heros-path';
import { QuestCard, showUnfolded } from './quest-card';
import { QuestGroup } from './quest-group';
import { activeQuests, availableQuestGroups } from './quest-lists';

const OFFERED_TAB = 1;

/** Quest log: the quests that the character has, those that are available, and the story so far. */
export class TaskDlg extends BaseDialog {
  /** Id of the active quest that is unfolded. Empty: none. */
  private openId = '';
  private readonly tab = new Tab();
  private readonly list = make(Column, { name: 'listTask', gap: 10, grow: 1 });
  private readonly scroll = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, marginHorizontal: -SCROLL_PADDING },
    contentStyle: { paddingVertical: 4, paddingHorizontal: SCROLL_PADDING, flexGrow: 1 },
    children: this.list,
  });
  private readonly path = new HerosPath();
  private readonly foot = (
    <Column gap={4}>
      <Heading text="Hero's Path" />
      {this.path}
    </Column>
  );

  view = () => {
    this.tab.tabs = [{ text: 'Active Quests' }, { text: 'Available Quests' }];
    return (
      <DialogFrame title="Quests" tabs={this.tab} onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
        {this.scroll}
        {this.foot}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.scroll, 'page');
    this.tab.bindSelectHandler(() => this.draw());
    const { TASK_ADD, TASK_CHANGE, TASK_REMOVE, TASK_ADD_ACCEPT } = EventType;
    for (const event of [TASK_ADD, TASK_REMOVE, TASK_ADD_ACCEPT]) this.on.addEvent(event, () => this.drawAll());
    // Each hit may change an active quest. The available quests, which the player may be reading, stay as they are.
    this.on.addEvent(TASK_CHANGE, (task, isNewStatus) => {
      if (!task || isNewStatus) this.drawAll();
      else if (this.tab.selectIndex !== OFFERED_TAB) this.draw();
    });
  }

  /** Opens the active quests, or the available ones if there are no others. */
  override refresh(): void {
    this.openId = activeQuests()[0]?.id ?? '';
    const isFree = !this.openId && availableQuestGroups().length > 0;
    this.tab.selectIndexWithNotify(isFree ? OFFERED_TAB : 0);
    this.path.refresh();
  }

  private drawAll(): void {
    this.draw();
    this.path.refresh();
  }

  private draw(): void {
    const isOffered = this.tab.selectIndex === OFFERED_TAB;
    this.foot.visible = !isOffered;
    this.list.replaceChildren(
      isOffered ? availableQuestGroups().map((group) => <QuestGroup {...group} />) : this.activeCards(),
    );
  }

  private activeCards() {
    const quests = activeQuests();
    if (!quests.length)
      return (
        <EmptyState icon="collection" text="No active quests...">
          {availableQuestGroups().length > 0 && (
            <Button
              name="btnOffered"
              text="Available Quests"
              look="primary"
              onTap={() => this.tab.selectIndexWithNotify(OFFERED_TAB)}
            />
          )}
        </EmptyState>
      );
    return quests.map((quest) => (
      <QuestCard quest={quest} isOpen={quest.id === this.openId} onFold={() => this.toggleQuest(quest.id)} />
    ));
  }

  private toggleQuest(id: string): void {
    this.openId = id === this.openId ? '' : id;
    this.draw();
    showUnfolded(this.list, this.openId);
  }
}
