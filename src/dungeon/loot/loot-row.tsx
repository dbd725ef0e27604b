import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getItemColor, getItemName } from '../../items/model/item-rows';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { color, readableColor, textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { currentLoot } from './current-loot';
import './icons';
import { BID_STEPS, type LootPiece } from './loot';
import type { ChoiceKind, LootRowState } from './row-state';

const CELL_SIZE = 98;
const LOST_ALPHA = 0.45;
/** Seconds that the player needs to read a new sum and to tap. */
const REACTION_SECONDS = 0.4;

/**
 * Opens the dialog about the raid privilege. The sheet is folded away meanwhile, as the next list would open it above
 * the dialog.
 */
const showPrivilegeDialog = () => {
  currentLoot.foldSheet();
  LayerManager.showDlgById(DialogName.TeamFuBenTeQuanDlg);
  const stop = EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => {
    if (name !== DialogName.TeamFuBenTeQuanDlg) return;
    stop();
    currentLoot.show();
  });
};

interface ChoiceButtonProps {
  name: string;
  icon?: IconName;
  text: string | Label;
  isMain?: boolean;
  width?: number;
  onTap: () => void;
}

const ChoiceButton = ({ name, icon, text, isMain, width = 132, onTap }: ChoiceButtonProps) => (
  <Row
    name={name}
    skin={isMain ? 'primary' : 'secondary'}
    justify="center"
    gap={6}
    style={{ width, height: 80, paddingBottom: 6 }}
    onTap={onTap}
  >
    {icon && <Icon icon={icon} size={34} />}
    {typeof text === 'string' ? makeButtonLabel(text, isMain) : text}
  </Row>
);

function makeButtonLabel(text: string, isMain = false): Label {
  const label = make(Label, { look: 'buttonSmall', color: isMain ? '#FFFEF6' : color.ink7, text });
  if (isMain) label.stroke = '#0B4B49';
  return label;
}

/**
 * Row of the loot sheet: a piece, and the buttons to choose it. The buttons stay the same while others choose, as one
 * may be tapped just then.
 */
export class LootRow extends Row {
  /** Index of the piece in its group. The names of the row's buttons end with it. */
  index = 0;
  onChoose?: (num: number) => void;
  readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly title = make(Label, { look: 'heavy', wrap: true });
  private readonly note = make(RichText, { look: 'small' });
  private readonly hint = make(RichText, { look: 'small', color: textColor.vellum.muted });
  private readonly mark = make(Icon, { name: 'spSel', icon: 'done', size: 60, visible: false });
  private readonly buttons = make(Row, { gap: 10 });
  /** Label of the button that raises the bid. */
  private sum?: Label;
  private step = 0;
  /** Player's bid so far, and the difference to the highest bid. */
  private own = 0;
  private missing = 0;
  /** Value of `missing` that the player has had time to read. */
  private readMissing = 0;
  private ways?: ChoiceKind;
  private isUseful = true;
  private shown = '';

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { height: 124, paddingHorizontal: 14, gap: 14 };
  }

  view = () => [
    this.cell,
    <Column gap={1} style={{ flexGrow: 1, flexBasis: 0, minWidth: 0 }}>
      {[this.title, this.note, this.hint]}
    </Column>,
    this.mark,
    this.buttons,
  ];

  show({ piece, ways, canChoose, isUseful, isChosen, isLost, note, hint, own, missing }: LootRowState): void {
    this.showPiece(piece);
    this.own = own;
    this.missing = missing;
    this.scheduleOnce(() => {
      this.readMissing = missing;
    }, REACTION_SECONDS);
    this.note.text = note;
    this.hint.text = hint;
    this.hint.visible = hint !== '';
    this.skin = isChosen ? 'rowOwn' : 'row';
    this.node.alpha = isLost ? LOST_ALPHA : 1;
    this.mark.visible = isChosen && (ways === 'select' || ways === 'privilege');
    if (ways !== this.ways || isUseful !== this.isUseful)
      this.buttons.replaceChildren(this.makeButtons(ways, isUseful));
    this.ways = ways;
    this.isUseful = isUseful;
    this.showBid();
    this.buttons.visible = canChoose;
  }

  /** Resets the raise to the smallest step. */
  resetBid(): void {
    this.step = 0;
    this.showBid();
  }

  private showPiece({ item }: LootPiece): void {
    const key = `${item?.tempId} ${item?.uuid}`;
    if (!item || key === this.shown) return;
    this.shown = key;
    this.cell.init(item, { showBetter: true, showNotWear: true, btnsType: TipsBtnType.FubenFenPei });
    this.title.text = getItemName(item.tempId);
    this.title.color = readableColor('vellum', getItemColor(item.tempId));
  }

  /** Makes the buttons. They are highlighted only if the player can use the piece. */
  private makeButtons(ways: ChoiceKind, isUseful: boolean) {
    const { index } = this;
    this.sum = undefined;
    const choose = (num: number) => () => this.onChoose?.(num);
    if (ways === 'roll')
      return [
        <ChoiceButton name={`need${index}`} icon="dice" text="Need" isMain={isUseful} width={120} onTap={choose(0)} />,
        <ChoiceButton name={`greed${index}`} icon="greed" text="Greed" width={120} onTap={choose(1)} />,
      ];
    if (ways === 'select')
      return <ChoiceButton name={`select${index}`} text="Select" isMain={isUseful} onTap={choose(BID_STEPS[0])} />;
    if (ways === 'privilege')
      return <ChoiceButton name="btnPrivilege" text="VIP Selection" width={180} onTap={showPrivilegeDialog} />;
    const icon = ways === 'gold' ? 'coins' : 'diamonds';
    this.sum = makeButtonLabel('');
    this.showBid();
    return [
      <ChoiceButton name={`raise${index}`} icon={icon} text={this.sum} onTap={() => this.increaseBid()} />,
      <ChoiceButton name={`bid${index}`} text="Bid" isMain={isUseful} width={106} onTap={() => this.sendBid()} />,
    ];
  }

  /** Returns the amount to add for a bid that is higher than all others: a lower bid couldn't win. */
  private amountForHighestBid(missing: number): number {
    return missing + BID_STEPS[this.step]!;
  }

  /** Sends the bid. If others have just bid more, the player still pays no more than the sum he has read. */
  private sendBid(): void {
    this.onChoose?.(this.amountForHighestBid(Math.min(this.missing, this.readMissing)));
  }

  private increaseBid(): void {
    this.step = (this.step + 1) % BID_STEPS.length;
    this.showBid();
  }

  /** Shows the player's whole bid, as for all other members, and not only the amount to add. */
  private showBid(): void {
    if (this.sum) this.sum.text = MyUtils.formatNum2(this.own + this.amountForHighestBid(this.missing));
  }
}
