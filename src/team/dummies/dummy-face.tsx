import { makeBossHead } from '../../dungeon/boss-head';
import { Box } from '../../ui/kit/box';
import type { DummyRow } from './dummy-table';
import './skins';

/** Negative distance: the frame of the selected dummy extends beyond its picture. */
const FRAME_OFFSET = -7;

/** Material of a dummy. The rest of its name is the same for all. */
export const materialOf = ({ name }: DummyRow): string => name.split(' ')[0]!;

/** Picture of a training dummy in a list. */
export function DummyFace({ dummy, size, isChosen }: { dummy: DummyRow; size: number; isChosen: boolean }) {
  const head = makeBossHead(dummy.id, size);
  head.color = isChosen ? 'Gold' : 'Ink';
  return (
    <Box>
      {head}
      {isChosen && (
        <Box
          skin="chosenDummy"
          style={{
            position: 'absolute',
            left: FRAME_OFFSET,
            right: FRAME_OFFSET,
            top: FRAME_OFFSET,
            bottom: FRAME_OFFSET,
          }}
        />
      )}
    </Box>
  );
}
