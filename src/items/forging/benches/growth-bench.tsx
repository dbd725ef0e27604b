import { ItemIndex } from '../../../core/constants/codes';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import type { Growth } from '../../../ui/kit/growth-table';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { Pips } from '../../../ui/kit/pips';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { OwnPiece, Piece } from '../../model/piece';
import { PaidStep } from '../../widgets/paid-step';
import type { Price } from '../../widgets/prices';
import { type AttributeGroupName, pieceGrowths } from '../growths';
import { SmithyStage } from '../stage/smithy-stage';
import { Bench, type ForgeOperation } from './bench';

/** Operation that raises the attributes of a piece step by step. */
export interface GrowthOperation extends ForgeOperation {
  /** Message for a tap on the button while no piece is chosen. */
  refusal: string;
  /** Message for a piece of gear that has reached the last step. */
  highest: string;
  /** Hints below the table: where the materials come from, and what happens to them. */
  notes: readonly string[];
  /** Warning about what is no longer possible with the piece after the next step. */
  warning?: (piece: OwnPiece) => string | undefined;
  groups: readonly AttributeGroupName[];
  /** Table heads with the names of the steps, "Tier 3" for example. */
  heads: (piece: OwnPiece, next?: Piece) => Growth;
  /** Number of steps that are done, and of all steps. */
  steps?: (piece: OwnPiece) => readonly [done: number, all: number];
  /** The piece after the next step; `undefined` after the last one. */
  next: (piece: OwnPiece) => Piece | undefined;
  prices: (piece: OwnPiece) => readonly Price[];
}

/** Keeps the height of these texts, however high the table is. */
const fixedHeightStyle = { flexShrink: 0 } as const;

/** Base class of the forge pages that raise a piece step by step. */
export abstract class GrowthBench extends Bench {
  protected readonly table = new GrowthTable();
  /** Scrolls a long table, so that the button stays visible. */
  private readonly window = make(ScrollView, { style: { flexShrink: 1 }, children: this.table });
  protected readonly foot = make(PaidStep, {
    onStep: () => {
      const { piece } = this;
      if (piece) this.requestStep(piece);
    },
  });
  private readonly pips = make(Pips, { justify: 'center', gap: 14 });
  private readonly warning = make(Label, {
    look: 'caption',
    align: 'center',
    color: textColor.vellum.bad,
    wrap: true,
    style: fixedHeightStyle,
  });

  constructor(override readonly operation: GrowthOperation) {
    super(operation);
    this.foot.text = operation.text;
    this.foot.button.name = operation.button;
    addScrollMarks(this.window, 'sunk');
  }

  /** Requests the next step from the server. */
  protected abstract requestStep(piece: OwnPiece): void;

  /** Buttons in the corners of the smithy. */
  protected cornerButtons(): Child {
    return undefined;
  }

  /** Content below the table. */
  protected extraContent(): Child {
    return this.operation.notes.map((text) => (
      <Label look="caption" align="center" color={textColor.vellum.muted} text={text} wrap style={fixedHeightStyle} />
    ));
  }

  view = () => [
    <SmithyStage>{[this.stand, this.cornerButtons()]}</SmithyStage>,
    this.pips,
    this.window,
    this.extraContent(),
    this.warning,
    this.foot,
  ];

  protected draw(piece: OwnPiece | undefined): void {
    const { choice, groups, heads, highest, next, prices, refusal, steps, warning } = this.operation;
    this.warning.text = (piece && warning?.(piece)) ?? '';
    this.warning.visible = this.warning.text !== '';
    this.pips.visible = !!piece && !!steps;
    this.window.visible = !!piece;
    if (!piece) {
      const isAdventureGear = choice?.itemIndex === ItemIndex.bodyEquip2;
      const goal = isAdventureGear ? 'Select Adventure (AD) Gear' : 'Select Gear';
      this.foot.disableStep(goal, () => MsgManager.showText(refusal));
      return;
    }
    if (steps) this.pips.show(...steps(piece));
    const after = next(piece);
    this.table.heads = heads(piece, after);
    this.table.growths = pieceGrowths(piece, after, groups);
    this.foot.step = { goal: 'Next step', costs: after && prices(piece) };
    if (!after) this.foot.button.onRefuse = () => MsgManager.showText(highest);
  }
}
