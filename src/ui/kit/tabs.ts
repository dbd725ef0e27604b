import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Toggle } from '../../engine/touch/toggle';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { Seal } from './seal';
import { setSkin } from './skin';
import { color, textColor } from './theme';

/** Width of the line around a page. The open tab covers the line, all others stand on it. */
const LINE_WIDTH = 4;
const DISABLED_ALPHA = 0.5;
/** Minimum width of a tab: five tabs fit above a page, and on it. */
const MIN_TAB_WIDTH = 124;

/**
 * `index`: tabs on the upper edge of a page. `inner`: a second row of tabs, on the page itself. `ink`: tabs over a
 * picture.
 */
const tabLooks = {
  index: {
    on: { skin: 'tabOn', color: color.ink8, style: { height: 64, marginBottom: 0 } },
    off: { skin: 'tabOff', color: textColor.ink.muted, style: { height: 56 - LINE_WIDTH, marginBottom: LINE_WIDTH } },
  },
  inner: {
    on: { skin: 'segmentOn', color: color.ink8, style: { height: 52 } },
    off: { skin: 'segmentOff', color: textColor.vellum.muted, style: { height: 52 } },
  },
  ink: {
    on: { skin: 'segmentOn', color: color.ink8, style: { height: 52, minWidth: 110 } },
    off: { skin: 'segmentOff', color: textColor.ink.muted, style: { height: 52, minWidth: 110 } },
  },
} as const;
export type TabLook = keyof typeof tabLooks;

export class TabButton extends Toggle {
  private readonly label = make(Label, { look: 'tab', fit: true });
  private ownSeal?: Seal;
  private sealPlace = { right: 4, top: -10 };
  private face: TabLook = 'index';

  constructor(node?: Node) {
    super(node);
    this.firm = true;
    this.style = {
      flexGrow: 1,
      flexBasis: 0,
      minWidth: MIN_TAB_WIDTH,
      paddingHorizontal: 10,
      alignItems: 'center',
      justifyContent: 'center',
    };
    this.append(this.label);
  }

  /** Red dot of the tab. Created at its first use. */
  get seal(): Seal {
    if (!this.ownSeal) {
      this.ownSeal = make(Seal, { ...this.sealPlace, visible: false });
      this.append(this.ownSeal);
    }
    return this.ownSeal;
  }

  get hasSeal(): boolean {
    return !!this.ownSeal;
  }

  override renderOn = (on: boolean) => {
    const { skin, color, style } = tabLooks[this.face][on ? 'on' : 'off'];
    setSkin(this, skin);
    this.style = style;
    this.label.color = color;
  };

  set look(look: TabLook) {
    this.face = look;
    this.greys = look === 'index';
    this.renderOn(this.on);
  }

  override get active(): boolean {
    return super.active;
  }

  override set active(active: boolean) {
    super.active = active;
    // Grey text on vellum would only look darker.
    if (!this.greys) this.label.node.alpha = active ? 1 : DISABLED_ALPHA;
  }

  /** Makes the tab as wide as its text, for bars with many tabs. */
  set isDense(isDense: boolean) {
    this.label.look = isDense ? 'heavy' : 'tab';
    // The red dot stands above the text, not on it.
    this.sealPlace = isDense ? { right: -4, top: -15 } : { right: 4, top: -10 };
    if (this.ownSeal) Object.assign(this.ownSeal, this.sealPlace);
    this.style = isDense
      ? { flexBasis: 'auto', minWidth: 62, paddingHorizontal: 7 }
      : { flexBasis: 0, minWidth: MIN_TAB_WIDTH, paddingHorizontal: 10 };
  }

  /** Icon before the text. */
  set icon(icon: IconName) {
    const picture = make(Icon, { icon, size: 30, style: { marginRight: 6 } });
    this.append(picture);
    picture.node.siblingIndex = 0;
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
  }
}
