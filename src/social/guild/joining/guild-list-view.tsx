/*
 * Lets a player search the guilds by name and activity, and join or apply from the list. Search
 * field, button, checkbox, a finished join and changes of the player's guild or level all run
 * searchGuilds. The server does the filtering, and `show` draws whatever it returns. The button
 * for founding a guild is there only while the player has none.
 */
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Checkbox, Input } from '../../../ui/kit/form';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { color, textColor } from '../../../ui/kit/theme';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { type GuildEntry, joinGuild } from './guild-entry';
import { GuildRow } from './guild-row';

/** Page with all guilds of the server, for players who look for one. */
export class GuildListView extends BaseView {
  private readonly editName = make(Input, {
    name: 'editName',
    placeholder: 'Enter Guild Name',
    maxLength: 16,
    style: { flexGrow: 1, flexBasis: 0 },
    onSubmit: () => this.searchGuilds(),
  });
  /**
   * On from the start, so the first search is already limited to active guilds.
   */
  private readonly onlyActive = make(Checkbox, {
    name: 'togActive',
    text: 'Show only 3-day active guilds',
    on: true,
    onChange: () => this.searchGuilds(),
  });
  private readonly list = new List<GuildRow, GuildEntry>({
    name: 'guilds',
    gap: 10,
    // Searches again after joining, so that the row's button and member count come from the server
    // and aren't guessed here.
    makeRow: () => make(GuildRow, { onJoin: (button, { id }) => joinGuild(button, id, () => this.searchGuilds()) }),
  });
  /**
   * Has no content until a search finds nothing, because its text depends on that search.
   */
  private readonly emptyState = make(Column, { grow: 1, visible: false });
  private readonly foot = make(Column, {
    children: (
      <Foot>
        <Button
          name="btnCreate"
          text="Create Guild"
          grow={1}
          onTap={() => LayerManager.showDlgById(DialogName.GuildCreateDlg)}
        />
      </Foot>
    ),
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    return [
      <Row gap={10}>
        {this.editName}
        <Button
          name="btnFind"
          size="small"
          style={{ width: 72, paddingHorizontal: 0 }}
          onTap={() => this.searchGuilds()}
        >
          <Icon icon="search" size={42} tint={color.ink7} />
        </Button>
      </Row>,
      <Row justify="space-between" style={{ height: 44 }}>
        {this.onlyActive}
        <Label look="small" color={textColor.vellum.muted} text="Members, Join Conditions" />
      </Row>,
      this.list,
      this.emptyState,
      this.foot,
    ];
  };

  override onLoad(): void {
    this.bindSensitiveCheck(this.editName);
    // Searches again when an application was answered, or when the player has joined a guild or reached another level.
    drawnBy(this, () => this.searchGuilds(), {
      on: [MsgId.S2C_252],
      attributes: [NET_ATT.net_guild_id, NET_ATT.net_lv],
    });
  }

  /**
   * Clears the name but leaves the checkbox as the player has set it.
   */
  override refresh(): void {
    this.editName.text = '';
    this.searchGuilds();
  }

  private searchGuilds(): void {
    // Updated with each search, because a change of the player's guild leads here too.
    this.foot.visible = !GlobalData.playerData.hasGuild;
    const word = this.editName.text.trim();
    // Fixed when the question is asked, so the text for an empty result fits that question even if
    // the player has typed on since. A name of spaces alone counts as none.
    const isNarrowed = !!word || this.onlyActive.on;
    // The checkbox travels as a number: 1 for active guilds only, 0 for all.
    const question = { strValue: word, intValue: Number(this.onlyActive.on) };
    queryServer(this, MsgId.C2S_253, question, ({ list }) => this.show(list, isNarrowed));
  }

  private show(guilds: readonly GuildEntry[], isNarrowed: boolean): void {
    // The checkbox alone is enough for the first text. 'No guilds created yet' needs an empty name
    // and the checkbox off, as only then an empty result means that there are no guilds.
    const text = isNarrowed ? 'No eligible guilds' : 'No guilds created yet - be the first!';
    this.list.visible = guilds.length > 0;
    this.emptyState.visible = !guilds.length;
    this.list.setData(guilds);
    if (!guilds.length) this.emptyState.replaceChildren(<EmptyState icon="guild" text={text} />);
  }
}
