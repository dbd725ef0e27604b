import type { Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { Row } from '../kit/box';
import { Icon } from '../kit/icon';

const upperLeft = { left: 12, top: 12 };

/** Remaining time on a corner of a picture. */
export const TimePill = ({ timer, at = upperLeft }: { timer: Component; at?: Style }) => (
  <Row skin="pill" gap={6} style={{ position: 'absolute', ...at, height: 44, paddingLeft: 8, paddingRight: 16 }}>
    <Icon icon="time" size={32} />
    {timer}
  </Row>
);
