import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { rattle } from '../../ui/kit/animations';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { zoneTable } from '../../world/maps/map-tables';
import { showDrops } from '../rare/boss-actions';
import { BossManager, isAtOwnLevel, type RareBoss } from '../rare/boss-manager';
import { teamServices } from '../services';
import { AIManager } from './ai-manager';
import { HuntedBossRow } from './hunted-boss-row';
import { HuntingStage } from './hunting-stage';
import { findPrey } from './prey';

const cornerStyle = { position: 'absolute', top: 14 } as const;
const manager = () => AIManager.getInstance();
const allRareBosses = () => BossManager.getInstance().getAllXiYouBoss();

/** Dialog to start AFK hunting: where, for how long, and which rare bosses the character may hunt. */
export class TuoGuanGuaJiDlg extends BaseDialog {
  private readonly stage = new HuntingStage();
  private readonly red = make(Seal, { count: 0, visible: false });
  private readonly bagBtn = (
    <EdgeButton
      name="bagBtn"
      icon="bag"
      text="Backpack"
      onTap={() => LayerManager.showDlgById(DialogName.TuoGuanBagDlg)}
    >
      <Seal count={0} />
    </EdgeButton>
  );
  private readonly btnPrivilege = (
    <EdgeButton name="btnPrivilege" icon="first" text="Privilege" onTap={() => this.showPrivilege()} />
  );
  private readonly btnAddTime = (
    <EdgeButton
      name="btnAddTime"
      icon="time"
      text="Add"
      onTap={() => LayerManager.showDlgById(DialogName.TuoGuanAddTimeDlg)}
    >
      {this.red}
    </EdgeButton>
  );
  /** Opens the list of recommended spots. Shown if there is nothing to hunt here. */
  private readonly btnWhere = (
    <EdgeButton
      name="btnWhere"
      icon="map"
      text="Spots"
      onTap={() => LayerManager.showDlgById(DialogName.TuiJianGuaJi)}
    />
  );
  /** Whether the list was scrolled to the bosses of the player's level. */
  private hasScrolled = false;
  private readonly txtNum = make(Label, { name: 'txtNum', look: 'heavy', color: textColor.vellum.muted });
  private readonly listBoss = new List<HuntedBossRow, RareBoss>({
    name: 'listBoss',
    gap: 10,
    makeRow: () =>
      make(HuntedBossRow, {
        onChoose: (boss: RareBoss, isChosen: boolean) => this.selectBoss(boss, isChosen),
        onDrops: showDrops,
      }),
  });

