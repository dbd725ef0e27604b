import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { Pressable } from '../../../engine/touch/pressable';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { Veil } from '../../../ui/kit/overlays';
import { Painting } from '../../../ui/kit/painting';
import { Rays } from '../../../ui/kit/rays';
import { RichText } from '../../../ui/kit/rich-text';
import { qualities, textColor } from '../../../ui/kit/theme';
import { qualityOf, runeQualityNames, skillNameOf } from '../runes';
import { altar } from '../stones/altar';
import { RuneRing } from '../stones/rune-ring';
import { RuneStone } from '../stones/rune-stone';
import { type SummonedRune, Summons } from './summons';

const STAGE_SIZE = 726;
const STAGE_MIDDLE = STAGE_SIZE / 2;
const RING_RADIUS = 256;
const STONE_SIZE = 112;
const BEST_STONE_SIZE = 196;
/** Radius of the light rays, which stay within the inner circle. */
const RAYS_RADIUS = 168;
/** Turns per second while stones are turned over, and afterwards. */
const RING_SPEED = { turning: 0.1, resting: 1 / 90 };
/** Seconds until the first stone is turned over. */
const FIRST_STONE_SECONDS = 0.6;
/** Seconds from one stone to the next. */
const NEXT_STONE_SECONDS = 0.32;
/** Maximum seconds to wait for pictures that aren't loaded yet. */
const MAX_PICTURES_WAIT_SECONDS = 1.5;
/** Seconds before the best stone is turned over, while light shines out from below it. */
const BEST_STONE_PAUSE_SECONDS = 1;

/**
 * Result of a summon: stones lie face down in a turning ring. They are turned over one after the other, the best one
 * last.
 */
export class SummonShow extends Component {
  private readonly stage = make(Box, { style: { width: STAGE_SIZE, height: STAGE_SIZE } });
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
  /** Creates the button for summoning again, if that is possible. */
  makeAgain: () => Button | undefined = () => undefined;
  onDone = () => {};

  view = () => {
    const veil = make(Veil, { strength: 0.96, style: { top: -40 } });
    Object.assign(veil.node.addComponent(Pressable), { firm: true, silent: true, onTap: () => this.turnAllStones() });
    this.style = { ...fillParent, flexDirection: 'column', alignItems: 'center', justifyContent: 'center', gap: 34 };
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

  /** Shows the runes. The best one is the last. `isSkipped`: all are shown at once. */
  show(won: readonly SummonedRune[], isSkipped: boolean): void {
    const best = won.at(-1)!;
    this.stones = won.map((one) => new RuneStone(one === best ? BEST_STONE_SIZE : STONE_SIZE, one.row, one.fragments));
    this.ring = new RuneRing(this.stones.slice(0, -1), RING_RADIUS, RING_SPEED.turning);
    this.rays = new Rays(RAYS_RADIUS, qualities[qualityOf(best.row)].rimLight);
    this.rays.node.alpha = 0;
    this.stage.replaceChildren(
      make(Painting, { style: fillParent, radius: STAGE_MIDDLE, makeDrawing: altar(RING_RADIUS, STONE_SIZE) }),
    );
    for (const { node } of [this.rays, this.ring, this.stones.at(-1)!]) {
      node.position.set(STAGE_MIDDLE);
      this.stage.node.addChild(node);
    }
    this.opened = 0;
    this.title.text = this.about.text = '';
    this.showEndButtons(false);
    this.stop();
    if (isSkipped) {
      this.opened = this.stones.length;
      this.showEnd();
      return;
    }
    for (const stone of this.stones) stone.isOpen = false;
    this.stop = this.scheduleOnce(() => this.waitForPictures(MAX_PICTURES_WAIT_SECONDS), FIRST_STONE_SECONDS);
  }

  private waitForPictures(patience: number): void {
    if (patience <= 0 || this.stones.every(({ isReady }) => isReady)) this.turnNextStone();
    else this.stop = this.scheduleOnce(() => this.waitForPictures(patience - NEXT_STONE_SECONDS), NEXT_STONE_SECONDS);
  }

  private turnNextStone(): void {
    const stone = this.stones[this.opened++]!;
    stone.turnStoneOver();
    this.showNameOf(stone);
    const left = this.stones.length - this.opened;
    if (!left) {
      this.showEnd();
      return;
    }
    if (left === 1) animate(this.rays!.node, this).to(BEST_STONE_PAUSE_SECONDS, { alpha: 0.6 }, 'sineIn').start();
    this.stop = this.scheduleOnce(
      () => this.turnNextStone(),
      left === 1 ? BEST_STONE_PAUSE_SECONDS : NEXT_STONE_SECONDS,
    );
  }

  /** Turns over all stones at once, as the player doesn't want to wait. */
  private turnAllStones(): void {
    const closed = this.stones.slice(this.opened);
    if (!closed.length) return;
    this.stop();
    for (const stone of closed) stone.turnStoneOver();
    this.opened = this.stones.length;
    this.showEnd();
  }

  private showNameOf({ row }: RuneStone): void {
    this.title.text = row.name;
    this.title.color = qualities[qualityOf(row)].onInk;
    this.about.text = `${runeQualityNames[row.quality]} rune for ${skillNameOf(row)}`;
  }

  private showEnd(): void {
    this.showNameOf(this.stones.at(-1)!);
    this.ring!.speed = RING_SPEED.resting;
    const { node } = this.rays!;
    stopMotions(node);
    animate(node, this).to(0.2, { alpha: 1 }, 'quadOut').start();
    const { epicIn, legendIn } = Summons.getInstance().info;
    const isLegend = legendIn <= epicIn;
    const text = isLegend ? LanguageConst.fuwenHint2 : LanguageConst.fuwenHint1;
    this.lbCallHint.text = StringUtils.formatStr(text, isLegend ? legendIn : epicIn);
    this.buttons.replaceChildren([
      <Button name="btnDone" text="Done" style={{ width: 250 }} onTap={() => this.onDone()} />,
      this.makeAgain(),
    ]);
    this.showEndButtons(true);
  }

  private showEndButtons(isOver: boolean): void {
    this.hint.visible = !isOver;
    this.buttons.visible = this.lbCallHint.visible = isOver;
  }
}
