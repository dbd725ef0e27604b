/*
 * Shows one page of the tavern event at a time, below a drawn scene with a countdown and a purse.
 * `open` stores the page and picks its list; `draw` then reads the manager afresh and fills either
 * the plain lists or the ladder, hiding the other. Claims and purchases from both end in `take`,
 * which finds the tapped row again through the page and the chosen list.
 */
import { withCommas } from '../../../core/my-utils';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { taskOf } from '../../../hud/tasks/counted-tasks';
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { Purse } from '../../../ui/currencies/purse';
import { Box, Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { turnPage } from '../../../ui/kit/turn-page';
import { TimePill } from '../../../ui/offers/time-pill';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import type { Task } from '../../../ui/rewards/task-row';
import { List } from '../../../ui/widgets/list';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { RechargeManager } from '../../purchase/recharge-manager';
import { type Play, Vignette } from '../../widgets/vignette';
import { Lists } from '../lists/lists';
import { packOf } from '../packs/pack-of';
import type { Page } from './pages';
import { Stair } from './stair';
import { tavern } from './tavern';
import { goalLists, offerLists, type Standing, XunHuanManager } from './xun-huan-manager';

const HEIGHT = 250;
const { lzlaodaixin } = RedPointId;

/** One who was there, and one who believes him. */
const barrel: Play = {
  place: tavern,
  actors: [
    { model: 'player/dwarf_warrior', x: 0.128, up: 66, scale: 1.06 },
    { model: 'player/tinker_hunter', x: 0.337, up: 22, scale: 0.9, looksLeft: true },
  ],
};

/**
 * Fetched at each use, so that loading this module doesn't touch the manager.
 */
const manager = () => XunHuanManager.getInstance();

/** The wall of the tavern, and below it what its guests do and need. */
export class TavernLists extends Column {
  /** He is sent to where something is done. */
  onLeave = () => {};
  private readonly timer = make(TimerComp, { name: 'timer', look: 'plate', color: textColor.ink.text });
  private readonly tokens = new Purse('youqing');
  private readonly lists = make(Lists, {
    lists: [
      { text: "Veteran's Spoils", dot: 'lzmubiao1' },
      { text: "Collector's Ledger", dot: 'lzmubiao2' },
    ],
    onTurn: () => this.draw(),
    onTake: (id, button) => this.take(id, button),
  });
  private readonly ladder = new List<Stair, Task>({
    name: 'ladder',
    gap: 0,
    sunk: false,
    // A ladder page has a single dot, so `lists.chosen` is 0 there and `take` finds the ladder's
    // own rows, although the lists are hidden.
    makeRow: () => make(Stair, { onClaim: ({ id }, button) => this.take(id, button) }),
  });
  private readonly sum = make(Label, { look: 'small', color: textColor.vellum.muted, align: 'center' });
  private page?: Page;
  /**
   * Result of the last `turnPage`, handed back to it when the next page opens.
   */
  private turnedAt = 0;

  constructor(node?: Node) {
    // Field initialisers run as soon as `super` returns, so the timer, purse and lists exist when
    // they are put into the tree below.
    super(node);
    this.grow = 1;
    this.gap = 12;
    this.append([
      <Box style={{ height: HEIGHT, flexDirection: 'column' }}>
        {make(Vignette, { play: barrel, grow: 1 })}
        <TimePill timer={this.timer} at={{ right: 12, top: 12 }} />
        <Box style={{ position: 'absolute', right: 12, bottom: 12 }}>{this.tokens}</Box>
      </Box>,
      ...[this.lists, this.ladder, this.sum],
    ]);
    this.timer.init('{0} ends', '00:00:00', TimeDisplay.DISPLAY_11);
  }

  /** Of several lists the one in which something waits. */
  open(page: Page): void {
    this.page = page;
    this.lists.hasNames = page.dots.length > 1;
    // Without a lit dot `findIndex` gives −1, which becomes the first list. If only `lzmubiao2` is
    // lit on the Goal page, the index is 1 and the Collector's Ledger opens.
    this.lists.chosen = Math.max(
      0,
      page.dots.findIndex((dot) => manager().checkRedPoint(dot)),
    );
    this.turnedAt = turnPage(this.lists.node, this.turnedAt);
  }

  draw(): void {
    // A redraw may be asked for before a page has been opened.
    if (!this.page) return;
    const { dots, note, isLadder = false } = this.page;
    const dot = dots[this.lists.chosen]!;
    // The dot is the key to both maps. A kind that the page lacks stays undefined and is passed on
    // like that.
    const [goals, offers] = [goalLists.get(dot), offerLists.get(dot)];
    const standings = goals && manager().standingsOf(goals);
    this.timer.startTimer(manager().endTime - SvrTimeUtils.svrCurTime);
    this.tokens.visible = dot === lzlaodaixin;
    const tasks = standings?.map((one) => this.taskOf(one));
    this.lists.visible = !isLadder;
    this.ladder.visible = this.sum.visible = isLadder;
    if (isLadder && tasks) this.climb(tasks, note);
    else this.lists.show({ note, tasks, packs: offers && manager().offersOf(offers).map(packOf) });
  }

  private climb(tasks: readonly Task[], note: string): void {
    // `toSorted` copies, so the caller's array keeps its order. With rising needs, the first open
    // step is also the nearest one.
    const stairs = tasks.toSorted((a, b) => a.need - b.need);
    const next = stairs.find(({ state }) => state === 'open');
    // Only the nearest open step keeps its way to go. If 100 is reached and 500 and 2000 are open,
    // 500 keeps `onGo` and 2000 loses it. The comparison is by identity, so `next` has to come
    // from this same array.
    this.ladder.setData(stairs.map((task) => (task === next ? task : { ...task, onGo: undefined })));
    // The steps count towards one total, and the highest count among them is shown: 300, 300 and 0
    // give 300. At least one step is needed, as the maximum of none is −Infinity.
    this.sum.text = `${note}: ${withCommas(Math.max(...tasks.map(({ done }) => done)))}`;
  }

  private taskOf({ row, status, count }: Standing): Task {
    // `onLeave` is read anew for each task, so a handler set after construction counts from the
    // next draw.
    return { ...taskOf(row, status, count, this.onLeave), items: row.awards };
  }

  private take(strValue: string, button: Component): void {
    // Only rows that were drawn can be tapped, and `draw` needs a page, so the page is set here.
    const dot = this.page!.dots[this.lists.chosen]!;
    const [goal, offer] = [goalLists.get(dot)?.get(strValue), offerLists.get(dot)?.get(strValue)];
    const { awards = [] } = goal ?? offer ?? {};
    // An offer with a `giftId` goes to the recharge manager and shows no rewards from here. Goals
    // and the other offers are asked for by their id.
    if (offer?.giftId) RechargeManager.sendRechargeById(offer.giftId, null, button);
    // What has changed is told by the server before the answer, and the button may have gone by then.
    else ask([button, this], MsgId.C2S_651, { intValue: 1, strValue }, () => PopManager.showRewardPanel(awards));
  }
}
