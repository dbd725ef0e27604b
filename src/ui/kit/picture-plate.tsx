import type { Child } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { Row } from './box';

/** Dark plate for names and notes on a picture, so that they can be read on any background. */
export const PicturePlate = ({ at, children }: { at?: Style; children?: Child }) => (
  <Row
    skin="plate"
    gap={10}
    justify="center"
    style={{ minHeight: 44, paddingVertical: 5, paddingHorizontal: 18, ...at }}
  >
    {children}
  </Row>
);
