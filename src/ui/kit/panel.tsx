import type { Child } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { Column, Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { color, textColor } from './theme';

/** A sunk area of a page, behind grids and lists. */
export const Panel = ({ style, children }: { style?: Style; children?: Child }) => (
  <Column skin="sunk" style={{ padding: 16, ...style }}>
    {children}
  </Column>
);

/** What a part of a page is about, perhaps with something at its right end. */
export const Heading = ({ text, children }: { text: string; children?: Child }) => (
  <Row justify="space-between" style={{ minHeight: 48 }}>
    <Label look="heading" text={text} />
    {children}
  </Row>
);

interface EmptyProps {
  icon: IconName;
  text: string;
  /** What to do about it. */
  hint?: string;
  /** A button that leads to where there is something. */
  children?: Child;
}

/** On each page it stands as far below the upper edge; where there is less room, in the middle. */
const ABOVE = { flexBasis: 220, flexShrink: 1 } as const;

/** Stands where a list would be that has nothing in it. */
export const EmptyState = ({ icon, text, hint, children }: EmptyProps) => (
  <Column align="center" style={{ flexGrow: 1, flexShrink: 1 }}>
    <Column style={ABOVE} />
    <Icon icon={icon} size={120} outline={0} tint={color.vellum5} />
    <Label look="heavy" color={textColor.vellum.muted} text={text} align="center" wrap style={{ marginTop: 16 }} />
    {hint && <Label color={textColor.vellum.muted} text={hint} align="center" wrap style={{ marginTop: 8 }} />}
    {children && <Row style={{ marginTop: 28 }}>{children}</Row>}
    <Column style={{ ...ABOVE, flexGrow: 1 }} />
  </Column>
);
