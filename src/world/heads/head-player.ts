import { VOCATION } from '../../core/constants/codes';
import { VocationCommonImg } from '../../core/constants/vocations';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../maps/map-manager';
import type { Offer } from '../player/events';
import { worldServices } from '../services';
import { isOpponent, isOwnPartner } from '../things/relations';
import { PlayerPlate } from './player-plate';
import { resourceOf } from './resources';
import { isOn, isSetting, presets, type Setting } from './settings';
import { isAlly, nameColor, sideColor } from './sides';
import { TeleportSpot } from './teleport-spot';
import { titlePicture } from './titles';

/** Somebody who teaches others, or learns. */
interface Post {
  playerId: string;
  /** 1: a mentor. */
  post: number;
}

/** Over a player, also the own one, and over the partners that players bring along. */
export class HeadPlayer extends PlayerPlate {
  /** In an arena's view, where settings don't count. */
  isArena = false;
  thingId = '';
  private teleport?: TeleportSpot;

  private readonly updates: Readonly<Record<number, () => void>> = {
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
    on.addEvent(EventType.SET_CHANGE, (key) => isSetting(key) && this.applySettings());
    on.addEvent(EventType.HIDE_UI1, () => this.applySettings());
    on.addEvent(EventType.CHENGHAO_CHANGED, (id: string) => this.updateChengHao(id));
    on.addEvent(EventType.DAOSHIICON_UP, (posts: readonly Post[] | 0) => this.updatePost(posts || []));
    on.addEvent(EventType.PLAYER_GROUP_CHANGED, () => this.updateNameColor());
    on.addEvent(EventType.MAP_ENTER, () => this.enterMap());
    on.addEvent(EventType.BATTLEFRONT_OPENFLAG, () => this.updateHpColor());
    on.addEvent(EventType.MAP_WILL_CHANGE, () => this.updatejunxian());
    on.addEvent(EventType.SHOW_CHUANSONG, (offer) => this.showTeleport(offer));
  }

  /** An arena shows all names. */
  override get givesWay(): boolean {
    return !this.isArena && !this.isOwn;
  }

  override setPos(x: number, y: number, height?: number): void {
    super.setPos(x, y, height);
    this.teleport?.keepBelow();
  }

  override updateAttValue(key: number): void {
    this.updates[key]?.();
  }

  override refresh(): void {
    const vocation = this.data.getNumber(NET_ATT.net_job);
    this.thingId = this.data.getString(NET_ATT.net_id);
    this.icon.showFrame(VocationCommonImg[vocation] ?? '');
    this.barMp.filling = resourceOf(vocation).filling;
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

  // What he has left

  onHpChange(): void {
    const health = Math.max(0, this.data.getNumber(NET_ATT.net_currHp));
    const most = Math.max(1, this.data.getNumber(NET_ATT.net_maxHp));
    this.barHp.visible = this.allows('showHpBar') && (health < most || this.tellsSide || this.isOwn);
    this.txtHp.visible = this.allows('showHpNum');
    this.barHp.part = this.mxHp.part = health / most;
    this.txtHp.text = `${health}/${most}`;
  }

  onMpChange(): void {
    const most = this.data.getNumber(resourceOf(this.data.getNumber(NET_ATT.net_job)).most);
    // Nobody is told what others have.
    this.barMp.visible = most > 0 && this.allows('showMpBar');
    this.barMp.part = this.data.getNumber(NET_ATT.net_currMp) / Math.max(1, most);
  }

  /** The points that a rogue has gathered. Of others it is rarely known. */
  updateLJD(): void {
    const points = this.data.getNumber(NET_ATT.net_LinajiDian);
    const isRogue = this.data.getNumber(NET_ATT.net_job) === VOCATION.ROGUE;
    this.lianjidian.count = points;
    this.lianjidian.visible = isRogue && (points > 0 || this.isOwn);
  }

  // Who he is

  updateName(): void {
    const isSecret = this.isPartner && MapManager.getInstance().isPVP;
    this.txtName.text = GameUtils.getRealName(this.data.getString(NET_ATT.net_name));
    this.txtName.visible = this.isArena || (this.tells('showName') && !isSecret);
    this.updateNameColor();
  }

  updateGuildName(): void {
    const name = this.data.getString(NET_ATT.net_guild_name);
    this.txtGuildName.text = name;
    this.txtGuildName.visible = name !== '' && this.hasHonours && this.tells('showGuildName');
  }

  /** The title that he has put on show. */
  updateChengHao(id = this.thingId): void {
    if (id !== this.thingId) return;
    const isShown = this.hasHonours && this.tells('showChenghao');
    this.chenghao.show(isShown ? titlePicture(this.data.getString(NET_ATT.net_chenghao)) : '');
  }

  /** The effects of worn titles. */
  updateTitle(): void {
    const titles = this.data.getString(NET_ATT.net_title).split(',');
    for (const [i, slot] of this.titleNodes.entries()) {
      if (titles[i]) slot.visible = true;
      else slot.release();
    }
  }

  /** The military rank, where it counts. */
  updatejunxian(): void {
    const rank = this.data.getString(NET_ATT.net_junxian_id);
    const race = this.data.getNumber(NET_ATT.net_race);
    this.junxianIcon.show(MapManager.getInstance().isPVP ? worldServices.rankPicture(rank, race) : '');
  }

  daoshiIcon(post: number): void {
    if (post) this.daoshi.showFrame(post === 1 ? 'daoshi_icon_04' : 'daoshi_icon_05');
    else this.daoshi.release();
  }

  // On whose side he is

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

  /** Only the player himself is offered one. */
  private showTeleport(offer?: Offer): void {
    if (this.isArena || !this.isOwn) return;
    if (offer) this.teleport ??= new TeleportSpot(this);
    this.teleport?.offer(offer);
  }

  protected override canShow(): boolean {
    // There the names of the fallen would hang between those who still fight.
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

  private updatePost(posts: readonly Post[]): void {
    if (!this.isArena) this.daoshiIcon(posts.find(({ playerId }) => playerId === this.thingId)?.post ?? 0);
  }

  private get isOwn(): boolean {
    return this.thingId === GlobalData.selfId;
  }

  private get isPartner(): boolean {
    return this.data.getString(NET_ATT.net_masterName) !== '';
  }

  /** The colour of his bar is how one knows him. */
  private get tellsSide(): boolean {
    return this.isArena || MapManager.getInstance().isPVP;
  }

  /** Partners have neither guild nor title, and an arena has no room for them. */
  private get hasHonours(): boolean {
    return !this.isArena && !this.isPartner;
  }

  private allows(setting: Setting): boolean {
    return this.isArena ? presets[setting] === 1 : isOn(setting);
  }

  private tells(setting: Setting): boolean {
    return this.isInterfaceShown && isOn(setting) && (!isOn('onlyShowMe') || this.isOwn || isOwnPartner(this.data));
  }
}
