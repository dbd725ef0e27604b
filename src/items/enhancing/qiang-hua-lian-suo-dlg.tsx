/*
 * Shows how far the enhancement chain has come and lets the player claim the next tier. The popup
 * keeps no state of its own: each refresh reads the tier and the slot levels again and derives the
 * table, the bar, the texts and the button from them. A tap only sends the request. The answer is
 * stored by the handler in register.ts, whose event then brings the popup to redraw.
 */
import { ItemIndex } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { getQiangHuaSuitByLv } from '../../core/tables/queries/gear';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { RichText } from '../../ui/kit/rich-text';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { WORN_SLOT_COUNT } from '../model/containers';
import { chainGrowths } from './growths';
import { checkStrengthSuitRed, currentChainTier, findSuitNum } from './slot-levels';

/** Popup about the enhancement chain: the reached tier, the goal for all slots, and what the next tier gives. */
export class QiangHuaLianSuoDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly table = make(GrowthTable, { style: { alignSelf: 'stretch', marginHorizontal: -14 } });
  private readonly bar = make(ProgressBar, { kind: 'progress', text: '' });
  private readonly curAttrCom = make(RichText, { align: 'center' });
  private readonly nextAttrCom = make(RichText, { align: 'center' });
  private readonly btnUp = make(Button, {
    name: 'btnUp',
    text: 'Ascend',
    look: 'primary',
    style: { alignSelf: 'stretch' },
    // The callback only highlights the gains. The new tier number and growths come from refresh.
    onTap: (button) =>
      sendRequest(button, MsgId.C2S_54, { it: ItemIndex.bodyEquip1 }, () => this.table.highlightGains()),
    // The reason is read at the moment of the refusal, so it names the goal that is valid then.
    onRefuse: () => MsgManager.showText(this.refusalReason),
  });

  view = () => (
    <Popup title="Enhancement Chain" onClose={this.onClickCloseBtn}>
      {this.table}
      <Column gap={10} style={{ alignSelf: 'stretch' }}>
        {[this.curAttrCom, this.nextAttrCom, this.bar]}
      </Column>
      {this.btnUp}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Auto-enhance may go on behind this popup, and a reconnect brings new player data.
    drawnBy(this, () => this.refresh(), { on: [EventType.QIANGHUA_SHENGJIE, MsgId.S2C_53, MsgId.S2C_4] });
  }

  override refresh(): void {
    const tier = currentChainTier();
    const goal = getQiangHuaSuitByLv(tier + 1)?.strengLv;
    // Without a next tier there is no goal to count against, so the count is set to full and the
    // bar shows 1. Otherwise, with 12 of 16 slots at the goal, the bar shows 12 / 16 = 0.75.
    const count = goal === undefined ? WORN_SLOT_COUNT : findSuitNum(goal);
    this.table.heads = { name: 'Tier', now: `${tier}`, next: goal === undefined ? undefined : `${tier + 1}` };
    this.table.growths = chainGrowths();
    this.bar.part = count / WORN_SLOT_COUNT;
    // Falls back to 0 if the table has no row for the current tier.
    const reached = getQiangHuaSuitByLv(tier)?.strengLv ?? 0;
    this.curAttrCom.text = StringUtils.formatStr(LanguageConst.autoQiangHua_txt3, reached);
    this.nextAttrCom.text = goal === undefined ? 'Max Tier Reached' : goalText(goal, count);
    // The check is also false when there is no next tier, so the button goes inactive at the end
    // of the chain.
    this.btnUp.active = checkStrengthSuitRed();
  }

  private get refusalReason(): string {
    const goal = getQiangHuaSuitByLv(currentChainTier() + 1)?.strengLv;
    return goal === undefined ? 'Max Tier Reached' : `All 16 slots need +${goal}`;
  }
}

/**
 * The count turns green only when every slot has reached the goal, the same condition that
 * activates the button.
 */
const goalText = (goal: number, count: number): string =>
  StringUtils.formatStr(
    LanguageConst.autoQiangHua_txt4,
    goal,
    count === WORN_SLOT_COUNT ? COLOR_CONST.GREEN : COLOR_CONST.RED,
    count,
    WORN_SLOT_COUNT,
  );
