/*
 * Raises the levels of the gear slots, by single taps or in an automatic loop. Both ways choose a
 * slot through selectSlot and send the request with strengthen. The answer has two effects: the
 * S2C_53 message makes the page show the new level from the player data, and the request's own
 * callback decides whether the loop goes on. A refusal, a lost connection, hiding the page or
 * another dialog on top ends the loop.
 */
import { COST_MONEY_TYPE, ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { make } from '../../engine/make';
import { QuietGains } from '../../hud/gains/quiet-gains';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import type { BaseDialog } from '../../ui/dialogs/base-dialog';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { shake } from '../../ui/kit/animations';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Checkbox } from '../../ui/kit/form';
import { Foot, RulesButton } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { WORN_SLOT_COUNT } from '../model/containers';
import { OwnStage } from '../widgets/own-stage';
import { PingfenItem } from '../widgets/pingfen-item';
import { PowerPlate } from '../widgets/power-plate';
import { AttributesPanel } from './attributes-panel';
import { ChainStrip } from './chain-strip';
import { slotGrowths, totalAttributes } from './growths';
import { LevelCost } from './level-cost';
import { PlaceHead } from './place-head';
import {
  checkStrengthenRed,
  checkStrengthSuitRed,
  findNumByData,
  findSuitNum,
  isHighestSlotLevel,
  lowestSlot,
  requiredStones,
  slotLevelOf,
} from './slot-levels';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { net_bind_money, net_lv, net_usingEquipIndex } = NET_ATT;
/** Seconds from an answer to the next step of auto-enhance. */
const NEXT_STEP_SECONDS = 0.1;

/** Page of the role screen that enhances the gear slots. A slot keeps its level when other gear is put on. */
export class RoleQiangHuaView extends BaseView {
  static readonly checkStrengthenRed = checkStrengthenRed;
  static readonly checkStrengthSuitRed = checkStrengthSuitRed;
  static readonly findNumByData = findNumByData;
  static readonly findSuitNum = findSuitNum;

  /**
   * Place of the chosen slot, which the cost, the growth table and the next request refer to.
   * Change it through selectSlot, or these no longer agree.
   */
  private selectIndex = 0;
  /** Whether auto-enhance is running. */
  private isContinuous = false;
  /**
   * Cancels the scheduled next step of auto-enhance.
   */
  private endPause?: () => void;
  /**
   * Dialog that was on top when auto-enhance began. If another one covers it, auto-enhance stops, so that it doesn't
   * spend unseen.
   */
  private dialogAtStart?: BaseDialog;
  /**
   * `attributes` is initialised after this field, so the handler must look it up at the tap and
   * not while the plate is made.
   */
  private readonly power = make(PowerPlate, { onTap: () => this.attributes.togglePanel() });
  private readonly stage = make(OwnStage, { name: 'equipBox', onSelect: (place) => this.selectSlot(place) });
  private readonly attributes = make(AttributesPanel, {});
  private readonly selectItem = make(PlaceHead, {
    onTap: () => LayerManager.showDlgById(DialogName.QiangHuaAllAttr, totalAttributes()),
  });
  /**
   * Must stay below selectItem, which is handed over at construction.
   */
  private readonly listAtt = make(GrowthTable, { top: this.selectItem });
  private readonly btnLianSuo = make(ChainStrip, {
    name: 'btnLianSuo',
    onTap: () => LayerManager.showDlgById(DialogName.QiangHuaLianSuoDlg),
  });
  private readonly checkbox = make(Checkbox, {
    name: 'checkbox',
    text: 'Auto-Jump',
    onChange: (isOn) => SetManager.setConfig('autoGoQiangHua', isOn ? 1 : 0),
  });
  private readonly pingFenItem = make(PingfenItem, { name: 'pingFenItem' });
  private readonly cost = make(LevelCost, {});
  private readonly btnAutoQianghua = make(Button, {
    name: 'btnAutoQianghua',
    grow: 1.4,
    // stopAuto returns true if it ended a run, so one tap either stops or starts, never both.
    onTap: () => this.stopAuto() || this.startAuto(),
  });

