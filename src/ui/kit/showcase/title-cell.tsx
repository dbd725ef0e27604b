import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { ListItem } from '../../widgets/list-item';
import { Box } from '../box';
import { Icon, SkinPicture } from '../icon';
import { Seal } from '../seal';
import type { ShelfContent } from './shelf-cell';

/** Cell for a title on the shelf of a showcase, three in a row. */
export class TitleCell extends ListItem<ShelfContent> {
  /** Frame of the selected cell. Added first, so that the marks lie above it. */
  override selectedFlag = make(Box, {
    skin: 'selection',
    visible: false,
    style: { position: 'absolute', left: -8, width: 220, top: -8, bottom: -8 },
  });
  private readonly picture = make(Image, { style: { width: 196, height: 70 } });
  private readonly worn = make(SkinPicture, { skin: 'inUse', style: { position: 'absolute', right: -6, bottom: -6 } });
  private readonly lock = make(Icon, { icon: 'lock', size: 34, style: { position: 'absolute', right: 2, bottom: 0 } });
  private readonly seal = make(Seal, { visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 84 };
    this.append([
      this.selectedFlag,
      <Box skin="sketch" justify="center" align="center" style={{ width: 204, height: 84 }}>
        {[this.picture, this.worn, this.lock, this.seal]}
      </Box>,
    ]);
  }

  protected override updateByDataSource(): void {
    const { dataSource: exhibit } = this;
    const isOwned = exhibit?.state === 'owned' || exhibit?.state === 'worn';
    this.visible = !!exhibit;
    this.picture.src = exhibit?.picture ?? '';
    this.picture.grey = !isOwned;
    this.picture.tint = isOwned ? '#FFFFFF' : '#F0DDB4';
    this.picture.node.alpha = isOwned ? 1 : 0.7;
    this.worn.visible = exhibit?.state === 'worn';
    this.lock.visible = !isOwned;
    this.seal.visible = exhibit?.state === 'ready' || !!exhibit?.canRise;
  }
}
