import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { Box, whole } from '../../ui/kit/box';
import { Painting } from '../../ui/kit/painting';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import type { Feast } from './feast';

/** `name`: a scene, or the parts of a feast's face, such as "april_head". */
export const feastPicture = (name: string): string => DownLoadManager.getRemoteUrl(`images/huodong/${name}.png`);

const HEIGHT = 240;
const GARLAND = { width: 734, height: 160 } as const;

const cloth =
  (colour: string) =>
  (width: number, height: number): Drawing => [
    { d: rect(0, 0, width, height), fill: fade(0, height, colour, `${colour}00`) },
  ];

/** What hangs over the cover of the hub, from its upper edge down to the tabs. */
export const Garland = ({ feast: { name, cloth: colour } }: { feast: Pick<Feast, 'name' | 'cloth'> }) => (
  <Box style={{ position: 'absolute', left: 0, right: 0, top: 3, height: 168 }}>
    <Painting radius={38} style={whole} makeDrawing={cloth(colour)} />
    <Image src={feastPicture(`${name}_garland`)} style={{ position: 'absolute', left: 0, top: -3, ...GARLAND }} />
  </Box>
);

/** Until something ends. */
export class FeastTimer extends TimerComp {
  private end = 0;
  private readEnd?: () => number;

  constructor(node?: Node) {
    super(node);
    this.look = 'plate';
    this.color = textColor.ink.text;
    this.init('{0}', '00:00:00', TimeDisplay.DISPLAY_D_OR_H);
  }

  onLoad(): void {
    drawnBy(this, () => this.follow(), { on: [EventType.FEAST_CHANGE] });
  }

  /** In seconds of the server's clock. It may be known only later. */
  countTo(readEnd: () => number): void {
    this.readEnd = readEnd;
    this.end = 0;
    this.startTimer(0);
    this.follow();
  }

  private follow(): void {
    const end = this.readEnd?.() ?? 0;
    if (end === this.end) return;
    this.end = end;
    this.startTimer(end * 1000 - SvrTimeUtils.svrCurTime);
  }
}

/** The painted head of a page, with the time that is left. */
export class FeastHead extends Box {
  readonly timer = new FeastTimer();
  private readonly picture = make(Image, { fit: 'cover', style: whole });
  private readonly pill = <TimePill timer={this.timer} at={{ right: 12, bottom: 12 }} />;

  constructor(node?: Node) {
    super(node);
    this.style = { height: HEIGHT, flexShrink: 0 };
    this.append([this.picture, <Box skin="window" style={whole} />, this.pill]);
  }

  /** Without it no time is left. */
  set hasTime(hasTime: boolean) {
    this.pill.visible = hasTime;
  }

  /** A scene by its name. */
  set scene(name: string) {
    this.picture.src = feastPicture(name);
  }
}
