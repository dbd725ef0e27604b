import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { MsgId } from '../../../net/message-proto';
import { offerMoreCurrency } from '../../../ui/currencies/sources';
import { shake } from '../../../ui/kit/animations';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { CostLine } from '../../../ui/kit/cost';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager, type PopOptions } from '../../../ui/popups/pop-manager';
import type { GearLine } from '../../model/gear-lines';
import type { OwnPiece } from '../../model/piece';
import type { Price } from '../../widgets/prices';
import { SAVE } from '../rules';
import type { RolledAttribute } from '../stage/rolled-line';
import { RolledList } from '../stage/rolled-list';
import { RoundArrow } from '../stage/round-mark';
import { sideBySide } from '../stage/side-by-side';
import { SmithyStage } from '../stage/smithy-stage';
import { type AttributeRoll, type RollKind, Workshop } from '../workshop';
import { Bench, type ForgeOperation, type LeaveAction } from './bench';

/** Height of the lists: space for five attributes, even if there are fewer. */
const LISTS_HEIGHT = 364;

type ConfirmQuestion = readonly [text: string, check?: PopOptions['check']];

/** Operation that rerolls the attributes of a piece, with its messages. */
export interface RollOperation<Kind extends RollKind = RollKind> extends ForgeOperation {
  kind: Kind;
  request: typeof MsgId.C2S_61 | typeof MsgId.C2S_67;
  /** Message for a tap on the button while no piece is chosen. */
  refusal: string;
  /** Questions to confirm that an unsaved roll is given up. */
  unsaved: Readonly<Record<LeaveAction | 'again', ConfirmQuestion>>;
  /** Message when there is no roll to save. */
  nothing: string;
  /** Name of the score above both lists. */
  score: string;
  /** Hint that the player should read before paying. */
  goal: string;
}

/** Attributes of a list, with their score. */
export interface ScoredAttributes {
  lines: readonly GearLine[];
  score: number;
}

/** Base class of the forge pages that reroll attributes: the player keeps the current ones, or saves the new ones. */
export abstract class RollBench<Kind extends RollKind = RollKind> extends Bench {
  protected readonly current = make(RolledList, {
    title: 'Current',
    otherListSide: 'right',
    hint: 'Your Gear’s stats',
  });
  protected readonly next = make(RolledList, { title: 'New', otherListSide: 'left', hint: 'New stats appear here' });
  private readonly btnSave = make(Button, { name: 'btnSave', text: 'Save', grow: 1, onTap: () => this.saveRoll() });
  protected readonly btnRoll = make(Button, { grow: 1, onTap: () => this.confirmAndRoll() });
  protected readonly txtGoal = make(Label, {
    look: 'caption',
    align: 'center',
    color: textColor.vellum.muted,
    fit: true,
    style: { marginTop: -4, marginBottom: -24 },
  });
  private readonly line = make(Row, { justify: 'center', style: { minHeight: 56 } });
  protected prices: readonly Price[] = [];

  constructor(override readonly operation: RollOperation<Kind>) {
    super(operation);
    this.current.scoreName = this.next.scoreName = operation.score;
    this.txtGoal.text = operation.goal;
    this.btnRoll.text = operation.text;
    this.btnRoll.name = operation.button;
    this.btnRoll.onRefuse = () => MsgManager.showText(operation.refusal);
    this.btnSave.onRefuse = () => MsgManager.showText(this.piece ? operation.nothing : operation.refusal);
  }

  /** Buttons in the corners of the smithy. */
  protected abstract cornerButtons(): Child;
  /** Content between the lists and the price. */
  protected extraContent(): Child {
    return this.txtGoal;
  }

  /** Attributes of the piece, or those of a roll for it. */
  protected abstract scoredAttributes(piece: OwnPiece, roll?: AttributeRoll<Kind>): ScoredAttributes;
  protected abstract pricesOf(piece: OwnPiece): readonly Price[];
  protected abstract requestRoll(piece: OwnPiece): void;

