import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import type { ItemCell } from '../../ui/kit/item-cell';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { Tab } from '../../ui/widgets/tab';
import { setNames } from '../model/containers';
import { getItemInfo } from '../model/holdings';
import { worthOf } from '../model/worn-figures';
import { OwnStage } from '../widgets/own-stage';
import { PowerPlate } from '../widgets/power-plate';
import { StageButtons } from './stage-buttons';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const SETS: readonly number[] = [bodyEquip1, bodyEquip2];
/** From this level on there is gear for adventures. */
const ADVENTURE = 20;

const otherThan = (set: number): number => (set === bodyEquip1 ? bodyEquip2 : bodyEquip1);

/** The character in one of his two sets. */
export class GearStage extends Column {
  set: number = bodyEquip1;
  onSet?: () => void;
  private readonly tab = make(Tab, { name: 'setTab', look: 'ink', tabs: SETS.map((set) => setNames[set]!) });
  private readonly tick = make(Icon, { icon: 'done', size: 28, style: { position: 'absolute', left: -14, top: -12 } });
  private readonly powerPlate = make(PowerPlate, {
    onTap: dialogs.get(DialogName.AttrDlg) && (() => LayerManager.showDlgById(DialogName.AttrDlg)),
  });
  private readonly btnApply = make(Button, {
    name: 'btnApply',
    size: 'small',
    text: 'Apply',
    onTap: (button) => this.apply(button),
  });
  private readonly buttons = make(StageButtons, {});
  readonly stage = make(OwnStage, { name: 'equipBox', onSelect: (place) => this.showPiece(place) });

  view = () => {
    this.stage.children = [this.tab, this.buttons, this.powerPlate, this.btnApply];
    return this.stage;
  };

  onLoad(): void {
    this.tab.bindSelectHandler((index) => {
      this.set = SETS[index]!;
      this.draw();
      this.onSet?.();
    });
  }

  /** Shows the set that counts in fights. */
  refresh(): void {
    const { playerData } = GlobalData;
    this.unlock();
    this.turnTo(playerData.usingEquipIndex);
    this.powerPlate.refresh();
    this.buttons.refresh();
    this.draw();
  }

  /** Shows that set, whether it counts or not. */
  turnTo(set: number): void {
    this.set = set;
    this.tab.selectIndexWithoutNotify(SETS.indexOf(set));
  }

  /** With his level. */
  unlock(): void {
    const isOpen = GlobalData.playerData.level >= ADVENTURE;
    this.tab.setToggleEnbale(1, isOpen, () => MsgManager.showText(`Unlocks at Lv ${ADVENTURE}`));
    this.tab.setTabBtnLabel(1, isOpen ? setNames[bodyEquip2]! : `Lv${ADVENTURE}`);
  }

  draw(): void {
    const { usingEquipIndex } = GlobalData.playerData;
    this.stage.draw(this.set);
    const isUsed = this.set === usingEquipIndex;
    this.powerPlate.visible = isUsed;
    this.btnApply.visible = !isUsed;
    this.btnApply.look = this.isPoor ? 'secondary' : 'primary';
    this.tab.getBtnNode(SETS.indexOf(usingEquipIndex))?.addChild(this.tick.node);
  }

  cellAt(place: number): ItemCell {
    return this.stage.cells[place]!;
  }

  /** Not half as good as the other set: whoever has two good ones changes them as he likes. */
  private get isPoor(): boolean {
    return worthOf(this.set) < worthOf(otherThan(this.set)) / 2;
  }

  /** The first finds for a set leave most of it empty: whoever turns to it for them is told what he gives up. */
  private apply(button: Button): void {
    const { set, isPoor } = this;
    ask(button, MsgId.C2S_58, { it: set }, () => {
      if (isPoor) MsgManager.showText(`Now in use. Your ${setNames[otherThan(set)]} set is far stronger.`);
    });
  }

  private showPiece(place: number): void {
    const tipsData = getItemInfo(place, this.set);
    if (!tipsData) return;
    const showBtnsType = TipsBtnType.Unwield;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData, target: this.cellAt(place).node });
  }
}
