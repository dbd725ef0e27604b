/*
 * Shows the help topics in tabs and unfolds at most one of them at a time. Selecting a tab,
 * tapping a title or following a link changes openTopicId through toggleTopic, and draw then
 * rebuilds the red dots and all cards of the selected page. Which topics are new comes from
 * ReadTopics, so the server's list also triggers a redraw.
 */
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { CurrencyStrip } from '../../ui/currencies/currency-strip';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { appear } from '../../ui/kit/appear';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { addScrollMarks, SCROLL_PADDING } from '../../ui/kit/scroll';
import { TabButton } from '../../ui/kit/tabs';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { Tab } from '../../ui/widgets/tab';
import { ReadTopics } from './read-topics';
import { TopicCard } from './topic-card';
import { topicTable } from './topic-table';

/** Dialog with help topics for newcomers. Each topic has a reward for reading it. */
export class GonglueDlg extends BaseDialog<string | undefined> {
  /**
   * The tabs stand in the order in which they first occur in the table. The field must come before
   * toggleTab, which is built from it.
   */
  private readonly pages = [...new Set(topicTable.all().map(({ tab }) => tab))];
  /** Id of the topic that is unfolded. Empty: none. */
  private openTopicId = '';
  private readonly toggleTab = make(Tab, { tabs: this.pages });
  private readonly list = make(Column, { name: 'list', gap: 12 });
  private readonly scroll = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, marginHorizontal: -SCROLL_PADDING },
    contentStyle: { paddingVertical: SCROLL_PADDING, paddingHorizontal: SCROLL_PADDING },
    children: this.list,
  });

  view = () => (
    <DialogFrame title="Help" tabs={this.toggleTab} onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      {this.scroll}
      <CurrencyStrip />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.scroll, 'page');
    // Selecting a page unfolds its first topic. A page without topics passes an empty id, which
    // unfolds nothing.
    this.toggleTab.bindSelectHandler(() => this.toggleTopic(this.topics[0]?.id ?? ''));
    // A redraw keeps openTopicId, so the card whose reward was just claimed stays unfolded while
    // its button and dots change.
    this.on.addEvent(MsgId.S2C_461, () => this.draw());
  }

  /** Unfolds the topic that a link names, or opens the first page with something new. */
  override refresh(id?: string): void {
    const asked = id ? topicTable.get(id) : undefined;
    // A link wins over news. If neither gives a page, indexOf returns -1 and the next line raises
    // it to 0, the first tab.
    const page = asked?.tab ?? this.pages.find((page) => this.hasNews(page)) ?? '';
    this.toggleTab.selectIndexWithNotify(Math.max(0, this.pages.indexOf(page)));
    // The tab's handler has already unfolded the first topic of the page. Toggling that same topic
    // again would fold it, hence the comparison.
    if (asked && asked.id !== this.openTopicId) this.toggleTopic(asked.id);
  }

  private get topics() {
    const page = this.pages[this.toggleTab.selectIndex];
    return topicTable.all().filter(({ tab }) => tab === page);
  }

  private hasNews(page: string): boolean {
    return topicTable.all().some(({ id, tab }) => tab === page && ReadTopics.getInstance().isNew(id));
  }

  private toggleTopic(id: string): void {
    this.openTopicId = id === this.openTopicId ? '' : id;
    this.draw();
    // The details exist only after draw has rebuilt the cards, so the search has to follow it.
    const more = this.list.node.find(`more${this.openTopicId}`);
    if (more) appear(more, 'veil');
  }

  private draw(): void {
    for (const [index, page] of this.pages.entries()) {
      const button = this.toggleTab.getBtnNode(index)?.getComponent(TabButton);
      if (button) RedPointManager.showOrHideRed(button, this.hasNews(page));
    }
    this.list.replaceChildren(
      this.topics.map((topic) => (
        <TopicCard topic={topic} isOpen={topic.id === this.openTopicId} onFold={() => this.toggleTopic(topic.id)} />
      )),
    );
  }
}
