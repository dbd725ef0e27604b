import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { table } from '../../core/tables/table';
import { restOf } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Child, Component } from '../../engine/component';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { fill } from '../../ui/widgets/fill';
import type { Play } from '../widgets/vignette';
import type { Feast, TabKind, TabOf } from './feast';
import { FeastTimer, feastPicture } from './feast-head';
import type { FeastManager } from './feast-manager';
import { managerOf } from './managers';
import type { TabState } from './tab-state';
import type { FeastConstantRow } from './tables';

/** A tab of a feast. It shows how the player stands there, and asks when it is opened. */
export abstract class FeastView<Kind extends TabKind, State extends TabState<Kind> = TabState<Kind>> extends BaseView {
  protected readonly manager: FeastManager;
  protected readonly state: State;
  /** Until it ends. */
  protected readonly timer = new FeastTimer();
  /** The text behind its "?", where there is one. */
  readonly explain?: () => void;

  constructor(
    protected readonly feast: Feast,
    protected readonly tab: TabOf<Kind>,
  ) {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14, marginTop: -4 };
    this.manager = managerOf(feast);
    this.state = this.manager.stateOf<State>(tab);
    if (feast.timeText) this.timer.words = feast.timeText;
    const { rule } = tab;
    if (rule) this.explain = () => this.onRuleBtnEvent(rule);
  }

  /** The picture over its page. */
  protected get scene(): string | Play {
    return this.manager.stage ?? `${this.tab.scene ?? this.feast.name}_head`;
  }

  /** What the feast's tables name in its place; empty: nothing. */
  protected bannerOf(key: string, banners = this.feast.banners): string {
    const name = banners && table<FeastConstantRow>(banners).get(key)?.value;
    return name ? feastPicture(name) : '';
  }

  /** The same, or else the picture that the page has by itself. */
  protected pictureOf(key: string, page: string): string {
    const { name, hasPictures } = this.feast;
    return this.bannerOf(key) || (hasPictures ? feastPicture(`${name}_${page}`) : '');
  }

  protected get end(): number {
    return this.manager.end;
  }

  /** Nothing of it comes back tomorrow. */
  protected get isLastDay(): boolean {
    return this.end * 1000 <= SvrTimeUtils.svrCurTime + restOf('day');
  }

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.FEAST_CHANGE] });
    for (const event of [EventType.SOCKET_RECONNECT_SUCCEED, EventType.RECHARGE_SUCCESS] as const)
      this.on.addEvent(event, () => this.visible && this.ask());
  }

  override refresh(): void {
    this.timer.countTo(() => this.end * 1000);
    this.ask();
    this.draw();
  }

  protected fill<Shown>(part: Component, shown: Shown, make: (shown: Shown) => Child): void {
    fill(part, shown, make);
  }

  protected ask(): void {
    this.state.ask();
  }

  /** More of what is drawn with there. */
  protected buyTickets(count = 1): void {
    const { ticketGoods: shopId } = this.feast;
    LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId, count, notclosepanel: false });
  }

  /** The server has refused a draw: it may be for want of tickets. */
  protected offerTickets(draws = 1): void {
    const [ticket, need] = this.manager.costOf(draws);
    const missing = need - services.getAllItemCountById(ticket);
    if (missing > 0 && this.visible) this.buyTickets(missing);
  }

  protected abstract draw(): void;
}
