import { SkillTips } from '../../combat/flights/skill-tips';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { appear, vanish } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { Glide } from '../../ui/kit/glide';
import { PassingLines } from '../../ui/kit/passing-lines';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { fightAreaOf } from '../../ui/main-screen/areas';

const LINE_HEIGHT = 26;
const MAX_LINES = 3;

interface FoundItem {
  count: number;
  /** Label of the item. `undefined` while the line waits for space. */
  words?: RichText;
}

/** Matches the name and the number of an item: "Obtain: Bound Gold X5". */
const itemPattern = /^(.*?)\s*(?:X(\d+))?$/s;

/**
 * Messages about items that the player has found, in a few lines above the area of a fight. Equal items are added up.
 */
export class Finds extends MyComponent {
  static instance?: Finds;
  private readonly lines = make(PassingLines, {
    most: MAX_LINES,
    stay: 4,
    hurry: 1.2,
    spacing: 0,
    // Long names reach beyond what stands above the lines.
    style: { alignItems: 'flex-start', marginLeft: 8, marginRight: -220 },
  });
  private readonly list = make(Box, { children: this.lines });
  private readonly finds = new Map<string, FoundItem>();
  private hasRoom = true;

  // The outer box glides when things above it appear or disappear. The list itself is shown and hidden.
  override view = () => make(Box, { children: this.list });

  override onLoad(): void {
    Finds.instance = this;
    this.style = { marginTop: 8 };
    this.node.ignoresTouch = true;
    this.node.addComponent(Glide);
  }

  override onDestroy(): void {
    if (Finds.instance === this) Finds.instance = undefined;
  }

  /** Adapts the number of lines to the space that is left. Without any space, messages wait, and are still added up. */
  override lateUpdate(): void {
    const { y } = this.node.toGlobal({ x: 0, y: 0 });
    const most = SkillTips.isShown
      ? 0
      : Math.min(MAX_LINES, Math.floor((fightAreaOf(screen.height).top - y) / LINE_HEIGHT));
    if (most > 0 !== this.hasRoom) this.showOrHideList(most > 0);
    if (most > 0 && most !== this.lines.most) this.lines.most = most;
  }

  private showOrHideList(isRoom: boolean): void {
    const { list } = this;
    this.hasRoom = isRoom;
    if (isRoom) {
      list.visible = true;
      appear(list.node, 'veil');
    } else
      vanish(list.node, 'veil', () => {
        list.visible = false;
      });
  }

  showMessage(text: string, color: string = textColor.ink.text): void {
    const [, thing = text, count = 1] = itemPattern.exec(text) ?? [];
    const known = this.finds.get(thing);
    const find = known ?? { count: 0 };
    find.count += Number(count);
    if (find.words) find.words.text = itemLineText(thing, find);
    if (known) this.lines.renewLine(thing);
    else {
      this.finds.set(thing, find);
      this.lines.show(() => this.makeItemLine(thing, find, color), thing);
    }
  }

  private makeItemLine(thing: string, find: FoundItem, color: string): RichText {
    const words = make(RichText, { ground: 'map', look: 'nameTag', text: itemLineText(thing, find), color });
    words.style = { height: LINE_HEIGHT };
    words.node.once('destroyed', () => this.finds.delete(thing));
    find.words = words;
    return words;
  }
}

const itemLineText = (thing: string, { count }: FoundItem): string => (count > 1 ? `${thing} X${count}` : thing);
