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

const HEIGHT = 610;
const RADIUS = 214;
const STONE = 98;
const BEST = 138;
/** The best stone makes room for its name. */
const RISE = 22;
const NAME = { width: 200, y: 64 };
/** Turns a second. */
const SPEED = 1 / 60;
/** On long phones the ring grows, as far as its circle stays within the frame. Below a notch it may have to shrink. */
const LARGEST = 1.12;
const growthIn = (height: number): number => Math.min(LARGEST, height / HEIGHT);
/** So many lie there at once. */
const PAGE = 10;

/** What a pool holds, the best first: its runes lie in a ring that turns, one of them in the middle. */
export class FuwenJackpotView extends Box {
  private readonly middle = new Node('middle');
  private readonly txtEmpty = make(Label, { look: 'nameTag', color: textColor.ink.muted, text: 'Coming Soon' });
  private readonly arrows = (['left', 'right'] as const).map((side) => (
    <Row
      name={`btn_${side}`}
      justify="center"
      style={{ position: 'absolute', [side]: 0, top: '50%', marginTop: -50, width: 60, height: 100 }}
      onTap={() => this.turnTo(this.page + (side === 'left' ? -1 : 1))}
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
    const makeDrawing = (width: number, height: number) => {
      const growth = growthIn(height);
      return altar(RADIUS * growth, STONE * growth)(width, height);
    };
    this.append([make(Scene, { makeDrawing }), this.txtEmpty, this.arrows]);
    this.node.addChild(this.middle);
  }

  show(runes: readonly Readonly<RuneRow>[]): void {
    this.runes = runes;
    this.txtEmpty.visible = !runes.length;
    for (const arrow of this.arrows) arrow.visible = runes.length > PAGE;
    this.turnTo(0);
  }

  onResize(width: number, height: number): void {
    this.middle.position.set(width / 2, height / 2);
    this.middle.scale.set(growthIn(height));
  }

  private turnTo(page: number): void {
    const pages = Math.ceil(this.runes.length / PAGE) || 1;
    this.page = (page + pages) % pages;
    for (const node of this.middle.nodes) node.destroy();
    const [best, ...others] = this.runes.slice(this.page * PAGE).slice(0, PAGE);
    if (!best) return;
    const first = this.stoneOf(best, BEST);
    const name = make(Label, {
      look: 'nameTag',
      color: qualities[qualityOf(best)].onInk,
      text: best.name,
      align: 'center',
      style: { width: NAME.width },
    });
    first.node.y = -RISE;
    name.node.position.set(-NAME.width / 2, NAME.y);
    const ring = new RuneRing(
      others.map((row) => this.stoneOf(row, STONE)),
      RADIUS,
      SPEED,
    );
    this.middle.addChild(ring.node, first.node, name.node);
  }

  private stoneOf(row: Readonly<RuneRow>, size: number): RuneStone {
    const stone = new RuneStone(size, row);
    stone.onTap = () =>
      TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: row.id }, target: stone.node });
    return stone;
  }
}
