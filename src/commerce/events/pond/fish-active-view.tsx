/*
 * Shows the fishing game as a pond with either the start panel or, during a round, the clock and
 * the net. PondManager holds the round and the points; `draw` compares its `cast` with the one
 * kept here to notice when a round begins or ends. `update` keeps the clock, the panel and the
 * shadows moving between draws. Scales that were won wait in `won` while a round is still on the
 * page, and then fly to the shop button.
 */
import { EventType } from '../../../core/events/event-type';
import { withCommas } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { priceOf, tellShort } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { swell } from '../../../ui/kit/animations';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { pourIcons } from '../../../ui/kit/pour';
import { PriceTag } from '../../../ui/kit/price-tag';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { fillIfChanged } from '../../../ui/widgets/fill';
import { CastClock } from './cast-clock';
import { CastPanel } from './cast-panel';
import type { FishingRound } from './fishing-round';
import { PondManager } from './pond-manager';
import { PondStage } from './pond-stage';
import { PoolCard } from './pool-panel';
import { Shoal } from './shoal';
import { fishShopTable, type PoolRow, poolTable } from './tables';

/** Heights of the panel below the pond and of the tabs, whose place the panel takes during a round. */
const PANEL_HEIGHT = 232;
const TABS_HEIGHT = 128;
/** Seconds until a button that is shown again has been laid out. */
const LAYOUT_SECONDS = 0.05;

const manager = () => PondManager.getInstance();
const roundPrice = ({ price: [bait, count] }: Readonly<PoolRow>) => priceOf(bait, Number(count));

/** Page of the fishing game: a pond with the shadows of fish, and a net. */
export class FishActiveView extends BaseView {
  private readonly stage = make(PondStage, { name: 'fish_node', grow: 1 });
  private readonly clock = make(CastClock, {});
  private readonly btnShop = (
    <EdgeButton
      name="btn_shop"
      icon="shop"
      text="Shop"
      onTap={() => LayerManager.showDlgById(DialogName.FishShopDlg)}
    />
  );
  private readonly sideButtons = (
    <Column gap={14} style={{ position: 'absolute', right: 10, top: 14 }}>
      <EdgeButton
        name="btn_rank"
        icon="ranking"
        text="Ranking"
        onTap={() => LayerManager.showDlgById(DialogName.FishRankDlg)}
      />
      {this.btnShop}
    </Column>
  );
  private readonly pools = make(Row, { gap: 8 });
  private readonly price = make(Row, { style: fillParent });
  private readonly btnStart = make(Button, {
    name: 'btnStart',
    text: 'Start',
    look: 'primary',
    grow: 1.5,
    children: this.price,
    onTap: (button) => this.startRound(button),
  });
  private readonly startPanel = (
    <Column style={{ height: PANEL_HEIGHT }}>
      {this.pools}
      <Box style={{ gap: 24, marginHorizontal: 8, marginTop: 34 }}>
        <Button
          name="btnRate"
          text="Drop Rate"
          grow={1}
          onTap={() => LayerManager.showDlgById(DialogName.FishChanceDlg, this.pool)}
        />
        {this.btnStart}
      </Box>
    </Column>
  );
  private readonly panel = make(CastPanel, {
    visible: false,
    style: { height: PANEL_HEIGHT + TABS_HEIGHT },
    onThrow: () => manager().throwNet(),
  });
  private chosen = '';
  /** Number of pools that were unlocked when the last round began. */
  private openPoolCount = 0;
  /**
   * Round of the last draw. It can differ from `manager().cast`, and `draw` acts on that
   * difference.
   */
  private cast?: FishingRound;
  private shoal?: Shoal;
  /** Number of scales from the last round, until they have flown to the shop. */
  private won? = 0;

  view = () => [
    <Box grow={1} style={{ flexDirection: 'column' }}>
      {[this.stage, this.clock, this.sideButtons]}
    </Box>,
    this.startPanel,
    this.panel,
  ];

