/*
 * Shows the heirlooms in a showcase and lets the player upgrade an owned one or view the offer for
 * one that isn't owned. `draw` rebuilds the map from exhibits to table rows and hands the exhibits
 * to the showcase, which asks `detailsFor` for the texts, costs and buttons of an exhibit. Level 0
 * means not owned throughout. An upgrade is only requested here; the page changes when the update
 * event arrives.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { missingOrGoalText, pricesOfAmounts, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { canOpenFeature, openFeature } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { Label } from '../../ui/kit/label';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import type { ExhibitDetails } from '../../ui/kit/showcase/exhibition';
import { Showcase } from '../../ui/kit/showcase/showcase';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Floating } from '../collections/floating';
import { priceOfStep } from '../steps';
import { missingLevelText } from '../widgets/missing-level-text';
import { bonusesOf, exhibitOf, pictureOf } from './exhibits';
import { HEIRLOOM_TYPE, type HeirloomRow } from './heirloom-rules';
import { heirloomLevelOf, heirloomStepRow, heirloomTable } from './heirlooms';

/** Id of the feature that opens the shop for heirlooms. */
const HEIRLOOM_SHOP_FEATURE_ID = 'so_chuanjiabaolibao2';
const MAX_LEVEL_TEXT = 'Max Lv Reached!';

/**
 * Opens the offer for this heirloom directly if the shop is available, and otherwise leaves it to
 * `openFeature` to respond.
 */
function openHeirloomOffer(id: string): void {
  if (canOpenFeature(HEIRLOOM_SHOP_FEATURE_ID)) LayerManager.showDlgById(DialogName.ChuanJiaBaoLiBaoDlg, id);
  else openFeature(HEIRLOOM_SHOP_FEATURE_ID);
}

/**
 * Page with the heirlooms. They make all characters of the account stronger, and give low-level ones more experience.
 */
export class ChuanJiaBaoView extends BaseView {
  private readonly floating = new Floating();
  /**
   * Leads back from an exhibit to its row. A `Map` compares objects by identity, so the showcase
   * has to hand back the same exhibit objects that `draw` gave it; the `!` below relies on that.
   */
  private readonly rows = new Map<Exhibit, Readonly<HeirloomRow>>();
  private readonly showcase = make(Showcase, {
    makeDetails: (exhibit) => this.detailsFor(this.rows.get(exhibit)!),
  });

  view = () => {
    this.showcase.stage.theatre.place.addChild(this.floating.node);
    return this.showcase;
  };

  override onLoad(): void {
    // The returned function is kept for an update that arrives while the page is hidden.
    const redraw = drawnBy(this, () => this.draw(), {
      on: [EventType.ITEM_CHANGE],
      attributes: [NET_ATT.net_lv],
      money: true,
    });
    // Redraws at once, so that the player can't tap a price that was just paid.
    this.on.addEvent(EventType.CHUANJIABAO_UPDATE, () => (this.node.isShown ? this.draw() : redraw()));
  }

  override refresh(): void {
    this.draw();
  }

  private draw(): void {
    // The map has to be complete before `setData`, because the showcase looks up details through
    // it.
    this.rows.clear();
    for (const row of heirloomTable.all()) this.rows.set(exhibitOf(row), row);
    this.showcase.setData([...this.rows.keys()]);
  }

  private detailsFor(row: Readonly<HeirloomRow>): ExhibitDetails {
    const lv = heirloomLevelOf(row.id);
    // An heirloom that isn't owned shows the power of level 1, as a preview of what it would give.
    const now = heirloomStepRow(row.id, Math.max(1, lv));
    // At level 3 this is the row of level 4. It is undefined both at the highest level and at
    // level 0, so the code below uses `lv` to tell the two apart.
    const next = lv ? heirloomStepRow(row.id, lv + 1) : undefined;
    // Text that says what blocks the upgrade; `makeUpgrade` takes an empty one as no obstacle. At
    // level 0 it is set too, but not shown.
    const lacks = next ? missingLevelText(next.playerLv) : MAX_LEVEL_TEXT;
    const prices = next ? pricesOfAmounts(priceOfStep(next)) : [];
    // A side effect of asking for details: the floating picture follows the exhibit that they are
    // made for.
    this.floating.src = pictureOf(row);
    return {
      bonuses: bonusesOf(row, lv),
      facts: [
        { icon: 'friends', text: 'Shared' },
        { icon: 'power', text: `Power +${(now?.power ?? 0).toLocaleString('en')}` },
      ],
      line: next ? (
        <CostLine text={missingOrGoalText('Next level', prices)} costs={prices} lacks={lacks} />
      ) : (
        <Row justify="center" style={{ height: 56 }}>
          <Label color={textColor.vellum.muted} text={lv ? MAX_LEVEL_TEXT : 'Shared by all your characters'} />
        </Row>
      ),
      buttons: lv ? (
        this.makeUpgrade(row, lacks)
      ) : (
        <Button name="btnOffer" text="View Offer" look="primary" grow={1} onTap={() => openHeirloomOffer(row.id)} />
      ),
    };
  }

  /**
   * A missing level or the highest level takes precedence over a missing price: the refusal names
   * the price only if `lacks` is empty.
   */
  private makeUpgrade({ id }: HeirloomRow, lacks: string) {
    const next = heirloomStepRow(id, heirloomLevelOf(id) + 1);
    // The first price that the player can't pay, such as 3 owned of 5 needed; undefined if all are
    // covered or there is no next level.
    const short = next && pricesOfAmounts(priceOfStep(next)).find(({ have, need }) => have < need);
    return (
      <Button
        name="btnUpgrade"
        text="Upgrade"
        look="primary"
        grow={1}
        active={!lacks && !short}
        onRefuse={() => (short && !lacks ? tellShort(short) : MsgManager.showText(lacks))}
        onTap={(button) => sendRequest(button, MsgId.C2S_525, { intValue: HEIRLOOM_TYPE, strValue: id })}
      />
    );
  }
}