  view = () => {
    this.stage.children = [
      <Row justify="flex-end" style={{ alignSelf: 'stretch', height: 60 }}>
        <RulesButton side={{ top: 0, right: 0 }} onTap={() => this.onRuleBtnEvent('autoStrong')} />
      </Row>,
      this.power,
    ];
    return (
      <Column grow={1} gap={16}>
        <Column>{[this.stage, this.attributes]}</Column>
        {this.listAtt}
        <Row gap={16}>{[this.btnLianSuo, this.checkbox]}</Row>
        {this.pingFenItem}
        <Foot line={this.cost}>
          <Button name="btnQianghua" text="Enhance" grow={1} onTap={() => this.handleEnhanceTap()} />
          {this.btnAutoQianghua}
        </Foot>
      </Column>
    );
  };

  override onLoad(): void {
    this.node.addComponent(QuietGains);
    // Counts as on while the player has not set it, since the default is 1.
    this.checkbox.on = SetManager.getConfigVal('autoGoQiangHua', 1) === 1;
    // Also gives the auto button its first text and look, which it is made without.
    this.showContinuous(false);
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, this.stopAuto, this);
    this.on.addEvent(EventType.QIANGHUA_SHENGJIE, this.showQhTxt, this);
    // showEnhanced reads the level from the player data, so the handler that stores it has to run
    // before this one.
    this.on.handleMessage(MsgId.S2C_53, ({ buwei }) => this.node.isShown && this.showEnhanced(buwei));
    // Redraws after a reconnect, which brings new player data.
    const redraw = drawnBy(this, () => this.draw(), { on: [MsgId.S2C_4], attributes: [net_usingEquipIndex] });
    // Money, items and the player's level only change what can be paid, so the marks are enough
    // here. The chosen slot and its table stay untouched.
    drawnBy(this, () => this.markSlots(), { on: [EventType.ITEM_CHANGE], attributes: [net_bind_money, net_lv] });
    // A full redraw is needed only when the change concerns one of the two worn sets.
    this.on.addEvent(EventType.ITEM_CHANGE, (_ids, set) => {
      if (set === bodyEquip1 || set === bodyEquip2) redraw();
    });
  }

  override onDisable(): void {
    this.stopAuto();
  }

  override refresh(): void {
    // Folds the attributes panel only here. The redraws triggered by events call draw directly and
    // leave it as the player has it.
    if (this.attributes.isOpen) this.attributes.togglePanel();
    this.draw();
  }

  private draw(): void {
    const { usingEquipIndex } = GlobalData.playerData;
    this.stage.draw(usingEquipIndex);
    this.stage.isEvening = usingEquipIndex === bodyEquip2;
    this.power.refresh();
    this.showQhTxt();
    // Choosing the same slot again renews its head, growths and cost.
    this.selectSlot(this.selectIndex);
  }

  private selectSlot(place: number): void {
    this.selectIndex = place;
    this.stage.selected = place;
    this.selectItem.show(place);
    this.showNextLevel();
  }

  /** Shows what the next level of the chosen slot gives and costs. */
  private showNextLevel(): void {
    this.listAtt.growths = slotGrowths(this.selectIndex);
    this.cost.show(this.selectIndex);
  }

  private showQhTxt(): void {
    this.btnLianSuo.refresh();
    this.pingFenItem.freshInfo();
    this.markSlots();
  }

  /** Marks a slot with an arrow if the player can pay its next level and the chain's next goal needs it. */
  private markSlots(): void {
    const goal = findNumByData();
    for (let place = 0; place < WORN_SLOT_COUNT; place++) {
      const level = slotLevelOf(place);
      // With a goal of 30, a slot at 29 can get the arrow and a slot at 30 can't, even if its next
      // level is affordable. At the end of the chain the goal is the last tier's level, so slots
      // that have reached it get no arrow.
      const canRise = level < goal && checkStrengthenRed(level, place);
      this.stage.cells[place]!.showSlotMarks({ canRise, isHighest: isHighestSlotLevel(level, place) });
    }
  }

  private showEnhanced(place: number): void {
    this.stage.cells[place]!.showSlotMarks({ level: slotLevelOf(place) });
    if (this.stage.animateLevelGain(place)) this.selectItem.flashCell();
    this.showQhTxt();
    // The player may have chosen another slot before the answer came. The details shown then
    // belong to that slot and are left alone.
    if (place !== this.selectIndex) return;
    this.selectItem.showLevel(place);
    this.showNextLevel();
    if (!this.isContinuous) this.listAtt.highlightGains();
  }

  /**
   * While auto-enhance runs, a tap on this button only stops it and sends nothing.
   */
  private handleEnhanceTap(): void {
    if (this.stopAuto()) return;
    // With levels 5, 4, 4 this chooses place 1, the first of the lowest. With the box off, the
    // slot chosen by the player is kept.
    if (this.checkbox.on) this.selectSlot(lowestSlot());
    this.strengthen();
  }

  /** Each tap sends a request, without waiting for the answer to the previous one. */
  private strengthen(): void {
    const hear = (_answer: unknown, code: number) => {
      // The player may have left the page.
      if (!this.node.isShown) return;
      if (code !== 0) this.showRefusal();
      else if (this.isContinuous) this.waitForNextStep();
    };
    // Names the first set even while the second is worn, because the levels of both are kept under
    // it.
    const body = { weidu: bodyEquip1, buwei: this.selectIndex };
    // The callback function also carries `onLost` as a property. It ends auto-enhance, unless the
    // view no longer exists.
    NetClient.sendMsgCallBack(
      MsgId.C2S_53,
      body,
      Object.assign(hear, { onLost: () => this.isValid && this.stopAuto() }),
    );
  }

  /**
   * Shakes the price. After a tap of the player (not in auto-enhance) also offers what is missing. The server has said
   * why it refused.
   */
  private showRefusal(): void {
    shake(this.cost.node);
    const { itemConsume, moneyConsume } = this.cost;
    const stones = requiredStones(slotLevelOf(this.selectIndex), this.selectIndex);
    // The loop is stopped here as well, so a refused step isn't repeated. Below this line the
    // refusal follows a single tap, and at most one offer opens, with stones before money.
    if (this.stopAuto()) return;
    if (stones && !itemConsume.isSatisfy) PopManager.showItemNotEnoughTip(stones.id);
    else if (!moneyConsume.isSatisfy) offerMoreCurrency(COST_MONEY_TYPE.MONEY_B);
  }

  private startAuto(): void {
    // Must be noted before the first step, as the later steps compare the top dialog with it.
    this.dialogAtStart = LayerManager.instance?.topDialog;
    this.showContinuous(true);
    this.enhanceLowest();
  }

  private enhanceLowest(): void {
    this.selectSlot(lowestSlot());
    this.strengthen();
  }

  private waitForNextStep(): void {
    // Answers to quick taps made just before the start can arrive during the loop, too. Cancelling
    // the pending step keeps them from starting several chains of requests side by side.
    this.endPause?.();
    this.endPause = this.scheduleOnce(
      () => (this.isPageInFront ? this.enhanceLowest() : this.stopAuto()),
      NEXT_STEP_SECONDS,
    );
  }

  private get isPageInFront(): boolean {
    return LayerManager.instance?.topDialog === this.dialogAtStart;
  }

  /** Stops auto-enhance. Returns whether it was running. */
  private stopAuto(): boolean {
    if (!this.isContinuous) return false;
    // Only the pending step is cancelled. A request already sent still gets its answer, which
    // shows the new level but schedules nothing.
    this.endPause?.();
    this.showContinuous(false);
    return true;
  }

  /**
   * Sets the flag and the button together, so that the text always tells what a tap will do.
   */
  private showContinuous(isContinuous: boolean): void {
    this.isContinuous = isContinuous;
    this.btnAutoQianghua.text = isContinuous ? 'Cancel' : 'Auto-Enhance';
    this.btnAutoQianghua.look = isContinuous ? 'secondary' : 'primary';
  }
}
