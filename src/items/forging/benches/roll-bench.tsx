import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { MsgId } from '../../../net/message-proto';
import { offerMore } from '../../../ui/currencies/sources';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { CostLine } from '../../../ui/kit/cost';
import { Foot } from '../../../ui/kit/frame';
import { shake } from '../../../ui/kit/gestures';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager, type PopOptions } from '../../../ui/popups/pop-manager';
import type { GearLine } from '../../model/gear-lines';
import type { OwnPiece } from '../../model/piece';
import type { Price } from '../../widgets/prices';
import { SAVE } from '../rules';
import type { Rolled } from '../stage/rolled-line';
import { RolledList } from '../stage/rolled-list';
import { RoundMark } from '../stage/round-mark';
import { sideBySide } from '../stage/side-by-side';
import { SmithyStage } from '../stage/smithy-stage';
import { type Roll, type RollKind, Workshop } from '../workshop';
import { Bench, type Leaving, type Operation } from './bench';

/** Room for five lines, whether there are any or not. */
const LISTS = 364;

type Question = readonly [text: string, check?: PopOptions['check']];

/** What is asked before a roll is given up, and what is said when there is none to save. */
export interface Rolling<Kind extends RollKind = RollKind> extends Operation {
  kind: Kind;
  request: typeof MsgId.C2S_61 | typeof MsgId.C2S_67;
  /** Said to whoever has chosen no piece. */
  refusal: string;
  unsaved: Readonly<Record<Leaving | 'again', Question>>;
  nothing: string;
  /** What the number at the head of both lists is. */
  score: string;
  /** What to know before paying. */
  goal: string;
}

/** A list of lines with its score. */
export interface Reading {
  lines: readonly GearLine[];
  score: number;
}

/** Where the lines of a piece are rolled anew: the player keeps those that he has, or takes the new ones. */
export abstract class RollBench<Kind extends RollKind = RollKind> extends Bench {
  protected readonly current = make(RolledList, { title: 'Current', beside: 'right', hint: 'Your Gear’s stats' });
  protected readonly next = make(RolledList, { title: 'New', beside: 'left', hint: 'Possible new stats' });
  private readonly btnSave = make(Button, { name: 'btnSave', text: 'Save', grow: 1, onTap: () => this.save() });
  protected readonly btnRoll = make(Button, { grow: 1, onTap: () => this.tryRoll() });
  private readonly txtGoal = make(Label, {
    look: 'caption',
    align: 'center',
    color: textColor.vellum.muted,
    fit: true,
    style: { marginTop: -4, marginBottom: -24 },
  });
  private readonly line = make(Row, { justify: 'center', style: { minHeight: 56 } });
  protected prices: readonly Price[] = [];

  constructor(override readonly operation: Rolling<Kind>) {
    super(operation);
    this.current.scoreName = this.next.scoreName = operation.score;
    this.txtGoal.text = operation.goal;
    this.btnRoll.text = operation.text;
    this.btnRoll.name = operation.button;
    this.btnRoll.onRefuse = () => MsgManager.showText(operation.refusal);
    this.btnSave.onRefuse = () => MsgManager.showText(this.piece ? operation.nothing : operation.refusal);
  }

  /** On the walls of the smithy. */
  protected abstract corners(): Child;
  /** Between the lists and the price. */
  protected extra(): Child {
    return undefined;
  }

  /** The lines that the piece has, or those that were rolled for it. */
  protected abstract read(piece: OwnPiece, roll?: Roll<Kind>): Reading;
  protected abstract pricesOf(piece: OwnPiece): readonly Price[];
  protected abstract roll(piece: OwnPiece): void;

  protected get rolled(): Roll<Kind> | undefined {
    return this.uuid ? Workshop.getInstance().rollOf(this.uuid, this.operation.kind) : undefined;
  }

  view = () => [
    <SmithyStage>{[this.stand, this.corners()]}</SmithyStage>,
    sideBySide([this.current, this.next, <RoundMark skin="becomes" style={{ top: 2 }} />], { minHeight: LISTS }),
    this.extra(),
    this.txtGoal,
    <Foot line={this.line}>{[this.btnSave, this.btnRoll]}</Foot>,
  ];

  override leave(way: Leaving | 'again', go: () => void): boolean {
    // Whoever has just saved it needn't be asked. What comes belongs to the piece, and waits for him there.
    if (!this.rolled || Workshop.getInstance().isBusy(this.uuid)) return true;
    const [text, check] = this.operation.unsaved[way];
    const { uuid } = this;
    const drop = () => {
      if (way !== 'again') Workshop.getInstance().drop(uuid, this.operation.kind);
      go();
    };
    // Whoever has silenced the question still isn't to roll over a red line before he has seen it.
    PopManager.showPop(text, drop, null, { check: this.stand.isTelling ? undefined : check, notSelected: true });
    return false;
  }

  protected draw(piece: OwnPiece | undefined): void {
    const roll = this.rolled;
    const now = piece && this.read(piece);
    const then = piece && roll && this.read(piece, roll);
    this.current.rolled = now?.lines.map((line, i) => this.describe(line, i)) ?? [];
    this.next.rolled = then?.lines.map((line, i) => this.describe(line, i, now?.lines)) ?? [];
    this.current.showScore(now?.score);
    const gain = (then?.score ?? 0) - (now?.score ?? 0);
    this.next.showScore(then?.score, then && Math.sign(gain));
    // The colour points to what is wise: to save what is better, else to roll again.
    const isWise = !!then && gain > 0;
    this.btnSave.look = isWise ? 'primary' : 'secondary';
    this.btnRoll.look = isWise ? 'secondary' : 'primary';
    this.btnSave.active = !!then;
    this.btnRoll.active = !!piece;
    this.prices = piece ? this.pricesOf(piece) : [];
    // Without a price it stands in its place.
    this.txtGoal.visible = this.prices.length > 0;
    this.line.refill(
      this.prices.length ? (
        <CostLine text={this.goalOf()} costs={this.prices} />
      ) : (
        <Label color={textColor.vellum.muted} text={this.operation.goal} fit />
      ),
    );
  }

  protected goalOf(): string {
    return 'Cost';
  }

  /** With an arrow when the other list has the same attribute. */
  protected describe(
    { id, text, value, amount, share, quality }: GearLine,
    _index: number,
    others?: Reading['lines'],
  ): Rolled {
    const other = others?.find((line) => line.id === id);
    return {
      text: `${value} ${text}${share ? ` (${share})` : ''}`,
      grade: quality,
      way: other && Math.sign(amount - other.amount),
    };
  }

  private tryRoll(): void {
    const { piece } = this;
    const short = this.prices.find(({ have, need }) => have < need);
    if (!piece || this.isWaiting) return;
    if (short) {
      shake(this.line.node);
      offerMore(short.id, short.need);
      return;
    }
    const { uuid } = this;
    const go = () => {
      if (this.isValid && this.uuid === uuid && this.piece) this.roll(this.piece);
    };
    if (this.leave('again', go)) go();
  }

  private save(): void {
    const { uuid: equipUUID, operation } = this;
    if (!this.rolled) return;
    const done = () => void Workshop.getInstance().drop(equipUUID, operation.kind);
    this.work(this.btnSave, operation.request, { type: SAVE, equipUUID }, done, () => this.current.reveal());
  }
}
