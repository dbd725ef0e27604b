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
import { color, textColor, toneOn } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { currentLoot } from './current-loot';
import './icons';
import { type Piece, STEPS } from './loot';
import type { RowState, Ways } from './row-state';

const CELL = 98;
const FADED = 0.45;
/** Seconds from reading a sum to the tap. */
const REACTION = 0.4;

/** The next list would lie over it. Whoever has read it chooses on: his time has run meanwhile. */
const showPrivilege = () => {
  currentLoot.fold();
  LayerManager.showDlgById(DialogName.TeamFuBenTeQuanDlg);
  const stop = EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => {
    if (name !== DialogName.TeamFuBenTeQuanDlg) return;
    stop();
    currentLoot.show();
  });
};

interface DeedProps {
  name: string;
  icon?: IconName;
  text: string | Label;
  isMain?: boolean;
  width?: number;
  onTap: () => void;
}

const Deed = ({ name, icon, text, isMain, width = 132, onTap }: DeedProps) => (
  <Row
    name={name}
    skin={isMain ? 'primary' : 'secondary'}
    justify="center"
    gap={6}
    style={{ width, height: 80, paddingBottom: 6 }}
    onTap={onTap}
  >
    {icon && <Icon icon={icon} size={34} />}
    {typeof text === 'string' ? makeWord(text, isMain) : text}
  </Row>
);

function makeWord(text: string, isMain = false): Label {
  const label = make(Label, { look: 'buttonSmall', color: isMain ? '#FFFEF6' : color.ink7, text });
  if (isMain) label.stroke = '#0B4B49';
  return label;
}

/** A piece, and how to get it. Its buttons stay the same while others choose: one may be under a finger. */
export class LootRow extends Row {
  /** Its place in the group: its buttons have it in their names. */
  index = 0;
  onChoose?: (num: number) => void;
  readonly cell = uiServices.createItemCell(CELL);
  private readonly title = make(Label, { look: 'heavy', wrap: true });
  private readonly note = make(RichText, { look: 'small' });
  private readonly hint = make(RichText, { look: 'small', color: textColor.vellum.muted });
  private readonly mark = make(Icon, { name: 'spSel', icon: 'done', size: 60, visible: false });
  private readonly deeds = make(Row, { gap: 10 });
  /** On the button that raises a bid. */
  private sum?: Label;
  private step = 0;
  /** What he has bid so far, and what is missing to the highest bid. */
  private own = 0;
  private missing = 0;
  /** The same when he read it. */
  private known = 0;
  private ways?: Ways;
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
    this.deeds,
  ];

  show({ piece, ways, canChoose, isUseful, isChosen, isLost, note, hint, own, missing }: RowState): void {
    this.showPiece(piece);
    this.own = own;
    this.missing = missing;
    this.scheduleOnce(() => {
      this.known = missing;
    }, REACTION);
    this.note.text = note;
    this.hint.text = hint;
    this.hint.visible = hint !== '';
    this.skin = isChosen ? 'rowOwn' : 'row';
    this.node.alpha = isLost ? FADED : 1;
    this.mark.visible = isChosen && (ways === 'select' || ways === 'privilege');
    if (ways !== this.ways || isUseful !== this.isUseful) this.deeds.refill(this.makeDeeds(ways, isUseful));
    this.ways = ways;
    this.isUseful = isUseful;
    this.showSum();
    this.deeds.visible = canChoose;
  }

  /** Bids begin with the smallest sum again. */
  resetSum(): void {
    this.step = 0;
    this.showSum();
  }

  private showPiece({ item }: Piece): void {
    const key = `${item?.tempId} ${item?.uuid}`;
    if (!item || key === this.shown) return;
    this.shown = key;
    this.cell.init(item, { showBetter: true, showNotWear: true, btnsType: TipsBtnType.FubenFenPei });
    this.title.text = getItemName(item.tempId);
    this.title.color = toneOn('vellum', getItemColor(item.tempId));
  }

  /** Only what the player can use stands out. */
  private makeDeeds(ways: Ways, isUseful: boolean) {
    const { index } = this;
    this.sum = undefined;
    const choose = (num: number) => () => this.onChoose?.(num);
    if (ways === 'roll')
      return [
        <Deed name={`need${index}`} icon="dice" text="Need" isMain={isUseful} width={120} onTap={choose(0)} />,
        <Deed name={`greed${index}`} icon="greed" text="Greed" width={120} onTap={choose(1)} />,
      ];
    if (ways === 'select')
      return <Deed name={`select${index}`} text="Select" isMain={isUseful} onTap={choose(STEPS[0])} />;
    if (ways === 'privilege')
      return <Deed name="btnPrivilege" text="VIP Selection" width={180} onTap={showPrivilege} />;
    const icon = ways === 'gold' ? 'coins' : 'diamonds';
    this.sum = makeWord('');
    this.showSum();
    return [
      <Deed name={`raise${index}`} icon={icon} text={this.sum} onTap={() => this.raise()} />,
      <Deed name={`bid${index}`} text="Bid" isMain={isUseful} width={106} onTap={() => this.bid()} />,
    ];
  }

  /** He bids more than anybody has: less couldn't win. */
  private sumOver(missing: number): number {
    return missing + STEPS[this.step]!;
  }

  /** Others may bid just as he taps: he pays no more than he has read. */
  private bid(): void {
    this.onChoose?.(this.sumOver(Math.min(this.missing, this.known)));
  }

  private raise(): void {
    this.step = (this.step + 1) % STEPS.length;
    this.showSum();
  }

  /** All of his bid, as it is told of everybody: not only what he adds. */
  private showSum(): void {
    if (this.sum) this.sum.text = MyUtils.formatNum2(this.own + this.sumOver(this.missing));
  }
}
