/*
 * Reports on AFK hunting: the time left, what it has yielded, a log and the loot found so far. The
 * figures are read from AIManager and GlobalData whenever a part is drawn; the dialog itself
 * remembers just the time text on display and whether a hunt was running at the last refresh. A
 * refresh draws everything, after which events redraw the parts they concern and update follows
 * the remaining time. Ending a hunt is a request to the server, and its answer closes the report.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { DateUtils } from '../../core/time/date-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { slotCountOf } from '../../items/model/containers';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState, Heading } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { zoneTable } from '../../world/maps/map-tables';
import { AIManager } from './ai-manager';
import { Diary } from './diary';
import { FindsGrid } from './finds-grid';
import { HuntingStage } from './hunting-stage';
import { preyModel } from './prey';
import { YieldCard } from './yield-card';

const LOOT_HEIGHT = 238;
const { muted } = textColor.vellum;
const manager = () => AIManager.getInstance();
const ratePerMinuteText = (rate: number): string => `${MyUtils.formatNum2(Math.round(rate))}/min`;

/** Dialog with the report of AFK hunting: time, log, statistics and loot. */
export class TuoGuanInfoDlg extends BaseDialog {
  private readonly stage = new HuntingStage();
  private readonly money = make(YieldCard, { name: 'money', icon: 'boundCoins', caption: 'Gold Earned' });
  private readonly exp = make(YieldCard, { name: 'exp', icon: 'levelUp', caption: 'EXP Earned' });
  private readonly monsterNum = make(YieldCard, { name: 'monsterNum', icon: 'arena', caption: 'Normal Mobs' });
  private readonly listDongTai = new Diary();
  private readonly txtWhen = make(Label, {
    look: 'small',
    color: muted,
    text: 'when AFK ends',
    style: { flexGrow: 1 },
  });
  private readonly txtRoom = make(Label, { look: 'heavy', color: muted });
  private readonly listReward = new FindsGrid('listReward');
  private readonly empty = <EmptyState icon="bag" text="No items found yet" />;
  private readonly btnQuXiaoAI = make(Button, {
    name: 'btnQuXiaoAI',
    grow: 1,
    // The request is the same under both captions of the button. The tap does not close the
    // dialog; the S2C_402 handler does, and the loot at that moment decides whether the backpack
    // dialog opens.
    onTap: (button) => sendRequest(button, MsgId.C2S_402, { it: 1 }),
  });
  /**
   * Last time text put on the plaque. update compares against it, and updateTime reuses it when
   * called without a time.
   */
  private shownTime = '';
  /**
   * Whether AFK hunting was running at the last refresh. Without this check, a dialog opened with
   * no hunt running would close on the first S2C_404.
   */
  private wasHosted = false;

  view = () => (
    <DialogFrame title="AFK Info" pageStyle={{ gap: 12 }} onClose={this.onClickCloseBtn}>
      <Column style={{ flexGrow: 1, flexBasis: 0, minHeight: 240 }}>{this.stage}</Column>
      <Row gap={12}>{[this.money, this.exp, this.monsterNum]}</Row>
      {this.listDongTai}
      <Heading text="Claim Rewards">
        <Row grow={1} gap={10} justify="flex-end" style={{ marginLeft: 10 }}>
          {[this.txtWhen, this.txtRoom]}
        </Row>
      </Heading>
      <Column style={{ height: LOOT_HEIGHT, marginTop: -10 }}>{[this.listReward, this.empty]}</Column>
      <Foot
        line={
          <Row justify="center" style={{ height: 34 }}>
            <Label look="small" color={muted} text="Continues offline with same rewards as online" />
          </Row>
        }
      >
        {this.btnQuXiaoAI}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    const { TUOGUAN_DATA, TUOGUAN_LOG, TUOGUAN_LOGTJ, ITEM_CHANGE, MAP_ENTER } = EventType;
    this.on.addEvent(TUOGUAN_DATA, () => this.draw());
    this.on.addEvent(TUOGUAN_LOG, () => this.listDongTai.show(manager().guajiLogs));
    this.on.addEvent(TUOGUAN_LOGTJ, () => this.drawStatistics());
    this.on.addEvent(ITEM_CHANGE, (_ids, _set, _uuids, isHosting) => isHosting && this.drawLoot());
    // Called for the map name, which updateTime writes on the plaque together with the time.
    this.on.addEvent(MAP_ENTER, () => this.updateTime());
    this.on.handleMessage(MsgId.S2C_402, ({ it }) => it === 1 && this.showLootAndClose());
    // AFK hunting may end while the connection is lost. The answer after the reconnect shows that.
    this.on.addEvent(MsgId.S2C_404, () => this.wasHosted && !GlobalData.playerData.isAfk && this.showLootAndClose());
  }

