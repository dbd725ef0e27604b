/*
 * Shows one company for hire, with its leader's portrait, name, power and price. The data arrives
 * on two paths: `updateByDataSource` fills in what belongs to the company itself, while
 * `showPrice` is called from outside, because the currencies depend on the raid and the company
 * knows only the amount. The row doesn't hire by itself but hands its company to `onRecruit`.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Body } from '../../net/bodies';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swell } from '../../ui/kit/animations';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { IconButton } from '../../ui/kit/icon-button';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import './icons';

const { muted } = textColor.vellum;

export type Company = Body<'SoldierRecruitInfo'>;

/** Row for a mercenary company that can be hired. Favourites have a medal. */
export class YongbingRecruitItem extends ListRow<Company> {
  /**
   * Set by the owner of the list. Without it, a tap on the recruit button does nothing.
   */
  onRecruit?: (company: Company) => void;
  private readonly head = make(Head, { size: 80 });
  private readonly medal = make(Icon, {
    name: 'favourite',
    icon: 'favourite',
    size: 40,
    style: { position: 'absolute', left: -10, top: -8 },
  });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly txtPower = make(Label, { look: 'caption', color: muted });
  /**
   * Stays empty until `showPrice` fills it.
   */
  private readonly price = make(Row, { name: 'price', gap: 6, style: { marginLeft: 12 } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 112, gap: 14, paddingHorizontal: 16, paddingBottom: 4 };
  }

  /**
   * The tap handlers read `dataSource` at the time of the tap, so they follow the row when it gets
   * another company.
   */
  view = () => [
    <Row>{[this.head, this.medal]}</Row>,
    <Column grow={1} gap={8} style={{ minWidth: 0 }}>
      {this.txtName}
      <Row gap={6}>
        <Icon icon="power" size={26} />
        {[this.txtPower, this.price]}
      </Row>
    </Column>,
    <IconButton
      name="btn_look"
      icon="view"
      onTap={() => LayerManager.showDlgById(DialogName.HuanJingRankDetailsDlg, this.dataSource)}
    />,
    <Button
      name="btnRecruit"
      text="Recruit"
      look="primary"
      size="small"
      style={{ width: 128, paddingHorizontal: 8 }}
      onTap={() => this.dataSource && this.onRecruit?.(this.dataSource)}
    />,
  ];

  /** Highlights the medal of a company that has just become a favourite. */
  highlightMedal(): void {
    swell(this.medal.node, this);
  }

  /** Shows the price of the company in each of these currencies. */
  showPrice(currencies: readonly string[]): void {
    // One amount serves for all currencies. It is read from `dataSource`, so the company has to be
    // set before this call; without a company the amount is 0.
    const price = MyUtils.formatNum2(this.dataSource?.price ?? 0);
    // Replaces the earlier content, so repeated calls for the same row don't pile up prices. With
    // no currencies, just the caption remains.
    this.price.replaceChildren([
      <Label look="caption" color={muted} text="Cost:" />,
      currencies.map((money) => [
        <Image frame={GameUtils.getMoneyImg(money)} style={{ width: 28, height: 28 }} />,
        <Label look="caption" text={price} />,
      ]),
    ]);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { teamId, name, power, playerInfo, isCollect } = this.dataSource;
    // Names the row after its team, so that it can be told apart from rows with the same layout.
    this.name = teamId;
    // The first entry of `playerInfo` counts as the leader. The list may be empty or the entry may
    // lack `playerMsg`, hence the check before the portrait is shown.
    const leader = playerInfo[0]?.playerMsg;
    if (leader) this.head.show(personOf(leader));
    // Set on each update, in both directions, so a row that passes from a favourite to another
    // company loses the medal.
    this.medal.visible = isCollect === 1;
    this.txtName.text = GameUtils.getRealName(name);
    this.txtPower.text = MyUtils.formatNum2(power);
  }
}
