import { FightControl } from '../../combat/casting/fight-control';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { UserConfigConst } from '../../core/user-config-const';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { zoneTable } from '../../world/maps/map-tables';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';
import { AllocationType, FubenTeamType } from '../rooms/fuben-manager';
import { isGuided } from './current-run';
import { FubenMap } from './fuben-kinds';
import { SwitchButton } from './switch-button';

/** Value of `type` in `C2S_22`: the character revives at the entry. */
const REVIVE_AT_ENTRY = 1;
const REVIVE_DELAY_SECONDS = 3;
const RETRY_SECONDS = 1;

const { dulangFuBenAuto } = UserConfigConst;
const isDead = () => GlobalData.playerData.getNetBoolen(NET_ATT.net_dead);

/**
 * Leads the character through a run: from boss to boss if the player is alone with partners, else behind the team's
 * leader.
 */
export class FuBenAutoAI extends MyComponent {
  private readonly btnSolo = make(SwitchButton, {
    name: 'btnAutoGo',
    icon: 'place',
    text: 'Auto-go',
    visible: false,
    onSwitch: () => {
      this.isInterrupted = false;
      this.switchSolo();
    },
  });
  private readonly btnFollow = make(SwitchButton, {
    name: 'btnFollow',
    icon: 'friends',
    text: 'Follow',
    visible: false,
    onSwitch: () => (GlobalData.playerData.followTargetId ? this.stopFollowing() : this.followLeader(true)),
  });
  private run?: Body<'CopyMapMonster'>;
  /**
   * Whether the player has interrupted the automatic walk by fighting by hand. The walk continues when auto-battle is
   * on again.
   */
  private isInterrupted = false;
  /** Cancels an automatic walk that is scheduled but hasn't begun. */
  private cancelWalk = () => {};
  private cancelRevival = () => {};
  /** Number of walks so far. Answers that belong to an earlier walk are ignored. */
  private walks = 0;

  override view = () => [this.btnSolo, this.btnFollow];

