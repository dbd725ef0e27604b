import { giftTable } from '../../../core/tables/packs';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { growthServices } from '../../../growth/services';
import { getCfgById, itemPicture } from '../../../items/model/item-rows';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot, Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { LongList } from '../../../ui/kit/long-list';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';

const { muted, good } = textColor.vellum;
/** Maximum height of the list: six rows, and a part of the next one. */
const MAX_LIST_HEIGHT = 680;

const sunrise = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1F4C66', '#4E94A0', '#F4DDB4') },
  { d: raysPath(width / 2, height, 22, width, 0.5), fill: '#FFF6D8', alpha: 0.2 },
  { d: circle(width / 2, height / 2, 96), fill: '#FFF6D8', alpha: 0.32 },
];

const itemName = (id: string): string => getCfgById(id)?.name ?? '';
const limitText = () => (
  <Row gap={8} justify="center">
    <Label color={muted} text="Limit:" />
    <Label color={muted} text="Account Weekly 15 purchases" />
  </Row>
);

/** Dialog for buying raid tickets. `giftId`: id of the pack. */
export class SupplyDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly contents = make(Column, { gap: 10 });
  private readonly btnBuy = make(Button, {
    name: 'buyBtn',
    look: 'primary',
    grow: 1,
    onTap: () => {
      growthServices.buyPack(Number(this.giftId));
      this.close();
    },
  });

  constructor(private readonly giftId: string) {
    super();
  }

  view = () => (
    <Popup
      title="Raid Supplies"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 190 }} justify="center" align="center">
        <Scene makeDrawing={sunrise} />
        <Icon icon="gifts" size={140} />
      </Box>
      <LongList longest={MAX_LIST_HEIGHT}>{this.contents}</LongList>
      <Foot line={limitText()}>{this.btnBuy}</Foot>
    </Popup>
  );

  override refresh(): void {
    const gift = giftTable.get(this.giftId);
    if (!gift) return;
    this.btnBuy.text = `${growthServices.priceOfPack(Number(this.giftId), `${gift.price}`)} Purchase Supplies`;
    this.contents.replaceChildren(
      gift.itemId.map(([id, count], i) => (
        <Row skin="row" gap={16} style={{ height: 96, paddingHorizontal: 18, paddingBottom: 4 }}>
          <Image src={itemPicture(id)} style={{ width: 60, height: 60 }} />
          <Column grow={1} gap={4}>
            <Label look="heavy" text={i ? itemName(id) : 'Instant Gain'} fit />
            {!i && <Label look="small" color={muted} text={itemName(id)} />}
          </Column>
          <Label look="heading" color={good} text={` + ${count}`} />
        </Row>
      )),
    );
  }
}
