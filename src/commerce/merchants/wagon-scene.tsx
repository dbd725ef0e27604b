import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MoneyTopView } from '../../ui/currencies/money-top-view';
import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { moneyOf } from './merchant-shops';
import { wagon } from './wagon';

/** How high the picture is, and the strip at its foot. */
export const WAGON = 296;
export const STRIP = 48;

/** The merchant before his wagon, with what the player can spend there. */
export class WagonScene extends Box {
  private readonly merchant = new UISpineComp();
  private readonly purse = make(MoneyTopView, {});

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, height: WAGON };
  }

  view = () => [
    <Scene makeDrawing={wagon} />,
    this.merchant,
    <Row gap={10} style={{ position: 'absolute', right: 14, bottom: 5, height: STRIP }}>
      <Label look="plate" color={textColor.ink.text} text="You have" />
      {this.purse}
    </Row>,
  ];

  onLoad(): void {
    this.merchant.node.position.set(112, WAGON - 66);
    this.merchant.node.scale.set(1.42);
    this.merchant.play('pifu/ashborn_lantern5', 'idle');
  }

  /** One of the merchant's shops. */
  set shop(key: string) {
    this.purse.refreshMoneyType(moneyOf[key] ?? 0);
  }
}
