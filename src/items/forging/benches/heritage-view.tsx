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
import { linesOf } from '../../model/gear-lines';
import { findPiece, pieceOf } from '../../model/holdings';
import { ownScore } from '../../model/item-rows';
import type { OwnPiece } from '../../model/piece';
import { PaidStep } from '../../widgets/paid-step';
import { priceOf } from '../../widgets/prices';
import { heritage } from '../operations/heritage';
import { refine } from '../operations/refine';
import type { PickRequest } from '../picking/candidates';
import { PieceStand } from '../stage/piece-stand';
import { RolledList } from '../stage/rolled-list';
import { RoundMark } from '../stage/round-mark';
import { sideBySide } from '../stage/side-by-side';
import { SmithyStage } from '../stage/smithy-stage';
import { Bench } from './bench';

const SHINE = 'other/jingzaojicheng';

const scoreOf = ({ item }: OwnPiece): number => ownScore(item.forgeScore);
const select = () => MsgManager.showText('Select Gear');

/** Where two pieces exchange what was refined into them. Both lists say what each piece will have, right below it. */
export class HeritageView extends Bench {
  /** The other piece. */
  private otherUuid = '';
  /** They have just exchanged: once more would buy the way back. */
  private isDone = false;
  private readonly other = make(PieceStand, {
    addName: 'btnJiCheng_Add',
    hint: 'Choose a piece',
    onChoose: () => this.chooseOther(),
  });
  private readonly lists = [
    make(RolledList, { scoreName: refine.score }),
    make(RolledList, { scoreName: refine.score }),
  ] as const;
  private readonly shine = make(UISpineComp, { style: { position: 'absolute', left: '50%', bottom: 130 } });
  private readonly foot = make(PaidStep, {
    text: heritage.text,
    onStep: () => this.exchange(),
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
      <RoundMark skin="exchange" style={{ bottom: 186 }} />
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

  override lay(uuid: string): void {
    this.otherUuid = '';
    this.isDone = false;
    super.lay(uuid);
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
    this.fill(left, piece, isDone ? piece : otherPiece);
    this.fill(right, otherPiece, isDone ? otherPiece : piece);
    if (!piece) {
      this.foot.rest('Select Gear', select);
      return;
    }
    const price = priceOf(COST_MONEY_TYPE.MONEY_B, ConfigManager.getConstantIntVal('InheritanceCostBM'));
    const goal = isDone ? 'Choose another piece' : otherPiece ? 'Exchange' : 'Select Gear';
    this.foot.step = { goal, costs: [price] };
    if (otherPiece && !isDone) return;
    this.foot.button.active = false;
    this.foot.button.onRefuse = select;
  }

  /** `giver` has the lines that the piece above the list will have. Without one it shows its own. */
  private fill(list: RolledList, piece: OwnPiece | undefined, giver: OwnPiece | undefined): void {
    const from = piece && (giver ?? piece);
    const own = piece ? linesOf(piece).refined : [];
    const lines = from ? linesOf(from).refined : [];
    list.title = this.isDone ? 'Has now' : giver && piece ? 'Will have' : 'Current';
    list.hint = 'Your dungeon Gear’s stats';
    list.rolled = lines.map(({ id, value, text, quality, amount }) => {
      const before = own.find((line) => line.id === id);
      return { text: `${value} ${text}`, grade: quality, way: before && Math.sign(amount - before.amount) };
    });
    list.showScore(from && scoreOf(from), from && piece ? Math.sign(scoreOf(from) - scoreOf(piece)) : 0);
    list.foot = from ? `Lucky Pt ${from.item.lucky} · ${from.item.stone} stones spent` : '';
  }

  private exchange(): void {
    const { uuid: str1, otherUuid: str2 } = this;
    // Nobody knows whether they have: he is to look before he pays for the way back.
    const lose = () => {
      if (this.otherUuid === str2) this.otherUuid = '';
    };
    this.work(this.foot.button, MsgId.C2S_62, { str1, str2 }, () => undefined, undefined, lose);
  }

  /** Light in place of the hammer. */
  protected override strike(_news: string | undefined, land: () => void): void {
    this.isDone = true;
    land();
    this.stand.shine();
    this.other.shine();
    this.shine.visible = true;
    this.shine.play(SHINE, 'animation', undefined, '', false);
  }

  private chooseOther(): void {
    const { piece } = this;
    if (!piece) {
      select();
      return;
    }
    const callback: PickRequest['callback'] = ({ uuid }) => {
      if (!this.isValid || this.uuid !== piece.item.uuid) return;
      this.otherUuid = uuid;
      this.isDone = false;
      this.refresh();
    };
    const selItemInfo = this.otherPiece?.item;
    const request: PickRequest = { itemInfo: piece.item, selItemInfo, isJiCheng: true, callback };
    LayerManager.instance?.showDlg(DialogName.SelExtendEquipDlg, request);
  }
}
