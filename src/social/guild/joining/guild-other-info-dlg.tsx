/*
 * Shows a guild with its top members, its roster and a button for joining. The caller passes the
 * guild's entry to refresh, which draws what the entry holds and then asks the server for the
 * members; showMembers adds them on arrival. After joining or applying, or when the player's guild
 * or level changes, updateOrClose either closes the dialog or runs refresh with the stored entry.
 */
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { type Answers, MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Plaque } from '../../../ui/kit/showcase/plaque';
import { textColor } from '../../../ui/kit/theme';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { CaptionedAmount } from '../hall/amount';
import { GuildHall } from '../hall/guild-hall';
import { type GuildEntry, joinGuild, showJoinOption } from './guild-entry';
import { StrangerRow, type StrangerRowData, strangerRowData } from './stranger-row';

/** Period for the members' contributions in the request: any will do, as this dialog doesn't show them. */
const ANY_PERIOD = 0;

/** Dialog with another guild: its hall with the top members, and a list of all members. */
export class GuildOtherInfoDlg extends BaseDialog<GuildEntry> {
  private guild?: GuildEntry;
  private readonly hall = make(GuildHall, { isOther: true, style: { flexGrow: 0, flexBasis: 'auto', height: 400 } });
  private readonly plaque = make(Plaque, { color: textColor.ink.gold });
  private readonly list = new List<StrangerRow, StrangerRowData>({ name: 'strangers', gap: 10, cell: StrangerRow });
  private readonly btnJoin = make(Button, {
    name: 'btnJoin',
    grow: 1,
    onTap: (button) => this.join(button),
  });
  private readonly foot = make(Column, { children: <Foot>{this.btnJoin}</Foot> });

  view = () => (
    <DialogFrame title="Guild Info" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
      <Column>
        {this.hall}
        {this.plaque}
      </Column>
      {this.list}
      {this.foot}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.updateOrClose(), { attributes: [NET_ATT.net_guild_id, NET_ATT.net_lv] });
  }

  override refresh(guild?: GuildEntry): void {
    // A change of the player's attributes can lead here through updateOrClose before any guild was
    // passed.
    if (!guild) return;
    // Has to be compared before the next line replaces the stored guild.
    const isNew = guild.id !== this.guild?.id;
    this.guild = guild;
    this.hall.guildId = guild.id;
    Object.assign(this.plaque, { text: guild.name, note: `Lv ${guild.lv}` });
    // Also serves as memory: updateOrClose reads it to learn whether the player was without a
    // guild at the last drawing.
    this.foot.visible = !GlobalData.playerData.hasGuild;
    showJoinOption(this.btnJoin, guild);
    // Overrides the look that showJoinOption has just set, so it must come after it.
    this.btnJoin.look = 'primary';
    // Clears the members of the previous guild at once. For the same guild they stay until the new
    // roster arrives, so nothing flickers.
    if (isNew) this.showMembers({ list: [], top: [] });
    queryServer(this, MsgId.C2S_240, { strValue: guild.id, intValue: ANY_PERIOD }, (roster) =>
      this.showMembers(roster),
    );
  }

  /** Closes the dialog once the player has joined a guild. Otherwise updates it, as after he has left one. */
  private updateOrClose(): void {
    // A player who already had a guild on opening has no foot, so the dialog stays open for him.
    if (this.foot.visible && GlobalData.playerData.hasGuild) this.close();
    else this.refresh(this.guild);
  }

  private showMembers({ list, top }: Pick<Answers[240], 'list' | 'top'>): void {
    const { count, maxCount } = this.guild!;
    const power = list.reduce((sum, { zhanDouLi }) => sum + zhanDouLi, 0);
    this.hall.top = top;
    // Until the roster arrives, the count comes from the entry: with 12 of 30 members this reads
    // '12 / 30'. The power is then 0 and is left out.
    this.plaque.facts = [
      { icon: 'friends', text: <CaptionedAmount caption="Members" text={`${list.length || count} / ${maxCount}`} /> },
      ...(power
        ? [{ icon: 'power', text: <CaptionedAmount caption="Power" text={MyUtils.formatNum2(power)} /> } as const]
        : []),
    ];
    // Strongest members first. toSorted makes a new array, so the received roster keeps its order.
    this.list.setData(list.toSorted((a, b) => b.zhanDouLi - a.zhanDouLi).map(strangerRowData));
  }

  private join(button: Button): void {
    const guild = this.guild!;
    joinGuild(button, guild.id, () => {
      // Drops the reply if refresh has stored another entry since, even a newer one of the same
      // guild.
      if (guild !== this.guild) return;
      // A copy, so the caller's entry isn't changed. With `applied` set, showJoinOption turns the
      // button to 'Applied'.
      this.guild = { ...guild, applied: 1 };
      this.updateOrClose();
    });
  }
}
