import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import { Pressable } from '../../../engine/touch/pressable';
import { Box, Column, Row, whole } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Veil } from '../../../ui/kit/float';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Rays } from '../../../ui/kit/rays';
import { RichText } from '../../../ui/kit/rich-text';
import { qualities, textColor } from '../../../ui/kit/theme';
import { qualityNames, qualityOf, skillNameOf } from '../runes';
import { altar } from '../stones/altar';
import { RuneRing } from '../stones/rune-ring';
import { RuneStone } from '../stones/rune-stone';
import { Summons, type Won } from './summons';

const SIDE = 726;
const MIDDLE = SIDE / 2;
const RADIUS = 256;
const STONE = 112;
const BEST = 196;
/** Its rays stay within the inner circle. */
const LIGHT = 168;
/** Turns a second while stones are turned over, and afterwards. */
const SPEED = { turning: 0.1, resting: 1 / 90 };
/** Seconds until the first one is turned over, and from one to the next. Stones without a picture wait a little more. */
const FIRST = 0.6;
const EACH = 0.32;
const PATIENCE = 1.5;
/** The best one waits for a breath, while its light shines out from below it. */
const PAUSE = 1;

/** Stones lie on their faces in a ring that turns. One after the other is turned over, the best one last. */
export class SummonShow extends Component {
  private readonly stage = make(Box, { style: { width: SIDE, height: SIDE } });
  private readonly title = make(Label, { look: 'title' });
  private readonly about = make(Label, { look: 'toast', color: textColor.ink.muted });
  private readonly hint = make(Label, { color: textColor.ink.disabled, text: 'Tap to reveal all' });
  private readonly buttons = make(Row, { gap: 24 });
  private readonly lbCallHint = make(RichText, { name: 'lbCallHint', ground: 'ink', align: 'center' });
  private stones: readonly RuneStone[] = [];
  private ring?: RuneRing;
  private rays?: Rays;
  private opened = 0;
  private stop = () => {};
  /** Shows the button for more. */
  makeAgain: () => Button | undefined = () => undefined;
  onDone = () => {};

  view = () => {
    const veil = make(Veil, { strength: 0.96, style: { top: -40 } });
    Object.assign(veil.node.addComponent(Pressable), { firm: true, silent: true, onTap: () => this.openAll() });
    this.style = { ...whole, flexDirection: 'column', alignItems: 'center', justifyContent: 'center', gap: 34 };
    return [
      veil,
      this.stage,
      <Column align="center" gap={16} style={{ height: 96 }}>
        {this.title}
        {this.about}
      </Column>,
      <Column align="center" gap={22} style={{ height: 130 }}>
        {[this.hint, this.buttons, this.lbCallHint]}
      </Column>,
    ];
  };

  /** The best one last. `isSkipped`: all of them lie open from the start. */
  show(won: readonly Won[], isSkipped: boolean): void {
    const best = won.at(-1)!;
    this.stones = won.map((one) => new RuneStone(one === best ? BEST : STONE, one.row, one.fragments));
    this.ring = new RuneRing(this.stones.slice(0, -1), RADIUS, SPEED.turning);
    this.rays = new Rays(LIGHT, qualities[qualityOf(best.row)].rimLight);
    this.rays.node.alpha = 0;
    this.stage.refill(make(Painting, { style: whole, radius: MIDDLE, makeDrawing: altar(RADIUS, STONE) }));
    for (const { node } of [this.rays, this.ring, this.stones.at(-1)!]) {
      node.position.set(MIDDLE);
      this.stage.node.addChild(node);
    }
    this.opened = 0;
    this.title.text = this.about.text = '';
    this.setEnd(false);
    this.stop();
    if (isSkipped) {
      this.opened = this.stones.length;
      this.end();
      return;
    }
    for (const stone of this.stones) stone.isOpen = false;
    this.stop = this.scheduleOnce(() => this.begin(PATIENCE), FIRST);
  }

  private begin(patience: number): void {
    if (patience <= 0 || this.stones.every(({ isReady }) => isReady)) this.openNext();
    else this.stop = this.scheduleOnce(() => this.begin(patience - EACH), EACH);
  }

  private openNext(): void {
    const stone = this.stones[this.opened++]!;
    stone.turn();
    this.tell(stone);
    const left = this.stones.length - this.opened;
    if (!left) {
      this.end();
      return;
    }
    if (left === 1) move(this.rays!.node, this).to(PAUSE, { alpha: 0.6 }, 'sineIn').start();
    this.stop = this.scheduleOnce(() => this.openNext(), left === 1 ? PAUSE : EACH);
  }

  /** The player doesn't want to wait. */
  private openAll(): void {
    const closed = this.stones.slice(this.opened);
    if (!closed.length) return;
    this.stop();
    for (const stone of closed) stone.turn();
    this.opened = this.stones.length;
    this.end();
  }

  private tell({ row }: RuneStone): void {
    this.title.text = row.name;
    this.title.color = qualities[qualityOf(row)].onInk;
    this.about.text = `${qualityNames[row.quality]} rune for ${skillNameOf(row)}`;
  }

  private end(): void {
    this.tell(this.stones.at(-1)!);
    this.ring!.speed = SPEED.resting;
    const { node } = this.rays!;
    stopMotions(node);
    move(node, this).to(0.2, { alpha: 1 }, 'quadOut').start();
    const { epicIn, legendIn } = Summons.getInstance().info;
    const isLegend = legendIn <= epicIn;
    const text = isLegend ? LanguageConst.fuwenHint2 : LanguageConst.fuwenHint1;
    this.lbCallHint.text = StringUtils.formatStr(text, isLegend ? legendIn : epicIn);
    this.buttons.refill([
      <Button name="btnDone" text="Done" style={{ width: 250 }} onTap={() => this.onDone()} />,
      this.makeAgain(),
    ]);
    this.setEnd(true);
  }

  private setEnd(isOver: boolean): void {
    this.hint.visible = !isOver;
    this.buttons.visible = this.lbCallHint.visible = isOver;
  }
}
