import { EventType } from '../../core/events/event-type';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { EndTimer } from '../../ui/widgets/end-timer';
import { BELL, bell, doors, GATE, gate } from './gate';
import { TBActivityManager } from './tb-activity-manager';

const HIGH = 206;
const SIZE = 0.86;

/** Until the event ends. */
export class BellTimer extends EndTimer {
  protected override readonly news = [EventType.TB_OPEN_INFO_UPDATE];

  constructor(node?: Node) {
    super(node);
    this.look = 'plate';
    this.color = textColor.ink.text;
    this.init('ends in {0}', 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
  }

  override onLoad(): void {
    super.onLoad();
    this.countTo(() => TBActivityManager.getInstance().activityEndTime);
  }
}

/** From one wheel over the bell to the other. */
const hanging = (x: number) => `M${x - 79} 24L${x} 38L${x + 79} 24`;

/** The bell under its roof, where there is no room for the gate, and the time that is left. */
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
    <TimePill timer={make(BellTimer, {})} at={{ right: 12, bottom: 12 }} />
  </Box>
);
