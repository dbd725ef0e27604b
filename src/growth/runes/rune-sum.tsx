import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { growthsBetween } from '../widgets/growths';

const { muted, good } = textColor.ink;
/** Of a line, with the room to the next one. */
const LINE = 25;
/** So many lines have room. Where there are more, half of the last one tells that they scroll. */
const MOST = 4;

/** What all enabled runes add together. The server reckons it. */
export class RuneSum extends MyComponent {
  private readonly lines = make(Column, { gap: 4 });
  private readonly scroll = make(ScrollView, { name: 'runeSum', children: this.lines });
  private readonly notFuwenHint = make(Label, { name: 'notFuwenHint', color: muted, text: 'No Bonus' });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', gap: 4 };
    this.append([<Label look="small" color={muted} text="Total Rune Bonus" />, this.scroll, this.notFuwenHint]);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.SKILL_CHANGE_UP, () => this.ask());
    this.ask();
  }

  private ask(): void {
    look(this, MsgId.C2S_990, {}, ({ attrs }) => {
      this.notFuwenHint.visible = !attrs.length;
      this.scroll.style = { maxHeight: LINE * (attrs.length > MOST ? MOST - 0.5 : MOST) };
      const sums = attrs.map(({ attrName, attrNum }) => [attrName, attrNum] as const);
      this.lines.refill(
        growthsBetween(sums, undefined, { sign: '+' }).map(({ name, now }) => (
          <Row gap={16} justify="space-between">
            <Label name="lbKey" look="small" color={muted} text={name} />
            <Label name="lbValue" look="small" color={good} text={now} />
          </Row>
        )),
      );
    });
  }
}
