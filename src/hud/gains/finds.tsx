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
import { groundOf } from '../../ui/main-screen/areas';

const HEIGHT = 26;
const MOST = 3;

interface Find {
  count: number;
  /** Nothing while it waits for room. */
  words?: RichText;
}

/** A thing, and how many: "Obtain: Bound Gold X5". */
const pattern = /^(.*?)\s*(?:X(\d+))?$/s;

/** What he finds, in a few lines above the ground on which he fights. The same thing adds up. */
export class Finds extends MyComponent {
  static instance?: Finds;
  private readonly lines = make(PassingLines, {
    most: MOST,
    stay: 4,
    hurry: 1.2,
    spacing: 0,
    // Long names reach beyond what stands above them.
    style: { alignItems: 'flex-start', marginLeft: 8, marginRight: -220 },
  });
  private readonly list = make(Box, { children: this.lines });
  private readonly finds = new Map<string, Find>();
  private isRoom = true;

  // What holds them glides, they themselves come and go.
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

  /** What stands above them, or lies over them, comes and goes. Without any room they wait, and go on adding up. */
  override lateUpdate(): void {
    const { y } = this.node.toGlobal({ x: 0, y: 0 });
    const most = SkillTips.isShown ? 0 : Math.min(MOST, Math.floor((groundOf(screen.height).top - y) / HEIGHT));
    if (most > 0 !== this.isRoom) this.comeOrGo(most > 0);
    if (most > 0 && most !== this.lines.most) this.lines.most = most;
  }

  private comeOrGo(isRoom: boolean): void {
    const { list } = this;
    this.isRoom = isRoom;
    if (isRoom) {
      list.visible = true;
      appear(list.node, 'veil');
    } else
      vanish(list.node, 'veil', () => {
        list.visible = false;
      });
  }

  say(text: string, color: string = textColor.ink.text): void {
    const [, thing = text, count = 1] = pattern.exec(text) ?? [];
    const known = this.finds.get(thing);
    const find = known ?? { count: 0 };
    find.count += Number(count);
    if (find.words) find.words.text = wordsOf(thing, find);
    if (known) this.lines.renew(thing);
    else {
      this.finds.set(thing, find);
      this.lines.show(() => this.write(thing, find, color), thing);
    }
  }

  private write(thing: string, find: Find, color: string): RichText {
    const words = make(RichText, { ground: 'map', look: 'nameTag', text: wordsOf(thing, find), color });
    words.style = { height: HEIGHT };
    words.node.once('destroyed', () => this.finds.delete(thing));
    find.words = words;
    return words;
  }
}

const wordsOf = (thing: string, { count }: Find): string => (count > 1 ? `${thing} X${count}` : thing);
