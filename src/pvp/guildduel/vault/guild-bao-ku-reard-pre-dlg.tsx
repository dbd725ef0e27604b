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

const DIALOG_WIDTH = 706;
/** Height in pixels from which the list of rewards scrolls. */
const MAX_LIST_HEIGHT = 880;
const { text, muted } = textColor.vellum;
/** Groups of rewards: the rare ones come first, and are larger. */
const rewardGroups = [
  { type: VaultKind.SPECIAL, title: 'Special Reward (1 per season)', size: 116, color: qualities[5].onVellum },
  { type: VaultKind.COMMON, title: 'Common Reward', size: 92, color: text },
] as const;

const rewardsOf = (type: VaultRow['type']) => vaultTable.all().flatMap((row) => (row.type === type ? row.rewards : []));

/** Dialog with all rewards that the boxes of the guild's vault can hold. */
export class GuildBaoKuReardPreDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;

  private readonly goods = make(LongList, {
    longest: MAX_LIST_HEIGHT,
    style: { alignSelf: 'stretch' },
    contentStyle: { gap: 24 },
    children: rewardGroups.map(({ type, title, size, color }) => (
      <Column gap={14} align="center">
        <Label look="heading" color={color} text={title} />
        <Box style={{ gap: 14, flexWrap: 'wrap', justifyContent: 'center' }}>
          {rewardsOf(type).map((entry) => {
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
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 28, paddingBottom: 34, gap: 24 }}
    >
      <Label color={muted} align="center" text="Obtain one of the following rewards from treasure" />
      {this.goods}
    </Popup>
  );
}
