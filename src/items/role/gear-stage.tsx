import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Counter } from '../../ui/kit/counter';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import type { ItemCell } from '../../ui/kit/item-cell';
import { WornStage } from '../../ui/kit/showcase/worn-stage';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { Tab } from '../../ui/widgets/tab';
import { WORN_SET } from '../model/containers';
import { getItemInfo, getItemsInfo } from '../model/holdings';
import { contentOf } from '../widgets/item-cell';
import { StageButtons } from './stage-buttons';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const SETS: readonly number[] = [bodyEquip1, bodyEquip2];
/** From this level on there is gear for adventures. */
const ADVENTURE = 20;

/** The character in one of his two sets. */
export class GearStage extends Column {
  set: number = bodyEquip1;
  onSet?: () => void;
  private readonly tab = make(Tab, { name: 'setTab', look: 'ink', tabs: ['Dungeon', 'Adventure'] });
  private readonly tick = make(Icon, { icon: 'done', size: 28, style: { position: 'absolute', left: -14, top: -12 } });
  private readonly power = make(Counter, { size: 26 });
  private readonly powerPlate = (
    <Row name="btnAttr" justify="center" onTap={openAttributes} style={{ height: 60, marginBottom: -6 }}>
      <Row skin="pill" gap={8} style={{ height: 48, paddingHorizontal: 16 }}>
        <Icon icon="power" size={34} />
        {this.power}
        {!!dialogs.get(DialogName.AttrDlg) && <SkinPicture skin="more" tint={textColor.ink.hint} />}
      </Row>
    </Row>
  );
  private readonly btnApply = make(Button, {
    name: 'btnApply',
    size: 'small',
    text: 'Apply',
    look: 'primary',
    onTap: (button) => ask(button, MsgId.C2S_58, { it: this.set }),
  });
  private readonly buttons = make(StageButtons, {});
  readonly stage = make(WornStage, { name: 'equipBox', onSelect: (place) => this.showPiece(place) });

  view = () => {
    this.stage.children = [this.tab, this.buttons, this.powerPlate, this.btnApply];
    return this.stage;
  };

  onLoad(): void {
    this.power.format = (amount) => amount.toLocaleString('en');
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
    this.set = playerData.usingEquipIndex;
    this.tab.selectIndexWithoutNotify(SETS.indexOf(this.set));
    this.power.amount = playerData.getNetNumber(NET_ATT.net_zhanli);
    this.buttons.refresh();
    this.draw();
  }

  /** With his level. */
  unlock(): void {
    const isOpen = GlobalData.playerData.level >= ADVENTURE;
    this.tab.setToggleEnbale(1, isOpen, () => MsgManager.showText(`Opens at level ${ADVENTURE}`));
    this.tab.setTabBtnLabel(1, isOpen ? 'Adventure' : `Lv${ADVENTURE}`);
  }

  runPower(): void {
    this.power.runTo(GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli));
  }

  draw(): void {
    const { race, vocation, usingEquipIndex } = GlobalData.playerData;
    for (let place = 0; place < WORN_SET; place++) this.drawPlace(place);
    const slots = getItemsInfo(this.set).map((item) => item ?? { tempId: '' });
    if (race) this.stage.figure.showPlayer({ playerMsg: { race, vocation }, equipList: slots });
    const isUsed = this.set === usingEquipIndex;
    this.powerPlate.visible = isUsed;
    this.btnApply.visible = !isUsed;
    this.tab.getBtnNode(SETS.indexOf(usingEquipIndex))?.addChild(this.tick.node);
  }

  /** While a piece is on its way its place still looks empty. */
  drawPlace(place: number, isComing = false): void {
    const item = isComing ? undefined : getItemInfo(place, this.set);
    const level = GlobalData.playerData.getEquipStrengthLv(place, this.set) ?? 0;
    this.stage.setSlot(place, { content: item ? contentOf(item, {}) : null, level });
  }

  cellAt(place: number): ItemCell {
    return this.stage.cells[place]!;
  }

  private showPiece(place: number): void {
    const tipsData = getItemInfo(place, this.set);
    if (!tipsData) return;
    const showBtnsType = TipsBtnType.Unwield;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData, target: this.cellAt(place).node });
  }
}

function openAttributes(): void {
  if (dialogs.get(DialogName.AttrDlg)) LayerManager.showDlgById(DialogName.AttrDlg);
}