  protected get unsavedRoll(): AttributeRoll<Kind> | undefined {
    return this.uuid ? Workshop.getInstance().rollOf(this.uuid, this.operation.kind) : undefined;
  }

  view = () => [
    <SmithyStage>{[this.stand, this.cornerButtons()]}</SmithyStage>,
    sideBySide([this.current, this.next, <RoundArrow skin="becomes" style={{ top: 2 }} />], {
      minHeight: LISTS_HEIGHT,
    }),
    this.extraContent(),
    <Foot line={this.line}>{[this.btnSave, this.btnRoll]}</Foot>,
  ];

  override confirmLeaving(way: LeaveAction | 'again', go: () => void): boolean {
    // No question while a request is under way: the roll is being saved, or its result is kept with the piece.
    if (!this.unsavedRoll || Workshop.getInstance().hasOpenRequest(this.uuid)) return true;
    const [text, check] = this.operation.unsaved[way];
    const { uuid } = this;
    const drop = () => {
      if (way !== 'again') Workshop.getInstance().removeRoll(uuid, this.operation.kind);
      go();
    };
    // The question can be switched off, but not while the message about a red attribute shows: the player may not have
    // seen it.
    PopManager.showPop(text, drop, null, { check: this.stand.isShowingResult ? undefined : check, notSelected: true });
    return false;
  }

  protected draw(piece: OwnPiece | undefined): void {
    const roll = this.unsavedRoll;
    const now = piece && this.scoredAttributes(piece);
    const then = piece && roll && this.scoredAttributes(piece, roll);
    this.current.rolled = now?.lines.map((line, i) => this.rowOf(line, i)) ?? [];
    this.next.rolled = then?.lines.map((line, i) => this.rowOf(line, i, now?.lines)) ?? [];
    this.current.showScore(now?.score);
    const gain = (then?.score ?? 0) - (now?.score ?? 0);
    this.next.showScore(then?.score, then && Math.sign(gain));
    // Highlights the sensible button: "Save" if the new attributes are better, else the one that rolls again.
    const isWise = !!then && gain > 0;
    this.btnSave.look = isWise ? 'primary' : 'secondary';
    this.btnRoll.look = isWise ? 'secondary' : 'primary';
    this.btnSave.active = !!then;
    this.btnRoll.active = !!piece;
    this.prices = piece ? this.pricesOf(piece) : [];
    // Shows the hint only while there is a price: without one, the hint stands in the line of the price.
    this.txtGoal.visible = this.prices.length > 0;
    this.line.replaceChildren(
      this.prices.length ? (
        <CostLine text={this.costText()} costs={this.prices} />
      ) : (
        <Label color={textColor.vellum.muted} text={this.operation.goal} fit />
      ),
    );
  }

  protected costText(): string {
    return 'Cost';
  }

  /** Data of a list row. An arrow compares the attribute with the same one in the other list. */
  protected rowOf(
    { id, text, value, amount, share, quality }: GearLine,
    _index: number,
    others?: ScoredAttributes['lines'],
  ): RolledAttribute {
    const other = others?.find((line) => line.id === id);
    return {
      text: `${value} ${text}${share ? ` (${share})` : ''}`,
      grade: quality,
      way: other && Math.sign(amount - other.amount),
    };
  }

  private confirmAndRoll(): void {
    const { piece } = this;
    const short = this.prices.find(({ have, need }) => have < need);
    if (!piece || this.isWaiting) return;
    if (short) {
      shake(this.line.node);
      offerMoreCurrency(short.id, short.need);
      return;
    }
    const { uuid } = this;
    const go = () => {
      if (this.isValid && this.uuid === uuid && this.piece) this.requestRoll(this.piece);
    };
    if (this.confirmLeaving('again', go)) go();
  }

  private saveRoll(): void {
    const { uuid: equipUUID, operation } = this;
    if (!this.unsavedRoll) return;
    const done = () => void Workshop.getInstance().removeRoll(equipUUID, operation.kind);
    this.runOperation(this.btnSave, operation.request, { type: SAVE, equipUUID }, done, () =>
      this.current.slideInRows(),
    );
  }
}
