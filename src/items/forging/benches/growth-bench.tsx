import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import type { Growth } from '../../../ui/kit/growth-table';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { Pips } from '../../../ui/kit/pips';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { OwnPiece, Piece } from '../../model/piece';
import { PaidStep } from '../../widgets/paid-step';
import type { Price } from '../../widgets/prices';
import { growthsOf, type LineGroup } from '../growths';
import { SmithyStage } from '../stage/smithy-stage';
import { Bench, type Operation } from './bench';

/** A piece keeps its attributes, and they rise. */
export interface Growing extends Operation {
  /** Said to whoever has chosen none. */
  refusal: string;
  /** Said at the end of the road. */
  highest: string;
  /** Where the stones come from, and what becomes of them. */
  notes: readonly string[];
  /** What can no longer be done with the piece after the next step. */
  warning?: (piece: OwnPiece) => string | undefined;
  groups: readonly LineGroup[];
  /** How a step is called: "Tier 3". */
  heads: (piece: OwnPiece, next?: Piece) => Growth;
  /** Steps that are done, and all there are. */
  steps?: (piece: OwnPiece) => readonly [done: number, all: number];
  /** The piece after the next step; nothing at the end of the road. */
  next: (piece: OwnPiece) => Piece | undefined;
  prices: (piece: OwnPiece) => readonly Price[];
}

/** They keep their lines, however high the table is. */
const upright = { flexShrink: 0 } as const;

/** Where a piece rises step by step. */
export abstract class GrowthBench extends Bench {
  protected readonly table = new GrowthTable();
  /** Whatever has many attributes scrolls, and the button stays. */
  private readonly window = make(ScrollView, { style: { flexShrink: 1 }, children: this.table });
  protected readonly foot = make(PaidStep, {
    onStep: () => {
      const { piece } = this;
      if (piece) this.step(piece);
    },
  });
  private readonly pips = make(Pips, { justify: 'center', gap: 14 });
  private readonly warning = make(Label, {
    look: 'caption',
    align: 'center',
    color: textColor.vellum.bad,
    wrap: true,
    style: upright,
  });

  constructor(override readonly operation: Growing) {
    super(operation);
    this.foot.text = operation.text;
    this.foot.button.name = operation.button;
    dressScroller(this.window, 'sunk');
  }

  /** Asks for the next one. */
  protected abstract step(piece: OwnPiece): void;

  /** On the walls of the smithy. */
  protected corners(): Child {
    return undefined;
  }

  /** Stands below the table. */
  protected extra(): Child {
    return this.operation.notes.map((text) => (
      <Label look="caption" align="center" color={textColor.vellum.muted} text={text} wrap style={upright} />
    ));
  }

  view = () => [
    <SmithyStage>{[this.stand, this.corners()]}</SmithyStage>,
    this.pips,
    this.window,
    this.extra(),
    this.warning,
    this.foot,
  ];

  protected draw(piece: OwnPiece | undefined): void {
    const { groups, heads, highest, next, prices, refusal, steps, warning } = this.operation;
    this.warning.text = (piece && warning?.(piece)) ?? '';
    this.warning.visible = this.warning.text !== '';
    this.pips.visible = !!piece && !!steps;
    this.window.visible = !!piece;
    if (!piece) {
      this.foot.rest('Select Gear', () => MsgManager.showText(refusal));
      return;
    }
    if (steps) this.pips.show(...steps(piece));
    const after = next(piece);
    this.table.heads = heads(piece, after);
    this.table.growths = growthsOf(piece, after, groups);
    this.foot.step = { goal: 'Next step', costs: after && prices(piece) };
    if (!after) this.foot.button.onRefuse = () => MsgManager.showText(highest);
  }
}
