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
  /** Label that stands still beside the text. Only rumours have one. */
  head: string;
}

/** Maximum number of rumours that wait. Older ones are dropped, as they are no news any more. */
const MAX_WAITING_RUMOURS = 3;

const SCROLL_PIXELS_PER_SECOND = 120;

/** Strip at the top of the screen through which announcements scroll, one after the other. */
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
  /** A page or a dialog covers the world: announcements would cross its title. */
  isBehind = false;
  private isBusy = false;
  private currentAnnouncement?: Announcement;
  /** Pixels that the announcement has scrolled. */
  private way = 0;

  private readonly strip = (
    <Row skin="plate" gap={14} grow={1} visible={false} style={{ height: 44, paddingHorizontal: 20 }}>
      {this.txtSaid}
      {this.topNode}
    </Row>
  );

  override view = () => this.strip;

  addAnnouncement(text: string, color?: string, head = ''): void {
    this.waiting.push({ text, color, head });
    const rumours = this.waiting.filter((one) => one.head);
    if (rumours.length > MAX_WAITING_RUMOURS) this.waiting.splice(this.waiting.indexOf(rumours[0]!), 1);
    if (!this.isBusy) this.showNext();
  }

  override update(seconds: number): void {
    const { words, topNode, isBusy } = this;
    // The strip has no size before its first frame.
    const room = topNode.node.width || screen.width;
    this.way += SCROLL_PIXELS_PER_SECOND * seconds;
    words.node.x = room - this.way;
    // A rumour that was interrupted starts again when the player is back.
    if (this.currentAnnouncement?.head && this.isBehind) {
      this.waiting.unshift(this.currentAnnouncement);
      this.showNext();
    } else if (!isBusy || this.way > room + words.size.width) this.showNext();
  }

  /** Shows the next announcement. Rumours wait while the player fights or has opened something. */
  private showNext(): void {
    const isFree = !uiServices.isFighting() && !this.isBehind;
    const index = this.waiting.findIndex(({ head }) => isFree || !head);
    const wasBusy = this.isBusy;
    this.isBusy = index >= 0;
    if (this.isBusy !== wasBusy) this.showStrip(this.isBusy);
    const [announcement] = this.isBusy ? this.waiting.splice(index, 1) : [];
    this.currentAnnouncement = announcement;
    if (announcement) this.startScrolling(announcement);
  }

  private showStrip(isShown: boolean): void {
    const { strip } = this;
    if (isShown) {
      strip.visible = true;
      appear(strip.node, 'veil');
    } else
      vanish(strip.node, 'veil', () => {
        strip.visible = false;
      });
  }

  private startScrolling({ text, color, head }: Announcement): void {
    const { words, txtSaid } = this;
    txtSaid.text = head;
    txtSaid.visible = head !== '';
    words.ground = 'ink';
    if (color) words.color = color;
    words.text = text;
    // Keeps the text on one line, however narrow the strip is.
    words.style = { width: words.size.width };
    this.way = 0;
  }
}
