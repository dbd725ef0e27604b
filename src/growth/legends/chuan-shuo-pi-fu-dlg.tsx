/*
 * Sells legendary outfits and shows what the one in the middle of the ring gives, contains and
 * costs. The list of outfits is shared by index with the ring, so the ring's chosen index also
 * picks the row to draw. `draw` fills the plaque, bonuses, goods and buy button from that row; it
 * runs on opening, on a turn of the ring, and after the server has answered about purchases.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { hasLegendsLeft } from '../../hud/offers/legends';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Ring, RingArrow } from '../../ui/kit/showcase/ring';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { type QualityId, qualities, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import '../icons';
import { buyPack } from '../mounts/mount-pop-dlg';
import { attributeLines } from '../mounts/mounts';
import { growthServices } from '../services';
import { outfitEffectTable } from './legend-tables';
import { hasOutfitWithStars, outfitsForSale } from './legends';
import { OutfitFigure } from './outfit-figure';

/** Opens the page where the player can put on an outfit that he has bought. */
const openOutfits = () => LayerManager.showDlgById(DialogName.HuanhuaDlg, { tab: 1, subtab: 2 });

/** Buys the pack with an outfit. Asks first if the player has the outfit with all stars already. */
function buyOutfit({ row: { giftId, box }, outfit }: ReturnType<typeof outfitsForSale>[number]): void {
  const buyIt = () => buyPack(giftId, box);
  // This looks at the outfit itself, whereas the buy button goes by `chuanshuoPifuStatus`. The two
  // can differ, so an outfit that is still offered may already be owned with its stars.
  if (hasOutfitWithStars(outfit))
    PopManager.showPop('You already have this outfit with all stars. Purchase it for the chest only?', buyIt);
  else buyIt();
}

/**
 * Dialog with the legendary outfits, which are sold for real money. They stand in a ring: the one in the middle is for
 * sale.
 */
