import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { ConfigManager } from '../../core/tables/config-manager';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { PopManager } from '../../ui/popups/pop-manager';
import type { Point } from '../geometry/thing-utils';
import { MapManager } from '../maps/map-manager';
import { zoneTable } from '../maps/map-tables';
import type { TeleportOffer } from '../player/events';
import { PlayerControl } from '../player/player-control';

const BUTTON_SIZE = { width: 150, height: 90 };

/** Teleport button below the character's feet while he walks far. It takes him to his destination immediately. */
export class PlayerChuansong extends MyComponent<TeleportOffer> {
  private readonly chuansongSpine = new UISpineComp();
  /** Level from which a confirm dialog is shown before. */
  private confirmLevel = 11;
  private question = '';

  override view = () => this.chuansongSpine;

  override onLoad(): void {
    this.confirmLevel = ConfigManager.getConstantIntVal('transmissionLvTips') || this.confirmLevel;
    this.node.setAnchor(0.5, 0.5);
    this.node.setSize(BUTTON_SIZE);
    this.chuansongSpine.node.position.set(BUTTON_SIZE.width / 2, BUTTON_SIZE.height / 2);
  }

  playChuanSongAni(): void {
    this.chuansongSpine.play('effect/likeqianwang', 'animation');
  }

  /** Whether a point of the stage lies on the button. If so, the character teleports. */
  isTouch(point: Point): boolean {
    const isHit = this.node.isShown && this.dataSource !== undefined && this.node.contains(point);
    if (isHit) this.fly();
    return isHit;
  }

  fly(): void {
    const { playerData } = GlobalData;
    const offer = this.dataSource;
    if (!offer) return;
    if (playerData.level < this.confirmLevel || playerData.isFreeChuanSong) {
      this.teleport(offer);
      return;
    }
    const name = zoneTable.get(offer.targetId ?? offer.info.mapId)?.name ?? '';
    const params = { okStr: 'Teleport', buttonNum: 2, check: 'CHUANSONG', notSelected: true } as const;
    this.question = `Go to ${name}?`;
    PopManager.showPop(this.question, () => this.teleport(offer), null, params, true);
  }

  /**
   * Closes the confirm dialog when the offer has ended: the character has arrived on foot, and the player shouldn't pay
   * any more.
   */
  protected override updateByDataSource(): void {
    if (!this.dataSource) PopManager.withdrawQuestion(this.question);
  }

  private teleport({ info: { mapId, x, y }, nextCmd }: TeleportOffer): void {
    // Otherwise the character would continue the old walk from his new position.
    PlayerControl.getInstance().stopAutoMove();
    MapManager.getInstance().fly2Pos(mapId, x, y, nextCmd);
    EventCenter.instance.emit(EventType.SHOW_CHUANSONG);
  }
}
