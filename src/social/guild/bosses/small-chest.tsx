import { Box } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Seal } from '../../../ui/kit/seal';
import type { GuildBoss } from '../guild-manager';
import { chestStateOf } from './quarry';

const SIZE = 46;
const DULL = '#A79B8C';

/** The player's own, where it is only looked at. */
export const SmallChest = ({ boss }: { boss: GuildBoss }) => {
  const state = chestStateOf(boss);
  return (
    <Box style={{ marginLeft: -10 }}>
      <Icon
        icon={state === 'claimed' ? 'chestOpen' : 'chestClosed'}
        size={SIZE}
        tint={state === 'open' ? DULL : '#FFFFFF'}
      />
      {state === 'claimable' && <Seal visible right={-6} top={-4} />}
    </Box>
  );
};
