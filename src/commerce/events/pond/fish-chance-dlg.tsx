/*
 * Fills a popup with one row per kind of fish for a single pool. The frame is built around a
 * caption and a column that start empty, and `refresh` writes both from the pool row it is given.
 * Names, rates and pictures are matched to `fishKinds` by index alone, so the order of that list
 * ties them together.
 */
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { pondPictureUrl } from './pictures';
import { fishKinds } from './rules';
import type { PoolRow } from './tables';

const { muted, link } = textColor.vellum;
const DIALOG_WIDTH = 660;
/** Size of the pictures, and of their visible part. */
const PICTURE_SIZE = 176;
/**
 * The square picture is moved up by (92 - 176) / 2 = -42 pixels, which puts its middle at the
 * middle of this box.
 */
const VISIBLE_SIZE = { width: 176, height: 92 };

/** Dialog with the fish of a pool: how often each kind appears, and its points. */
export class FishChanceDlg extends BaseDialog<Readonly<PoolRow>> {
  override kind = 'popup' as const;
  private readonly pool = make(Label, { look: 'caption', color: muted, align: 'center' });
  private readonly rows = make(Column, { gap: 8, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup
      title="Drop Rate"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 22, gap: 14 }}
    >
      {[this.pool, this.rows]}
    </Popup>
  );

  override refresh(pool?: Readonly<PoolRow>): void {
    // Without a pool the caption and rows stay as they were.
    if (!pool) return;
    const { name, fish, rates, times, look } = pool;
    this.pool.text = `${name}: chance and points of each catch`;
    // Points are multiplied as in `FishingRound.pointsOf`: a kind worth 10 in a pool with `times`
    // 3 shows 30.
    this.rows.replaceChildren(
      fishKinds.map(({ points }, kind) => (
        <Row skin="row" gap={12} style={{ height: 100, paddingHorizontal: 16, paddingBottom: 4 }}>
          <Box style={VISIBLE_SIZE}>
            <Image
              src={pondPictureUrl(`fish_${kind}_${look}`)}
              style={{
                position: 'absolute',
                top: (VISIBLE_SIZE.height - PICTURE_SIZE) / 2,
                width: PICTURE_SIZE,
                height: PICTURE_SIZE,
              }}
            />
          </Box>
          <Column grow={1} gap={4}>
            <Label look="heavy" text={fish[kind]!} fit />
            <Label look="caption" color={muted} text={`Points: ${points * times}`} />
          </Column>
          <Label look="heading" color={link} text={`${rates[kind]}%`} />
        </Row>
      )),
    );
  }
}