  override refresh(): void {
    this.wasHosted = GlobalData.playerData.isAfk;
    this.stage.show();
    this.drawLoot();
    // The counters run up from 0 on opening. The plaque gets the stored time text here, and the
    // next update replaces it if it is out of date.
    this.draw(true);
  }

  /** Closes the dialog to start AFK hunting, too: both belong to the same button. */
  override preClose(): void {
    LayerManager.instance?.closeDlg(DialogName.TuoGuanGuaJi);
  }

  /** When the time is over, closing the report ends AFK hunting. The loot stays in the AFK backpack. */
  override onClickCloseBtn(): void {
    // Closing with time left sends nothing, so the hunt goes on. remainingMs can be undefined,
    // which the strict comparison with 0 does not take for a finished hunt.
    if (GlobalData.playerData.isAfk && manager().remainingMs === 0)
      sendRequest(unboundSender, MsgId.C2S_402, { it: 1 });
    super.onClickCloseBtn();
  }

  override update(): void {
    const { remainingMs: left } = manager();
    const time = left === undefined ? '' : DateUtils.formatLeftTime(left, TimeDisplay.DISPLAY_SPECIAL_1);
    // Compares the formatted text, not the milliseconds, so that calls between two visible changes
    // leave plaque, button and prey alone.
    if (time !== this.shownTime) this.updateTime(time);
  }

  private draw(isAnew = false): void {
    this.updateTime();
    this.drawStatistics(isAnew);
    this.listDongTai.show(manager().guajiLogs, true);
  }

  private updateTime(time = this.shownTime): void {
    this.shownTime = time;
    Object.assign(this.stage.plaque, {
      text: time,
      note: 'left',
      facts: [
        { icon: 'map', text: zoneTable.get(GlobalData.playerData.curMapId)?.name ?? '' },
        { icon: 'time', text: `Max: ${manager().getTGMaxTime()} Hour` },
      ],
    });
    const isOver = manager().remainingMs === 0;
    this.txtWhen.visible = !isOver;
    // Three items with 0 ms left give 'Claim Rewards'; the same items with time left, or no items
    // at 0 ms, give 'Cancel AFK'.
    const canClaim = isOver && manager().loot.length > 0;
    this.btnQuXiaoAI.text = canClaim ? 'Claim Rewards' : 'Cancel AFK';
    this.btnQuXiaoAI.look = canClaim ? 'primary' : 'secondary';
    this.stage.showPrey();
    this.stage.isResting = isOver || !preyModel();
  }

  private drawStatistics(isAnew = false): void {
    const { money, moneyRate, exp, expRate, monsterNum, bossNum } = manager().logtj;
    // Without isAnew a card runs on from the number it shows, and it skips the run when the
    // rounded amount is already on display.
    this.money.show(money, ratePerMinuteText(moneyRate), isAnew);
    this.exp.show(exp, ratePerMinuteText(expRate), isAnew);
    this.monsterNum.show(monsterNum, `Rare Mobs: ${bossNum}`, isAnew);
  }

  private drawLoot(): void {
    const { loot } = manager();
    this.txtRoom.text = `Items: ${loot.length}/${slotCountOf(ItemIndex.tuoguan)}`;
    // The list and the empty state share one column, and their conditions are opposites, so one of
    // them is visible at a time.
    this.listReward.visible = loot.length > 0;
    this.empty.visible = loot.length === 0;
    this.listReward.setData(loot);
  }

  /**
   * close is called directly: onClickCloseBtn would send C2S_402 again if isAfk were still set and
   * the time had run out.
   */
  private showLootAndClose(): void {
    if (manager().loot.length > 0) LayerManager.showDlgById(DialogName.TuoGuanBagDlg);
    this.close();
  }
}
