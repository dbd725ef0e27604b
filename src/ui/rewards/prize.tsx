import { make } from '../../engine/make';
import { Box } from '../kit/box';
import { Icon } from '../kit/icon';
import { GiftCells } from './gift-cells';
import type { GiftState } from './gift-state';
import type { RewardEntry } from './reward-entry';

/** Size of the tick, as a share of the cell. */
const TICK_TO_CELL_SIZE = 0.62;
const CLAIMED_TINT = '#7C7C92';

interface PrizeProps {
  size: number;
  item: RewardEntry;
  /** Whether the reward is open, claimable, claimed or missed. `undefined`: not known. */
  state?: GiftState | 'missed';
  /** Shows a lock on a reward that isn't earned yet. */
  hasLock?: boolean;
}

/** One of many rewards on a track. Only rewards that can be claimed are highlighted. */
export const Prize = ({ size, item, state, hasLock }: PrizeProps) => {
  const cells = make(GiftCells, { size, items: [item] });
  if (state === 'claimable' || (state === 'open' && hasLock)) cells.state = state;
  if (state === 'missed') cells.node.alpha = 0.5;
  if (state !== 'claimed') return cells;
  cells.node.tint = CLAIMED_TINT;
  const place = (size * (1 - TICK_TO_CELL_SIZE)) / 2;
  const tick = make(Icon, {
    icon: 'done',
    size: size * TICK_TO_CELL_SIZE,
    style: { position: 'absolute', left: place, top: place },
  });
  tick.node.ignoresTouch = true;
  return <Box>{[cells, tick]}</Box>;
};