  override onLoad(): void {
    this.style = { gap: 12 };
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_668, EventType.LZ_HUODONG_UPDATE, EventType.ITEM_CHANGE] });
    this.on.addEvent(MsgId.S2C_44, (code, won) => {
      // The scales are recognized as the currency of the first row in the fish shop. A failed
      // answer or a hidden page leaves nothing to animate.
      this.won =
        code === 0 && this.visible
          ? won?.items.find(({ tempId }) => tempId === fishShopTable.all()[0]?.currPrice[0])?.count
          : 0;
      // With a round still on the page, `draw` starts the flight after the round has ended.
      if (!this.cast) this.animateScalesToShop();
    });
  }

  override refresh(): void {
    manager().requestState();
    this.draw();
  }

  readonly explain = (): void => this.onRuleBtnEvent('fishing');

  override update(): void {
    const { cast, shoal } = this;
    const { life } = this.stage;
    if (cast) {
      this.clock.show(cast);
      this.panel.show(cast);
    } else if (shoal) for (const i of shoal.replaceFish()) life.updateShadow(i);
    life.show();
  }

  /** Chosen pool. Default: the best one that is unlocked. */
  private get pool(): Readonly<PoolRow> | undefined {
    // `openPools` keeps the order of the table, so its last entry is the best pool only if the
    // rows are sorted by rising `need`.
    return poolTable.get(this.chosen) ?? this.openPools.at(-1);
  }

  private isOpen = ({ need }: Pick<PoolRow, 'need'>): boolean => manager().total >= need;

  private draw(): void {
    const { cast } = manager();
    const { pool } = this;
    if (!pool) return;
    this.startPanel.visible = this.sideButtons.visible = !cast;
    this.panel.visible = this.clock.visible = !!cast;
    const { free, total } = manager();
    // The key holds what the cards depend on, so they are rebuilt only when the pool or the points
    // change.
    fillIfChanged(this.pools, [pool.id, total], () =>
      poolTable
        .all()
        .map((one) => (
          <PoolCard pool={one} points={total} isChosen={one === pool} onTap={() => this.choosePool(one)} />
        )),
    );
    const { have, need, picture } = roundPrice(pool);
    const isFree = free > 0;
    // With 3 pieces of bait and a price of 5, the tag reads 3/5 and is marked as short. In a free
    // round the stock doesn't matter.
    const tag = { picture, text: isFree ? '(Free)' : `${have}/${need}`, isShort: !isFree && have < need };
    fillIfChanged(this.price, tag, () => <PriceTag {...tag} />);
    // A round that isn't the one of the last draw is new. Its pond and panel are set up once, not
    // at each redraw.
    if (cast && cast !== this.cast) {
      this.stage.life.showPond(cast, cast.pool.look);
      this.panel.beginRound(cast, !total);
    } else if (!cast && (this.cast || !this.shoal)) {
      this.shoal = new Shoal(pool.rates);
      this.stage.life.showPond(this.shoal, pool.look);
    }
    this.stage.look = (cast?.pool ?? pool).look;
    if (!cast) this.announcePool();
    // Must be read before `this.cast` is overwritten, as only the difference between the two
    // rounds shows that one has ended.
    const hasEnded = !cast && !!this.cast;
    this.cast = cast;
    // The shop button is the target of the flight, and it was hidden during the round.
    if (hasEnded) this.scheduleOnce(() => this.animateScalesToShop(), LAYOUT_SECONDS);
  }

  private get openPools(): readonly Readonly<PoolRow>[] {
    return poolTable.all().filter((pool) => this.isOpen(pool));
  }

  /** Tells the player if the last catch has unlocked another pool. */
  private announcePool(): void {
    const { openPools } = this;
    // Zero means that no round was started from this page yet, so nothing is announced. If 2 pools
    // were open at the start and 3 are now, the third one is named, and storing 3 keeps later
    // draws silent.
    if (!this.openPoolCount || openPools.length <= this.openPoolCount) return;
    this.openPoolCount = openPools.length;
    MsgManager.showText(`${openPools.at(-1)!.name} unlocked!`);
  }

  private choosePool(pool: Readonly<PoolRow>): void {
    if (!this.isOpen(pool)) {
      // With a `need` of 5000 and 3800 points, the player is told to earn 1200 more.
      const missing = withCommas(pool.need - manager().total);
      MsgManager.showText(`Earn ${missing} more points to unlock ${pool.name}`);
      return;
    }
    this.chosen = pool.id;
    this.draw();
  }

  private startRound(button: Button): void {
    const { pool } = this;
    if (!pool) return;
    const cost = roundPrice(pool);
    // A free round needs no bait. Otherwise a lack of bait ends the attempt before anything on the
    // page has changed.
    if (!manager().free && cost.have < cost.need) {
      tellShort(cost);
      return;
    }
    // Keeps this pool chosen, even if the catch unlocks another one.
    this.chosen = pool.id;
    // Counted before the round, so that `announcePool` can compare it with the number after the
    // catch.
    this.openPoolCount = this.openPools.length;
    manager().startRound(button, this.chosen);
  }

  /** Lets the scales fly to the shop, where the player can spend them. */
  private animateScalesToShop(): void {
    const [from, to] = [this.stage.node, this.btnShop.node];
    // The page may be gone by the time the icons land, so the button is checked first.
    const land = () => this.btnShop.isValid && swell(to);
    if (this.won)
      pourIcons(
        'scales',
        { node: from, x: from.width / 2, y: from.height - 40 },
        { node: to, x: 42, y: 30 },
        land,
        this.won,
      );
    // Cleared so that the message and the end of the round can't both start a flight for the same
    // scales.
    this.won = 0;
  }
}
