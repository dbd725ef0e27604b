import { Purse } from '../../ui/currencies/purse';
import { Row } from '../../ui/kit/box';

/** Both currencies of the house, at the right end of a line. */
export const Purses = () => (
  <Row gap={10} justify="flex-end" grow={1}>
    {[new Purse('gold'), new Purse('money')]}
  </Row>
);
