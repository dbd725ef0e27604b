import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { table } from '../../core/tables/table';
import { timeUntilReset } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Child, Component } from '../../engine/component';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { fillIfChanged } from '../../ui/widgets/fill';
import type { SceneOptions } from '../widgets/animated-scene';
import type { Feast, TabKind, TabOf } from './feast';
import { FeastTimer, feastPictureUrl } from './feast-head';
import type { FeastManager } from './feast-manager';
import { managerOf } from './managers';
import type { TabState } from './tab-state';
import type { FeastConstantRow } from './tables';

/** Base of the pages of a seasonal event. Shows the player's state in the tab, and requests it when the page opens. */
export abstract class FeastView<Kind extends TabKind, State extends TabState<Kind> = TabState<Kind>> extends BaseView {
  protected readonly manager: FeastManager;
  protected readonly state: State;
  /** Countdown to the end of the event. */
  protected readonly timer = new FeastTimer();
  /** Opens the rules behind the "?" button. `undefined`: there are none. */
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

  /** Picture or scene at the top of the page. */
  protected get scene(): string | SceneOptions {
    return this.manager.stage ?? `${this.tab.scene ?? this.feast.name}_head`;
  }

  /** Returns the address of the picture that the event's table names for the page. Empty: the table has none. */
  protected bannerUrl(key: string, banners = this.feast.banners): string {
    const name = banners && table<FeastConstantRow>(banners).get(key)?.value;
    return name ? feastPictureUrl(name) : '';
  }

  /** Returns the address of the picture that the event's table names, or else of the page's own one. */
  protected pageImageUrl(key: string, page: string): string {
    const { name, hasPictures } = this.feast;
    return this.bannerUrl(key) || (hasPictures ? feastPictureUrl(`${name}_${page}`) : '');
  }

  protected get end(): number {
    return this.manager.end;
  }

  /** Whether the event ends before the next game day. */
  protected get isLastDay(): boolean {
    return this.end * 1000 <= SvrTimeUtils.svrCurTime + timeUntilReset('day');
  }

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.FEAST_CHANGE] });
    for (const event of [EventType.SOCKET_RECONNECT_SUCCEED, EventType.RECHARGE_SUCCESS] as const)
      this.on.addEvent(event, () => this.visible && this.requestState());
  }

  override refresh(): void {
    this.timer.countTo(() => this.end * 1000);
    this.requestState();
    this.draw();
  }

  protected fill<Shown>(part: Component, shown: Shown, make: (shown: Shown) => Child): void {
    fillIfChanged(part, shown, make);
  }

  protected requestState(): void {
    this.state.requestState();
  }

  /** Opens the purchase of tickets for draws. */
  protected buyTickets(count = 1): void {
    const { ticketGoods: shopId } = this.feast;
    LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId, count, notclosepanel: false });
  }

  /** Called when the server has refused a draw. Offers tickets if the player has too few. */
  protected offerTickets(draws = 1): void {
    const [ticket, need] = this.manager.costOf(draws);
    const missing = need - services.getAllItemCountById(ticket);
    if (missing > 0 && this.visible) this.buyTickets(missing);
  }

  protected abstract draw(): void;
}
