import { Purse } from '../../ui/currencies/purse';
import { Row } from '../../ui/kit/box';

/** Shows how much the player has of both auction currencies, aligned to the right. */
export const Purses = () => (
  <Row gap={10} justify="flex-end" grow={1}>
    {[new Purse('gold'), new Purse('money')]}
  </Row>
);
