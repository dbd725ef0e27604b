import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { RichText } from '../kit/rich-text';

/** Seconds that it rests at both ends. */
const PAUSE = 1;
/** Letters reach a little beyond their box. */
const EDGE = 6;

/** A text in one line. When it is longer than its box it goes to and fro, so that all of it can be read. */
export class AutoScrollLabel extends ScrollView {
  readonly label = new RichText();
  /** Pixels a second. */
  speed = 40;
  private isSwinging = false;

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.node.ignoresTouch = true;
    this.style = { flexShrink: 1, marginVertical: -EDGE };
    this.contentStyle = { paddingVertical: EDGE };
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

  protected override fit(): void {
    super.fit();
    if (this.isSwinging || !this.main.limit) return;
    this.isSwinging = true;
    this.swing(this.speed);
  }

  private swing(speed: number): void {
    this.scheduleOnce(() => {
      this.isSwinging = this.main.limit > 0;
      if (this.isSwinging) this.autoScroll(speed, () => this.swing(-speed));
    }, PAUSE);
  }
}
