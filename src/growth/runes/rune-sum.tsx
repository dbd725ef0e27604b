import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { growthsBetween } from '../widgets/growths';

const { muted, good } = textColor.ink;
/** Height of a line, including the space to the next one. */
const LINE_HEIGHT = 25;
/** Maximum number of visible lines. If there are more, half of the last one shows that the list scrolls. */
const MAX_LINES = 4;

/** Attributes that all enabled runes give together, as calculated by the server. */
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
    this.on.addEvent(EventType.SKILL_CHANGE_UP, () => this.loadTotals());
    this.loadTotals();
  }

  private loadTotals(): void {
    queryServer(this, MsgId.C2S_990, {}, ({ attrs }) => {
      this.notFuwenHint.visible = !attrs.length;
      this.scroll.style = { maxHeight: LINE_HEIGHT * (attrs.length > MAX_LINES ? MAX_LINES - 0.5 : MAX_LINES) };
      const sums = attrs.map(({ attrName, attrNum }) => [attrName, attrNum] as const);
      this.lines.replaceChildren(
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
