import { EventType } from '../../core/events/event-type';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { EndTimer } from '../../ui/widgets/end-timer';
import { BELL_SIZE, bell, doors, GATE_LAYOUT, gate } from './gate';
import { TBActivityManager } from './tb-activity-manager';

const STRIP_HEIGHT = 206;
const BELL_SCALE = 0.86;

/** Countdown to the end of the event. */
export class BellTimer extends EndTimer {
  protected override readonly news = [EventType.TB_OPEN_INFO_UPDATE];

  constructor(node?: Node) {
    super(node);
    this.look = 'plate';
    this.color = textColor.ink.text;
    this.init('Ends in {0}', 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
  }

  override onLoad(): void {
    super.onLoad();
    this.countTo(() => TBActivityManager.getInstance().activityEndTime);
  }
}

/** Path of the rope from one wheel over the bell to the other. */
const ropePath = (x: number) => `M${x - 79} 24L${x} 38L${x + 79} 24`;

/** Narrow picture of the bell with the remaining time, for pages without room for the gate. */
export const BellStrip = () => (
  <Box style={{ flexGrow: 1, flexBasis: STRIP_HEIGHT }}>
    <Scene
      makeDrawing={(width) => [
        {
          x: (width - GATE_LAYOUT.width) / 2,
          y: -86,
          parts: TBActivityManager.getInstance().isGateOpen ? gate : [...gate, ...doors],
        },
        { d: ropePath(width / 2), line: '#161C38', width: 11 },
        { d: ropePath(width / 2), line: '#E9C98C', width: 5 },
        { x: (width - BELL_SIZE.width * BELL_SCALE) / 2, y: 26, scale: BELL_SCALE, parts: bell },
      ]}
    />
    <TimePill timer={make(BellTimer, {})} at={{ right: 12, bottom: 12 }} />
  </Box>
);
