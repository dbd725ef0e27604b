import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { VirtualList } from '../../engine/scroll/virtual-list';
import type { Touch } from '../../engine/touch/touch';
import { motion } from './appear';
import { Row } from './box';
import { SkinPicture } from './icon';
import { color } from './theme';

/** Seconds for which a page is shown, and seconds that the turn to the next one takes. */
const PAGE_SECONDS = 2;
const TURN_SECONDS = 0.5;

/** Pages that turn by themselves, endlessly. The player can swipe them, too. */
export class Carousel<Page extends Component = Component> extends VirtualList<Page> {
  /** Dots that show which page is in view. The parent adds them where there is room. */
  readonly dots = make(Row, { gap: 12, justify: 'center', style: { height: 20 } });
  /** Colours of the dot for the page in view, and of the others. */
  colours: readonly [lit: string, unlit: string] = [color.gold5, color.vellum4];
  private readonly pips: SkinPicture[] = [];
  private shownSeconds = 0;
  private isHeld = false;

  constructor(node?: Node) {
    super(node);
    this.horizontal = true;
    this.endless = true;
    this.linesPerPage = 1;
  }

  override refresh(count = this.count): void {
    while (this.pips.length < count) this.pips.push(make(SkinPicture, { skin: 'lozenge' }));
    this.dots.children = this.pips;
    super.refresh(count);
  }

  update(seconds: number): void {
    this.shownSeconds = this.isHeld ? 0 : this.shownSeconds + seconds;
    if (this.shownSeconds < PAGE_SECONDS) return;
    this.shownSeconds = 0;
    this.turnToPage(this.page + 1, motion.isReduced ? 0 : TURN_SECONDS);
  }

  override onTouchStart(touch: Touch): void {
    super.onTouchStart(touch);
    this.isHeld = true;
  }

  override onTouchEnd(touch: Touch): void {
    super.onTouchEnd(touch);
    this.isHeld = false;
  }

  protected override applyOffsets(): void {
    super.applyOffsets();
    const { page } = this;
    for (const [i, pip] of this.pips.entries()) pip.tint = this.colours[i === page ? 0 : 1];
  }
}
