import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Box } from '../../ui/kit/box';

const within = (edge: number) => ({ position: 'absolute', left: edge, right: edge, top: edge, bottom: edge }) as const;

/** How a zone of the adventure guide looks from the last hill before it, in a frame. */
export class ZoneView extends Box {
  private readonly spBanner = make(Image, { name: 'spBanner', fit: 'cover', style: within(3) });

  view = () => [this.spBanner, <Box skin="window" style={within(0)} />];

  /** Its place on the way of the player's people. */
  set zone(index: number) {
    const picture = `bg/maoxian_bg${GlobalData.playerData.camp === 2 ? 1 : ''}_0${index}`;
    this.spBanner.src = DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(picture, '.png'));
  }
}
