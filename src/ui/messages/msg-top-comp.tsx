import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { appear, vanish } from '../kit/appear';
import { Row } from '../kit/box';
import { RichText } from '../kit/rich-text';
import { uiServices } from '../services';

interface Announcement {
  text: string;
  color?: string;
  /** Stands still beside the text. Only rumours have one. */
  head: string;
}

/** So many rumours wait for their turn; older ones are no news any more. */
const FRESH = 3;

/** Units a second. */
const SPEED = 120;

/** A strip across the top, through which one announcement after the other runs. */
export class MsgTopComp extends MyComponent {
  private readonly txtSaid = make(RichText, { ground: 'ink', look: 'toastBold' });
  private readonly words = make(RichText, { ground: 'ink', look: 'toast', style: { flexShrink: 0 } });
  private readonly topNode = make(ScrollView, {
    direction: 'horizontal',
    style: { flexGrow: 1, flexBasis: 0, height: 40 },
    contentStyle: { alignItems: 'center' },
    children: this.words,
  });
  private readonly waiting: Announcement[] = [];
  /** A page or a dialog lies over the world: what runs here would cross its head. */
  isBehind = false;
  private isBusy = false;
  private told?: Announcement;
  /** How far the announcement has come. */
  private way = 0;

  private readonly strip = (
    <Row skin="plate" gap={14} grow={1} visible={false} style={{ height: 44, paddingHorizontal: 20 }}>
      {this.txtSaid}
      {this.topNode}
    </Row>
  );

  override view = () => this.strip;

  say(text: string, color?: string, head = ''): void {
    this.waiting.push({ text, color, head });
    const rumours = this.waiting.filter((one) => one.head);
    if (rumours.length > FRESH) this.waiting.splice(this.waiting.indexOf(rumours[0]!), 1);
    if (!this.isBusy) this.next();
  }

  override update(seconds: number): void {
    const { words, topNode, isBusy } = this;
    // The strip learns its size with its first frame.
    const room = topNode.node.width || screen.width;
    this.way += SPEED * seconds;
    words.node.x = room - this.way;
    // He hears it from the beginning when he is back.
    if (this.told?.head && this.isBehind) {
      this.waiting.unshift(this.told);
      this.next();
    } else if (!isBusy || this.way > room + words.size.width) this.next();
  }

  /** Nobody reads rumours while he fights, or has opened something. */
  private next(): void {
    const isFree = !uiServices.isFighting() && !this.isBehind;
    const index = this.waiting.findIndex(({ head }) => isFree || !head);
    const wasBusy = this.isBusy;
    this.isBusy = index >= 0;
    if (this.isBusy !== wasBusy) this.show(this.isBusy);
    const [announcement] = this.isBusy ? this.waiting.splice(index, 1) : [];
    this.told = announcement;
    if (announcement) this.run(announcement);
  }

  private show(isShown: boolean): void {
    const { strip } = this;
    if (isShown) {
      strip.visible = true;
      appear(strip.node, 'veil');
    } else
      vanish(strip.node, 'veil', () => {
        strip.visible = false;
      });
  }

  private run({ text, color, head }: Announcement): void {
    const { words, txtSaid } = this;
    txtSaid.text = head;
    txtSaid.visible = head !== '';
    words.ground = 'ink';
    if (color) words.color = color;
    words.text = text;
    // One line, however narrow the strip is.
    words.style = { width: words.size.width };
    this.way = 0;
  }
}
