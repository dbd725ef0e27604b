import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';

/** What to do, one after the other. */
export const Steps = ({ texts }: { texts: readonly string[] }) => (
  <Column gap={16} style={{ alignSelf: 'stretch' }}>
    {texts.map((text, index) => (
      <Row gap={16}>
        <Row skin="knob" justify="center" style={{ width: 40, height: 40 }}>
          <Label look="heavy" text={`${index + 1}`} />
        </Row>
        <Label text={text} wrap />
      </Row>
    ))}
  </Column>
);
