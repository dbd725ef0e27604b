import { Box } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';

type HeapIcon = readonly [icon: 'gem' | 'bag' | 'chestOpen', size: number, x: number, y: number];

/** Icons of each heap, from a single gem to a full chest, by the picture name of the amount. */
const heaps: Readonly<Record<string, readonly HeapIcon[]>> = {
  heap_0: [['gem', 104, 0, 4]],
  heap_1: [
    ['gem', 78, -36, 18],
    ['gem', 78, 36, 18],
    ['gem', 90, 0, -18],
  ],
  heap_2: [
    ['gem', 62, -56, 30],
    ['gem', 62, 56, 30],
    ['gem', 70, -30, -6],
    ['gem', 70, 30, -6],
    ['gem', 80, 0, 32],
    ['gem', 62, 0, -44],
  ],
  heap_3: [
    ['bag', 130, 0, -10],
    ['gem', 56, -60, 36],
    ['gem', 56, 60, 36],
    ['gem', 64, -24, 44],
    ['gem', 64, 24, 46],
  ],
  heap_4: [
    ['chestOpen', 142, 0, -8],
    ['gem', 56, -60, 40],
    ['gem', 56, 60, 40],
    ['gem', 68, 0, 46],
  ],
  heap_5: [
    ['chestOpen', 148, 0, -18],
    ['gem', 46, -66, -8],
    ['gem', 46, 66, -8],
    ['gem', 60, -56, 32],
    ['gem', 60, 56, 32],
    ['gem', 70, -24, 46],
    ['gem', 70, 26, 48],
  ],
};

/** Picture of a heap of gems. The larger the amount, the higher the heap. */
export const GemHeap = ({ src, gem }: { src: string; gem: IconName }) => (
  <Box style={{ width: 0, height: 0 }}>
    {heaps[src]?.map(([icon, size, x, y]) => (
      <Icon
        icon={icon === 'gem' ? gem : icon}
        size={size}
        style={{ position: 'absolute', left: x - size / 2, top: y - size / 2 }}
      />
    ))}
  </Box>
);
