/*
 * Draws a tappable banner with a title and a preview of the first top-up gift: one item per day,
 * taken from the first tier that firstChargeTiers returns. The view holds a fixed row for the
 * days, which starts empty. Whoever owns the banner calls updateGifts to fill that row and to show
 * or hide the whole box, and calls it again when purchases change.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { hasBoughtNothing } from '../../hud/offers/first-recharge';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { color, textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { firstChargeTiers } from './first-charge';

const { ink } = textColor;
const [FIRST_DAY_SIZE, LATER_DAY_SIZE] = [104, 86];

const drawSky = (width: number, height: number): Drawing => {
  const middle = width * 0.68;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2E2A66', '#6A3FA0', '#3B2A6E') },
    { d: raysPath(middle, height / 2, 20, width), fill: '#FFFFFF', alpha: 0.08 },
    { d: circle(middle, height / 2, 118), fill: '#FFFFFF', alpha: 0.08 },
    { d: `M${width - 32} ${height / 2 - 12}l11 12l-11 12`, line: color.gold5, width: 5 },
  ];
};

/** Banner above the amounts: the gifts that come with the first top-up. A tap opens their dialog. */
export class FirstTopUp extends Box {
  private readonly days = make(Row, { gap: 10, align: 'flex-end' });

  constructor(node?: Node) {
    super(node);
    this.name = 'firstTopUp';
    this.style = { height: 206, flexDirection: 'column' };
    this.onTap = () => LayerManager.showDlgById(DialogName.ShouChongDlg);
  }

  view = () => [
    <Scene makeDrawing={drawSky} />,
    <Row gap={12} grow={1} style={{ paddingLeft: 28, paddingRight: 46 }}>
      <Column grow={1} gap={10}>
        <Label look="title" color={ink.title} text="First Top-up" />
        <Label look="caption" color={ink.text} wrap maxLines={2} text="Any amount also brings you these three gifts" />
      </Column>
      {this.days}
    </Row>,
  ];

  /**
   * Rebuilds the days from the current player data, even while the banner is hidden. Without a
   * tier, goods is empty and the row ends up with no days. Each day shows just its first item, and
   * index 0 gets the larger cell.
   */
  updateGifts(): void {
    this.visible = hasBoughtNothing();
    const { goods = [] } = firstChargeTiers()[0] ?? {};
    this.days.replaceChildren(
      goods.map((day, i) => (
        <Column align="center" gap={8}>
          {make(GiftCells, { size: i ? LATER_DAY_SIZE : FIRST_DAY_SIZE, items: day.slice(0, 1) })}
          <Label look="nameTag" color={ink.gold} text={`Day ${i + 1}`} />
        </Column>
      )),
    );
  }
}