export class ChuanShuoPiFuDlg extends BaseDialog {
  /**
   * Worked out once for each dialog, for the race that the player has at that time. The ring's
   * figures are made from this same list and in the same order, which `chosenOutfit` relies on.
   */
  private readonly legends = outfitsForSale();
  private readonly theatre = make(Theatre, { tall: 200, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly plaque = new Plaque();
  private readonly ring = new Ring(
    this.theatre,
    this.legends.map(({ model }) => new OutfitFigure(model)),
  );
  private readonly attrLay = new Bonuses();
  private readonly special = make(Label, { look: 'heavy', color: qualities[5].onVellum });
  private readonly labLimit = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly labBox = make(Label, { look: 'caption', color: textColor.vellum.muted, align: 'center' });
  private readonly goods = make(GiftCells, { size: 84, wraps: true });
  private readonly btnBuy = make(Button, { name: 'btnBuy', look: 'primary', grow: 1 });

  /**
   * Only places the fields. `draw` changes them where they are, so a turn of the ring needs no new
   * tree.
   */
  view = () => (
    <DialogFrame title="Legendary Outfits" onClose={this.onClickCloseBtn}>
      <Column grow={1} gap={12}>
        <Column grow={1}>
          {this.theatre}
          <RingArrow name="btnPageLeft" isLeft onTap={() => this.turnRing(-1)} />
          <RingArrow name="btnPageRight" onTap={() => this.turnRing(1)} />
          {this.plaque}
        </Column>
        {this.attrLay}
        <Row gap={10} justify="center" style={{ height: 40 }}>
          <Icon icon="finest" size={36} />
          {this.special}
        </Row>
        {this.labBox}
        <Row gap={14} justify="center">
          <Row name="btnBox" onTap={() => this.openBox()}>
            <Icon icon="chestClosed" size={72} />
          </Row>
          {this.goods}
        </Row>
        <Foot
          line={
            <Row justify="space-between" style={{ height: 40 }}>
              <Label look="caption" color={textColor.vellum.muted} text="Unlocked skin bonus auto-activate" />
              {this.labLimit}
            </Row>
          }
        >
          {this.btnBuy}
        </Foot>
      </Column>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // After a payment the server is asked again, instead of marking the outfit as bought here.
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => void this.loadPurchases());
  }

  override refresh(): void {
    // Set before the first drawing, so that later turns update the texts and the button along with
    // the figures.
    this.ring.onTurn = () => this.draw();
    // Draws at once with what is known, so that the dialog doesn't stay blank until the server
    // answers.
    this.draw();
    void this.loadPurchases();
  }

  private get chosenOutfit() {
    // Undefined if no outfit is for sale. `draw` then stops early, and `openBox` passes no row.
    return this.legends[this.ring.chosenIndex];
  }

  /** Asks the server which outfits the player has bought. */
  private async loadPurchases(): Promise<void> {
    const isLeft = await hasLegendsLeft();
    // The dialog may have been closed during the wait.
    if (this.isValid) this.draw();
    // Only an exact `false` announces that nothing is left to buy; another result stays silent.
    // The event goes out even if the dialog is gone by then.
    if (isLeft === false) EventCenter.instance.emit(EventType.CHUANSHUO_PIFY_ALLGET);
  }

  private turnRing(way: number): void {
    // Doesn't wrap at the ends: a step left from index 0 asks the ring for -1.
    this.ring.turnTo(this.ring.chosenIndex + way);
  }

  private draw(): void {
    const { chosenOutfit: chosen } = this;
    if (!chosen) return;
    const { id, name, job, quality, special, limit, price, giftId, boxName, box, magics, magicsPars } = chosen.row;
    this.theatre.mood = quality as QualityId;
    const { onInk: color } = qualities[quality as QualityId];
    // A row without a job is for all classes.
    const note = job ? `[${LanguageConst.vocation[job]} Only]` : 'All Classes';
    const facts = [
      { icon: 'time', text: 'Permanent' },
      { icon: 'collection', text: `Outfit ${this.ring.chosenIndex + 1} of ${this.legends.length}` },
    ] as const;
    Object.assign(this.plaque, { text: name, color, note, facts });
    this.attrLay.list = attributeLines(magics, magicsPars);
    // The first part picks the text of the effect, the second is the number put into it. An effect
    // without a row leaves the line empty.
    const [kind, value] = special;
    this.special.text = StringUtils.formatStr(outfitEffectTable.get(kind)?.specialAttrDesc ?? '', value);
    this.labBox.text = `Also in the pack: ${boxName}`;
    this.goods.items = box;
    // An outfit that the status map doesn't contain counts as not bought.
    const isOwn = GlobalData.playerData.chuanshuoPifuStatus.get(id) === true;
    // Only whether it is bought is known here, not how often. With a limit of 1 the line reads 0/1
    // or 1/1.
    this.labLimit.text = `Purchase limit: ${isOwn ? limit : 0}/${limit} bought`;
    // An owned outfit can be put on only while the appearance feature is open. That gives the
    // button three states: go to the outfits, already obtained, or buy at the shown price.
    const canWear = isOwn && services.isOpenById('so_waiguan');
    const offer = `Buy · ${growthServices.priceOfPack(giftId, price)}`;
    this.btnBuy.text = canWear ? 'To Your Outfits' : isOwn ? 'Obtained' : offer;
    // Inactive in just one case: the outfit is owned, but the appearance feature is still closed.
    this.btnBuy.active = canWear || !isOwn;
    this.btnBuy.onTap = canWear ? openOutfits : () => buyOutfit(chosen);
    this.btnBuy.onRefuse = () => MsgManager.showText('You already have this outfit');
  }

  private openBox(): void {
    // Hands over the whole row, from which the popup takes the chest's name and content and the
    // outfit's name.
    LayerManager.instance?.showDlg(DialogName.ChuanshuoPifuBoxDlg, this.chosenOutfit?.row);
  }
}
