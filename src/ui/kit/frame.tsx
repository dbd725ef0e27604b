import { topInset } from '../../core/safe-area';
import type { Child, Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, Page, Row } from './box';
import { SkinPicture } from './icon';
import { Label } from './label';
import { textColor } from './theme';

/** Of a title bar at each end, where a round button may be. */
const CORNER = 74;
/** Between such a button and the words. */
const AIR = 16;

/** Between a list and the foot below it. */
const FOOT = 24;

/** Words between lozenges that shrink outwards. */
export class Title extends Row {
  private readonly label = make(Label, { look: 'title', color: textColor.ink.title, fit: true });
  private readonly lozenges = [<SkinPicture skin="lozenges" mirrored />, <SkinPicture skin="lozenges" />] as const;

  constructor(node?: Node) {
    super(node);
    this.gap = 16;
    this.append([this.lozenges[0], this.label, this.lozenges[1]]);
  }

  /** Long titles go without what the round buttons would cover, and shrink before their words touch one. */
  onResize(width: number): void {
    const room = this.node.parent!.width - 2 * CORNER;
    this.label.style = { maxWidth: room - 2 * AIR };
    const isShort = width <= room;
    for (const { node } of this.lozenges) node.alpha = isShort ? 1 : 0;
  }

  set text(text: string) {
    this.label.text = text;
  }

  /** Nothing but the words. */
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

/** In the corners of a title bar. */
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

/** Explains what it stands on. */
export const RulesButton = ({ side, onTap }: Pick<RoundButtonProps, 'side' | 'onTap'>) => (
  <RoundButton name="btnRules" side={side} onTap={onTap}>
    <Label look="rules" color="#FFF6E0" text="?" />
  </RoundButton>
);

/** An ink cover with a title, on which a page lies. What it contains comes onto the page. */
class Cover extends Column {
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
    // A finger on the cover never reaches what lies behind.
    this.node.blocksTouch = true;
  }

  set title(title: string) {
    this.heading.text = title;
  }

  /** Without it there is no close button. */
  set onClose(close: (() => void) | undefined) {
    this.close = close;
    this.btnClose.visible = !!close;
  }

  /** Without it there is no rules button. Another tab may have other rules. */
  set onRules(explain: (() => void) | undefined) {
    this.explain = explain;
    if (explain && !this.btnRules) {
      this.btnRules = <RulesButton side={{ left: 6 }} onTap={() => this.explain?.()} />;
      this.bar.children = this.btnRules;
    }
    if (this.btnRules) this.btnRules.visible = !!explain;
  }

  /** Of the page: gaps, padding and the like. */
  set pageStyle(style: Style) {
    this.page.style = style;
  }

  override set children(children: Child) {
    this.page.children = children;
  }

  view = (): Child => [this.bar, this.page];
}

/** As much of a page's height as its tabs take. */
const TABS = 68;

/** The whole screen: a cover, perhaps with tabs, and a page on it. */
export class DialogFrame extends Cover {
  tabs?: Child;
  /** Lies on the cover, behind its title, which is adorned by it alone. */
  backdrop?: Child;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 8, right: 8, top: 22, bottom: 16 };
    this.page.style = { flexGrow: 1, flexBasis: 0, padding: 26 };
    this.onResize();
  }

  /** It stays below the notch, also when the phone is turned. */
  onResize(): void {
    this.style = { marginTop: topInset() };
  }

  /** Without tabs in sight the page takes their room. */
  set hasTabs(hasTabs: boolean) {
    this.page.style = { marginTop: hasTabs ? TABS : 0 };
  }

  override view = (): Child => {
    this.heading.plain = !!this.backdrop;
    return [this.backdrop, this.bar, this.page];
  };

  onLoad(): void {
    if (!this.tabs) return;
    this.hasTabs = true;
    // Over the page, whose line the open tab covers.
    this.append(this.tabs);
  }
}

/** A question or a short list; its height follows from what is in it. */
export class Popup extends Cover {
  constructor(node?: Node) {
    super(node);
    this.style = { width: 638 };
    this.page.style = { alignItems: 'center', gap: 26, padding: 34, paddingTop: 24 };
  }
}

/** Below a popup that a tap closes, also one on what lies behind. */
export const TapToClose = ({ text = 'Tap to close' }: { text?: string }) => (
  <Row skin="toast" style={{ height: 48, paddingHorizontal: 24 }}>
    <Label look="caption" color={textColor.ink.muted} text={text} />
  </Row>
);

interface GlowCardProps {
  title: string;
  /** What a tap does besides closing it. */
  hint?: string;
  onClose: () => void;
  children?: Child;
}

/** Light and large words stand on ink, never on the world. There is nothing to choose: a tap closes it. */
export const GlowCard = ({ title, hint, onClose, children }: GlowCardProps) => (
  <Column align="center" gap={20} onTap={onClose}>
    <Column skin="cover" align="center" gap={12} style={{ width: 638, paddingTop: 20, paddingBottom: 34 }}>
      {make(Title, { text: title })}
      {children}
    </Column>
    <TapToClose text={hint} />
  </Column>
);

/** Somebody speaks: at the lower edge, so that he stays in view above it. His portrait stands on its corner. */
export class Sheet extends Cover {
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

/** Always in the same place of a page, clear of what stands above: a line of costs or counters, and below it the buttons. */
export const Foot = ({ line, children }: { line?: Child; children?: Child }) => (
  <Column gap={10} style={{ marginTop: 'auto', paddingTop: FOOT, marginBottom: 16 }}>
    {line}
    <Box style={{ gap: 24, marginLeft: 8, marginRight: 8 }}>{children}</Box>
  </Column>
);
