import { BuffManager } from '../../../combat/buffs/buff-manager';
import { SkillTips } from '../../../combat/flights/skill-tips';
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../../core/content/down-load-utils';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalConfig } from '../../../core/global-config';
import { GlobalData } from '../../../core/record/global-data';
import { SetManager } from '../../../core/set-manager';
import { bossSource, hasChests, hasEarlyChests } from '../../../dungeon/run/fuben-kinds';
import { CHESTS_LOST_WARNING } from '../../../dungeon/run/leave-run';
import { UPDATE_SECONDS } from '../../../dungeon/run/party-column';
import { areAllBossesDead, type RunKind, type RunSource } from '../../../dungeon/run/run-kind';
import { RunView } from '../../../dungeon/run/run-view';
import { fubenBossTable } from '../../../dungeon/tables';
import type { Style } from '../../../engine/flex';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { Finds } from '../../../hud/gains/finds';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Seal } from '../../../ui/kit/seal';
import { textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import { TeamFubenManager } from '../team-fuben-manager';
import { AbyssFrame } from './abyss-frame';
import { isChestLost } from './glory';
import { RaidRoster } from './raid-roster';
import { type Roster, rosterOf } from './squads';
import './icons';

const { TeamFuBenLookPlayer, TeamFubenBuffDlg, TeamFubenDeadRewardDlg, TeamFubenBossShowDlg } = DialogName;
const { teamBuffId } = TeamFubenManager;

const popups = [TeamFuBenLookPlayer, TeamFubenBuffDlg, TeamFubenDeadRewardDlg];
const LOST_TINT = '#A79B8C';
const PARTY_STYLE: Style = { position: 'absolute', left: 12, top: 386, alignItems: 'flex-start' };
/** Position of the warning ribbon: between the list of players and the buttons. */
const RIBBON_POSITION: Style = { left: 290, right: 86, top: 386 };
const LOOT_LIST_OFFSET = 288;

/** Moves the list of found items beside the list of players, or back with 0. */
function moveLootList(marginLeft: number): void {
  if (Finds.instance?.isValid) Finds.instance.style = { marginLeft, marginRight: -marginLeft };
}

/** Requests the players in the raid and the player's own deaths. The view handles the answers itself. */
const raidersSource: RunSource = {
  request(view, str) {
    queryServer(view, MsgId.C2S_330, { str });
    queryServer(view, MsgId.C2S_336);
  },
  subscribe() {},
};
/** Requests the mentor points, as mentors and trainees may be in the raid. */
const mentorPointsSource: RunSource = { request: (view) => queryServer(view, MsgId.C2S_1063), subscribe() {} };

const toggleDialog = (name: DialogName) => () => LayerManager.instance?.showOrHideDlg(name);

/** Screen during a raid, with up to thirty players and one boss. */
export class TeamMapFubenView extends RunView {
  private headData: Roster = { leaderId: '', squads: [] };
  /** Whether the player is only a supporter, who has nothing to win or to lose. */
  private isSelfZhuZhan = true;
  private readonly roleTeamLayout = make(RaidRoster, { name: 'roleTeamLayout' });
  private readonly lookteam = (
    <EdgeButton
      name="lookteam"
      icon="friends"
      text="Raid Info"
      onTap={() => LayerManager.showDlgById(TeamFuBenLookPlayer, this.headData)}
    />
  );
  private readonly deadBtnSprite = make(Icon, { icon: 'fallen', size: 46 });
  private readonly txt_deadcount = make(Seal, { name: 'txt_deadcount' });
  private readonly deadBtn = (
    <EdgeButton
      name="deadBtn"
      icon={() => this.deadBtnSprite}
      text="Deaths"
      onTap={toggleDialog(TeamFubenDeadRewardDlg)}
    >
      {this.txt_deadcount}
    </EdgeButton>
  );
  private readonly buffIcon = make(Image, { style: { width: 46, height: 46 } });
  private readonly txtBuff = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly buffnode = (
    <EdgeButton name="buffnode" icon={() => this.buffIcon} text={this.txtBuff} onTap={toggleDialog(TeamFubenBuffDlg)} />
  );
  private spineBox?: AbyssFrame;

  protected override kindOf(): RunKind {
    return {
      sources: [raidersSource, bossSource, mentorPointsSource],
      questions: [
        [(run) => !this.isSelfZhuZhan && hasChests(run), CHESTS_LOST_WARNING],
        [
          (run) => !this.isSelfZhuZhan && hasEarlyChests(run),
          "Exit unfinished raid? You'll lose your attempt and all unopened chests.",
        ],
        [
          (run) => !this.isSelfZhuZhan && !areAllBossesDead(run),
          "Exit unfinished raid? You won't get your attempt back.",
        ],
        [(run) => !areAllBossesDead(run), 'Exit unfinished raid?'],
      ],
    };
  }

  protected override makeButtons() {
    return [this.lookteam, this.deadBtn];
  }

  /**
   * Makes the list of players, with the buff for deaths below: at the edge of the screen the buff would take the place
   * of the chests.
   */
  protected override makeTeamPart() {
    return make(Column, { gap: 14, style: PARTY_STYLE, children: [this.roleTeamLayout, this.buffnode] });
  }

  override onLoad(): void {
    super.onLoad();
    this.showOwnDeaths();
    this.bosses.onDrops = (id) => {
      const row = fubenBossTable.get(id);
      if (row) LayerManager.showDlgById(TeamFubenBossShowDlg, row);
    };
    this.on.handleMessage(MsgId.S2C_330, (teams) => this.showTeams(teams));
    this.on.handleMessage(MsgId.S2C_336, (deaths) => this.showDeaths(deaths.it));
    this.on.addEvent(EventType.FUBEN_HIDE_BOSSINFO, () => this.bosses.setUnfolded(false));
    this.on.addEvent(EventType.UPDATE_BUFF, (id) => id === GlobalData.selfId && this.showOwnDeaths());
    this.schedule(() => this.spineBox && this.updateAbyssFrame(), UPDATE_SECONDS);
    SkillTips.customPosition = RIBBON_POSITION;
    moveLootList(LOOT_LIST_OFFSET);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.spineBox?.destroy();
    SkillTips.customPosition = undefined;
    moveLootList(0);
    for (const name of popups) LayerManager.instance?.closeDlg(name);
  }

  /**
   * Applies the zoom for raids and shows the abyss frame. Also called when the interface is shown again during a fight.
   */
  override refresh(): void {
    super.refresh();
    SetManager.setSceneZoom(GlobalConfig.zoomScene);
    this.updateAbyssFrame();
  }

  protected override resetRun(): void {
    super.resetRun();
    this.isSelfZhuZhan = true;
    Object.assign(this.roleTeamLayout, { squads: [], headStatus: false });
    this.showDeaths(0);
  }

  /** Shows the arms of the abyss. They lie above everything else, so they are hidden while a dialog is open. */
  private updateAbyssFrame(): void {
    const isAbyss = TeamFubenManager.isTeamFuBenSyMap(this.mapId);
    const { instance: layers } = LayerManager;
    if (isAbyss && !this.spineBox) {
      this.spineBox = new AbyssFrame();
      layers?.TipsLayer.node.addChildAt(this.spineBox.node, 0);
    }
    if (this.spineBox) this.spineBox.visible = isAbyss && uiServices.isWorldSeen() && !layers?.topDialog;
  }

  private showTeams(told: Body<'TeamFuBenPlayer'>): void {
    this.headData = rosterOf(told, GlobalData.selfId);
    const { squads, leaderId } = this.headData;
    this.updateLeader(leaderId === GlobalData.selfId);
    this.isSelfZhuZhan = squads.some(({ isOwn, isSupport }) => isOwn && isSupport);
    this.roleTeamLayout.squads = squads;
    this.showOwnDeaths();
    if (told.daoshi.length) EventCenter.instance.emit(EventType.DAOSHIICON_UP, told.daoshi);
  }

  private showDeaths(count: number): void {
    this.txt_deadcount.count = count;
    this.txt_deadcount.visible = count > 0;
    this.deadBtnSprite.tint = isChestLost(count) ? LOST_TINT : '#FFFFFF';
    this.showOwnDeaths();
  }

  /** Shows the player's deaths, and the buff that he has got for them. */
  private showOwnDeaths(): void {
    const { isSelfZhuZhan, txtBuff } = this;
    const buff = !isSelfZhuZhan && BuffManager.hasBuff(GlobalData.selfId, teamBuffId);
    this.deadBtn.visible = !isSelfZhuZhan && !TeamFubenManager.isTeamFuBenSyMap(this.mapId);
    this.buffnode.visible = !!buff;
    if (!buff) return;
    const picture = DownLoadUtils.getImgUrl(buff.model.icon, '.png', IMG_URL_TYPE.BUFF_ICON);
    this.buffIcon.src = DownLoadManager.getRemoteUrl(picture);
    txtBuff.text = `${buff.count} Floor`;
  }
}
