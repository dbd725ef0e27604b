import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { circle, type Drawing } from '../../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { personOf } from '../../fights/fought';
import { lookOf } from '../../fights/looks';
import { paintRing } from '../../fights/ring-art';

export type SignedRole = Body<'ArenaRankPlayer'>;

const HEIGHT = 440;
/** From the lower edge up to where they stand. */
const FEET = 92;
const SIZE = 1.78;
const WIDE = 208;

/** Parts of the width, for each number of places. */
export const placesFor = (count: number): readonly number[] => (count > 1 ? [0.18, 0.5, 0.82] : [0.5]);

/** For what has its middle there. */
export const columnAt = (part: number, width = WIDE) =>
  ({ position: 'absolute', left: `${part * 100}%`, width, marginLeft: -width / 2 }) as const;

const paintPlaces =
  (places: readonly number[]) =>
  (width: number, height: number): Drawing => [
    ...paintRing(width, height, { x: width / 2, y: height * 0.8, wide: width * 0.62, high: height * 0.3 }),
    ...places.flatMap((part) => [
      { d: circle(width * part, height - FEET + 8, 84, 23), fill: '#8C5F3A', alpha: 0.7 },
      { d: circle(width * part, height - FEET, 84, 23), fill: '#F4E3BA' },
      { d: circle(width * part, height - FEET, 72, 17), line: '#C99A4A', width: 3 },
    ]),
  ];

/** Somebody who will fight this week. All look towards the middle. */
const Standing = ({ role, part }: { role: SignedRole; part: number }) => {
  const { name, level, vocation } = personOf(role);
  const figure = new UserModelComp();
  figure.node.position.set(WIDE / 2, 0);
  figure.node.scale.set(part > 0.5 ? -SIZE : SIZE, SIZE);
  figure.showPlayer(lookOf(role));
  return (
    <Column align="center" style={{ ...columnAt(part), top: HEIGHT - FEET, paddingTop: 28 }}>
      {figure}
      <Row gap={4} justify="center" style={{ maxWidth: WIDE }}>
        <VocationSign vocation={vocation} />
        <Label look="motto" color={textColor.ink.title} text={name} fit />
      </Row>
      <Label look="bar" color={textColor.ink.text} text={`lv.${level}`} />
    </Column>
  );
};

/** The ring before anybody fights, with a place for each who signs up. */
export class RingStage extends Box {
  private readonly painting = new Scene();
  private readonly people = new Box();
  private count = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', height: HEIGHT };
    this.append([this.painting, this.people]);
    this.people.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
  }

  set places(count: number) {
    if (count === this.count) return;
    this.count = count;
    this.painting.makeDrawing = paintPlaces(placesFor(count));
  }

  set roles(roles: readonly SignedRole[]) {
    const places = placesFor(this.count);
    this.people.refill(roles.slice(0, places.length).map((role, i) => <Standing role={role} part={places[i]!} />));
  }
}
