/*
 * Paints a podium with three steps and piles the rewards of the first three ranks on them.
 * `podiumSteps` drives both the painted blocks and the position of the heaps, so the two stay
 * aligned at any width. The heaps are created once, placed by `view`, and refilled whenever
 * `prizes` is set.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { RewardEntry } from '../../ui/rewards/reward-entry';

/**
 * The heaps and numbers are placed by this height but the steps are painted by that of the scene,
 * so the two have to agree.
 */
const PODIUM_HEIGHT = 336;
const PODIUM_STEP_WIDTH = 196;
/**
 * Steps of the podium from the first rank on: horizontal centre as a share of the width, height in pixels, and colours.
 */
const podiumSteps = [
  { part: 0.5, top: 168, colours: ['#FFE9A6', '#D79A3A'] },
  { part: 0.185, top: 118, colours: ['#EEF2F7', '#9AA8BC'] },
  { part: 0.815, top: 84, colours: ['#F0C39A', '#A9663C'] },
] as const;
const REWARD_GAP = 6;
/** Columns and icon sizes for different numbers of rewards on a step. */
const rewardLayouts = [
  { most: 2, across: 2, size: 84 },
  { most: 4, across: 2, size: 72 },
  { most: 6, across: 3, size: 58 },
  { most: Number.POSITIVE_INFINITY, across: 4, size: 42 },
] as const;

const paintPodium = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2B3A78', '#6C6FB4', '#F2C6A0') },
  { d: raysPath(width / 2, height / 2, 18, width), fill: '#FFF1C8', alpha: 0.14 },
  { d: circle(width / 2, height * 0.44, 150), fill: '#FFF1C8', alpha: 0.28 },
  ...podiumSteps.flatMap(({ part, top, colours: [light, dark] }): Drawing => {
    // `top` is the height of the step, measured from the bottom. On a width of 600, the second
    // step is centred at 111 and starts at 13. The block reaches 20 pixels below the picture,
    // which keeps its lower outline out of sight.
    const [left, up] = [width * part - PODIUM_STEP_WIDTH / 2, height - top];
    return [
      {
        d: rect(left, up, PODIUM_STEP_WIDTH, top + 20),
        line: '#161C38',
        width: 8,
        fill: verticalGradient(up, height, light, dark),
      },
      { d: rect(left, up, PODIUM_STEP_WIDTH, 12), fill: '#FFFFFF', alpha: 0.55 },
    ];
  }),
];

/** Podium with the rewards for the first three ranks. */
export class PrizeSteps extends Box {
  /**
   * One heap for each step, in the order of the ranks.
   */
  private readonly heaps = podiumSteps.map(() => new Column());

  constructor(node?: Node) {
    super(node);
    this.style = { height: PODIUM_HEIGHT };
  }

  view = () => [
    <Scene makeDrawing={paintPodium} />,
    ...podiumSteps.map(({ part, top }, place) => {
      // The negative margin of half a step moves the box from starting at the centre to lying
      // around it, as in `paintPodium`.
      const at = {
        position: 'absolute',
        left: `${part * 100}%`,
        width: PODIUM_STEP_WIDTH,
        marginLeft: -PODIUM_STEP_WIDTH / 2,
      } as const;
      // Rewards are pushed down to end 5 pixels above the step, and the rank stands on its front,
      // 12 pixels below the edge.
      return [
        <Column justify="flex-end" style={{ ...at, top: 0, bottom: top + 5 }}>
          {this.heaps[place]}
        </Column>,
        <Column align="center" style={{ ...at, top: PODIUM_HEIGHT - top + 12 }}>
          <Label look="triumph" color={textColor.ink.title} text={`${place + 1}`} />
        </Column>,
      ];
    }),
  ];

  /**
   * Takes the rewards by place, first rank first. A place without an entry gets an empty heap,
   * which also removes earlier rewards.
   */
  set prizes(prizes: readonly (readonly RewardEntry[])[]) {
    for (const [place, heap] of this.heaps.entries()) {
      const items = prizes[place] ?? [];
      // Finds the first layout with enough room, so the list has to stay sorted by `most`. Its
      // last entry has no limit, so there is always a match.
      const { across, size } = rewardLayouts.find(({ most }) => items.length <= most)!;
      const rows = Array.from({ length: Math.ceil(items.length / across) }, (_, row) =>
        items.slice(row * across, (row + 1) * across),
      );
      heap.style = { alignItems: 'center', gap: 5 };
      // Full rows go to the bottom and a shorter last one on top: five rewards make a row of two
      // above a row of three.
      heap.replaceChildren(rows.reverse().map((row) => make(GiftCells, { size, gap: REWARD_GAP, items: row })));
    }
  }
}
