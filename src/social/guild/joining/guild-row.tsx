/*
 * Draws one guild of the list, with its coat of arms, level, leader, member count and required
 * level, and a button for joining. The entry comes in `dataSource`, and updateByDataSource writes
 * it into parts that are created once per row. The row doesn't send the request itself but hands
 * the button and the entry to `onJoin`.
 */
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Chip } from '../../../ui/kit/chip';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { textColor } from '../../../ui/kit/theme';
import { coatOfArmsUrl } from '../coat-of-arms';
import { type GuildEntry, isGuildFull, showJoinOption } from './guild-entry';

/**
 * `text` is the normal text colour here, not a string to show.
 */
const { good, bad, muted, text } = textColor.vellum;
const COAT_OF_ARMS_SIZE = 76;

/** Row of a guild that the player could join. A tap beside the button shows the guild. */
export class GuildRow extends ListRow<GuildEntry> {
  onJoin?: (button: Button, guild: GuildEntry) => void;
  private readonly arms = make(Image, {
    placeholder: 'guild',
    style: { width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE },
  });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly level = new Chip();
  private readonly leader = make(Label, { look: 'caption', color: muted, fit: true });
  private readonly count = make(Label, { look: 'heavy' });
  private readonly limit = make(Label, { look: 'heavy' });
  private readonly btnJoin = make(Button, {
    name: 'btnJoin',
    size: 'small',
    style: { width: 128, paddingHorizontal: 8 },
    // Reads the entry at the time of the tap, so it fits the guild that the row shows then.
    onTap: (button) => this.onJoin?.(button, this.dataSource!),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 104, gap: 14, paddingHorizontal: 14, paddingBottom: 4 };
    // The entry goes along to the dialog, which can draw the guild from it before the server has
    // sent the members.
    this.onTap = () => LayerManager.showDlgById(DialogName.GuildOtherInfoDlg, this.dataSource);
  }

  view = () => [
    this.arms,
    <Column grow={1} gap={8}>
      <Row gap={8}>{[this.txtName, this.level]}</Row>
      <Row gap={6}>
        <Icon icon="leader" size={28} />
        {this.leader}
      </Row>
    </Column>,
    <Column align="flex-end" gap={8} style={{ width: 84 }}>
      {this.count}
      {this.limit}
    </Column>,
    this.btnJoin,
  ];

  protected override updateByDataSource(): void {
    // Without an entry the parts keep what they show.
    if (!this.dataSource) return;
    const { id, name, lv, leader, count, maxCount, limitLv } = this.dataSource;
    this.name = name;
    // Marks the row of the player's own guild.
    this.own = id === GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
    this.arms.src = coatOfArmsUrl(id);
    this.txtName.text = name;
    this.level.text = `Lv ${lv}`;
    this.leader.text = GameUtils.getRealName(leader);
    this.count.text = `${count}/${maxCount}`;
    this.count.color = isGuildFull(this.dataSource) ? bad : text;
    this.limit.text = `Lv ${limitLv}`;
    // The limit itself is enough: for Lv 20, a player at 20 sees it as good and one at 19 as bad.
    // This matches the check in joinOptionFor.
    this.limit.color = GlobalData.playerData.level < limitLv ? bad : good;
    // Sets text, look and refusal message together, and hides the button if the player has a
    // guild.
    showJoinOption(this.btnJoin, this.dataSource);
  }
}
