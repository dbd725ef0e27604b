/*
 * Builds the stage on which the top prizes from chests appear one by one. `show` expects the
 * prizes sorted with the best first, as it does no sorting of its own. It makes a view for each
 * prize, schedules when each appears, and then replaces the whole content of the row, including
 * the background of rays.
 */
import { make } from '../../engine/make';
import type { Drawing, Shape } from '../../ui/kit/art/drawing';
import { circle, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { showLater } from '../../ui/rewards/won-popup';
import { getItemColor, getItemName } from '../model/item-rows';
import type { KnownItem } from '../model/piece';
import { ItemCell } from '../widgets/item-cell';

const RAY_COUNT = 18;
const [BEST_SIZE, OTHER_SIZE] = [128, 96];
/** Seconds from one prize to the next. */
const NEXT_PRIZE_SECONDS = 0.15;

/** Draws light rays that fan out from behind the prizes. */
const raysBackground = (width: number, height: number): Drawing => {
  // The rays start above the middle of the stage and reach out by its full width, which is twice
  // the distance to either side.
  const [x, y, far] = [width / 2, height * 0.42, width];
  const ray = (i: number): Shape => {
    // Each ray fills the first half of its share of the circle. With 18 rays a share is 20
    // degrees, so ray 0 covers 0 to 10 degrees and ray 1 covers 20 to 30.
    const [from, to] = [i, i + 0.5].map((part) => (part / RAY_COUNT) * Math.PI * 2) as [number, number];
    const at = (angle: number) => `${x + far * Math.cos(angle)} ${y + far * Math.sin(angle)}`;
    return { d: `M${x} ${y}L${at(from)}L${at(to)}Z`, fill: '#FFE9B0', alpha: 0.07 };
  };
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2C376A', '#4A3A78', '#1D2650') },
    ...Array.from({ length: RAY_COUNT }, (_, i) => ray(i)),
    { d: circle(x, y, height * 0.62), fill: '#FFE9B0', alpha: 0.08 },
    { d: circle(x, y, height * 0.42), fill: '#FFE9B0', alpha: 0.1 },
  ];
};

/** Row with the best items from chests, the very best in the middle. */
export class PrizeStage extends Row {
  /** Shows the prizes one after the other, the best one last. `onShow` is called when the best one appears. */
  show(prizes: readonly KnownItem[], wait: number, onShow: () => void): void {
    const [best, ...others] = prizes;
    this.visible = !!best;
    // Without prizes the row is hidden and `onShow` is never called, so the caller can't rely on
    // it in that case.
    if (!best) return;
    // The best prize moves to the end to get the last turn. Prizes A, B, C appear as B at `wait`,
    // C 0.15 seconds later and A after 0.3 seconds.
    const views = [...others, best].map((item, turn) => {
      const view = prizeView(item, item === best ? BEST_SIZE : OTHER_SIZE);
      showLater(view, wait + turn * NEXT_PRIZE_SECONDS, item === best ? onShow : undefined);
      return view;
    });
    this.style = { alignSelf: 'stretch', justifyContent: 'center', alignItems: 'flex-start', gap: 26, padding: 22 };
    // From left to right this gives B, A, C. The checks look at `others` because `views` also
    // holds the best prize: with only A and B, `views[1]` is A, which would otherwise be placed
    // twice.
    this.replaceChildren([
      <Scene makeDrawing={raysBackground} />,
      others[0] && views[0],
      views.at(-1),
      others[1] && views[1],
    ]);
  }
}

function prizeView(item: KnownItem, size: number): Column {
  const cell = make(ItemCell, { size });
  cell.init(item, { showBetter: true, isShowLv: true });
  // All cells stand at the bottom of a box as high as the largest one. A cell of 96 leaves 32 free
  // above it, so the names below start at the same height.
  return make(Column, {
    style: { width: 158, alignItems: 'center', gap: 9 },
    children: [
      <Column justify="flex-end" style={{ height: BEST_SIZE }}>
        {cell}
      </Column>,
      <Label
        look="small"
        color={getItemColor(item.tempId)}
        text={getItemName(item.tempId)}
        align="center"
        wrap
        maxLines={3}
      />,
    ],
  });
}
