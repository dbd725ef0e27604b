import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { LongList } from '../../../ui/kit/long-list';
import { qualities, textColor } from '../../../ui/kit/theme';
import { toItem } from '../../../ui/rewards/reward-entry';
import { uiServices } from '../../../ui/services';
import { VaultKind, type VaultRow, vaultTable } from '../tables';

const WIDTH = 706;
/** Of the goods: with more of them they scroll. */
const HIGHEST = 880;
const { text, muted } = textColor.vellum;
/** The rare things first, and larger. */
const shelves = [
  { type: VaultKind.SPECIAL, title: 'Special Reward (1 per season)', size: 116, color: qualities[5].onVellum },
  { type: VaultKind.COMMON, title: 'Common Reward', size: 92, color: text },
] as const;

const goodsOf = (type: VaultRow['type']) => vaultTable.all().flatMap((row) => (row.type === type ? row.rewards : []));

/** What may lie in the boxes of the vault. */
export class GuildBaoKuReardPreDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;

  private readonly goods = make(LongList, {
    longest: HIGHEST,
    style: { alignSelf: 'stretch' },
    contentStyle: { gap: 24 },
    children: shelves.map(({ type, title, size, color }) => (
      <Column gap={14} align="center">
        <Label look="heading" color={color} text={title} />
        <Box style={{ gap: 14, flexWrap: 'wrap', justifyContent: 'center' }}>
          {goodsOf(type).map((entry) => {
            const cell = uiServices.createItemCell(size);
            cell.init(toItem(entry));
            return cell;
          })}
        </Box>
      </Column>
    )),
  });

  view = () => (
    <Popup
      title="Preview"
      style={{ width: WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 28, paddingBottom: 34, gap: 24 }}
    >
      <Label color={muted} align="center" text="Obtain one of the following rewards from treasure" />
      {this.goods}
    </Popup>
  );
}
