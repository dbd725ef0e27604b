import { VOCATION } from '../../core/constants/codes';
import { VocationCommonImg } from '../../core/constants/vocations';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import type { TeleportOffer } from '../player/events';
import { worldServices } from '../services';
import { isOpponent, isOwnPartner } from '../things/relations';
import { PlayerPlate } from './player-plate';
import { classResource } from './resources';
import { defaultSettings, isPlateSetting, isSettingOn, type PlateSetting } from './settings';
import { isAlly, nameColor, sideColor } from './sides';
import { TeleportSpot } from './teleport-spot';
import { titlePicture } from './titles';

/** A mentor or a trainee. */
interface MentorStatus {
  playerId: string;
  /** 1: mentor. Other values: trainee. */
  post: number;
}

/** Name plate above a player, the player's own character and partners included. */
export class HeadPlayer extends PlayerPlate {
  /** Whether the player fights in an arena that is being shown. Settings don't apply there. */
  isArena = false;
  thingId = '';
  private teleport?: TeleportSpot;

  private readonly attributeHandlers: Readonly<Record<number, () => void>> = {
    [NET_ATT.net_currHp]: () => this.onHpChange(),
    [NET_ATT.net_currMp]: () => this.onMpChange(),
    [NET_ATT.net_maxHp]: () => this.updateBars(),
    [NET_ATT.net_dead]: () => {
      this.updateVisible();
      this.updateBars();
    },
    [NET_ATT.net_name]: () => this.updateName(),
    [NET_ATT.net_guild_name]: () => this.updateGuildName(),
    [NET_ATT.net_group]: () => this.updateNameColor(),
    [NET_ATT.net_LinajiDian]: () => this.updateLJD(),
    [NET_ATT.net_junxian_id]: () => this.updatejunxian(),
    [NET_ATT.net_title]: () => this.updateTitle(),
  };

  override onLoad(): void {
    const { on } = this;
    on.addEvent(EventType.SET_CHANGE, (key) => isPlateSetting(key) && this.applySettings());
    on.addEvent(EventType.HIDE_UI1, () => this.applySettings());
    on.addEvent(EventType.CHENGHAO_CHANGED, (id: string) => this.updateChengHao(id));
    on.addEvent(EventType.DAOSHIICON_UP, (posts: readonly MentorStatus[] | 0) => this.updatePost(posts || []));
    on.addEvent(EventType.PLAYER_GROUP_CHANGED, () => this.updateNameColor());
    on.addEvent(EventType.MAP_ENTER, () => this.enterMap());
    on.addEvent(EventType.BATTLEFRONT_OPENFLAG, () => this.updateHpColor());
    on.addEvent(EventType.MAP_WILL_CHANGE, () => this.updatejunxian());
    on.addEvent(EventType.SHOW_CHUANSONG, (offer) => this.showTeleport(offer));
  }

  /** Whether the name can be hidden in a crowd. An arena shows all names. */
  override get canHideName(): boolean {
    return !this.isArena && !this.isOwn;
  }

  override setPos(x: number, y: number, height?: number): void {
    super.setPos(x, y, height);
    this.teleport?.moveToFeet();
  }

  override updateAttValue(key: number): void {
    this.attributeHandlers[key]?.();
  }

  override refresh(): void {
    const vocation = this.data.getNumber(NET_ATT.net_job);
    this.thingId = this.data.getString(NET_ATT.net_id);
    this.icon.showFrame(VocationCommonImg[vocation] ?? '');
    this.barMp.filling = classResource(vocation).filling;
    this.applySettings();
    this.updatejunxian();
    this.updateLJD();
    this.updateTitle();
  }

  override unuse(): void {
    super.unuse();
    this.thingId = '';
    this.teleport?.offer();
  }

  // Health, mana and combo points

  onHpChange(): void {
    const health = Math.max(0, this.data.getNumber(NET_ATT.net_currHp));
    const most = Math.max(1, this.data.getNumber(NET_ATT.net_maxHp));
    this.barHp.visible = this.isBarEnabled('showHpBar') && (health < most || this.showsSideByColor || this.isOwn);
    this.txtHp.visible = this.isBarEnabled('showHpNum');
    this.barHp.filledShare = this.mxHp.filledShare = health / most;
    this.txtHp.text = `${health}/${most}`;
  }

  onMpChange(): void {
    const most = this.data.getNumber(classResource(this.data.getNumber(NET_ATT.net_job)).most);
    // The maximum is 0 for other players, because the server doesn't send it.
    this.barMp.visible = most > 0 && this.isBarEnabled('showMpBar');
    this.barMp.filledShare = this.data.getNumber(NET_ATT.net_currMp) / Math.max(1, most);
  }

