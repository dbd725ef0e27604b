import { Gathering } from '../../combat/gathering/gathering';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { getItemConfigById } from '../../items/model/item-rows';
import { pricesOfAmounts, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { shake } from '../../ui/kit/animations';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { ItemStrip } from '../../ui/rewards/item-strip';
import { uiServices } from '../../ui/services';
import { makeBossHead } from '../boss-head';
import { PriceLine } from '../price-line';
import { fubenBossTable } from '../tables';
import { markOwnChestSeen } from './own-chest';
import { makeVault } from './vault';

interface BossChest {
  /** Id of the chest as an object on the map. */
  id: string;
  bossId: string;
}

const CHEST_SIZE = 236;
const CELL_SIZE = 90;
/** Seconds between two shakes of the chest, which draw the player's attention. */
const SHAKE_SECONDS = 2;
/** Seconds after which the player can try to open the chest although its price hasn't arrived. */
const PRICE_TIMEOUT_SECONDS = 3;
const { muted, good } = textColor.vellum;

/**
 * Dialog in which the player opens the personal chest of a boss. The character stands still until the dialog closes.
 */
export class FubenBossTreasureDlg extends BaseDialog<BossChest> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private id = '';
  /** Items that the player pays to open the chest. Empty if the chest is free. */
  private price: Parameters<typeof pricesOfAmounts>[0] = [];
  private readonly chest = make(Icon, { icon: 'chestClosed', size: CHEST_SIZE });
  private readonly boss = make(Row, { gap: 14, style: { position: 'absolute', left: 18, top: 14 } });
  private readonly drops = make(Box, { style: { height: CELL_SIZE } });
  private readonly nodeCostItem = make(Row, {
    name: 'nodeCostItem',
    gap: 10,
    justify: 'center',
    style: { height: 56 },
  });
  private readonly btnOpen = make(Button, {
    name: 'btnOpen',
    text: 'Open',
    look: 'primary',
    onLost: () => this.close(),
  });
  private cancelOpenDelay?: () => void;

  view = () => (
    <Popup
      title="Boss chest"
      onClose={this.onClickCloseBtn}
      style={{ width: 710 }}
      pageStyle={{ alignItems: 'stretch', gap: 14, padding: 24 }}
    >
      <Box style={{ height: 374 }}>
        <Scene makeDrawing={makeVault} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 48 }}>
          {this.chest}
        </Row>
        {this.boss}
      </Box>
      <Panel>
        <Heading text="Drops" />
        {this.drops}
      </Panel>
      {[this.nodeCostItem, this.btnOpen]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    markOwnChestSeen();
    this.btnOpen.onTap = () => this.onOpenBossTreasure();
    this.schedule(() => shake(this.chest.node), SHAKE_SECONDS);
    // Closes the dialog with the dungeon, which may end before the player has opened the chest.
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
  }

  /** Ends the character's gathering pose, so that the character can act again, however the dialog was closed. */
  override onDestroy(): void {
    super.onDestroy();
    Gathering.onStausReset();
  }

  override refresh(treasure?: BossChest): void {
    if (!treasure) return;
    const { name = '', drops = [] } = fubenBossTable.get(treasure.bossId) ?? {};
    this.id = treasure.id;
    this.boss.replaceChildren([
      makeBossHead(treasure.bossId, 72),
      <PicturePlate>
        <Label look="heavy" color={textColor.ink.text} text={name} />
      </PicturePlate>,
    ]);
    this.drops.replaceChildren(
      <ItemStrip>
        {drops.map(([tempId]) => {
          const cell = uiServices.createItemCell(CELL_SIZE);
          cell.init({ tempId }, { showBetter: true, isShowLv: true });
          return cell;
        })}
      </ItemStrip>,
    );
    this.requestPrice();
  }

  /**
   * Requests the price of the chest. The button is busy until then, so that nobody pays a price that he hasn't seen.
   */
  private requestPrice(): void {
    this.enableButtonAfter(PRICE_TIMEOUT_SECONDS);
    queryServer(this, MsgId.C2S_541, { str: this.id }, ({ strValue, intValue }) => {
      const isPrice = !!getItemConfigById(strValue);
      // If `strValue` is no item, `intValue` is the time that the character needs to open the chest, in milliseconds.
      this.enableButtonAfter(isPrice ? 0 : intValue / 1000);
      this.price = isPrice && intValue ? [[strValue, intValue]] : [];
      this.nodeCostItem.replaceChildren(
        this.price.length ? (
          <PriceLine amounts={this.price} />
        ) : (
          isPrice && [<Label color={muted} text="Daily 1st open" />, <Label look="heavy" color={good} text="Free" />]
        ),
      );
    });
  }

  private enableButtonAfter(seconds: number): void {
    this.btnOpen.busy = true;
    this.cancelOpenDelay?.();
    this.cancelOpenDelay = this.scheduleOnce(() => (this.btnOpen.busy = false), seconds);
  }

  private onOpenBossTreasure(): void {
    const missing = pricesOfAmounts(this.price).find(({ have, need }) => have < need);
    if (missing) {
      tellShort(missing);
      return;
    }
    // After a refusal the price is requested again, and the player can retry.
    sendRequest(
      this.btnOpen,
      MsgId.C2S_542,
      { str: this.id },
      () => this.close(),
      () => this.requestPrice(),
    );
  }
}
