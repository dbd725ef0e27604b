import { topInset } from '../../core/safe-area';
import type { Child, Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, Page, Row } from './box';
import { SkinPicture } from './icon';
import { Label } from './label';
import { textColor } from './theme';

/** Width at each end of a title bar, where a round button may stand. */
const CORNER_WIDTH = 74;
/** Pixels between a round button and the title. */
const TITLE_TO_BUTTON_GAP = 16;

/** Pixels between a list and the line or buttons below it. */
const FOOT_TOP_MARGIN = 24;

/** Title of a dialog between lozenges that shrink outwards. */
export class Title extends Row {
  private readonly label = make(Label, { look: 'title', color: textColor.ink.title, fit: true });
  private readonly lozenges = [<SkinPicture skin="lozenges" mirrored />, <SkinPicture skin="lozenges" />] as const;

  constructor(node?: Node) {
    super(node);
    this.gap = 16;
    this.append([this.lozenges[0], this.label, this.lozenges[1]]);
  }

  /**
   * Hides the lozenges of a long title, as round buttons would cover them, and shrinks the text before it touches a
   * button.
   */
  onResize(width: number): void {
    const room = this.node.parent!.width - 2 * CORNER_WIDTH;
    this.label.style = { maxWidth: room - 2 * TITLE_TO_BUTTON_GAP };
    const isShort = width <= room;
    for (const { node } of this.lozenges) node.alpha = isShort ? 1 : 0;
  }

  set text(text: string) {
    this.label.text = text;
  }

  /** Shows the text without lozenges. */
  set plain(isPlain: boolean) {
    for (const lozenge of this.lozenges) lozenge.visible = !isPlain;
  }
}

interface RoundButtonProps {
  name: string;
  side: Style;
  children?: Child;
  onTap: () => void;
}

/** Round button in a corner of a title bar. */
export const RoundButton = ({ side, children, onTap }: RoundButtonProps) => (
  <Row
    skin="roundButton"
    style={{ position: 'absolute', top: 16, width: 60, height: 60, ...side }}
    justify="center"
    onTap={onTap}
  >
    {children}
  </Row>
);

/** Button that explains the dialog or picture on which it stands. */
export const RulesButton = ({ side, onTap }: Pick<RoundButtonProps, 'side' | 'onTap'>) => (
  <RoundButton name="btnRules" side={side} onTap={onTap}>
    <Label look="rules" color="#FFF6E0" text="?" />
  </RoundButton>
);

/** Dark cover with a title and a page on it. Children are added to the page. */
class CoverFrame extends Column {
  readonly page = new Page();
  protected readonly heading = new Title();
  private close?: () => void;
  private readonly btnClose = (
    <RoundButton name="btnClose" side={{ right: 6 }} onTap={() => this.close?.()}>
      <SkinPicture skin="cross" />
    </RoundButton>
  );
  private explain?: () => void;
  private btnRules?: Component;
  protected readonly bar = make(Row, {
    justify: 'center',
    style: { height: 92, paddingBottom: 2 },
    children: [this.heading, this.btnClose],
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'cover';
    this.onClose = undefined;
    this.style = { padding: 12, paddingTop: 0, paddingBottom: 14 };
    // Touches on the cover must not reach what lies behind it.
    this.node.blocksTouch = true;
  }

  set title(title: string) {
    this.heading.text = title;
  }

  /** Called by the close button. Without a callback, the cover has no such button. */
  set onClose(close: (() => void) | undefined) {
    this.close = close;
    this.btnClose.visible = !!close;
  }

  /**
   * Called by the rules button. Without a callback, the cover has no such button. Each tab may have rules of its own.
   */
  set onRules(explain: (() => void) | undefined) {
    this.explain = explain;
    if (explain && !this.btnRules) {
      this.btnRules = <RulesButton side={{ left: 6 }} onTap={() => this.explain?.()} />;
      this.bar.children = this.btnRules;
    }
    if (this.btnRules) this.btnRules.visible = !!explain;
  }

  /** Style of the page, such as gap and padding. */
  set pageStyle(style: Style) {
    this.page.style = style;
  }

  override set children(children: Child) {
    this.page.children = children;
  }

  view = (): Child => [this.bar, this.page];
}

/** Height that tabs take above the page. */
const TABS_HEIGHT = 68;

/** Frame of a dialog that fills the screen: a cover, perhaps with tabs, and a page. */
export class DialogFrame extends CoverFrame {
  tabs?: Child;
  /** Picture on the cover behind the title, which has no lozenges then. */
  backdrop?: Child;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 8, right: 8, top: 22, bottom: 16 };
    this.page.style = { flexGrow: 1, flexBasis: 0, padding: 26 };
    this.onResize();
  }

  /** Keeps the frame below the notch, also when the phone is turned. */
  onResize(): void {
    this.style = { marginTop: topInset() };
  }

  /** Without visible tabs, the page takes their space. */
  set hasTabs(hasTabs: boolean) {
    this.page.style = { marginTop: hasTabs ? TABS_HEIGHT : 0 };
  }

  override view = (): Child => {
    this.heading.plain = !!this.backdrop;
    return [this.backdrop, this.bar, this.page];
  };

  onLoad(): void {
    if (!this.tabs) return;
    this.hasTabs = true;
    // Added after the page, as the open tab covers the line around the page.
    this.append(this.tabs);
  }
}

/** Small dialog for a question or a short list. As high as its content. */
export class Popup extends CoverFrame {
  constructor(node?: Node) {
    super(node);
    this.style = { width: 638 };
    this.page.style = { alignItems: 'center', gap: 26, padding: 34, paddingTop: 24 };
  }
}

/** Hint below a popup that closes on a tap, also on one outside. */
export const TapToClose = ({ text = 'Tap to close' }: { text?: string }) => (
  <Row skin="toast" style={{ height: 48, paddingHorizontal: 24 }}>
    <Label look="caption" color={textColor.ink.muted} text={text} />
  </Row>
);

interface GlowCardProps {
  title: string;
  /** Text of the hint, if a tap does more than close the card. */
  hint?: string;
  onClose: () => void;
  children?: Child;
}

/** Card with large shining words, which can't be read on the world itself. Offers no choice: a tap closes it. */
export const GlowCard = ({ title, hint, onClose, children }: GlowCardProps) => (
  <Column align="center" gap={20} onTap={onClose}>
    <Column skin="cover" align="center" gap={12} style={{ width: 638, paddingTop: 20, paddingBottom: 34 }}>
      {make(Title, { text: title })}
      {children}
    </Column>
    <TapToClose text={hint} />
  </Column>
);

/**
 * Dialog at the lower edge of the screen in which a character speaks. The character stays visible in the world above;
 * the portrait stands on the corner of the sheet.
 */
export class Sheet extends CoverFrame {
  portrait?: Child;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 8, right: 8, bottom: 16 };
    this.heading.plain = true;
    this.heading.style = { marginRight: 'auto', marginLeft: 190 };
    this.page.style = { padding: 26, paddingTop: 18 };
  }

  onLoad(): void {
    this.append(<Column style={{ position: 'absolute', left: 26, top: -74 }}>{this.portrait}</Column>);
  }
}

/** Lower end of a page: a line of costs or counters, and buttons below it. Has the same position on every page. */
export const Foot = ({ line, children }: { line?: Child; children?: Child }) => (
  <Column gap={10} style={{ marginTop: 'auto', paddingTop: FOOT_TOP_MARGIN, marginBottom: 16 }}>
    {line}
    <Box style={{ gap: 24, marginLeft: 8, marginRight: 8 }}>{children}</Box>
  </Column>
);