  /** Shows the combo points of a rogue. For other players they are rarely known. */
  updateLJD(): void {
    const points = this.data.getNumber(NET_ATT.net_LinajiDian);
    const isRogue = this.data.getNumber(NET_ATT.net_job) === VOCATION.ROGUE;
    this.lianjidian.count = points;
    this.lianjidian.visible = isRogue && (points > 0 || this.isOwn);
  }

  // Name, guild and titles

  updateName(): void {
    const isSecret = this.isPartner && MapManager.getInstance().isPVP;
    this.txtName.text = GameUtils.getRealName(this.data.getString(NET_ATT.net_name));
    this.txtName.visible = this.isArena || (this.isTextEnabled('showName') && !isSecret);
    this.updateNameColor();
  }

  updateGuildName(): void {
    const name = this.data.getString(NET_ATT.net_guild_name);
    this.txtGuildName.text = name;
    this.txtGuildName.visible = name !== '' && this.canHaveTitles && this.isTextEnabled('showGuildName');
  }

  /** Shows the picture of the title that the player displays. */
  updateChengHao(id = this.thingId): void {
    if (id !== this.thingId) return;
    const isShown = this.canHaveTitles && this.isTextEnabled('showChenghao');
    this.chenghao.show(isShown ? titlePicture(this.data.getString(NET_ATT.net_chenghao)) : '');
  }

  /** Shows the effects of the titles that the player wears. */
  updateTitle(): void {
    const titles = this.data.getString(NET_ATT.net_title).split(',');
    for (const [i, slot] of this.titleNodes.entries()) {
      if (titles[i]) slot.visible = true;
      else slot.release();
    }
  }

  /** Shows the military rank, on battlegrounds only. */
  updatejunxian(): void {
    const rank = this.data.getString(NET_ATT.net_junxian_id);
    const race = this.data.getNumber(NET_ATT.net_race);
    this.junxianIcon.show(MapManager.getInstance().isPVP ? worldServices.rankPicture(rank, race) : '');
  }

  daoshiIcon(post: number): void {
    if (post) this.daoshi.showFrame(post === 1 ? 'daoshi_icon_04' : 'daoshi_icon_05');
    else this.daoshi.release();
  }

  // Friends and enemies

  updateNameColor(): void {
    this.txtGuildName.color = sideColor(this.data);
    this.updateHpColor();
  }

  updateHpColor(): void {
    const isFriend = this.isArena ? !isOpponent(this.data) : isAlly(this.data);
    this.txtName.color = nameColor(this.data);
    this.barHp.filling = this.mxHp.filling = isFriend ? 'tagFriend' : 'tagFoe';
    this.mxHp.visible = this.txtFlag.visible =
      !this.isArena && MapManager.getInstance().isPVP && worldServices.flagBearer() === this.thingId;
  }

  /** Shows or hides the teleport button. Only the player's own character has one. */
  private showTeleport(offer?: TeleportOffer): void {
    if (this.isArena || !this.isOwn) return;
    if (offer) this.teleport ??= new TeleportSpot(this);
    this.teleport?.offer(offer);
  }

  protected override canShow(): boolean {
    // In an arena, the names of defeated fighters would hide those who still fight.
    return !this.isArena || !this.data.getBoolen(NET_ATT.net_dead);
  }

  private enterMap(): void {
    this.updateNameColor();
    this.onHpChange();
  }

  private applySettings(): void {
    this.updateBars();
    this.updateName();
    this.updateGuildName();
    this.updateChengHao();
  }

  private updateBars(): void {
    this.onHpChange();
    this.onMpChange();
  }

  private updatePost(posts: readonly MentorStatus[]): void {
    if (!this.isArena) this.daoshiIcon(posts.find(({ playerId }) => playerId === this.thingId)?.post ?? 0);
  }

  private get isOwn(): boolean {
    return this.thingId === GlobalData.selfId;
  }

  private get isPartner(): boolean {
    return this.data.getString(NET_ATT.net_masterName) !== '';
  }

  /** Whether the colour of the health bar shows on which side the player fights. */
  private get showsSideByColor(): boolean {
    return this.isArena || MapManager.getInstance().isPVP;
  }

  /**
   * Whether guild and title can be shown: not for partners, who have none, and not in an arena, where there is no room.
   */
  private get canHaveTitles(): boolean {
    return !this.isArena && !this.isPartner;
  }

  private isBarEnabled(setting: PlateSetting): boolean {
    return this.isArena ? defaultSettings[setting] === 1 : isSettingOn(setting);
  }

  private isTextEnabled(setting: PlateSetting): boolean {
    return (
      this.isInterfaceShown &&
      isSettingOn(setting) &&
      (!isSettingOn('onlyShowMe') || this.isOwn || isOwnPartner(this.data))
    );
  }
}
