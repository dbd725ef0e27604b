import { withCommas } from '../../../core/my-utils';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import './icons';
import type { PoolRow } from './tables';

const { muted, text, good } = textColor.vellum;

interface PoolCardProps {
  pool: Readonly<PoolRow>;
  /** Points that the player has earned so far. */
  points: number;
  isChosen: boolean;
  onTap: () => void;
}

/** Card of a pool: the price of a round and the factor for its points, or the points that unlock the pool. */
export const PoolCard = ({ pool, points, isChosen, onTap }: PoolCardProps) => {
  const { name, price, times, need } = pool;
  const missing = need - points;
  const isOpen = missing <= 0;
  const tone = isOpen ? text : muted;
  return (
    <Column
      name={name}
      skin={isChosen ? 'rowOwn' : 'row'}
      align="center"
      justify="center"
      gap={7}
      grow={1}
      onTap={onTap}
      style={{ height: 118, flexBasis: 0, paddingBottom: 4 }}
    >
      <Label look="chip" color={tone} text={name} />
      <Row gap={4}>
        <Icon icon={isOpen ? 'bait' : 'lock'} size={34} />
        <Label look="heavy" color={tone} text={withCommas(isOpen ? Number(price[1]) : missing)} />
      </Row>
      <Label look="chip" color={isOpen ? good : muted} text={isOpen ? `Points ×${times}` : 'more points'} />
    </Column>
  );
};
