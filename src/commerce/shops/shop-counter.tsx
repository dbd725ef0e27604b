import { restOf } from '../../core/time/periods';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { moneySets } from '../../ui/currencies/currencies';
import { MoneyTopView } from '../../ui/currencies/money-top-view';
import type { Drawing } from '../../ui/kit/art/drawing';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { COUNTER, front, MIDDLE, room } from './shop-room';

/** Who stands behind it, and where. */
export interface Keeper {
  model: string;
  makeRoom: (width: number, height: number) => Drawing;
  makeFront: (width: number, height: number) => Drawing;
}

export const storekeeper: Keeper = { model: 'pifu/dwarf_gardener', makeRoom: room, makeFront: front };

const ROUND = 18;
const SCALE = 1.25;

/** The keeper between his shelves and his counter, on which lies what the player can spend. */
export class ShopCounter extends Box {
  keeper: Keeper = storekeeper;
  private readonly figure = new UISpineComp();
  private readonly words = make(Label, { look: 'body', wrap: true, maxLines: 2 });
  private readonly timer = make(TimerComp, { look: 'heavy', color: textColor.ink.text });
  private readonly purse = make(MoneyTopView, {});
  private readonly have = make(Label, { look: 'small', color: textColor.ink.text, text: 'You have' });
  private readonly remark = make(Label, { look: 'small', color: '#F3DDBB', fit: true });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 232, flexShrink: 0 };
  }

  view = () => [
    <Painting radius={ROUND} makeDrawing={this.keeper.makeRoom} style={whole} />,
    this.figure,
    <Painting radius={ROUND} makeDrawing={this.keeper.makeFront} style={whole} />,
    <Box skin="window" style={whole} />,
    <Row
      skin="speech"
      style={{ position: 'absolute', left: 212, right: 22, top: 66, height: 78, paddingHorizontal: 18 }}
    >
      {this.words}
    </Row>,
    <Row gap={10} style={{ position: 'absolute', left: 16, right: 14, bottom: 3, height: COUNTER - 6 }}>
      <Column grow={1}>
        <Row gap={8}>
          <Icon icon="time" size={28} />
          {this.timer}
        </Row>
        {this.remark}
      </Column>
      {[this.have, this.purse]}
    </Row>,
  ];

  onLoad(): void {
    this.purse.style = { flexWrap: 'nowrap' };
    this.figure.play(this.keeper.model, 'idle');
  }

  onResize(width: number, height: number): void {
    this.figure.node.position.set(width * MIDDLE, height - 36);
    this.figure.node.scale.set(SCALE);
  }

  set says(text: string) {
    this.words.text = text;
  }

  set note(text: string) {
    this.remark.text = text;
  }

  /** One of `OtherMoneyType`. */
  set money(type: number) {
    this.purse.refreshMoneyType(type);
    // Two purses need its room.
    this.have.visible = moneySets[type]?.length === 1;
  }

  /** What the player can spend, where that is no money. */
  set held(held: Child) {
    this.purse.refill(held);
  }

  /** Until the limits begin anew. */
  countTo(period: 'day' | 'week', pattern: string): void {
    this.timer.init(pattern, 'Ended');
    this.timer.startTimer(restOf(period));
  }
}
