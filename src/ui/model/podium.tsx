import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Drawing } from '../kit/art/drawing';
import { PODIUM, podium, steps, threeSteps } from '../kit/art/podium';
import { Box, Row } from '../kit/box';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import type { Painting } from '../kit/painting';
import { medals } from '../kit/rank-badge';
import { Scene } from '../kit/scene';
import { color, textColor } from '../kit/theme';
import { type PlayerLook, UserModelComp } from './user-model-comp';

export interface Winner {
  name: string;
  /** The address of the title that he wears over his head. */
  ribbon?: string;
  /** In its place: the name of what he leads. */
  title?: string;
  look: PlayerLook;
}

const scales = [1.75, 1.5, 1.42];
const WIDE = 200;
const TITLE = 40;
const RIBBON = { width: 176, height: 63 } as const;
/** From the feet up to the title, when the figure is as large as on the map. */
const HEAD = 132;
/** Seconds from one greeting to the next. */
const PAUSE = 0.12;

/** One of three places. Nobody may stand there yet. */
class Place {
  winner?: Winner;
  readonly medal: Icon;
  readonly figure = new UserModelComp();
  readonly name = make(Label, { look: 'plate', fit: true, color: color.ink8 });
  readonly title = make(Label, { look: 'chip', color: textColor.ink.gold, fit: true });
  readonly ribbon = make(Image, { visible: false, style: RIBBON });
  readonly pill = make(Row, {
    skin: 'pill',
    justify: 'center',
    visible: false,
    style: { height: TITLE, maxWidth: WIDE, paddingHorizontal: 14 },
    children: this.title,
  });

  constructor(icon: IconName) {
    this.medal = make(Icon, { icon, size: 36 });
  }
}

/** The first three of a ranking in full figure, with their titles. */
export class Podium extends Box {
  onWinner?: (index: number) => void;
  /** Behind them, with their steps. */
  protected readonly ground = this.makeGround();
  protected readonly places = steps.map((_, i) => new Place(medals[i + 1]!));

  constructor(node?: Node) {
    super(node);
    this.style = { width: PODIUM.width, height: PODIUM.height };
  }

  view = () => [
    this.ground,
    ...this.places.map(({ figure }) => figure),
    ...this.places.map(({ name, pill, ribbon, medal }, i) => {
      const { x, top } = steps[i]!;
      const at = { position: 'absolute', left: x - WIDE / 2, width: WIDE } as const;
      return [
        <Row
          justify="center"
          align="flex-end"
          style={{ ...at, top: top - HEAD * scales[i]! - RIBBON.height, height: RIBBON.height }}
        >
          {[pill, ribbon]}
        </Row>,
        <Row justify="center" gap={4} style={{ ...at, top: top + 22, paddingHorizontal: 12 }}>
          {[medal, name]}
        </Row>,
        <Box
          name={`winner${i + 1}`}
          style={{ ...at, top: top - HEAD * scales[i]!, bottom: 0 }}
          onTap={() => this.onWinner?.(i)}
        />,
      ];
    }),
  ];

  protected makeGround(): Painting {
    return make(Scene, { makeDrawing: () => podium });
  }

  /** What lies behind their steps in place of the hills. */
  set land(land: Drawing) {
    this.ground.makeDrawing = () => [...land, ...threeSteps];
  }

  onLoad(): void {
    for (const [i, { figure }] of this.places.entries()) {
      const { x, top } = steps[i]!;
      figure.node.position.set(x, top + 2);
      figure.node.scale.set(scales[i]!);
    }
  }

  set winners(winners: readonly (Winner | undefined)[]) {
    for (const [i, place] of this.places.entries()) {
      const { figure, name, title, pill, ribbon } = place;
      const winner = winners[i];
      // Whoever stands there already just stays.
      if (winner && JSON.stringify(winner) === JSON.stringify(place.winner)) continue;
      place.winner = winner;
      // Until he has come nobody else stands under his name.
      figure.leave();
      figure.visible = !!winner;
      name.text = winner?.name ?? '';
      pill.visible = !!winner?.title;
      title.text = winner?.title ?? '';
      ribbon.visible = !!winner?.ribbon;
      ribbon.src = winner?.ribbon ?? '';
      if (winner) figure.showPlayer(winner.look, () => this.greet(i));
    }
  }

  /** The third greets first. */
  private greet(place: number): void {
    const { figure } = this.places[place]!;
    figure.scheduleOnce(() => figure.strike(), (steps.length - place) * PAUSE);
  }
}
