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
import type { Offer } from '../player/events';
import { PlayerControl } from '../player/player-control';

const SIZE = { width: 150, height: 90 };

/** Below the character's feet while he walks far: takes him to his goal at once. */
export class PlayerChuansong extends MyComponent<Offer> {
  private readonly chuansongSpine = new UISpineComp();
  /** From this level on the player is asked first. */
  private confirmLevel = 11;
  private question = '';

  override view = () => this.chuansongSpine;

  override onLoad(): void {
    this.confirmLevel = ConfigManager.getConstantIntVal('transmissionLvTips') || this.confirmLevel;
    this.node.setAnchor(0.5, 0.5);
    this.node.setSize(SIZE);
    this.chuansongSpine.node.position.set(SIZE.width / 2, SIZE.height / 2);
  }

  playChuanSongAni(): void {
    this.chuansongSpine.play('effect/likeqianwang', 'animation');
  }

  /** Whether a point of the stage lies on the button. Then he is on his way. */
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
      this.go(offer);
      return;
    }
    const name = zoneTable.get(offer.targetId ?? offer.info.mapId)?.name ?? '';
    const params = { okStr: 'Teleport', buttonNum: 2, check: 'CHUANSONG', notSelected: true } as const;
    this.question = `Go to ${name}?`;
    PopManager.showPop(this.question, () => this.go(offer), null, params, true);
  }

  /** He walks on while he is asked: once he is there, nobody shall pay for it. */
  protected override updateByDataSource(): void {
    if (!this.dataSource) PopManager.takeBack(this.question);
  }

  private go({ info: { mapId, x, y }, nextCmd }: Offer): void {
    // The old way would lead on from where he arrives.
    PlayerControl.getInstance().stopAutoMove();
    MapManager.getInstance().fly2Pos(mapId, x, y, nextCmd);
    EventCenter.instance.emit(EventType.SHOW_CHUANSONG);
  }
}