  override onLoad(): void {
    this.style = { flexDirection: 'column' };
    this.visible = false;
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.handleDeath());
    this.on.addEvent(EventType.THING_RELIVE, (id) => this.handleRevival(id));
    this.on.addEvent(EventType.FUBEN_AUTOFIGHT_CHANGE, (fights) => {
      const turns = fights ? this.isInterrupted : GlobalData.playerData.isFubenAutoGo;
      this.isInterrupted = turns && !fights;
      if (turns) this.switchSolo();
    });
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.stopAll());
    this.schedule(() => this.checkLeader(), RETRY_SECONDS);
  }

  override onDestroy(): void {
    this.stopAll();
  }

  /** Ends all automatic movement. */
  private stopAll(): void {
    this.stopWalk();
    this.cancelRevival();
    this.visible = this.btnSolo.visible = this.btnFollow.visible = false;
    this.btnSolo.isOn = this.btnFollow.isOn = this.isInterrupted = false;
    Object.assign(GlobalData.playerData, { isFubenAutoGo: false, followTargetId: null });
  }

  /** Takes the current state of the bosses. After each kill the character goes on to the next boss. */
  refreshData(run: Body<'CopyMapMonster'>): void {
    const { playerData, selfId } = GlobalData;
    const special = zoneTable.get(playerData.curMapId)?.special;
    const isHeroic = special === FubenMap.HEROIC;
    const isSolo = run.allocationType === AllocationType.Solo;
    this.run = run;
    this.btnSolo.visible = isHeroic && isSolo;
    this.btnFollow.visible =
      (isHeroic || special === FubenMap.GREAT) &&
      run.teamMode === FubenTeamType.Team &&
      !isSolo &&
      run.leaderId !== selfId;
    this.visible = this.btnSolo.visible || this.btnFollow.visible;
    this.applySoloSetting();
    if (!this.btnFollow.visible && playerData.followTargetId) this.stopFollowing();
    if (playerData.isFubenAutoGo) this.walkToNextBoss();
    else if (!this.btnFollow.visible) this.stopWalk();
  }

  /**
   * Applies the player's setting. When all bosses are dead the automatic walk ends, so that the player can open the
   * chests.
   */
  private applySoloSetting(): void {
    const isOn = this.btnSolo.visible && SetManager.getGlobalConfig(dulangFuBenAuto, 0) === 1;
    const isLed = isOn && !!this.run?.bossInfo.some(({ death }) => death === 0);
    this.btnSolo.isOn = isOn;
    GlobalData.playerData.isFubenAutoGo = isLed;
    // Turns auto-battle on, as the player can't steer now: without it the character would only stand before the bosses.
    if (isLed) FightControl.getInstance().changeFubenAutoFight(true);
  }

  private switchSolo(): void {
    const isOn = SetManager.getGlobalConfig(dulangFuBenAuto, 0) !== 1;
    SetManager.setGlobalConfig(dulangFuBenAuto, isOn ? 1 : 0, true);
    this.applySoloSetting();
    if (isOn) this.walkToNextBoss();
    else {
      this.stopWalk();
      PlayerControl.getInstance().stopAutoMove();
    }
  }

  /** Walks to the next boss. Sets out a second time a moment later, as something may have stopped the character. */
  private walkToNextBoss(): void {
    this.stopWalk();
    const boss = this.run?.bossInfo.find(({ death }) => death === 0);
    // A dead character sets out after the revival.
    if (!boss || isDead()) return;
    const walk = this.walks;
    queryServer(this, MsgId.C2S_319, { str: boss.tId }, (cell) => {
      if (walk !== this.walks) return;
      const setOut = () => {
        PlayerControl.getInstance().stopMoveAndFight();
        this.walkTo(cell);
      };
      setOut();
      this.cancelWalk = this.scheduleOnce(setOut, RETRY_SECONDS);
    });
  }

  private stopWalk(): void {
    this.walks++;
    this.cancelWalk();
  }

  private walkTo({ it1: x, it2: y }: { it1: number; it2: number }): void {
    const { curMapId } = GlobalData.playerData;
    PlayerControl.getInstance().startAutoMove(curMapId, x, y, AUTOMOVE_TYPE.move_to_pos, { cmd: 'autofight' });
  }

  private followLeader(tells: boolean): void {
    const { playerData } = GlobalData;
    const leaderId = this.run!.leaderId;
    const walk = this.walks;
    queryServer(this, MsgId.C2S_342, { str1: playerData.curMapId, str2: leaderId }, (place) => {
      if (walk !== this.walks) return;
      if (!place.it3) {
        if (tells) MsgManager.showErrorText('Follow failed - leader has left the instance');
        this.stopFollowing();
        return;
      }
      playerData.followTargetId = leaderId;
      this.btnFollow.isOn = true;
      this.walkTo(place);
    });
  }

  private stopFollowing(): void {
    this.stopWalk();
    GlobalData.playerData.followTargetId = null;
    PlayerControl.getInstance().stopAutoMove();
    this.btnFollow.isOn = false;
  }

  /** Walks to the leader if the leader is out of sight. In sight, the character follows the leader anyway. */
  private checkLeader(): void {
    const { followTargetId } = GlobalData.playerData;
    if (!this.btnFollow.visible || !followTargetId || ThingManager.instance.getThing(followTargetId)) return;
    if (!isDead()) this.followLeader(false);
  }

  private handleDeath(): void {
    this.stopWalk();
    this.cancelRevival();
    if (isGuided())
      this.cancelRevival = this.scheduleOnce(
        () => NetClient.sendMsg(MsgId.C2S_22, { type: REVIVE_AT_ENTRY }),
        REVIVE_DELAY_SECONDS,
      );
  }

  private handleRevival(id: string): void {
    const { isFubenAutoGo, followTargetId } = GlobalData.playerData;
    if (id === followTargetId) this.checkLeader();
    if (id !== GlobalData.selfId) return;
    this.stopWalk();
    this.cancelRevival();
    if (isFubenAutoGo) this.cancelWalk = this.scheduleOnce(() => this.walkToNextBoss(), RETRY_SECONDS);
  }
}
