import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Scene } from '../../../ui/kit/scene';
import { RingArrow } from '../../../ui/kit/showcase/ring';
import type { Entrant } from '../../fights/entrants';
import { paintRing } from '../../fights/ring-art';
import { Opponent } from './opponent';
import type { Strength } from './standing';
import { heightFor, STONE } from './stones';

/** Parts of the ring's width: the better ones at the back. */
const places = [
  { x: 0.27, isBehind: true },
  { x: 0.73, isBehind: true },
  { x: 0.164 },
  { x: 0.5 },
  { x: 0.836 },
] as const;
/** Parts of its height, where the stones of both rows have their upper edges. */
const rows = {
  single: { behind: 0.27, before: 0.755 },
  team: { behind: 0.2, before: 0.71 },
} as const;
/** Who stands there, at most. */
const TALLEST = 212;
/** Hats are higher than heads. */
const HAT = 30;

/** Opponents in the ring, each on a stone of his own: five at a time. */
export class RivalRing extends Box {
  onChallenge?: (button: Button, rival: Entrant) => void;
  private rivals: readonly Entrant[] = [];
  private own?: Strength;
  /** The one who stands on the first stone. */
  private first = 0;
  private readonly opponents = places.map(({ x }) =>
    make(Opponent, {
      looksLeft: x > 0.5,
      visible: false,
      style: { left: `${x * 100}%`, marginLeft: -STONE.width / 2 },
    }),
  );
  private readonly arrows = [
    <RingArrow name="btnPageLeft" isLeft top="30%" onTap={() => this.turn(-1)} />,
    <RingArrow name="btnPageRight" top="30%" onTap={() => this.turn(1)} />,
  ];

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    <Scene makeDrawing={(w, h) => paintRing(w, h, { x: w / 2, y: h * 0.74, wide: w * 0.72, high: h * 0.47 })} />,
    this.opponents,
    this.arrows,
  ];

  override onResize(): void {
    this.draw();
  }

  show(rivals: readonly Entrant[], own: Strength): void {
    this.rivals = rivals.toSorted((a, b) => b.score - a.score);
    this.own = own;
    this.first = 0;
    this.draw();
  }

  private turn(way: -1 | 1): void {
    this.first += way * places.length;
    this.draw();
  }

  private draw(): void {
    const { rivals, own, first } = this;
    const { height } = this.node;
    if (!own || !height) return;
    const team = Math.max(...rivals.map(({ fighters }) => fighters.length));
    const { behind, before } = rows[team > 1 ? 'team' : 'single'];
    const room = Math.min(TALLEST, height * (before - behind) - heightFor(team) - HAT);
    for (const [i, opponent] of this.opponents.entries()) {
      const rival = rivals[first + i];
      opponent.visible = !!rival;
      if (!rival) continue;
      opponent.style = { top: `${('isBehind' in places[i]! ? behind : before) * 100}%` };
      opponent.room = room;
      opponent.onChallenge = (button) => this.onChallenge?.(button, rival);
      opponent.show(rival, own);
    }
    this.arrows[0]!.visible = first > 0;
    this.arrows[1]!.visible = first + places.length < rivals.length;
  }
}
