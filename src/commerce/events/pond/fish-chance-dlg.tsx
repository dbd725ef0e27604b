import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { addressOf } from './pictures';
import type { PoolRow } from './tables';
import { kinds } from './waters';

const { muted, link } = textColor.vellum;
const WIDTH = 660;
/** Of the pictures, and what is seen of them. */
const SIDE = 176;
const ROOM = { width: 176, height: 92 };

/** What swims in a pool, how often it comes, and what it is worth. */
export class FishChanceDlg extends BaseDialog<Readonly<PoolRow>> {
  override kind = 'popup' as const;
  private readonly rows = make(Column, { gap: 8, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Drop Rate" style={{ width: WIDTH }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 22 }}>
      {this.rows}
    </Popup>
  );

  override refresh(pool?: Readonly<PoolRow>): void {
    if (!pool) return;
    const { fish, rates, times, look } = pool;
    this.rows.refill(
      kinds.map(({ points }, kind) => (
        <Row skin="row" gap={12} style={{ height: 100, paddingHorizontal: 16, paddingBottom: 4 }}>
          <Box style={ROOM}>
            <Image
              src={addressOf(`fish_${kind}_${look}`)}
              style={{ position: 'absolute', top: (ROOM.height - SIDE) / 2, width: SIDE, height: SIDE }}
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
