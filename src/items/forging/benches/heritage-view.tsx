import { COST_MONEY_TYPE } from '../../../core/constants/codes';
import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { gearLinesOf } from '../../model/gear-lines';
import { scoreForOwnClass } from '../../model/item-rows';
import { findPiece, pieceOf } from '../../model/owned-items';
import type { OwnPiece } from '../../model/piece';
import { PaidStep } from '../../widgets/paid-step';
import { priceOf } from '../../widgets/prices';
import { heritage } from '../operations/heritage';
import { refine } from '../operations/refine';
import type { PiecePickRequest } from '../picking/candidates';
import { PieceStand } from '../stage/piece-stand';
import { RolledList } from '../stage/rolled-list';
import { RoundArrow } from '../stage/round-mark';
import { sideBySide } from '../stage/side-by-side';
import { SmithyStage } from '../stage/smithy-stage';
import { Bench } from './bench';

const EXCHANGE_EFFECT = 'other/jingzaojicheng';

const refineScoreOf = ({ item }: OwnPiece): number => scoreForOwnClass(item.forgeScore);
const showSelectGearMessage = () => MsgManager.showText('Select Gear');

/**
 * Forge page on which two pieces exchange their refined attributes. The list below each piece shows what the piece will
 * have.
 */
export class HeritageView extends Bench {
  /** Uuid of the second piece; "" if none is chosen. */
  private otherUuid = '';
  /** Whether the pieces have just been exchanged. Another exchange would only undo this, and cost again. */
  private isDone = false;
  private readonly other = make(PieceStand, {
    addButtonName: 'btnJiCheng_Add',
    hint: 'Choose a piece',
    onChoose: () => this.chooseOtherPiece(),
  });
  private readonly lists = [
    make(RolledList, { scoreName: refine.score }),
    make(RolledList, { scoreName: refine.score }),
  ] as const;
  private readonly shine = make(UISpineComp, { style: { position: 'absolute', left: '50%', bottom: 130 } });
  private readonly foot = make(PaidStep, {
    text: heritage.text,
    onStep: () => this.requestExchange(),
  });

  constructor() {
    super(heritage);
    this.stand.side = 'left';
    this.foot.button.name = heritage.button;
    this.shine.visible = false;
    this.shine.pCallback = () => {
      this.shine.visible = false;
    };
  }

  view = () => [
    <SmithyStage places={2}>
      {[this.stand, this.other]}
      <RoundArrow skin="exchange" style={{ bottom: 186 }} />
      {this.shine}
    </SmithyStage>,
    sideBySide(this.lists),
    <Label
      align="center"
      color={textColor.vellum.muted}
      text="After inheritance, both items swap consumed Refine Stones and attributes"
      wrap
      style={{ flexShrink: 0 }}
    />,
    this.foot,
  ];

  override setPiece(uuid: string): void {
    this.otherUuid = '';
    this.isDone = false;
    super.setPiece(uuid);
  }

  protected override get uuids(): readonly string[] {
    return [this.uuid, this.otherUuid];
  }

  private get otherPiece(): OwnPiece | undefined {
    return this.otherUuid ? pieceOf(findPiece(this.otherUuid)) : undefined;
  }

  protected draw(piece: OwnPiece | undefined): void {
    const { otherPiece, isDone } = this;
    this.other.piece = otherPiece;
    const [left, right] = this.lists;
    this.fillList(left, piece, isDone ? piece : otherPiece);
    this.fillList(right, otherPiece, isDone ? otherPiece : piece);
    if (!piece) {
      this.foot.disableStep('Select Gear', showSelectGearMessage);
      return;
    }
    const price = priceOf(COST_MONEY_TYPE.MONEY_B, ConfigManager.getConstantIntVal('InheritanceCostBM'));
    const goal = isDone ? 'Choose another piece' : otherPiece ? 'Exchange' : 'Select Gear';
    this.foot.step = { goal, costs: [price] };
    if (otherPiece && !isDone) return;
    this.foot.button.active = false;
    this.foot.button.onRefuse = showSelectGearMessage;
  }

  /**
   * Fills the list below a piece. `giver`: the piece whose attributes it will get. Without one the list shows the
   * piece's own.
   */
  private fillList(list: RolledList, piece: OwnPiece | undefined, giver: OwnPiece | undefined): void {
    const from = piece && (giver ?? piece);
    const own = piece ? gearLinesOf(piece).refined : [];
    const lines = from ? gearLinesOf(from).refined : [];
    list.title = this.isDone ? 'Has now' : giver && piece ? 'Will have' : 'Current';
    list.hint = 'Dungeon (DG) Gear stats';
    list.rolled = lines.map(({ id, value, text, quality, amount }) => {
      const before = own.find((line) => line.id === id);
      return { text: `${value} ${text}`, grade: quality, way: before && Math.sign(amount - before.amount) };
    });
    list.showScore(
      from && refineScoreOf(from),
      from && piece ? Math.sign(refineScoreOf(from) - refineScoreOf(piece)) : 0,
    );
    list.footText = from ? `Lucky Pt ${from.item.lucky} · ${from.item.stone} stones spent` : '';
  }

  private requestExchange(): void {
    const { uuid: str1, otherUuid: str2 } = this;
    // The answer is lost, and the exchange may have happened. The second piece is removed, so that the player looks
    // before he pays again.
    const lose = () => {
      if (this.otherUuid === str2) this.otherUuid = '';
    };
    this.runOperation(this.foot.button, MsgId.C2S_62, { str1, str2 }, () => undefined, undefined, lose);
  }

  /** Plays a light effect in place of the hammer. */
  protected override playHammer(_news: string | undefined, land: () => void): void {
    this.isDone = true;
    land();
    this.stand.playSparks();
    this.other.playSparks();
    this.shine.visible = true;
    this.shine.play(EXCHANGE_EFFECT, 'animation', undefined, '', false);
  }

  private chooseOtherPiece(): void {
    const { piece } = this;
    if (!piece) {
      showSelectGearMessage();
      return;
    }
    const callback: PiecePickRequest['callback'] = ({ uuid }) => {
      if (!this.isValid || this.uuid !== piece.item.uuid) return;
      this.otherUuid = uuid;
      this.isDone = false;
      this.refresh();
    };
    const selItemInfo = this.otherPiece?.item;
    const request: PiecePickRequest = { itemInfo: piece.item, selItemInfo, isJiCheng: true, callback };
    LayerManager.instance?.showDlg(DialogName.SelExtendEquipDlg, request);
  }
}
