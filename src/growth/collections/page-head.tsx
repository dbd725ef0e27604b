import type { Child } from '../../engine/component';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';

interface PageHeadProps {
  children?: Child;
  onBack: () => void;
}

/** Head of a page that was opened from a list: a "Back" button, and the title as its children. */
export const PageHead = ({ children, onBack }: PageHeadProps) => (
  <Row gap={12} style={{ height: 64 }}>
    <Button name="btnBack" text="Back" size="small" onTap={onBack} />
    {children}
  </Row>
);