  view = () => (
    <DialogFrame
      title="AFK"
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('tuoguan')}
      pageStyle={{ gap: 12 }}
    >
      <Column style={{ height: 400, minHeight: 300 }}>
        {this.stage}
        <Column gap={12} style={{ ...cornerStyle, left: 10 }}>
          {[this.btnPrivilege, this.bagBtn]}
        </Column>
        <Column gap={12} style={{ ...cornerStyle, right: 10 }}>
          {[this.btnAddTime, this.btnWhere]}
        </Column>
      </Column>
      <Column>
        <Heading text="Rare Elite Kill Settings">{this.txtNum}</Heading>
        <Label
          look="small"
          color={textColor.vellum.muted}
          text={`Choose up to ${manager().tuoguanBossNum} of these bosses to fight while you are away`}
        />
      </Column>
      {this.listBoss}
      <Foot>
        <Button name="btnQuick" text="Quick Select" grow={1} onTap={() => this.quickSelect()} />
        <Button name="btnStart" text="Start AFK" look="primary" grow={1.5} onTap={(button) => this.startAfk(button)} />
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    rattle(this.bagBtn.node, this);
    const { XIYOU_BOSS_REFRESH, TUOGUAN_TIME_UPDATE, TUOGUAN_ADDTIME_BTN, ITEM_CHANGE, MAP_ENTER } = EventType;
    drawnBy(this, () => this.draw(), {
      on: [XIYOU_BOSS_REFRESH, TUOGUAN_TIME_UPDATE, TUOGUAN_ADDTIME_BTN, ITEM_CHANGE, MAP_ENTER],
      attributes: [NET_ATT.net_lv],
    });
    // Closes when AFK hunting has begun: another dialog shows its progress.
    this.on.addEvent(EventType.TUOGUAN_DATA, () => GlobalData.playerData.isAfk && this.close());
  }

  override refresh(): void {
    this.stage.show();
    this.hasScrolled = false;
    this.draw();
  }

  private draw(): void {
    const { isShowTGAddTimeBtn, tgAddTimeRed, curMapId } = GlobalData.playerData;
    const isAlone = !findPrey();
    this.stage.showPrey();
    this.stage.isResting = isAlone;
    this.btnWhere.visible = isAlone;
    Object.assign(this.stage.plaque, {
      text: `${manager().getTGMaxTime()} Hour`,
      note: 'Max Auto fight time',
      facts: [{ icon: 'map', text: zoneTable.get(curMapId)?.name ?? '' }],
    });
    this.btnPrivilege.visible = !!dialogs.get(DialogName.HuoDongDlg);
    this.bagBtn.visible = manager().loot.length > 0;
    this.btnAddTime.visible = isShowTGAddTimeBtn;
    this.red.visible = tgAddTimeRed;
    this.listBoss.setData(allRareBosses());
    this.scrollToOwnLevel();
    this.updateCount();
  }

  /**
   * Scrolls to the bosses of the player's level as soon as the bosses have arrived. Scrolls only once, as the player
   * may scroll himself afterwards.
   */
  private scrollToOwnLevel(): void {
    if (this.hasScrolled || !allRareBosses().length) return;
    this.hasScrolled = true;
    this.listBoss.scrollView.scrollToRow(Math.max(0, allRareBosses().findIndex(isAtOwnLevel)), 0, 'start');
  }

  private updateCount(): void {
    this.txtNum.text = `Selected: ${GlobalData.playerData.tuoGuanBossIds.length}/${allRareBosses().length}`;
  }

  private selectBoss({ config: { monConfig } }: RareBoss, isChosen: boolean): boolean {
    const { playerData } = GlobalData;
    const others = playerData.tuoGuanBossIds.filter((id) => id !== monConfig);
    const isFull = isChosen && others.length >= manager().tuoguanBossNum;
    if (isFull) MsgManager.showText('Max AFK Capacity Reached');
    const accepts = isChosen && !isFull;
    playerData.tuoGuanBossIds = accepts ? [...others, monConfig] : others;
    this.updateCount();
    return accepts;
  }

  private quickSelect(): void {
    const { playerData } = GlobalData;
    const fit = allRareBosses().filter(({ config }) => playerData.level >= config.openLv);
    // The bosses may not have arrived yet.
    if (!allRareBosses().length) return;
    if (fit.length === 0) {
      MsgManager.showText('Lv Require Too Low');
      return;
    }
    playerData.tuoGuanBossIds = fit.slice(0, manager().tuoguanBossNum).map(({ config }) => config.monConfig);
    this.listBoss.updateAll();
    this.updateCount();
  }

  /** Saves the settings, then starts AFK hunting with them. */
  private startAfk(button: Button): void {
    const { playerData } = GlobalData;
    if (manager().loot.length > 0) {
      MsgManager.showText('Claim AFK Bag Items First');
      return;
    }
    if (!findPrey()) {
      MsgManager.showText('No attackable targets nearby - cannot AFK!');
      return;
    }
    const monsterId = playerData.tuoGuanBossIds.toSorted();
    const autoTransfer = teamServices.silverPrivilege() === -1 ? 1 : 0;
    sendRequest(button, MsgId.C2S_403, { autoBuyDrug: 1, autoTransfer, monsterId }, (settings) => {
      playerData.tuoGuanSet = settings;
      playerData.tuoGuanBossIds = [...settings.monsterId];
      manager().startAfk(button);
    });
  }

  private showPrivilege(): void {
    this.close();
    LayerManager.showDlgById(DialogName.HuoDongDlg, 0);
  }
}
