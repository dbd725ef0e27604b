/*
 * Shows what the sweep of one dungeon costs and starts it. `refresh` turns the server's terms into
 * a list of amounts and keeps it in `due`, next to the map's id. `showPayable` compares that list
 * with what the player owns, both on opening and whenever items or money change. A tap sends the
 * kept id, and a successful answer requests the new state of the sweeps and closes the dialog.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { zoneTable } from '../../world/maps/map-tables';
import { makeBossHead } from '../boss-head';
import { paintingRenderer } from '../places/painting-renderer';
import { PriceLine } from '../price-line';
import type { FubenRow } from '../tables';
import { type Sweep, Sweeps } from './sweeps';

/**
 * Both parts must describe the same dungeon: the title, picture and request use `fbData`, but the
 * price is looked up with the `mapId` in `qingjiaoData`.
 */
export interface SweepParams {
  fbData: FubenRow;
  qingjiaoData: Sweep;
}

type SweepPrice = Parameters<typeof pricesOfAmounts>[0];

const BROOM_ITEM_ID = 'I0020001';
const PICTURE_HEIGHT = 224;
/**
 * Each gap reduces the room for portraits: five have four gaps, so (620 - 80) / 5 gives 108 each.
 * Up to four portraits get the maximum of 130.
 */
const PORTRAIT_GAP = 20;
/** Returns the largest size with which all portraits fit side by side. */
const portraitSizeFor = (count: number): number =>
  Math.min(130, Math.floor((620 - PORTRAIT_GAP * (count - 1)) / count));
const { muted, good } = textColor.vellum;

/** Dialog that sweeps a dungeon: all its bosses are defeated without a fight. */
export class FubenQingJiaoDlg extends BaseDialog<SweepParams> {
  override kind = 'popup' as const;
  private mapId = '';
  /**
   * Kept after `refresh`, so that `showPayable` can check the same price again later. Empty if the
   * sweep costs nothing.
   */
  private due: SweepPrice = [];
  private readonly picture = make(Row, { gap: PORTRAIT_GAP, justify: 'center', style: { height: PICTURE_HEIGHT } });
  private readonly price = make(Row, { justify: 'center', style: { height: 56 } });
  private readonly btnClean = make(Button, {
    name: 'btnClean',
    text: 'Start Cleaning',
    look: 'primary',
    onLost: () => this.close(),
    onTap: () => this.sweepDungeon(),
  });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    style: { width: 694 },
    pageStyle: { alignItems: 'stretch', gap: 18, padding: 26, paddingTop: 24 },
    children: [
      this.picture,
      <Label look="heading" text="Clear this dungeon without a fight" align="center" />,
      <Label
        color={muted}
        text="Start Cleaning will automatically defeat all BOSSes in this dungeon and claim their chest rewards."
        wrap
        align="center"
      />,
      this.price,
      this.btnClean,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.showPayable(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  override refresh(params?: SweepParams): void {
    if (!params) return;
    const { fbData, qingjiaoData } = params;
    this.mapId = fbData.id;
    this.frame.title = fbData.name;
    this.picture.replaceChildren([
      <Scene makeDrawing={paintingRenderer(fbData.id)} />,
      ...fbData.boss.map((id) => makeBossHead(id, portraitSizeFor(fbData.boss.length))),
    ]);
    // Has to be set before `showPayable` runs below, which reads it.
    this.due = sweepPriceOf(qingjiaoData);
    // `isFree` only waives the money. A sweep that still takes brooms (`count` above 0) shows its
    // price instead.
    const isFree = qingjiaoData.isFree && !qingjiaoData.count;
    this.price.replaceChildren(
      isFree ? (
        <Label look="heavy" color={good} text="Free Cleaning" />
      ) : (
        this.due.length > 0 && <PriceLine amounts={this.due} />
      ),
    );
    this.showPayable();
  }

  /**
   * Changes only the button's look. `sweepDungeon` doesn't compare amounts itself.
   */
  private showPayable(): void {
    const isPayable = pricesOfAmounts(this.due).every(({ have, need }) => have >= need);
    this.btnClean.look = isPayable ? 'primary' : 'disabled';
  }

  /**
   * The callback runs only when the request succeeds, so after a refusal the dialog stays open and
   * the player can try again.
   */
  private sweepDungeon(): void {
    sendRequest(this.btnClean, MsgId.C2S_325, { str: this.mapId }, () => {
      Sweeps.requestSweeps();
      this.close();
    });
  }
}

/**
 * Returns money first, then brooms, without the parts that aren't due. With `deplete` [['10002',
 * '750']], `isFree` 0 and `count` 1 it gives ['10002', 750] and the broom's id with 1; with
 * `isFree` 1 and `count` 2 it gives only the brooms.
 */
function sweepPriceOf({ mapId, isFree, count }: Sweep): SweepPrice {
  // Only the first entry of `deplete` counts. The empty array stands in for a free sweep or a map
  // without a price, as neither `false` nor `undefined` can be destructured.
  const [money] = (!isFree && zoneTable.get(mapId)?.deplete) || [];
  const amounts = [money && ([money[0], Number(money[1])] as const), count > 0 && ([BROOM_ITEM_ID, count] as const)];
  return amounts.filter((amount) => !!amount);
}
