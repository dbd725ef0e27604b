import { Box } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { BELL, bell, doors, GATE, gate } from './gate';
import { TBActivityManager } from './tb-activity-manager';

const HIGH = 206;
const SIZE = 0.86;

/** From one wheel over the bell to the other. */
const hanging = (x: number) => `M${x - 79} 24L${x} 38L${x + 79} 24`;

/** The bell under its roof, where there is no room for the gate. */
export const BellStrip = () => (
  <Box style={{ flexGrow: 1, flexBasis: HIGH }}>
    <Scene
      makeDrawing={(width) => [
        {
          x: (width - GATE.width) / 2,
          y: -86,
          parts: TBActivityManager.getInstance().isGateOpen ? gate : [...gate, ...doors],
        },
        { d: hanging(width / 2), line: '#161C38', width: 11 },
        { d: hanging(width / 2), line: '#E9C98C', width: 5 },
        { x: (width - BELL.width * SIZE) / 2, y: 26, scale: SIZE, parts: bell },
      ]}
    />
  </Box>
);
