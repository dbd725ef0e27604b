import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { taskOf } from '../../../hud/tasks/counted-tasks';
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { Purse } from '../../../ui/currencies/purse';
import { Box, Column } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { turnPage } from '../../../ui/kit/turn-page';
import { PackRow } from '../../../ui/offers/pack-row';
import { TimePill } from '../../../ui/offers/time-pill';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { RechargeManager } from '../../purchase/recharge-manager';
import { type Play, Vignette } from '../../widgets/vignette';
import { fill } from '../fill';
import type { Offer } from '../offer-list';
import { packOf } from '../pack-of';
import type { FeastPackRow } from '../tables';
import type { Page } from './pages';
import { tavern } from './tavern';
import { goalLists, offerLists, type Standing, XunHuanManager } from './xun-huan-manager';

const HEIGHT = 250;
const { lzmubiao1, lzmubiao2, lzlaodaixin } = RedPointId;

/** One who was there, and one who believes him. */
const barrel: Play = {
  place: tavern,
  actors: [
    { model: 'player/dwarf_warrior', x: 0.128, up: 66, scale: 1.06 },
    { model: 'player/tinker_hunter', x: 0.337, up: 22, scale: 0.9, looksLeft: true },
  ],
};

const manager = () => XunHuanManager.getInstance();

/** The wall of the tavern, and below it what its guests do and need. */
export class TavernLists extends Column {
  /** He is sent to where something is done. */
  onLeave = () => {};
  private readonly timer = make(TimerComp, { name: 'timer', look: 'plate', color: textColor.ink.text });
  private readonly tokens = new Purse('youqing');
  private readonly books = make(Tab, {
    name: 'topTab',
    look: 'inner',
    tabs: [
      { text: "Veteran's Spoils", redPoints: [lzmubiao1] },
      { text: "Collector's Ledger", redPoints: [lzmubiao2] },
    ],
  });
  private readonly goals = new List<TaskRow, Task>({
    name: 'listmb',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });
  private readonly offers = make(Column, { gap: 14 });
  private readonly scroller = make(ScrollView, {
    name: 'list',
    style: { flexGrow: 1, flexBasis: 0, marginHorizontal: -12, marginVertical: -6 },
    contentStyle: { flexDirection: 'column', paddingHorizontal: 12, paddingVertical: 6 },
    children: this.offers,
  });
  private readonly note = make(Label, { look: 'small', color: textColor.vellum.muted, align: 'center' });
  private page?: Page;
  private turnedAt = 0;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 12;
    dressScroller(this.scroller, 'page');
    this.append([
      <Box style={{ height: HEIGHT, flexDirection: 'column' }}>
        {make(Vignette, { play: barrel, grow: 1 })}
        <TimePill timer={this.timer} at={{ right: 12, top: 12 }} />
        <Box style={{ position: 'absolute', right: 12, bottom: 12 }}>{this.tokens}</Box>
      </Box>,
      ...[this.books, this.goals, this.scroller, this.note],
    ]);
    this.timer.init('{0} ends', '00:00:00', TimeDisplay.DISPLAY_11);
    this.books.bindSelectHandler(() => this.turn());
  }

  /** Of both lists of goals the one in which something waits. */
  open(page: Page): void {
    const [deeds, finds] = [lzmubiao1, lzmubiao2].map((id) => manager().checkRedPoint(id));
    this.books.selectIndexWithoutNotify(Number(!deeds && finds));
    this.page = page;
    this.turn();
  }

  draw(): void {
    if (!this.page) return;
    const { dots, note } = this.page;
    const isBook = dots.includes(lzmubiao1);
    const dot = dots[isBook ? this.books.selectIndex : 0]!;
    const [goals, offers] = [goalLists.get(dot), offerLists.get(dot)];
    this.timer.startTimer(manager().endTime - SvrTimeUtils.svrCurTime);
    this.tokens.visible = dot === lzlaodaixin;
    this.books.visible = isBook;
    this.note.text = note;
    this.goals.visible = !!goals;
    this.scroller.visible = !!offers;
    if (goals)
      this.goals.setData(
        manager()
          .standingsOf(goals)
          .map((one) => this.taskOf(one)),
      );
    if (offers)
      fill(this.offers, manager().offersOf(offers), (all) => all.map((offer) => <PackRow {...this.packOf(offer)} />));
  }

  private turn(): void {
    this.draw();
    this.goals.scrollTo(0);
    this.scroller.scrollTo(0);
    const { node } = this.goals.visible ? this.goals : this.scroller;
    this.turnedAt = turnPage(node, this.turnedAt);
  }

  private taskOf({ row, status, count }: Standing): Task {
    return { ...taskOf(row, status, count, this.onLeave), items: row.awards };
  }

  private packOf(offer: Offer<FeastPackRow>) {
    const { id, awards, giftId } = offer.row;
    const onTake = (button: Component) =>
      giftId ? RechargeManager.sendRechargeById(giftId, null, button) : this.take(id, awards, button);
    return { pack: packOf(offer), onTake };
  }

  private claim({ id, items }: Task, button: Button): void {
    this.take(id, items, button);
  }

  /** What has changed is told by the server before the answer, and the button may have gone by then. */
  private take(strValue: string, things: Task['items'], button: Component): void {
    const wish = { intValue: 1, strValue };
    ask(button, MsgId.C2S_651, wish);
    ask(this, MsgId.C2S_651, wish, () => PopManager.showRewardPanel(things));
  }
}
