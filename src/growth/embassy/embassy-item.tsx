/*
 * Draws one embassy as a wide picture row with a name plate. The constructor stacks the landscape,
 * the pictures, the lock and the plate once; `updateByDataSource` then decides from the entry
 * conditions which of them show. An open embassy gets its pictures and level, a closed one the
 * lock over the drawn landscape.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { distantLandscape } from './distance';
import { canRaiseEmbassy, embassyOf, isEmbassyOpen } from './embassies';
import type { EmbassyRow } from './embassy-tables';

const ROW_HEIGHT = 344;
const PICTURE_INSET = 8;
const insetStyle = {
  position: 'absolute',
  left: PICTURE_INSET,
  right: PICTURE_INSET,
  top: PICTURE_INSET,
  bottom: PICTURE_INSET,
} as const;

const pictureUrl = (name: string): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`pubimg/${name}`, '.png'));

/** Row for an embassy: the homeland of a race, and the envoy who speaks for it. */
export class EmbassyItem extends ListRow<Readonly<EmbassyRow>> {
  private readonly home = make(Image, { fit: 'cover', style: insetStyle });
  /**
   * The height is 344 − 2 × 8 − 12 = 316, so the figure stands on the lower edge of the picture
   * and ends 12 below its upper edge.
   */
  private readonly figure = make(Image, {
    style: {
      position: 'absolute',
      right: 26,
      bottom: PICTURE_INSET,
      width: 226,
      height: ROW_HEIGHT - 2 * PICTURE_INSET - 12,
    },
  });
  private readonly title = make(Label, { look: 'heading', color: textColor.ink.text });
  private readonly note = make(Label, { look: 'caption', color: textColor.ink.muted });
  private readonly lock = (
    <Column align="center" justify="center" style={insetStyle}>
      <Icon icon="lock" size={92} />
    </Column>
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW_HEIGHT, alignItems: 'flex-end', paddingHorizontal: 24, paddingBottom: 24 };
    // The order is the stacking order: the home picture covers the landscape once it has a source,
    // and the lock and the plate stay above both pictures.
    this.append([
      make(Scene, { makeDrawing: distantLandscape }),
      this.home,
      this.figure,
      this.lock,
      <Row skin="tooltip" style={{ paddingHorizontal: 26, paddingVertical: 14 }}>
        <Column gap={8}>{[this.title, this.note]}</Column>
      </Row>,
    ]);
  }

  protected override updateByDataSource(): void {
    const row = this.dataSource;
    if (!row) return;
    const canEnter = isEmbassyOpen(row);
    this.name = `embassy${row.id}`;
    this.title.text = row.npcName;
    // The level is left out for a closed embassy, as `embassyOf` would give level 1 even for one
    // without any donation.
    this.note.text = canEnter ? `${row.name} · lv.${embassyOf(row.id).lv}` : row.name;
    this.lock.visible = !canEnter;
    // Both sources are set in either case, because the cell may have shown another embassy before,
    // whose pictures would otherwise remain.
    this.home.src = canEnter ? pictureUrl(row.iconImg) : '';
    this.figure.src = canEnter ? pictureUrl(row.figure) : '';
    // The dot needs a stored embassy, so one that has never received a donation has no dot,
    // however many goods the player has.
    RedPointManager.showOrHideRed(this, canRaiseEmbassy(row.id));
  }
}
