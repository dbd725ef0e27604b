/*
 * Keeps the name, colours and health bar of a creature's plate in step with its attributes. A new
 * data source leads to a full refresh, while single changes go through updateAttValue to the part
 * they affect. Changes of health and selection start a countdown that hides the bar, unless the
 * creature is selected or its table row demands a permanent one. Since the plate is reused, unuse
 * must end the countdown and the motion of the bar.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MapManager } from '../maps/map-manager';
import { PlateDetail } from '../things/head';
import { isOpponent } from '../things/relations';
import { HeadBase } from './head-base';
import { PlateBar } from './plate-bar';
import { PlateText } from './plate-text';
import { isAlly, nameColor } from './sides';

interface SummonRow {
  id: string;
  /** 1: the health bar is always visible. */
  showHp: number;
}

const summonTable = table<SummonRow>(DataFileName.ZhaoHuanWuData);

/** Seconds after the latest change of health until the bar disappears. */
const HIDE_BAR_SECONDS = 5;
/** Seconds for which the bar moves. It stops when the hit lands. */
const BAR_ANIMATION_SECONDS = 0.1;

/** Name plate above a pet or a summoned creature. The health bar appears when the health changes. */
export class HeadFollower extends HeadBase {
  /** Whether the creature fights in an arena that is being shown. */
  isArena = false;
  readonly barHp = new PlateBar(this.plate);
  readonly txtHp = new PlateText(this.plate, 20);
  /**
   * Set by each refresh and read when the countdown ends.
   */
  private forceShowHp = false;
  private cancelHiding?: () => void;

  constructor(node?: Node) {
    super(node);
    this.plate.rows = [
      { middle: this.barHp, needs: PlateDetail.bars },
      { middle: this.txtHp, needs: PlateDetail.all },
      { middle: this.txtName },
    ];
  }

  override onLoad(): void {
    this.on.addEvent(EventType.HIDE_UI1, () => this.updateName());
  }

  override get canHideName(): boolean {
    return true;
  }

  override refresh(): void {
    this.forceShowHp = summonTable.get(this.data.getString(NET_ATT.net_template_id))?.showHp === 1;
    this.showBloodBar(this.forceShowHp);
    this.updateName();
    // A change of 0 sets the bar at once and doesn't make it appear. It comes after showBloodBar,
    // because the countdown starts only for a visible bar.
    this.onHpChange(0);
  }

  override updateAttValue(key: number, newValue: unknown, oldValue: unknown): void {
    const { net_currHp, net_maxHp, net_dead, net_name, net_name_color } = NET_ATT;
    // A change of the maximum shows the bar as well, since the filled share changes with it.
    if (key === net_currHp || key === net_maxHp) this.onHpChange(Number(newValue) - Number(oldValue));
    else if (key === net_name || key === net_name_color) this.updateName();
    else if (key === net_dead) {
      // Runs for death and revival alike: the first hides the plate and empties the bar, the
      // second brings back the current health.
      this.updateVisible();
      this.onHpChange(0);
    }
  }

  override doSelected(isSelected: boolean): void {
    super.doSelected(isSelected);
    if (isSelected && this.data.getNumber(NET_ATT.net_maxHp)) this.showBloodBar(true);
    // Also needed when the selection ends, because the countdown may have run out while the
    // creature was selected and left the bar visible.
    this.scheduleHiding();
  }

  override unuse(): void {
    super.unuse();
    // A countdown or motion that is still running would otherwise change the bar of the next
    // entity.
    this.cancelHiding?.();
    stopMotions(this.barHp);
    this.showBloodBar(false);
  }

  showBloodBar(isShown: boolean): void {
    this.barHp.visible = this.txtHp.visible = isShown;
  }

  /** Called when the health has changed by this amount. */
  onHpChange(change: number): void {
    const most = this.data.getNumber(NET_ATT.net_maxHp);
    const health = this.isDead ? 0 : this.data.getNumber(NET_ATT.net_currHp);
    // Stays 0 while the maximum is 0, which avoids a division by zero. 40 of 100 gives 0.4.
    const part = most && health / most;
    const delay = this.data.getNumber(NET_ATT.net_hp_tween);
    if (change && most) this.showBloodBar(true);
    this.txtHp.text = `${health}/${most}`;
    // Must follow showBloodBar, because no countdown starts for a hidden bar.
    this.scheduleHiding();
    // An older motion would overwrite the new share.
    stopMotions(this.barHp);
    if (delay > 0 && change && this.barHp.visible) {
      animate(this.barHp, this)
        .delay(Math.max(delay - BAR_ANIMATION_SECONDS, 0))
        .to(BAR_ANIMATION_SECONDS, { filledShare: part })
        .start();
    } else {
      this.barHp.filledShare = part;
    }
  }

  updateName(): void {
    this.txtName.visible = this.isInterfaceShown;
    this.txtName.text = this.data.getString(NET_ATT.net_name);
    this.txtName.color = this.creatureNameColor;
    // Must come last, because it may replace the name colour that was just set.
    this.updateHpColor();
  }

  /** Shows on a battleground, and in an arena, on which side the creature fights. */
  updateHpColor(): void {
    if (this.isArena) {
      this.barHp.filling = isOpponent(this.data) ? 'tagFoe' : 'tagFriend';
      this.txtName.color = nameColor(this.data);
      return;
    }
    // If the owner can't be found, the bar gets the colour of a foe and the name keeps the
    // creature's own colour.
    const owner = services.getThing(this.data.getString(NET_ATT.net_owner_id))?.getData();
    this.barHp.filling = owner && isAlly(owner) ? 'tagFriend' : 'tagFoe';
    if (owner && MapManager.getInstance().isPVP) this.txtName.color = nameColor(owner);
  }

  protected get creatureNameColor(): string {
    return this.data.getString(NET_ATT.net_name_color) || COLOR_CONST.WHITE;
  }

  protected override canShow(): boolean {
    // The setting showMonster only matters in a local test. Elsewhere, death alone hides the
    // plate.
    const isHidden = services.platform.isLocalTest && SetManager.getRuntimeConfig('showMonster') !== 1;
    return !this.isDead && !isHidden;
  }

  private get isDead(): boolean {
    return this.data.getBoolen(NET_ATT.net_dead);
  }

  private scheduleHiding(): void {
    // Each call starts the time anew, so repeated hits keep the bar visible.
    this.cancelHiding?.();
    if (!this.barHp.visible) return;
    this.cancelHiding = this.scheduleOnce(() => {
      // Checked when the time is up, not when it starts. If the bar stays, no new countdown begins
      // until the health or the selection changes.
      if (!this._isSelected && !this.forceShowHp) this.showBloodBar(false);
    }, HIDE_BAR_SECONDS);
  }
}
