import { FightControl } from '../../combat/casting/fight-control';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { UserConfigConst } from '../../core/user-config-const';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { zoneTable } from '../../world/maps/map-tables';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';
import { AllocationType, FubenTeamType } from '../rooms/fuben-manager';
import { isLed } from './current-run';
import { FubenMap } from './fuben-kinds';
import { SwitchButton } from './switch-button';

/** Back to life at the entry. */
const AT_ENTRY = 1;
/** Seconds. */
const GRIEF = 3;
const AGAIN = 1;

const { dulangFuBenAuto } = UserConfigConst;
const isDead = () => GlobalData.playerData.getNetBoolen(NET_ATT.net_dead);

/** Leads the character through a run: from boss to boss when he is alone among partners, or after the party's leader. */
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
    onSwitch: () => (GlobalData.playerData.followTargetId ? this.stopFollowing() : this.follow(true)),
  });
  private run?: Body<'CopyMapMonster'>;
  /** The player fights by hand: once he doesn't any more, he is led on. */
  private isInterrupted = false;
  /** Ends what he was about to do by himself: to set out once more, or to get up. */
  private cancelWalk = () => {};
  private cancelRise = () => {};
  /** Newer walks make older answers worthless. */
  private walks = 0;

  override view = () => [this.btnSolo, this.btnFollow];

  override onLoad(): void {
    this.style = { flexDirection: 'column' };
    this.visible = false;
    this.on.addEvent(EventType.THING_DEAD, (id) => id === GlobalData.selfId && this.onFall());
    this.on.addEvent(EventType.THING_RELIVE, (id) => this.onRise(id));
    this.on.addEvent(EventType.FUBEN_AUTOFIGHT_CHANGE, (fights) => {
      const turns = fights ? this.isInterrupted : GlobalData.playerData.isFubenAutoGo;
      this.isInterrupted = turns && !fights;
      if (turns) this.switchSolo();
    });
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.end());
    this.schedule(() => this.checkLeader(), AGAIN);
  }

  override onDestroy(): void {
    this.end();
  }

  /** Nobody leads him any more. */
  private end(): void {
    this.stopWalk();
    this.cancelRise();
    this.visible = this.btnSolo.visible = this.btnFollow.visible = false;
    this.btnSolo.isOn = this.btnFollow.isOn = this.isInterrupted = false;
    Object.assign(GlobalData.playerData, { isFubenAutoGo: false, followTargetId: null });
  }

  /** The bosses as they are now: with each that falls he goes on to the next one. */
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
    this.showSolo();
    if (!this.btnFollow.visible && playerData.followTargetId) this.stopFollowing();
    if (playerData.isFubenAutoGo) this.goOn();
    else if (!this.btnFollow.visible) this.stopWalk();
  }

  /** When all have fallen he is free to open what they have left. */
  private showSolo(): void {
    const isOn = this.btnSolo.visible && SetManager.getGlobalConfig(dulangFuBenAuto, 0) === 1;
    const isLed = isOn && !!this.run?.bossInfo.some(({ death }) => death === 0);
    this.btnSolo.isOn = isOn;
    GlobalData.playerData.isFubenAutoGo = isLed;
    // Nobody could steer him, and he would only stand before them.
    if (isLed) FightControl.getInstance().changeFubenAutoFight(true);
  }

  private switchSolo(): void {
    const isOn = SetManager.getGlobalConfig(dulangFuBenAuto, 0) !== 1;
    SetManager.setGlobalConfig(dulangFuBenAuto, isOn ? 1 : 0, true);
    this.showSolo();
    if (isOn) this.goOn();
    else {
      this.stopWalk();
      PlayerControl.getInstance().stopAutoMove();
    }
  }

  /** To the next boss. On the way something may hold him up, so he sets out twice. */
  private goOn(): void {
    this.stopWalk();
    const boss = this.run?.bossInfo.find(({ death }) => death === 0);
    // Once he is on his feet again he goes on anyway.
    if (!boss || isDead()) return;
    const walk = this.walks;
    look(this, MsgId.C2S_319, { str: boss.tId }, (cell) => {
      if (walk !== this.walks) return;
      const setOut = () => {
        PlayerControl.getInstance().stopMoveAndFight();
        this.walkTo(cell);
      };
      setOut();
      this.cancelWalk = this.scheduleOnce(setOut, AGAIN);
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

  private follow(tells: boolean): void {
    const { playerData } = GlobalData;
    const leaderId = this.run!.leaderId;
    const walk = this.walks;
    look(this, MsgId.C2S_342, { str1: playerData.curMapId, str2: leaderId }, (place) => {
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

  /** Whoever sees him goes along with him anyway. */
  private checkLeader(): void {
    const { followTargetId } = GlobalData.playerData;
    if (!this.btnFollow.visible || !followTargetId || ThingManager.instance.getThing(followTargetId)) return;
    if (!isDead()) this.follow(false);
  }

  private onFall(): void {
    this.stopWalk();
    this.cancelRise();
    if (isLed()) this.cancelRise = this.scheduleOnce(() => NetClient.sendMsg(MsgId.C2S_22, { type: AT_ENTRY }), GRIEF);
  }

  private onRise(id: string): void {
    const { isFubenAutoGo, followTargetId } = GlobalData.playerData;
    if (id === followTargetId) this.checkLeader();
    if (id !== GlobalData.selfId) return;
    this.stopWalk();
    this.cancelRise();
    if (isFubenAutoGo) this.cancelWalk = this.scheduleOnce(() => this.goOn(), AGAIN);
  }
}
