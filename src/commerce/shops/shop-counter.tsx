import { timeUntilReset } from '../../core/time/periods';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { currenciesByMoneyType } from '../../ui/currencies/currencies';
import { MoneyTopView } from '../../ui/currencies/money-top-view';
import type { Drawing } from '../../ui/kit/art/drawing';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { COUNTER_HEIGHT, drawCounter, drawRoom, KEEPER_X } from './shop-room';

/** Shopkeeper's model, and the drawings behind and in front of the shopkeeper. */
export interface Shopkeeper {
  model: string;
  makeRoom: (width: number, height: number) => Drawing;
  makeFront: (width: number, height: number) => Drawing;
}

export const storekeeper: Shopkeeper = { model: 'pifu/dwarf_gardener', makeRoom: drawRoom, makeFront: drawCounter };

const CORNER_RADIUS = 18;
const KEEPER_SCALE = 1.25;

/** Head of a shop: the keeper behind a counter, a speech bubble, and how much currency the player has. */
export class ShopCounter extends Box {
  keeper: Shopkeeper = storekeeper;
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
    <Painting radius={CORNER_RADIUS} makeDrawing={this.keeper.makeRoom} style={fillParent} />,
    this.figure,
    <Painting radius={CORNER_RADIUS} makeDrawing={this.keeper.makeFront} style={fillParent} />,
    <Box skin="window" style={fillParent} />,
    <Row
      skin="speech"
      style={{ position: 'absolute', left: 212, right: 22, top: 66, height: 78, paddingHorizontal: 18 }}
    >
      {this.words}
    </Row>,
    <Row gap={10} style={{ position: 'absolute', left: 16, right: 14, bottom: 3, height: COUNTER_HEIGHT - 6 }}>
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
    this.figure.node.position.set(width * KEEPER_X, height - 36);
    this.figure.node.scale.set(KEEPER_SCALE);
  }

  set speech(text: string) {
    this.words.text = text;
  }

  set note(text: string) {
    this.remark.text = text;
  }

  /** Currency of the shop, one of `OtherMoneyType`. */
  set money(type: number) {
    this.purse.refreshMoneyType(type);
    // Hides the text "You have" if there are two currencies: they need its space.
    this.have.visible = currenciesByMoneyType[type]?.length === 1;
  }

  /** Shows something other than a currency that the player can spend. */
  set spendableAmount(held: Child) {
    this.purse.replaceChildren(held);
  }

  /** Starts the countdown until the purchase limits begin anew. */
  startCountdown(period: 'day' | 'week', pattern: string): void {
    this.timer.init(pattern, 'Ended');
    this.timer.startTimer(timeUntilReset(period));
  }
}
