/*
 * Shows the runes of a pool in pages of ten, over a drawn altar. `show` takes the sorted list and
 * starts at the first page; the arrows lead to `showRunePage`, which destroys the stones of the
 * old page and builds new ones. The stones hang on the node `middle`, which is moved and scaled
 * with the view, while the altar is drawn anew for the size. Both take their scale from
 * `ringScaleFor`.
 */
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { Box, Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { color, qualities, textColor } from '../../../ui/kit/theme';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import type { RuneRow } from '../rune-table';
import { qualityOf } from '../runes';
import { altar } from '../stones/altar';
import { RuneRing } from '../stones/rune-ring';
import { RuneStone } from '../stones/rune-stone';

/**
 * Height at which the ring has scale 1. The outer circle of the altar, with its diamonds, is then
 * about 601 high and just fits.
 */
const DESIGN_HEIGHT = 610;
const RING_RADIUS = 214;
const STONE_SIZE = 98;
const BEST_STONE_SIZE = 138;
/** Distance by which the best stone is moved up, to make space for its name. */
const BEST_STONE_OFFSET = 22;
/**
 * The best stone ends 47 below the middle: half of 138, less the offset of 22. The name therefore
 * starts 17 below it.
 */
const NAME_LABEL = { width: 200, y: 64 };
/** Speed of the ring in turns per second. */
const RING_SPEED = 1 / 60;
/**
 * Maximum scale of the ring on long phones, so that it stays within the frame. Below a notch the ring may have to
 * shrink.
 */
const MAX_SCALE = 1.12;
/**
 * A height of 488 gives 0.8, while 732 would give 1.2 and is limited to 1.12.
 */
const ringScaleFor = (height: number): number => Math.min(MAX_SCALE, height / DESIGN_HEIGHT);
/** Number of runes that are shown at once. */
const RUNES_PER_PAGE = 10;

/** Runes of a pool, the best ones first: a turning ring, with the best one in the middle. */
export class FuwenJackpotView extends Box {
  private readonly middle = new Node('middle');
  private readonly txtEmpty = make(Label, { look: 'nameTag', color: textColor.ink.muted, text: 'Coming Soon' });
  private readonly arrows = (['left', 'right'] as const).map((side) => (
    <Row
      name={`btn_${side}`}
      justify="center"
      style={{ position: 'absolute', [side]: 0, top: '50%', marginTop: -50, width: 60, height: 100 }}
      onTap={() => this.showRunePage(this.page + (side === 'left' ? -1 : 1))}
    >
      <SkinPicture skin="more" tint={color.gold3} mirrored={side === 'left'} />
    </Row>
  ));
  private runes: readonly Readonly<RuneRow>[] = [];
  private page = 0;

  constructor(node?: Node) {
    super(node);
    this.style = {
      flexGrow: 1,
      marginHorizontal: -12,
      alignItems: 'center',
      justifyContent: 'center',
    };
    // Uses the same scale as `onResize` does for the stones; with different ones the stones would
    // no longer lie between the golden circles.
    const makeDrawing = (width: number, height: number) => {
      const growth = ringScaleFor(height);
      return altar(RING_RADIUS * growth, STONE_SIZE * growth)(width, height);
    };
    this.append([make(Scene, { makeDrawing }), this.txtEmpty, this.arrows]);
    this.node.addChild(this.middle);
  }

  show(runes: readonly Readonly<RuneRow>[]): void {
    this.runes = runes;
    this.txtEmpty.visible = !runes.length;
    for (const arrow of this.arrows) arrow.visible = runes.length > RUNES_PER_PAGE;
    this.showRunePage(0);
  }

  onResize(width: number, height: number): void {
    this.middle.position.set(width / 2, height / 2);
    this.middle.scale.set(ringScaleFor(height));
  }

  private showRunePage(page: number): void {
    // An empty pool counts as one page, as the remainder by 0 in the next line would be `NaN`.
    const pages = Math.ceil(this.runes.length / RUNES_PER_PAGE) || 1;
    // Wraps around at both ends. With 25 runes there are 3 pages: left from page 0 gives (-1 + 3)
    // % 3 = 2, and right from page 2 gives 0.
    this.page = (page + pages) % pages;
    for (const node of this.middle.nodes) node.destroy();
    // Page 2 of 25 runes holds the last five: one for the middle and four for the ring.
    const [best, ...others] = this.runes.slice(this.page * RUNES_PER_PAGE).slice(0, RUNES_PER_PAGE);
    // Without runes the middle stays empty, and only the text set in `show` remains.
    if (!best) return;
    const first = this.makeStone(best, BEST_STONE_SIZE);
    const name = make(Label, {
      look: 'nameTag',
      color: qualities[qualityOf(best)].onInk,
      text: best.name,
      align: 'center',
      style: { width: NAME_LABEL.width },
    });
    first.node.y = -BEST_STONE_OFFSET;
    // Half the width to the left, as the label is placed by its left edge, unlike the stones.
    name.node.position.set(-NAME_LABEL.width / 2, NAME_LABEL.y);
    // A new ring starts a quarter turn back, so the second-best rune of the page begins at the
    // top. With a single rune on the page the ring is empty and has nothing to place.
    const ring = new RuneRing(
      others.map((row) => this.makeStone(row, STONE_SIZE)),
      RING_RADIUS,
      RING_SPEED,
    );
    this.middle.addChild(ring.node, first.node, name.node);
  }

  private makeStone(row: Readonly<RuneRow>, size: number): RuneStone {
    const stone = new RuneStone(size, row);
    // The tooltip is attached to the node of the stone, so it belongs to the stone that was
    // tapped, also while the ring turns.
    stone.onTap = () =>
      TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: row.id }, target: stone.node });
    return stone;
  }
}
