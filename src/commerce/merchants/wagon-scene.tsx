import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MoneyTopView } from '../../ui/currencies/money-top-view';
import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { shopCurrency } from './merchant-shops';
import { drawWagon } from './wagon';

/** Height of the wagon's picture, and of the strip at its bottom, in pixels. */
export const WAGON_HEIGHT = 296;
export const STRIP_HEIGHT = 48;

/** Picture of the merchant with his wagon, and how much of the shop's currency the player has. */
export class WagonScene extends Box {
  private readonly merchant = new UISpineComp();
  private readonly purse = make(MoneyTopView, {});

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, height: WAGON_HEIGHT };
  }

  view = () => [
    <Scene makeDrawing={drawWagon} />,
    this.merchant,
    <Row gap={10} style={{ position: 'absolute', right: 14, bottom: 5, height: STRIP_HEIGHT }}>
      <Label look="plate" color={textColor.ink.text} text="You have" />
      {this.purse}
    </Row>,
  ];

  onLoad(): void {
    this.merchant.node.position.set(112, WAGON_HEIGHT - 66);
    this.merchant.node.scale.set(1.42);
    this.merchant.play('pifu/ashborn_lantern5', 'idle');
  }

  /** Key of the open shop, whose currency is shown. */
  set shop(key: string) {
    this.purse.refreshMoneyType(shopCurrency[key] ?? 0);
  }
}
