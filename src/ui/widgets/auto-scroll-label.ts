import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { RichText } from '../kit/rich-text';

/** Seconds for which the text rests at both ends. */
const SCROLL_PAUSE_SECONDS = 1;
/** Pixels by which letters reach beyond their box. */
const LETTER_OVERHANG = 6;

/** Text in one line. If it is longer than its box, it scrolls to and fro, so that all of it can be read. */
export class AutoScrollLabel extends ScrollView {
  readonly label = new RichText();
  /** Speed of the text in pixels per second. */
  speed = 40;
  private isSwinging = false;

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.node.ignoresTouch = true;
    this.style = { flexShrink: 1, marginVertical: -LETTER_OVERHANG };
    this.contentStyle = { paddingVertical: LETTER_OVERHANG };
    this.append(this.label);
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
    this.label.style = { width: this.label.size.width };
    this.scrollTo('start');
  }

  protected override updateLengths(): void {
    super.updateLengths();
    if (this.isSwinging || !this.mainAxis.limit) return;
    this.isSwinging = true;
    this.scrollToAndFro(this.speed);
  }

  private scrollToAndFro(speed: number): void {
    this.scheduleOnce(() => {
      this.isSwinging = this.mainAxis.limit > 0;
      if (this.isSwinging) this.autoScroll(speed, () => this.scrollToAndFro(-speed));
    }, SCROLL_PAUSE_SECONDS);
  }
}
