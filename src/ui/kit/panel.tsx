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

/** Stands where a list would be that has nothing in it. */
export const EmptyState = ({ icon, text }: { icon: IconName; text: string }) => (
  <Column align="center" justify="center" gap={16} style={{ flexGrow: 1 }}>
    <Icon icon={icon} size={120} outline={0} tint={color.vellum5} />
    <Label color={textColor.vellum.muted} text={text} align="center" />
  </Column>
);
