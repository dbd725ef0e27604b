import { EventType } from '../../core/events/event-type';
import { giftTable, PackList } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { attributesOf, pictureOf } from '../../growth/heirlooms/exhibits';
import { heirloomLevelOf, heirloomTable } from '../../growth/heirlooms/heirlooms';
import { slotIcon } from '../../items/vault/slot-icons';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Ring, RingArrow } from '../../ui/kit/showcase/ring';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { type QualityId, qualities, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { Stamp } from '../../ui/offers/stamp';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { textByKey } from '../auction/filter';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import { showGiftItems } from './chuan-jia-bao-gift-manager';
import { HeirloomFigure } from './heirloom-figure';
import { addOwnLevel } from './own-level';
import { heirloomGiftTable } from './tables';

const { good, muted } = textColor.vellum;

const giftPack = (giftId: string) => giftTable.get(giftId);

/**
 * Dialog that sells heirlooms, which all characters of the account can use. They stand in a ring that the player turns.
 */
export class ChuanJiaBaoLiBaoDlg extends BaseDialog<string | number> {
  private readonly gifts = heirloomGiftTable.all().filter(({ id }) => giftPack(id)?.type === PackList.HEIRLOOMS);
  private readonly theatre = make(Theatre, { name: 'heirlooms', tall: 200, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly ring = new Ring(
    this.theatre,
    this.gifts.map(({ heirloom }) => new HeirloomFigure(pictureOf(heirloomTable.get(heirloom)!))),
  );
  private readonly plaque = new Plaque();
  private readonly attrLay = new Bonuses();
  private readonly experience = make(Label, { look: 'heavy', color: good });
  private readonly boxName = make(Label, { look: 'heading' });
  private readonly box_price = make(Button, {
    name: 'box_price',
    size: 'small',
    style: { width: 210 },
    onTap: (button: Button) => RechargeManager.sendRechargeById(this.chosenGift.box, null, button),
  });
  private readonly soldOut = make(Stamp, { text: 'Sold out' });
  private readonly labGold = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnBuy = make(Button, {
    name: 'btnBuy',
    look: 'primary',
    grow: 1,
    children: this.labGold,
    onTap: (button: Button) => this.buyOrClaim(button),
    onRefuse: () => MsgManager.showText('You have this heirloom already'),
  });
  private readonly chest = (
    <Row gap={14} skin="row" style={{ height: 100, paddingHorizontal: 18 }}>
      <Row name="btnBox" gap={14} grow={1} onTap={() => this.previewChest()}>
        <Icon icon="chestClosed" size={70} />
        <Column gap={4}>
          {this.boxName}
          <Label look="caption" color={muted} text="Sold separately · tap to see" />
        </Column>
      </Row>
      {[this.box_price, this.soldOut]}
    </Row>
  );
  /** Number of purchases of each gift, by the gift's id. */
  private bought: ReadonlyMap<string, number> = new Map();

  view = () => (
    <DialogFrame title="Heirloom Pack" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      <Column grow={1}>
        {this.theatre}
        <RingArrow name="btnLeft" isLeft onTap={() => this.ring.turnTo(this.ring.chosenIndex - 1)} />
        <RingArrow name="btnRight" onTap={() => this.ring.turnTo(this.ring.chosenIndex + 1)} />
        {this.plaque}
      </Column>
      {this.attrLay}
      <Column align="center" gap={4}>
        {this.experience}
        <Label look="small" color={muted} text={addOwnLevel('EXP bonus only effective for Lvs 10-59')} />
        <Label look="small" color={muted} text="Heirlooms shared all of your Roles" />
      </Column>
      {this.chest}
      <Foot>{this.btnBuy}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.ring.onTurn = () => this.showChosen();
    drawnBy(this, () => this.showChosen(), { on: [EventType.CHUANJIABAO_UPDATE] });
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => this.requestPurchases());
  }

  /** Turns the ring to the wanted heirloom, or to the first one that the player lacks. */
  override refresh(wanted?: string | number): void {
    if (!this.gifts.length) return;
    const isIt = (heirloom: string) => (wanted ? heirloom === `${wanted}` : !heirloomLevelOf(heirloom));
    const first = this.gifts.findIndex(({ heirloom }) => isIt(heirloom));
    this.ring.turnTo(Math.max(0, first), 0);
    this.requestPurchases();
  }

  private get chosenGift() {
    return this.gifts[this.ring.chosenIndex]!;
  }

  private requestPurchases(): void {
    queryServer(this, MsgId.C2S_493, { it: PackList.HEIRLOOMS }, ({ list }) => {
      this.bought = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
      this.showChosen();
    });
  }

  private showChosen(): void {
    const { id, heirloom, gold, box, part } = this.chosenGift;
    const row = heirloomTable.get(heirloom)!;
    const { name: quality, onInk: color } = qualities[row.quality as QualityId];
    const facts = [
      { icon: slotIcon(part), text: textByKey(`auction_mainType_${part}`) },
      { icon: 'friends', text: 'All characters' },
    ] as const;
    this.theatre.mood = row.quality as QualityId;
    Object.assign(this.plaque, { text: row.name, color, note: quality, facts });
    this.attrLay.list = attributesOf(row, 0);
    this.experience.text = `Slay monster XP +${row.exp}%`;
    const { name = '', price: boxPrice = 0, limit = 0 } = giftPack(box) ?? {};
    this.chest.visible = !!giftPack(box);
    const isBoxLeft = limit < 0 || (this.bought.get(box) ?? 0) < limit;
    this.boxName.text = name;
    this.box_price.text = buyLabel(boxPrice);
    this.box_price.visible = isBoxLeft;
    this.soldOut.visible = !isBoxLeft;
    const price = giftPack(id)?.price;
    const isOwn = heirloomLevelOf(heirloom) > 0;
    this.btnBuy.text = isOwn ? 'Obtained' : price ? buyLabel(price, 'Buy this one') : 'Free to Obtain';
    this.btnBuy.active = !isOwn;
    this.labGold.replaceChildren(!isOwn && gold > 0 && <PriceTag icon="diamonds" text={`+${gold}`} />);
  }

  private buyOrClaim(button: Button): void {
    const { id } = this.chosenGift;
    if (giftPack(id)?.price) RechargeManager.sendRechargeById(id, null, button);
    else sendRequest(button, MsgId.C2S_497, { str: id }, () => showGiftItems(id));
  }

  private previewChest(): void {
    const pack = giftPack(this.chosenGift.box);
    if (pack) LayerManager.showDlgById(DialogName.ChuanshuoPifuBoxDlg, { boxName: pack.name, box: pack.itemId });
  }
}
