import { DownLoadManager } from '../../../core/content/down-load-manager';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { Veil } from '../../../ui/kit/overlays';
import { PicturePlate } from '../../../ui/kit/picture-plate';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { zoneTable } from '../../maps/map-tables';
import { vehicleBetween } from './vehicles';

/** Size in which the scene is drawn. */
const SCENE_SIZE = { width: 1000, height: 1500 };
/** Factor by which the scene is larger than the screen, so that its edges aren't visible while it moves up. */
const SCALE_MARGIN = 1.06;
/** Vertical position of each vehicle: on the water, or on the rails. */
const VEHICLE_Y = { chuan: 900, ditie: 860 };
const SCENE_PICTURES = {
  chuan: { anyeBg: 'sea' },
  ditie: { aiBg1: 'cave', aiBg2: 'viaduct', aiBg3: 'foreground' },
};

const createBackdrop = (name: string): Image => make(Image, { name, style: { position: 'absolute', ...SCENE_SIZE } });

/** Scene that is shown on the way between some zones: a ship, or a train in a tunnel. */
export class TransferSceneDlg extends BaseDialog<string> {
  override closesOutside = true;
  private readonly uiSpineComp1 = new UISpineComp();
  private readonly anyeBg = createBackdrop('anyeBg');
  private readonly aiBg1 = createBackdrop('aiBg1');
  private readonly aiBg2 = createBackdrop('aiBg2');
  private readonly aiBg3 = createBackdrop('aiBg3');
  private readonly scene = make(Box, {
    style: { position: 'absolute', left: '50%', top: '50%', marginLeft: -500, marginTop: -750, ...SCENE_SIZE },
    onTap: this.onClickCloseBtn,
  });

  private readonly txtTarget = make(Label, { name: 'target', color: textColor.ink.text });
  private readonly caption = (
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 80 }}>
      <PicturePlate>{this.txtTarget}</PicturePlate>
    </Row>
  );

  view = () => [this.scene, this.caption];

  override onLoad(): void {
    this.scene.press.firm = true;
    // Taps on the caption reach the scene behind it.
    this.caption.node.ignoresTouch = true;
    this.scene.children = [<Veil strength={1} />, this.anyeBg, this.aiBg1, this.aiBg2];
    this.scene.node.addChild(this.uiSpineComp1.node);
    this.scene.children = this.aiBg3;
  }

  override refresh(target = ''): void {
    const vehicle = vehicleBetween(GlobalData.playerData.curMapId, target);
    this.scene.visible = !!vehicle;
    this.caption.visible = !!vehicle;
    this.txtTarget.text = `Travelling to ${zoneTable.get(target)?.name ?? 'another zone'} · tap to skip`;
    if (vehicle) this.playScene(vehicle);
  }

  onResize(width: number, height: number): void {
    this.scene.node.scale.set(SCALE_MARGIN * Math.max(width / SCENE_SIZE.width, height / SCENE_SIZE.height));
  }

  private playScene(vehicle: keyof typeof VEHICLE_Y): void {
    const pictures: Partial<Record<string, string>> = SCENE_PICTURES[vehicle];
    for (const image of [this.anyeBg, this.aiBg1, this.aiBg2, this.aiBg3]) {
      const picture = pictures[image.name];
      image.src = picture ? DownLoadManager.getRemoteUrl(`images/bg/crossing_${picture}.png`) : '';
    }
    this.uiSpineComp1.node.position.set(SCENE_SIZE.width / 2, VEHICLE_Y[vehicle]);
    this.uiSpineComp1.pCallback = () => this.scheduleOnce(this.onClickCloseBtn);
    this.uiSpineComp1.play(`other/${vehicle}`, 'animation', undefined, '', false);
  }
}
