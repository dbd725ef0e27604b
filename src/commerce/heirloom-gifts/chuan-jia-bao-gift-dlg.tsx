import { EventType } from '../../core/events/event-type';
import { giftTable } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { Floating } from '../../growth/collections/floating';
import { attributesOf, exhibitOf, pictureOf } from '../../growth/heirlooms/exhibits';
import { heirloomTable } from '../../growth/heirlooms/heirlooms';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import { ChuanJiaBaoGiftManager } from './chuan-jia-bao-gift-manager';
import { addOwnLevel } from './own-level';

const { good, muted } = textColor.vellum;

/** Dialog for an heirloom that is sold with extra items for a day. */
export class ChuanJiaBaoGiftDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly stage = make(Stage, {
    style: { flexGrow: 0, flexBasis: 'auto', height: 500, alignSelf: 'stretch' },
  });
  private readonly floating = new Floating();
  private readonly txt_expup = make(Label, { name: 'txt_expup', look: 'heading', color: good });
  private readonly txt_att = make(Label, { name: 'txt_att', look: 'heavy' });
  private readonly goods = make(GiftCells, { size: 84 });
  private readonly btnbuy = make(Button, {
    name: 'btnbuy',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.gift && RechargeManager.sendRechargeById(this.gift.id, null, button),
  });

  view = () => {
    this.stage.theatre.place.addChild(this.floating.node);
    return (
      <Popup
        title="Heirloom Pack"
        style={{ width: 690 }}
        onClose={this.onClickCloseBtn}
        pageStyle={{ padding: 24, gap: 16 }}
      >
        {this.stage}
        <Column align="center" gap={5}>
          {this.txt_expup}
          <Label look="small" color={muted} text="Dramatically boosts EXP gain (account-wide, alt-friendly)" />
          <Label look="small" color={muted} text={addOwnLevel('EXP bonus only for Lv 10-59')} />
          {this.txt_att}
          <Label look="small" color={muted} text="Heirlooms shared all of your Roles" />
        </Column>
        <Column align="center" gap={8}>
          <Label look="caption" text="Also in this pack:" />
          {this.goods}
        </Column>
        <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnbuy}</Row>
      </Popup>
    );
  };

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), { on: [EventType.CHUANJIABAO_UPDATE, MsgId.S2C_601] });
  }

  private get gift() {
    return ChuanJiaBaoGiftManager.getInstance().currentGift;
  }

  override refresh(): void {
    const heirloom = heirloomTable.get(this.gift?.heirloom ?? '');
    const pack = giftTable.get(this.gift?.id ?? '');
    if (!heirloom || !pack) {
      this.close();
      return;
    }
    this.stage.show({ ...exhibitOf(heirloom), state: 'owned', level: undefined });
    this.floating.src = pictureOf(heirloom);
    this.txt_expup.text = `Slay monster XP +${heirloom.exp}%`;
    this.txt_att.text = attributesOf(heirloom, 0)
      .map(({ name, now }) => `${name} ${now}`)
      .join(' | ');
    this.goods.items = pack.itemId;
    this.btnbuy.text = buyLabel(pack.price);
  }
}
