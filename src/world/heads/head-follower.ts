import { COLOR_CONST } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MapManager } from '../maps/map-manager';
import { Room } from '../things/head';
import { isOpponent } from '../things/relations';
import { HeadBase } from './head-base';
import { PlateBar } from './plate-bar';
import { PlateText } from './plate-text';
import { isAlly, nameColor } from './sides';

interface SummonRow {
  id: string;
  /** 1: its health is always shown. */
  showHp: number;
}

const summonTable = table<SummonRow>(DataFileName.ZhaoHuanWuData);

/** Seconds for which the health stays in view after nothing happens to it any more. */
const PATIENCE = 5;
/** Seconds in which the bar slides, to end with the blow. */
const SLIDE = 0.1;

/** Over a pet or a summoned creature: its health shows when something happens to it. */
export class HeadFollower extends HeadBase {
  /** In an arena's view. */
  isArena = false;
  readonly barHp = new PlateBar(this.plate);
  readonly txtHp = new PlateText(this.plate, 20);
  private forceShowHp = false;
  private endPatience?: () => void;

  constructor(node?: Node) {
    super(node);
    this.plate.rows = [
      { middle: this.barHp, needs: Room.bars },
      { middle: this.txtHp, needs: Room.all },
      { middle: this.txtName },
    ];
  }

  override onLoad(): void {
    this.on.addEvent(EventType.HIDE_UI1, () => this.updateName());
  }

  override get givesWay(): boolean {
    return true;
  }

  override refresh(): void {
    this.forceShowHp = summonTable.get(this.data.getString(NET_ATT.net_template_id))?.showHp === 1;
    this.showBloodBar(this.forceShowHp);
    this.updateName();
    this.onHpChange(0);
  }

  override updateAttValue(key: number, newValue: unknown, oldValue: unknown): void {
    const { net_currHp, net_maxHp, net_dead, net_name, net_name_color } = NET_ATT;
    if (key === net_currHp || key === net_maxHp) this.onHpChange(Number(newValue) - Number(oldValue));
    else if (key === net_name || key === net_name_color) this.updateName();
    else if (key === net_dead) {
      this.updateVisible();
      this.onHpChange(0);
    }
  }

  override doSelected(isSelected: boolean): void {
    super.doSelected(isSelected);
    if (isSelected && this.data.getNumber(NET_ATT.net_maxHp)) this.showBloodBar(true);
    this.waitToHide();
  }

  override unuse(): void {
    super.unuse();
    this.endPatience?.();
    stopMotions(this.barHp);
    this.showBloodBar(false);
  }

  showBloodBar(isShown: boolean): void {
    this.barHp.visible = this.txtHp.visible = isShown;
  }

  /** By so much its health has changed. */
  onHpChange(change: number): void {
    const most = this.data.getNumber(NET_ATT.net_maxHp);
    const health = this.isDead ? 0 : this.data.getNumber(NET_ATT.net_currHp);
    const part = most && health / most;
    const delay = this.data.getNumber(NET_ATT.net_hp_tween);
    if (change && most) this.showBloodBar(true);
    this.txtHp.text = `${health}/${most}`;
    this.waitToHide();
    stopMotions(this.barHp);
    if (delay > 0 && change && this.barHp.visible) {
      move(this.barHp, this)
        .delay(Math.max(delay - SLIDE, 0))
        .to(SLIDE, { part })
        .start();
    } else {
      this.barHp.part = part;
    }
  }

  updateName(): void {
    this.txtName.visible = this.isInterfaceShown;
    this.txtName.text = this.data.getString(NET_ATT.net_name);
    this.txtName.color = this.ownColor;
    this.updateHpColor();
  }

  /** On a battlefield, and in an arena, it is on its owner's side. */
  updateHpColor(): void {
    if (this.isArena) {
      this.barHp.filling = isOpponent(this.data) ? 'tagFoe' : 'tagFriend';
      this.txtName.color = nameColor(this.data);
      return;
    }
    const owner = services.getThing(this.data.getString(NET_ATT.net_owner_id))?.getData();
    this.barHp.filling = owner && isAlly(owner) ? 'tagFriend' : 'tagFoe';
    if (owner && MapManager.getInstance().isPVP) this.txtName.color = nameColor(owner);
  }

  protected get ownColor(): string {
    return this.data.getString(NET_ATT.net_name_color) || COLOR_CONST.WHITE;
  }

  protected override canShow(): boolean {
    const isHidden = services.platform.isLocalTest && SetManager.getRuntimeConfig('showMonster') !== 1;
    return !this.isDead && !isHidden;
  }

  private get isDead(): boolean {
    return this.data.getBoolen(NET_ATT.net_dead);
  }

  private waitToHide(): void {
    this.endPatience?.();
    if (!this.barHp.visible) return;
    this.endPatience = this.scheduleOnce(() => {
      if (!this._isSelected && !this.forceShowHp) this.showBloodBar(false);
    }, PATIENCE);
  }
}
