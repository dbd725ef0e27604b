import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Box, fillParent } from '../../ui/kit/box';
import { Painting } from '../../ui/kit/painting';
import { Poster } from '../../ui/kit/poster';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { EndTimer } from '../../ui/widgets/end-timer';
import { AnimatedScene, type SceneOptions } from '../widgets/animated-scene';
import type { Feast } from './feast';

/** Returns the address of an event's picture. `name`: such as "april_head". */
export const feastPictureUrl = (name: string): string => DownLoadManager.getRemoteUrl(`images/huodong/${name}.png`);

const HEAD_HEIGHT = 240;
const GARLAND_SIZE = { width: 734, height: 160 } as const;

const cloth =
  (colour: string) =>
  (width: number, height: number): Drawing => [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, colour, `${colour}00`) },
  ];

/** Garland over the dialog of an event, from the upper edge down to the tabs. */
export const Garland = ({ feast: { name, cloth: colour } }: { feast: Pick<Feast, 'name' | 'cloth'> }) => (
  <Box style={{ position: 'absolute', left: 0, right: 0, top: 3, height: 168 }}>
    <Painting radius={38} style={fillParent} makeDrawing={cloth(colour)} />
    <Image
      src={feastPictureUrl(`${name}_garland`)}
      style={{ position: 'absolute', left: 0, top: -3, ...GARLAND_SIZE }}
    />
  </Box>
);

/** Countdown to the end of an event. */
export class FeastTimer extends EndTimer {
  protected override readonly news = [EventType.FEAST_CHANGE];

  constructor(node?: Node) {
    super(node);
    this.look = 'plate';
    this.color = textColor.ink.text;
    this.words = 'Ends in {0}';
  }

  /** Text of the countdown. "{0}" stands for the time. */
  set words(words: string) {
    this.init(words, '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
  }
}

/** Picture at the top of an event's page, with the time that is left. */
export class FeastHead extends Box {
  private readonly picture = make(AnimatedScene, { style: fillParent });
  private readonly poster = make(Poster, { over: [this.picture] });
  private pill?: Component;

  constructor(node?: Node) {
    super(node);
    this.style = { height: HEAD_HEIGHT, flexShrink: 0 };
    this.append([this.picture, this.poster]);
  }

  set timer(timer: FeastTimer) {
    this.pill = <TimePill timer={timer} at={{ right: 12, top: 12 }} />;
    this.append(this.pill);
  }

  /** Whether the countdown is visible. */
  set hasTime(hasTime: boolean) {
    if (this.pill) this.pill.visible = hasTime;
  }

  /** Address of a picture that replaces the scene. */
  set banner(address: string) {
    this.poster.src = address;
  }

  /** Name of a picture, or a scene with actors. */
  set scene(scene: string | SceneOptions) {
    this.picture.play = typeof scene === 'string' ? { place: feastPictureUrl(scene), actors: [] } : scene;
  }
}
