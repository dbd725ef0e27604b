import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const { muted } = textColor.vellum;

/** Hint below a log that says how many fights the log holds. */
export const LogLength = () => (
  <Row gap={6} justify="center">
    <Label look="caption" color={muted} text="Your fights, up to" />
    <Label look="caption" color={muted} text="20 records in 7d" />
  </Row>
);
