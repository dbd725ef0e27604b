import { makeBossHead } from '../../dungeon/boss-head';
import { Box } from '../../ui/kit/box';
import type { DummyRow } from './dummy-table';
import './skins';

/** By which the ring of the chosen one looks out. */
const RING = -7;

/** What it is made of: the rest of its name is the same for all. */
export const stuffOf = ({ name }: DummyRow): string => name.split(' ')[0]!;

/** One of those to choose from. */
export function DummyFace({ dummy, size, isChosen }: { dummy: DummyRow; size: number; isChosen: boolean }) {
  const head = makeBossHead(dummy.id, size);
  head.color = isChosen ? 'Gold' : 'Ink';
  return (
    <Box>
      {head}
      {isChosen && (
        <Box skin="chosenDummy" style={{ position: 'absolute', left: RING, right: RING, top: RING, bottom: RING }} />
      )}
    </Box>
  );
}
