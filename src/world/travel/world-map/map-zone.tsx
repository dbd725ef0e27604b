import { COLOR_CONST } from '../../../core/constants/colours';
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils } from '../../../core/content/down-load-utils';
import { GlobalData } from '../../../core/record/global-data';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { Image } from '../../../engine/pictures/image';
import { Polygon } from '../../../engine/polygon';
import { Pressable } from '../../../engine/touch/pressable';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { color } from '../../../ui/kit/theme';
import { type ZoneRow, zoneTable } from '../../maps/map-tables';
import { namePosition, pictureBounds, type ZoneShape } from './zone-shapes';

const TAP_ANIMATION = { scale: 0.9, seconds: 0.1 };
const NAME_SIZE = { width: 190, height: 100 };
const fullSize = { position: 'absolute', width: '100%', height: '100%' } as const;

/** URL of a picture for the world map. */
export const mapPictureUrl = (name: string): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`continent/${name}`, '.png'));

/** Picture of a zone. It has no colours while the zone is above the player's level. */
export const zonePicture = ({ id, lv }: Readonly<ZoneRow>) => {
  const isCovered = GlobalData.playerData.level < lv;
  return { isCovered, src: mapPictureUrl(isCovered ? `${id}_mask` : id) };
};

/** A zone on the world map. Only taps inside its outline count. */
export class MapZone extends Component {
  onClick?: () => void;
  private readonly land = make(Image, { style: fullSize });
  private readonly mask = make(Image, { name: 'mask', style: fullSize });
  private readonly txt = make(Label, { name: 'txt', look: 'motto' });
  private readonly labLv = make(Label, { name: 'labLv', look: 'nameTag' });
  private readonly txtHere = make(Label, { name: 'here', look: 'nameTag', color: color.gold3, text: 'You are here' });

  constructor(private readonly shape: ZoneShape) {
    super();
    const { x: left, y: top, ...size } = pictureBounds(shape);
    this.name = shape.node;
    this.visible = false;
    this.style = { position: 'absolute', left, top, ...size };
    this.node.hitArea = new Polygon(shape.outline.map((at, i) => at - (i % 2 ? top : left)));
    // `firm`: no standard animation for taps, because the zone has its own.
    Object.assign(this.node.addComponent(Pressable), { firm: true, onTap: () => this.onClick?.() });
  }

  get mapId(): string {
    return this.shape.mapId;
  }

  view = () => {
    const { x, y } = namePosition(this.shape);
    const bounds = pictureBounds(this.shape);
    const [left, top] = [x - bounds.x - NAME_SIZE.width / 2, y - bounds.y - NAME_SIZE.height / 2];
    return [
      this.land,
      this.mask,
      <Column name="ditubtn" justify="center" align="center" style={{ position: 'absolute', left, top, ...NAME_SIZE }}>
        {this.txt}
        {this.labLv}
        {this.txtHere}
      </Column>,
    ];
  };

  refresh(): void {
    const zone = zoneTable.get(this.mapId);
    this.visible = !!zone && zone.ignore !== 1;
    if (!zone) return;
    const { isCovered, src } = zonePicture(zone);
    this.land.src = isCovered ? '' : src;
    this.mask.src = isCovered ? src : '';
    this.txt.text = zone.name;
    this.txt.color = isCovered ? COLOR_CONST.GRAY : COLOR_CONST.WHITE;
    this.txtHere.visible = this.mapId === GlobalData.playerData.curMapId;
    this.labLv.text = `Lv.${zone.lv}`;
    this.labLv.color = isCovered ? COLOR_CONST.RED : COLOR_CONST.GREEN;
  }

  /** Shrinks for a moment, when the zone is tapped. */
  playTapAnimation(): void {
    stopMotions(this.node);
    this.node.scale.set(1);
    animate(this.node)
      .to(TAP_ANIMATION.seconds, { scale: TAP_ANIMATION.scale })
      .to(TAP_ANIMATION.seconds, { scale: 1 })
      .start();
  }
}
