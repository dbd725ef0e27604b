import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { bossesInSight } from '../../dungeon/hall/bosses-in-sight';
import { PlaceWindow } from '../../dungeon/hall/place-window';
import { FubenManager } from '../../dungeon/rooms/fuben-manager';
import { fubenTable, minLevelFor } from '../../dungeon/tables';
import { make } from '../../engine/make';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { color, textColor } from '../../ui/kit/theme';
import { ItemStrip } from '../../ui/rewards/item-strip';
import { uiServices } from '../../ui/services';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { creatureTable } from '../../world/things/tables';
import './icons';
import { type ExpeditionRow, expeditionTable } from './tables';

const { muted, good, bad } = textColor.vellum;
const CELL_SIZE = 92;

const arrowButton = (name: string, isBack: boolean, onTap: () => void): Button =>
  make(Button, {
    name,
    onTap,
    size: 'small',
    style: { width: 60, paddingHorizontal: 0 },
    children: <SkinPicture skin="more" mirrored={isBack} tint={color.ink7} />,
  });

/** Dialog of the event for heroic dungeons. It starts with the dungeon that is recommended for the player's level. */
export class JiheyuanzhengDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly cfgs = expeditionTable.all();
  private readonly tuijianCfg = this.cfgs.find(({ tuijianLvs: [lowest, highest] }) => {
    const { level } = GlobalData.playerData;
    return level >= lowest && level <= highest;
  });
  private curShowIndex = Math.max(0, this.tuijianCfg ? this.cfgs.indexOf(this.tuijianCfg) : 0);
  private readonly timer = make(TimerComp, { name: 'timer', look: 'heavy' });
  private readonly window = make(PlaceWindow, {
    style: { height: 430 },
    onRules: () => this.onRuleBtnEvent('jiheyuanzheng'),
  });
  private readonly names = make(Row, { name: 'node1', align: 'flex-start' });
  private readonly levels = make(Row, { justify: 'center', gap: 10, style: { height: 48 } });
  private readonly rewards = make(Row, { name: 'node2', gap: 10, style: { height: CELL_SIZE } });
  private readonly btnUp = arrowButton('btnUp', true, () => this.showNeighbouringDungeon(-1));
  private readonly btnDown = arrowButton('btnDown', false, () => this.showNeighbouringDungeon(1));
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    look: 'primary',
    grow: 1,
    onTap: () => this.openRoomForm(),
  });
  private readonly lowLv = make(Row, {
    name: 'lowLv',
    grow: 1,
    justify: 'center',
    style: { height: 80 },
    children: <Label look="heading" color={bad} text="Lv Require Not Met" />,
  });

  view = () => (
    <Popup
      title="Hero Dungeons"
      onClose={this.onClickCloseBtn}
      style={{ width: 718 }}
      pageStyle={{ gap: 14, padding: 18, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Row justify="center" gap={8} style={{ height: 40 }}>
        <Icon icon="time" size={34} />
        {this.timer}
      </Row>
      {this.window}
      {this.names}
      <Row justify="space-between">{[this.btnUp, this.levels, this.btnDown]}</Row>
      <Panel style={{ paddingTop: 6 }}>
        <Heading text="Rewards" />
        {this.rewards}
      </Panel>
      <Foot>{[this.btnGo, this.lowLv]}</Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    FubenManager.jiheyuanzhengMapId = '';
    this.timer.init(`<color=${muted}>Remain:</color> {0}`, 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
    this.on.addEvent(MsgId.S2C_1461, () => this.showTime());
    this.showTime();
    queryServer(this, MsgId.C2S_1461);
  }

  override refresh(): void {
    this.showNeighbouringDungeon(0);
  }

  /** Shows the remaining time that the event manager has last received. */
  private showTime(): void {
    const { intValue, strValue } = ActManager.getInstance().jiheyuanzhengData ?? {};
    this.timer.startTimer(intValue === 1 ? Number(strValue) - SvrTimeUtils.svrCurTime : 0);
  }

  private showNeighbouringDungeon(by: number): void {
    const last = this.cfgs.length - 1;
    this.curShowIndex = Math.max(0, Math.min(this.curShowIndex + by, last));
    this.btnUp.active = this.curShowIndex > 0;
    this.btnDown.active = this.curShowIndex < last;
    const expedition = this.cfgs[this.curShowIndex];
    if (expedition) this.draw(expedition);
  }

  private draw(expedition: ExpeditionRow): void {
    const { mapId, bossIds, tuijianLvs } = expedition;
    const { level, vocation } = GlobalData.playerData;
    const isBest = expedition === this.tuijianCfg;
    const row = fubenTable.get(mapId);
    if (row) this.window.show({ row: { ...row, boss: bossIds }, lv: minLevelFor(row), isUnlocked: true });
    this.names.replaceChildren(
      bossesInSight(bossIds).map((id = '') => (
        <Row grow={1} justify="center">
          <Label look="heavy" text={creatureTable.get(id)?.name ?? ''} fit style={{ maxWidth: 210 }} />
        </Row>
      )),
    );
    this.levels.replaceChildren([
      isBest && <Icon icon="recommended" size={36} />,
      <Label look="heading" color={isBest ? good : muted} text={`Rec. Lv ${[...new Set(tuijianLvs)].join(' - ')}`} />,
    ]);
    const cells = expedition[`rewards${vocation}`]?.map((tempId) => {
      const cell = uiServices.createItemCell(CELL_SIZE);
      cell.init({ tempId });
      return cell;
    });
    this.rewards.replaceChildren(<ItemStrip>{cells}</ItemStrip>);
    this.btnGo.visible = level >= tuijianLvs[0];
    this.lowLv.visible = !this.btnGo.visible;
  }

  /** Opens the form for a new room in the selected dungeon. */
  private openRoomForm(): void {
    FubenManager.jiheyuanzhengMapId = this.cfgs[this.curShowIndex]!.mapId;
    this.close();
    CmdUtils.doCmdOption(['mainbottom', 0, 0, 'yingxiong']);
  }
}
