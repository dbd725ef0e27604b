import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { appear, vanish } from '../kit/appear';
import { Row } from '../kit/box';
import { RichText } from '../kit/rich-text';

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
  private isBusy = false;
  /** How far the announcement has come. */
  private way = 0;

  override view = () => {
    this.visible = false;
    return (
      <Row skin="plate" gap={14} grow={1} style={{ height: 44, paddingHorizontal: 20 }}>
        {this.txtSaid}
        {this.topNode}
      </Row>
    );
  };

  say(text: string, color?: string, head = ''): void {
    this.waiting.push({ text, color, head });
    const rumours = this.waiting.filter((one) => one.head);
    if (rumours.length > FRESH) this.waiting.splice(this.waiting.indexOf(rumours[0]!), 1);
    if (this.isBusy) return;
    this.isBusy = true;
    this.visible = true;
    appear(this.node, 'veil');
    this.next();
  }

  override update(seconds: number): void {
    const { words, topNode, isBusy } = this;
    // The strip learns its size with its first frame.
    const room = topNode.node.width || screen.width;
    this.way += SPEED * seconds;
    words.node.x = room - this.way;
    if (isBusy && this.way > room + words.size.width) this.next();
  }

  private next(): void {
    const announcement = this.waiting.shift();
    this.isBusy = !!announcement;
    if (announcement) this.run(announcement);
    else
      vanish(this.node, 'veil', () => {
        this.visible = false;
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
