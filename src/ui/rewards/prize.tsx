import { make } from '../../engine/make';
import { Box } from '../kit/box';
import { Icon } from '../kit/icon';
import { GiftCells } from './gift-cells';
import type { GiftState } from './gift-state';
import type { RewardEntry } from './reward-entry';

/** Of the cell. */
const TICK = 0.62;
const OVER = '#7C7C92';

interface PrizeProps {
  size: number;
  item: RewardEntry;
  /** Without it nobody knows. */
  state?: GiftState | 'missed';
  /** What is still ahead has a padlock. */
  hasLock?: boolean;
}

/** One of many gifts on a way: only what can be claimed shines. */
export const Prize = ({ size, item, state, hasLock }: PrizeProps) => {
  const cells = make(GiftCells, { size, items: [item] });
  if (state === 'claimable' || (state === 'open' && hasLock)) cells.state = state;
  if (state === 'missed') cells.node.alpha = 0.5;
  if (state !== 'claimed') return cells;
  cells.node.tint = OVER;
  const place = (size * (1 - TICK)) / 2;
  const tick = make(Icon, {
    icon: 'done',
    size: size * TICK,
    style: { position: 'absolute', left: place, top: place },
  });
  tick.node.ignoresTouch = true;
  return <Box>{[cells, tick]}</Box>;
};
