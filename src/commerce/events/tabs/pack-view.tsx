import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { ask } from '../../../net/ask';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { PackRow } from '../../../ui/offers/pack-row';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { TaskRow } from '../../../ui/rewards/task-row';
import { Tab } from '../../../ui/widgets/tab';
import { RechargeManager } from '../../purchase/recharge-manager';
import { FeastHead } from '../feast-head';
import { TASKS } from '../feast-manager';
import { FeastView } from '../feast-view';
import { type Offer, offersOf } from '../offer-list';
import { packOf } from '../pack-of';
import type { FeastPackRow, FeastTaskRow } from '../tables';
import { type FeastTask, shownTasks } from './task-list';

const { muted } = textColor.vellum;

/** What can be had as long as the feast lasts: some for money of the game, some for real money, some for nothing. */
export class PackView extends FeastView<'packs'> {
  private readonly head = make(FeastHead, { scene: `${this.feast.name}_head` });
  private readonly tabs = make(Tab, {
    look: 'inner',
    tabs: this.tab.shelves.map((shelf) => ({ text: shelf!.text, redPoints: [RedPointId[shelf!.dot]] })),
  });
  private readonly rows = make(Column, { gap: 16 });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -12, marginTop: -6 },
    contentStyle: { flexDirection: 'column', padding: 12, paddingTop: 6 },
    children: this.rows,
  });

  view = () => {
    dressScroller(this.scroller, 'page');
    return [this.head, this.tabs, this.scroller];
  };

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => {
      this.fill(this.rows, [], () => []);
      this.scroller.scrollTo(0);
      super.refresh();
    });
  }

  /** The hub always opens it on its first list. */
  override refresh(params?: { subtab?: number } | number): void {
    this.head.timer.countTo(() => this.manager.end);
    this.tabs.selectIndexWithNotify((typeof params === 'object' && params.subtab) || 0);
  }

  private get shelf(): number {
    return Math.max(0, this.tabs.selectIndex);
  }

  protected ask(): void {
    this.manager.askPacks(this.shelf);
  }

  protected draw(): void {
    const { shelf } = this;
    const { table: name } = this.tab.shelves[shelf]!;
    if (shelf === TASKS) {
      const tasks = shownTasks(table<FeastTaskRow>(name).all(), this.manager.tasks);
      this.fill(this.rows, tasks, () => [
        <Label look="small" color={muted} align="center" text={this.tab.shelves[TASKS]!.hint} wrap />,
        tasks.map((task) => this.makeTask(task)),
      ]);
      return;
    }
    const counts = this.manager.packCounts[shelf];
    if (!counts) return;
    this.fill(this.rows, offersOf(table<FeastPackRow>(name).all(), counts), (offers) =>
      offers.map((offer) => this.makeRow(offer, shelf)),
    );
  }

  private makeTask(task: FeastTask) {
    const row = make(TaskRow, { dataSource: task, onClaim: (_, button) => this.claim(task, button) });
    if (!task.goesOn) return row;
    const tag = 'Can be claimed repeatedly after meeting recharge conditions';
    return (
      <Column name="tag1" gap={6}>
        {[<Label look="small" color={muted} align="center" text={tag} />, row]}
      </Column>
    );
  }

  private makeRow(offer: Offer<FeastPackRow>, shelf: number) {
    const { row } = offer;
    const take = (button: Component) =>
      row.giftId ? RechargeManager.sendRechargeById(row.giftId, null, button) : this.take(row, shelf, button);
    return <PackRow pack={packOf(offer)} onTake={take} />;
  }

  /** What has changed is told by the server: before the answer, as a rule, and then the button has gone. */
  private claim({ id: strValue, items, goesOn }: FeastTask, button: Component): void {
    const { reward } = this.tab.shelves[TASKS]!;
    const task = { intValue: Number(goesOn), strValue };
    ask(button, reward, task);
    ask(this, reward, task, () => PopManager.showRewardPanel(items));
  }

  private take({ id, awards }: Readonly<FeastPackRow>, shelf: number, button: Component): void {
    this.manager.talk.take(button, shelf, id, () => {
      PopManager.showRewardPanel(awards);
      this.manager.askPacks(shelf);
    });
  }
}
