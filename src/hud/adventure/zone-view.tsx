import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Box } from '../../ui/kit/box';

const insetStyle = (edge: number) =>
  ({ position: 'absolute', left: edge, right: edge, top: edge, bottom: edge }) as const;

/** Framed picture of a zone of the adventure guide, as it looks from the last hill before it. */
export class ZoneView extends Box {
  private readonly spBanner = make(Image, { name: 'spBanner', fit: 'cover', style: insetStyle(3) });

  view = () => [this.spBanner, <Box skin="window" style={insetStyle(0)} />];

  /** Index of the zone, in the order that the player's camp has. */
  set zone(index: number) {
    const picture = `bg/maoxian_bg${GlobalData.playerData.camp === 2 ? 1 : ''}_0${index}`;
    this.spBanner.src = DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(picture, '.png'));
  }
}
