import { Row } from './box';
import { Label } from './label';

/** A short mark beside a name. */
export const Chip = ({ text, green }: { text: string; green?: boolean }) => (
  <Row skin={green ? 'chipGreen' : 'chip'} style={{ height: 32, paddingHorizontal: 10 }}>
    <Label look="chip" color={green ? '#2F6B2C' : '#5B4E34'} text={text} />
  </Row>
);
