import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Scene } from '../../../ui/kit/scene';
import type { Entrant } from '../../fights/entrants';
import { paintRing } from '../../fights/ring-art';
import { Opponent } from './opponent';
import type { Strength } from './standing';
import { STONE } from './stones';

/** Parts of the ring's width and height: the better ones at the back. */
const places = [
  { x: 0.27, y: 0.27 },
  { x: 0.73, y: 0.27 },
  { x: 0.164, y: 0.755 },
  { x: 0.5, y: 0.755 },
  { x: 0.836, y: 0.755 },
] as const;
/** From the upper edge of a stone at the back to that of one before it. */
const ROW = places[2].y - places[0].y;
/** Who stands there, at most. */
const TALLEST = 212;
/** Hats are higher than heads. */
const HAT = 30;

/** Five opponents in the ring, each on a stone of his own. */
export class RivalRing extends Box {
  onChallenge?: (button: Button, rival: Entrant) => void;
  private readonly opponents = places.map(({ x, y }) =>
    make(Opponent, {
      looksLeft: x > 0.5,
      visible: false,
      style: { left: `${x * 100}%`, top: `${y * 100}%`, marginLeft: -STONE.width / 2 },
    }),
  );

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    <Scene makeDrawing={(w, h) => paintRing(w, h, { x: w / 2, y: h * 0.74, wide: w * 0.72, high: h * 0.47 })} />,
    this.opponents,
  ];

  override onResize(_width: number, height: number): void {
    const room = Math.min(TALLEST, height * ROW - STONE.height - HAT);
    for (const opponent of this.opponents) opponent.room = room;
  }

  show(rivals: readonly Entrant[], own: Strength): void {
    const best = rivals.toSorted((a, b) => b.score - a.score);
    for (const [i, opponent] of this.opponents.entries()) {
      const rival = best[i];
      opponent.visible = !!rival;
      if (!rival) continue;
      opponent.onChallenge = (button) => this.onChallenge?.(button, rival);
      opponent.show(rival, own);
    }
  }
}
