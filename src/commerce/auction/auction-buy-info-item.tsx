import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getEquipConfigById } from '../../items/model/item-rows';
import { gearKindText } from '../../items/model/piece';
import { ItemCell, qualityOf } from '../../items/widgets/item-cell';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, qualities, textColor } from '../../ui/kit/theme';
import '../../ui/rewards/skins';
import { setShownItem } from '../../ui/widgets/shown-item';
import type { OfferGroup } from './auction-manager';
import { resultColumnWidths } from './columns';
import { currencyOf } from './money';

const { good, bad, muted } = textColor.vellum;

/** Row in the search result of the auction: all offers of one item, with the lowest price. */
export class AuctionBuyInfoItem extends Row {
  onOpen?: (ware: OfferGroup) => void;
  private ware?: OfferGroup;
  private readonly cell = make(ItemCell, { size: 84 });
  private readonly title = make(Label, { look: 'heavy', wrap: true, maxLines: 2 });
  private readonly kind = make(Label, { look: 'small', color: muted, fit: true });
  private readonly level = make(Label, { look: 'heavy' });
  private readonly price = make(Label, { look: 'heading' });
  private readonly money = make(Icon, { size: 36 });
  private readonly count = make(Label, { color: muted });

  constructor(node?: Node) {
    super(node);
    this.skin = 'card';
    this.style = { flexGrow: 1, paddingLeft: 14, paddingRight: 16, paddingBottom: 4 };
    const open = () => this.ware && this.onOpen?.(this.ware);
    this.onTap = open;
    this.cell.registerHandler(open);
  }

  view = () => [
    this.cell,
    <Column grow={1} gap={5} style={{ marginLeft: 14, marginRight: 6 }}>
      {this.title}
      {this.kind}
    </Column>,
    <Row style={resultColumnWidths.level}>{this.level}</Row>,
    <Row gap={6} style={resultColumnWidths.price}>
      {this.price}
      {this.money}
    </Row>,
    <Row style={resultColumnWidths.count}>{this.count}</Row>,
    <SkinPicture skin="more" tint={color.vellum5} style={{ marginLeft: 12 }} />,
  ];

  show(ware: OfferGroup): void {
    const { itemId, name, type, item, level, lessCost, totalNum } = ware;
    const row = getEquipConfigById(itemId);
    const needed = row?.needLv ?? 0;
    this.ware = ware;
    setShownItem(this.node, `${itemId} ${level} ${type}`);
    this.cell.init(item, { showBetter: true, showNotWear: true, showLock: true, isShowLv: true });
    this.title.text = this.name = name;
    this.title.color = qualities[qualityOf(row?.quality ?? 0)].onVellum;
    this.kind.text = row ? gearKindText(row, ' · ') : '';
    this.level.text = `${level || needed}`;
    this.level.color = GlobalData.playerData.level >= needed ? good : bad;
    this.price.text = MyUtils.formatNum2(lessCost);
    this.money.icon = currencyOf(type).icon;
    this.count.text = `×${totalNum}`;
  }
}
