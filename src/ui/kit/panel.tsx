import type { Child } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { Column, Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { color, textColor } from './theme';

/** Sunk area of a page, behind grids and lists. */
export const Panel = ({ style, children }: { style?: Style; children?: Child }) => (
  <Column skin="sunk" style={{ padding: 16, ...style }}>
    {children}
  </Column>
);

/** Heading of a part of a page, perhaps with something at its right end. */
export const Heading = ({ text, children }: { text: string; children?: Child }) => (
  <Row justify="space-between" style={{ minHeight: 48 }}>
    <Label look="heading" text={text} />
    {children}
  </Row>
);

interface EmptyProps {
  icon: IconName;
  text: string;
  /** Says what the player can do about it. */
  hint?: string;
  /** Button below the message that helps the player on. */
  children?: Child;
}

/** Space above the message: the same on each page. If the page is low, the message stands in the middle. */
const EMPTY_STATE_TOP_SPACE = { flexBasis: 220, flexShrink: 1 } as const;

/** Message in place of a list that is empty. */
export const EmptyState = ({ icon, text, hint, children }: EmptyProps) => (
  <Column align="center" style={{ flexGrow: 1, flexShrink: 1 }}>
    <Column style={EMPTY_STATE_TOP_SPACE} />
    <Icon icon={icon} size={120} outline={0} tint={color.vellum5} />
    <Label
      look="heavy"
      color={textColor.vellum.muted}
      text={text}
      align="center"
      wrap
      style={{ marginTop: 16, flexShrink: 0 }}
    />
    {hint && (
      <Label color={textColor.vellum.muted} text={hint} align="center" wrap style={{ marginTop: 8, flexShrink: 0 }} />
    )}
    {children && <Row style={{ marginTop: 28 }}>{children}</Row>}
    <Column style={{ ...EMPTY_STATE_TOP_SPACE, flexGrow: 1 }} />
  </Column>
);
