import { Box } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Seal } from '../../../ui/kit/seal';
import type { GuildBoss } from '../guild-manager';
import { chestStateOf } from './boss-checks';

const CHEST_SIZE = 46;
const LOCKED_TINT = '#A79B8C';

/** Icon with the state of the player's chest for a boss. Taps do nothing. */
export const SmallChest = ({ boss }: { boss: GuildBoss }) => {
  const state = chestStateOf(boss);
  return (
    <Box style={{ marginLeft: -10 }}>
      <Icon
        icon={state === 'claimed' ? 'chestOpen' : 'chestClosed'}
        size={CHEST_SIZE}
        tint={state === 'open' ? LOCKED_TINT : '#FFFFFF'}
      />
      {state === 'claimable' && <Seal visible right={-6} top={-4} />}
    </Box>
  );
};
