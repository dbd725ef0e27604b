/*
 * Presents a list of opponents in pages of five, on fixed stones in a painted ring. show() sorts
 * and keeps the list and goes back to the first page, and the arrows move by a page. Both end in
 * draw(), as does a change of size, and it refills the same five Opponent boxes. The list and the
 * layout may come in either order, since draw() waits until it has both.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Scene } from '../../../ui/kit/scene';
import { RingArrow } from '../../../ui/kit/showcase/ring';
import type { Entrant } from '../../fights/entrants';
import { paintRing } from '../../fights/ring-art';
import { Opponent } from './opponent';
import type { ComparedNumbers } from './own-numbers';
import { STONE_SIZE, stoneHeightFor } from './stones';

/** Horizontal positions of the stones as shares of the ring's width. The best opponents stand in the back row. */
const stonePositions = [
  { x: 0.27, isBehind: true },
  { x: 0.73, isBehind: true },
  { x: 0.164 },
  { x: 0.5 },
  { x: 0.836 },
] as const;
/** Upper edges of the stones in both rows as shares of the ring's height. */
const stoneRowPositions = {
  single: { behind: 0.27, before: 0.755 },
  team: { behind: 0.2, before: 0.71 },
} as const;
const MAX_FIGURE_HEIGHT = 212;
/** Space in pixels for hats above the heads. */
const HAT_HEIGHT = 30;

/** Ring in which opponents stand on stones, five at a time. */
export class RivalRing extends Box {
  onChallenge?: (button: Button, rival: Entrant) => void;
  private rivals: readonly Entrant[] = [];
  private own?: ComparedNumbers;
  /** Index of the opponent on the first stone. */
  private firstShown = 0;
  /**
   * The negative margin centres each stone on its position. The middle one, at exactly 0.5, looks
   * right.
   */
  private readonly opponents = stonePositions.map(({ x }) =>
    make(Opponent, {
      looksLeft: x > 0.5,
      visible: false,
      style: { left: `${x * 100}%`, marginLeft: -STONE_SIZE.width / 2 },
    }),
  );
  private readonly arrows = [
    <RingArrow name="btnPageLeft" isLeft top="30%" onTap={() => this.turnPage(-1)} />,
    <RingArrow name="btnPageRight" top="30%" onTap={() => this.turnPage(1)} />,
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

  show(rivals: readonly Entrant[], own: ComparedNumbers): void {
    // Sorts a copy, so the caller's list keeps its order. The highest scores get the first two
    // places, in the back row.
    this.rivals = rivals.toSorted((a, b) => b.score - a.score);
    this.own = own;
    this.firstShown = 0;
    this.draw();
  }

  private turnPage(way: -1 | 1): void {
    // There is no range check here: draw() hides the arrow that would lead past either end.
    this.firstShown += way * stonePositions.length;
    this.draw();
  }

  private draw(): void {
    const { rivals, own, firstShown } = this;
    const { height } = this.node;
    if (!own || !height) return;
    // The largest team sets the layout for all stones. An empty list gives -Infinity, which counts
    // as single.
    const team = Math.max(...rivals.map(({ fighters }) => fighters.length));
    const { behind, before } = stoneRowPositions[team > 1 ? 'team' : 'single'];
    // Figures of the front row must fit below the stones behind. For single opponents in a ring
    // 900 pixels high: 900 * 0.485 - 210 - 30 = 196.5; at 1000 the result, 245, is cut to 212.
    const room = Math.min(MAX_FIGURE_HEIGHT, height * (before - behind) - stoneHeightFor(team) - HAT_HEIGHT);
    for (const [i, opponent] of this.opponents.entries()) {
      const rival = rivals[firstShown + i];
      opponent.visible = !!rival;
      if (!rival) continue;
      opponent.style = { top: `${('isBehind' in stonePositions[i]! ? behind : before) * 100}%` };
      opponent.figureHeight = room;
      // Bound anew on each drawing, so the button challenges the rival now on this stone.
      opponent.onChallenge = (button) => this.onChallenge?.(button, rival);
      opponent.show(rival, own);
    }
    this.arrows[0]!.visible = firstShown > 0;
    // With 12 opponents the pages start at 0, 5 and 10; on the last, 10 + 5 is not below 12 and
    // the arrow disappears.
    this.arrows[1]!.visible = firstShown + stonePositions.length < rivals.length;
  }
}
