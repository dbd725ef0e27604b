import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Drawing } from '../kit/art/drawing';
import { PODIUM_SIZE, podium, podiumSteps, podiumWithoutHills } from '../kit/art/podium';
import { Box, Row } from '../kit/box';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import type { Painting } from '../kit/painting';
import { medalIcons } from '../kit/rank-badge';
import { Scene } from '../kit/scene';
import { color, textColor } from '../kit/theme';
import { type PlayerLook, UserModelComp } from './user-model-comp';

export interface Winner {
  name: string;
  /** URL of the title that the winner wears over the head. */
  ribbon?: string;
  /** Name of what the winner leads, shown in place of `ribbon`. */
  title?: string;
  look: PlayerLook;
}

const PODIUM_STEP_WIDTH = 200;
const TITLE_HEIGHT = 40;
const RIBBON_SIZE = { width: 176, height: 63 } as const;
/** Pixels from the feet up to the title, if the figure is as large as on the map. */
const PODIUM_TITLE_BOTTOM = 132;
/** Seconds from one greeting to the next. */
const GREETING_INTERVAL_SECONDS = 0.12;

/** Step for one of the first three. May be empty. */
class PodiumStep {
  winner?: Winner;
  readonly medal: Icon;
  readonly figure = new UserModelComp();
  readonly name = make(Label, { look: 'plate', fit: true, color: color.ink8 });
  readonly title = make(Label, { look: 'chip', color: textColor.ink.gold, fit: true });
  readonly ribbon = make(Image, { visible: false, style: RIBBON_SIZE });
  readonly pill = make(Row, {
    skin: 'pill',
    justify: 'center',
    visible: false,
    style: { height: TITLE_HEIGHT, maxWidth: PODIUM_STEP_WIDTH, paddingHorizontal: 14 },
    children: this.title,
  });

  constructor(icon: IconName) {
    this.medal = make(Icon, { icon, size: 36 });
  }
}

/** The first three of a ranking in full figure, with their titles. */
export class Podium extends Box {
  onWinner?: (index: number) => void;
  /** Background with the steps. */
  protected readonly ground = this.makeGround();
  protected readonly places = podiumSteps.map((_, i) => new PodiumStep(medalIcons[i + 1]!));

  /** Position and size of the steps. */
  protected get steps() {
    return podiumSteps;
  }

  constructor(node?: Node) {
    super(node);
    this.style = { width: PODIUM_SIZE.width, height: PODIUM_SIZE.height };
  }

  view = () => [
    this.ground,
    ...this.places.map(({ figure }) => figure),
    ...this.places.map(({ name, pill, ribbon, medal }, i) => {
      const { x, top, figureScale } = this.steps[i]!;
      const at = { position: 'absolute', left: x - PODIUM_STEP_WIDTH / 2, width: PODIUM_STEP_WIDTH } as const;
      return [
        <Row
          justify="center"
          align="flex-end"
          style={{
            ...at,
            top: top - PODIUM_TITLE_BOTTOM * figureScale - RIBBON_SIZE.height,
            height: RIBBON_SIZE.height,
          }}
        >
          {[pill, ribbon]}
        </Row>,
        <Row justify="center" gap={4} style={{ ...at, top: top + 22, paddingHorizontal: 12 }}>
          {[medal, name]}
        </Row>,
        <Box
          name={`winner${i + 1}`}
          style={{ ...at, top: top - PODIUM_TITLE_BOTTOM * figureScale, bottom: 0 }}
          onTap={() => this.onWinner?.(i)}
        />,
      ];
    }),
  ];

  protected makeGround(): Painting {
    return make(Scene, { makeDrawing: () => podium });
  }

  /** Drawing in place of the hills behind the steps. */
  set land(land: Drawing) {
    this.ground.makeDrawing = () => [...land, ...podiumWithoutHills];
  }

  onLoad(): void {
    for (const [i, { figure }] of this.places.entries()) {
      const { x, top, figureScale } = this.steps[i]!;
      figure.node.position.set(x, top + 2);
      figure.node.scale.set(figureScale);
    }
  }

  set winners(winners: readonly (Winner | undefined)[]) {
    for (const [i, place] of this.places.entries()) {
      const { figure, name, title, pill, ribbon } = place;
      const winner = winners[i];
      // A figure that stands there already stays as it is.
      if (winner && JSON.stringify(winner) === JSON.stringify(place.winner)) continue;
      place.winner = winner;
      // Until the new figure has loaded, nobody else must stand under its name.
      figure.clearFigure();
      figure.visible = !!winner;
      name.text = winner?.name ?? '';
      pill.visible = !!winner?.title;
      title.text = winner?.title ?? '';
      ribbon.visible = !!winner?.ribbon;
      ribbon.src = winner?.ribbon ?? '';
      if (winner) figure.showPlayer(winner.look, () => this.playGreeting(i));
    }
  }

  /** Plays the attack animation. The third winner begins. */
  private playGreeting(place: number): void {
    const { figure } = this.places[place]!;
    figure.scheduleOnce(() => figure.playAttack(), (podiumSteps.length - place) * GREETING_INTERVAL_SECONDS);
  }
}
