import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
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
import { gearSetNames } from '../model/containers';
import { ownSetPower } from '../model/gear-rating';
import { getItemInfo } from '../model/owned-items';
import { OwnStage } from '../widgets/own-stage';
import { PowerPlate } from '../widgets/power-plate';
import { StageButtons } from './stage-buttons';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const GEAR_SETS: readonly number[] = [bodyEquip1, bodyEquip2];
/** Level from which on adventure gear exists. */
const ADVENTURE_GEAR_LEVEL = 20;

const otherGearSet = (set: number): number => (set === bodyEquip1 ? bodyEquip2 : bodyEquip1);

/** Character with one of the two gear sets, on the Gear page of the role screen. */
export class GearStage extends Column {
  set: number = bodyEquip1;
  onSet?: () => void;
  private readonly tab = make(Tab, { name: 'setTab', look: 'ink', tabs: GEAR_SETS.map((set) => gearSetNames[set]!) });
  private readonly tick = make(Icon, { icon: 'done', size: 28, style: { position: 'absolute', left: -14, top: -12 } });
  private readonly powerPlate = make(PowerPlate, {
    onTap: dialogs.get(DialogName.AttrDlg) && (() => LayerManager.showDlgById(DialogName.AttrDlg)),
  });
  private readonly btnApply = make(Button, {
    name: 'btnApply',
    size: 'small',
    text: 'Apply',
    onTap: (button) => this.useShownSet(button),
  });
  private readonly buttons = make(StageButtons, {});
  readonly stage = make(OwnStage, { name: 'equipBox', onSelect: (place) => this.showPiece(place) });

  view = () => {
    this.stage.children = [this.tab, this.buttons, this.powerPlate, this.btnApply];
    return this.stage;
  };

  onLoad(): void {
    this.tab.bindSelectHandler((index) => {
      this.set = GEAR_SETS[index]!;
      this.draw();
      this.onSet?.();
    });
  }

  /** Shows the set that is in use. */
  refresh(): void {
    const { playerData } = GlobalData;
    this.updateSetLock();
    this.showSet(playerData.usingEquipIndex);
    this.powerPlate.refresh();
    this.buttons.refresh();
    this.draw();
  }

  /** Shows a set, whether it is in use or not. */
  showSet(set: number): void {
    this.set = set;
    this.tab.selectIndexWithoutNotify(GEAR_SETS.indexOf(set));
  }

  /** Updates the tab of the adventure set, which unlocks at a level. */
  updateSetLock(): void {
    const isOpen = GlobalData.playerData.level >= ADVENTURE_GEAR_LEVEL;
    this.tab.setToggleEnbale(1, isOpen, () => MsgManager.showText(`Unlocks at Lv ${ADVENTURE_GEAR_LEVEL}`));
    this.tab.setTabBtnLabel(1, isOpen ? gearSetNames[bodyEquip2]! : `Lv${ADVENTURE_GEAR_LEVEL}`);
  }

  draw(): void {
    const { usingEquipIndex } = GlobalData.playerData;
    this.stage.draw(this.set);
    const isUsed = this.set === usingEquipIndex;
    this.powerPlate.visible = isUsed;
    this.btnApply.visible = !isUsed;
    this.btnApply.look = this.isFarWeaker ? 'secondary' : 'primary';
    this.tab.getBtnNode(GEAR_SETS.indexOf(usingEquipIndex))?.addChild(this.tick.node);
  }

  cellAt(place: number): ItemCell {
    return this.stage.cells[place]!;
  }

  /** Whether the shown set has less than half the power of the other one. */
  private get isFarWeaker(): boolean {
    return ownSetPower(this.set) < ownSetPower(otherGearSet(this.set)) / 2;
  }

  /** Puts the shown set in use. If it is far weaker, the player is told: a new set has only a few pieces. */
  private useShownSet(button: Button): void {
    const { set, isFarWeaker: isPoor } = this;
    sendRequest(button, MsgId.C2S_58, { it: set }, () => {
      if (isPoor) MsgManager.showText(`Now in use. Your ${gearSetNames[otherGearSet(set)]} set is far stronger.`);
    });
  }

  private showPiece(place: number): void {
    const tipsData = getItemInfo(place, this.set);
    if (!tipsData) return;
    const showBtnsType = TipsBtnType.Unwield;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData, target: this.cellAt(place).node });
  }
}
