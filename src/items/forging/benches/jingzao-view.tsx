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
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { qualities } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type GearLine, gearLinesOf } from '../../model/gear-lines';
import { scoreForOwnClass, stageFor } from '../../model/item-rows';
import type { OwnPiece } from '../../model/piece';
import { pricesOfAmounts } from '../../widgets/prices';
import { refine } from '../operations/refine';
import { refinePrice } from '../prices';
import {
  countRedAttributes,
  MIN_RED_ATTRIBUTES_FOR_REFUND,
  maxLockedAttributes,
  ROLL,
  refundsRefineStones,
} from '../rules';
import { PreviewButton } from '../stage/preview-button';
import type { RolledAttribute } from '../stage/rolled-line';
import { type AttributeRoll, Workshop } from '../workshop';
import { LuckyBar } from './lucky-bar';
import { RollBench, type ScoredAttributes } from './roll-bench';

const RARE_QUALITY = 2;

const attributeKey = (index: number, piece?: OwnPiece): string =>
  JSON.stringify([piece?.item.uuid, piece?.item.forgeAttr[index]]);

/**
 * Forge page that refines dungeon gear: the player locks the attributes that he wants to keep, and rerolls the others.
 */
export class JingzaoView extends RollBench<'refine'> {
  /**
   * Locked attributes by their index, with the value that was locked: another attribute at the same index isn't locked.
   */
  private readonly locks = new Map<number, string>();
  private readonly lucky = make(LuckyBar, {});
  private readonly txtStones = make(RichText, { look: 'small' });
  private readonly txtReds = make(Label, { look: 'small', color: qualities[6].onVellum });
  private readonly stones = (
    <Row gap={10} justify="space-between" style={{ marginBottom: -24 }}>
      {[this.txtStones, this.txtReds]}
    </Row>
  );

  constructor() {
    super(refine);
    this.txtGoal.style = { marginBottom: -4 };
    this.current.onLock = (index, isLocked) => this.setLocked(index, isLocked);
    this.current.hint = 'Dungeon (DG) Gear stats';
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.JINGZAO_RESET, (_answer, uuid) => {
      Workshop.getInstance().removeRoll(uuid, 'refine');
      if (uuid !== this.uuid) return;
      this.stand.playSparks();
      this.current.slideInRows();
    });
  }

  protected cornerButtons = () => [
    <PreviewButton onTap={() => this.openDialogForPiece(DialogName.JingzaoAttrsDlg)} />,
    <Column style={{ position: 'absolute', right: 16, top: 16 }}>
      <EdgeButton icon="refresh" text="Reset" onTap={() => this.openResetDialog()} />
    </Column>,
  ];

  protected override extraContent() {
    return [this.lucky, this.txtGoal, this.stones];
  }

  protected override draw(piece: OwnPiece | undefined): void {
    for (const [index, line] of this.locks) if (line !== attributeKey(index, piece)) this.locks.delete(index);
    super.draw(piece);
    for (const part of [this.lucky, this.stones]) part.visible = !!piece;
    this.lucky.show(piece?.item.lucky ?? 0, (piece && stageFor(piece)?.jingZaoLucky) ?? 0);
    this.txtReds.text = piece ? `${countRedAttributes(piece.item)}/${MIN_RED_ATTRIBUTES_FOR_REFUND} red` : '';
    const [color, text] =
      piece && refundsRefineStones(piece.item)
        ? [COLOR_CONST.GREEN, 'Meets refund conditions']
        : [COLOR_CONST.RED, "Doesn't meet refund conditions"];
    this.txtStones.text = piece
      ? HtmlUtils.addColor(`(Refine stone cost count: ${piece.item.stone}. ${text})`, color)
      : '';
  }

  protected scoredAttributes(piece: OwnPiece, roll?: AttributeRoll<'refine'>): ScoredAttributes {
    const { forgeAttr, forgeScore } = piece.item;
    const lines = (roll?.lines ?? forgeAttr).map((one) => {
      const [line] = gearLinesOf({ row: piece.row, item: { ...piece.item, forgeAttr: [one] } }).refined;
      // Attributes that aren't shown keep their index, as locks are sent by index.
      return line ?? { id: one.attrName, text: '', value: '', amount: 0 };
    });
    return { lines, score: scoreForOwnClass(roll?.score ?? forgeScore) };
  }

  protected pricesOf(piece: OwnPiece) {
    const base = ConfigManager.getConstantIntVal('forgeCostBM');
    return pricesOfAmounts(refinePrice(piece, stageFor(piece), base, this.locks.size));
  }

  /** Shows a padlock in both lists, except if the attribute was locked only after the roll. */
  protected override rowOf(line: GearLine, index: number, others?: ScoredAttributes['lines']): RolledAttribute {
    const { id, amount } = others?.[index] ?? line;
    const isSame = id === line.id && amount === line.amount;
    return { ...super.rowOf(line, index, others), isLocked: isSame && this.locks.has(index) };
  }

  protected override costText(): string {
    const { size } = this.locks;
    return size ? `${size} ${size > 1 ? 'locks' : 'lock'}: ×${2 ** size}` : super.costText();
  }

  protected requestRoll({ item: { uuid: equipUUID } }: OwnPiece): void {
    const body = { type: ROLL, equipUUID, lockIndex: [...this.locks.keys()] };
    const done = (answer: AnswerBody<typeof MsgId.C2S_61>) => {
      Workshop.getInstance().storeRoll(equipUUID, 'refine', { lines: answer.forgeAttr, score: answer.score });
      return countRedAttributes(answer) > this.lockedRedCount ? 'Red stat!' : undefined;
    };
    const show = () => {
      this.next.slideInRows();
      this.lucky.playBurst();
    };
    this.runOperation(this.btnRoll, MsgId.C2S_61, body, done, show, () =>
      Workshop.getInstance().removeRoll(equipUUID, 'refine'),
    );
  }

  /** Number of locked red attributes. They don't count as new after a roll. */
  private get lockedRedCount(): number {
    const lines = this.piece?.item.forgeAttr ?? [];
    return countRedAttributes({ forgeAttr: lines.filter((_, i) => this.locks.has(i)) });
  }

  private setLocked(index: number, isLocked: boolean): boolean {
    const { piece } = this;
    if (!piece || this.isWaiting) return false;
    if (isLocked && this.locks.size >= maxLockedAttributes(piece.item.forgeAttr.length)) {
      MsgManager.showText('Max locked attributes reached');
      return false;
    }
    if (isLocked) this.locks.set(index, attributeKey(index, piece));
    else this.locks.delete(index);
    this.refresh();
    return false;
  }

  private openDialogForPiece(name: DialogName): void {
    const { piece } = this;
    if (piece) LayerManager.instance?.showDlg(name, piece.item);
    else MsgManager.showText('Select Gear');
  }

  private openResetDialog(): void {
    const { piece } = this;
    if (!piece) MsgManager.showText('Select Gear');
    else if (piece.item.stone <= 0) MsgManager.showText("This Gear hasn't been reforged");
    else if (piece.row.quality <= RARE_QUALITY) MsgManager.showText('Only Epic+ quality Gear can Reset Refining');
    else LayerManager.instance?.showDlg(DialogName.JingzaoResetDlg, { itemInfo: piece.item, itemCfg: piece.row });
  }
}
