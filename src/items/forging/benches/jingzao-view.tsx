import { COLOR_CONST } from '../../../core/constants/colours';
import { EventType } from '../../../core/events/event-type';
import { HtmlUtils } from '../../../core/html-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { type AnswerBody, MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Pips } from '../../../ui/kit/pips';
import { RichText } from '../../../ui/kit/rich-text';
import { qualities } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type GearLine, linesOf } from '../../model/gear-lines';
import { ownScore, stageFor } from '../../model/item-rows';
import type { OwnPiece } from '../../model/piece';
import { pricesOf } from '../../widgets/prices';
import { refine } from '../operations/refine';
import { refinePrice } from '../prices';
import { countReds, mostLocks, REDS, ROLL, returnsStones } from '../rules';
import { PreviewButton } from '../stage/preview-button';
import type { Rolled } from '../stage/rolled-line';
import { type Roll, Workshop } from '../workshop';
import { LuckyBar } from './lucky-bar';
import { type Reading, RollBench } from './roll-bench';

const RARE = 2;

const lineAt = (index: number, piece?: OwnPiece): string =>
  JSON.stringify([piece?.item.uuid, piece?.item.forgeAttr[index]]);

/** Where dungeon gear is refined. Lines that please him the player locks. */
export class JingzaoView extends RollBench<'refine'> {
  /** By place, with the line that he wanted to keep: another one in its place isn't locked. */
  private readonly locks = new Map<number, string>();
  private readonly lucky = make(LuckyBar, {});
  private readonly txtStones = make(RichText, { look: 'small' });
  private readonly reds = make(Pips, { gap: 4, lit: qualities[6].rim });
  private readonly stones = (
    <Row gap={10} justify="space-between">
      {[this.txtStones, this.reds]}
    </Row>
  );

  constructor() {
    super(refine);
    this.current.onLock = (index, isLocked) => this.lock(index, isLocked);
    this.current.hint = 'Your dungeon Gear’s stats';
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.JINGZAO_RESET, (_answer, uuid) => {
      Workshop.getInstance().drop(uuid, 'refine');
      if (uuid !== this.uuid) return;
      this.stand.shine();
      this.current.reveal();
    });
  }

  protected corners = () => [
    <PreviewButton onTap={() => this.open(DialogName.JingzaoAttrsDlg)} />,
    <Column style={{ position: 'absolute', right: 16, top: 16 }}>
      <EdgeButton icon="refresh" text="Reset" onTap={() => this.reset()} />
    </Column>,
  ];

  protected override extra() {
    return [this.lucky, this.stones];
  }

  protected override draw(piece: OwnPiece | undefined): void {
    for (const [index, line] of this.locks) if (line !== lineAt(index, piece)) this.locks.delete(index);
    super.draw(piece);
    for (const part of [this.lucky, this.stones]) part.visible = !!piece;
    this.lucky.show(piece?.item.lucky ?? 0, (piece && stageFor(piece)?.jingZaoLucky) ?? 0);
    const reds = piece ? countReds(piece.item) : 0;
    this.reds.show(reds, REDS);
    const [color, text] =
      piece && returnsStones(piece.item)
        ? [COLOR_CONST.GREEN, 'Meets refund conditions']
        : [COLOR_CONST.RED, "Doesn't meet refund conditions"];
    this.txtStones.text = piece
      ? HtmlUtils.addColor(`(Refine stone cost count: ${piece.item.stone}. ${text})`, color)
      : '';
  }

  protected read(piece: OwnPiece, roll?: Roll<'refine'>): Reading {
    const { forgeAttr, forgeScore } = piece.item;
    const lines = (roll?.lines ?? forgeAttr).map((one) => {
      const [line] = linesOf({ row: piece.row, item: { ...piece.item, forgeAttr: [one] } }).refined;
      // What he never sees has its place all the same: locks are told by their places.
      return line ?? { id: one.attrName, text: '', value: '', amount: 0 };
    });
    return { lines, score: ownScore(roll?.score ?? forgeScore) };
  }

  protected pricesOf(piece: OwnPiece) {
    const base = ConfigManager.getConstantIntVal('forgeCostBM');
    return pricesOf(refinePrice(piece, stageFor(piece), base, this.locks.size));
  }

  /** Locked lines have a padlock in both lists, unless they were rolled before he has locked them. */
  protected override describe(line: GearLine, index: number, others?: Reading['lines']): Rolled {
    const { id, amount } = others?.[index] ?? line;
    const isSame = id === line.id && amount === line.amount;
    return { ...super.describe(line, index, others), isLocked: isSame && this.locks.has(index) };
  }

  protected override goalOf(): string {
    const { size } = this.locks;
    return size ? `${size} ${size > 1 ? 'locks' : 'lock'}: ×${2 ** size}` : super.goalOf();
  }

  protected roll({ item: { uuid: equipUUID } }: OwnPiece): void {
    const body = { type: ROLL, equipUUID, lockIndex: [...this.locks.keys()] };
    const done = (answer: AnswerBody<typeof MsgId.C2S_61>) => {
      Workshop.getInstance().keep(equipUUID, 'refine', { lines: answer.forgeAttr, score: answer.score });
      return countReds(answer) > this.lockedReds ? 'Red stat!' : undefined;
    };
    const show = () => {
      this.next.reveal();
      this.lucky.celebrate();
    };
    this.work(this.btnRoll, MsgId.C2S_61, body, done, show, () => Workshop.getInstance().drop(equipUUID, 'refine'));
  }

  /** Red ones that he had before don't count as news. */
  private get lockedReds(): number {
    const lines = this.piece?.item.forgeAttr ?? [];
    return countReds({ forgeAttr: lines.filter((_, i) => this.locks.has(i)) });
  }

  private lock(index: number, isLocked: boolean): boolean {
    const { piece } = this;
    if (!piece || this.isWaiting) return false;
    if (isLocked && this.locks.size >= mostLocks(piece.item.forgeAttr.length)) {
      MsgManager.showText('Max locked attributes reached');
      return false;
    }
    if (isLocked) this.locks.set(index, lineAt(index, piece));
    else this.locks.delete(index);
    this.refresh();
    return false;
  }

  private open(name: DialogName): void {
    const { piece } = this;
    if (piece) LayerManager.instance?.showDlg(name, piece.item);
    else MsgManager.showText('Select Gear');
  }

  private reset(): void {
    const { piece } = this;
    if (!piece) MsgManager.showText('Select Gear');
    else if (piece.item.stone <= 0) MsgManager.showText("This Gear hasn't been reforged");
    else if (piece.row.quality <= RARE) MsgManager.showText('Only Epic+ quality Gear can Reset Refining');
    else LayerManager.instance?.showDlg(DialogName.JingzaoResetDlg, { itemInfo: piece.item, itemCfg: piece.row });
  }
}
