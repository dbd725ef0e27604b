/*
 * Shows two rankings in one dialog, one per tab, and requests a ranking when its tab is chosen.
 * The dialog starts with the members' ranking passed to `refresh`; choosing a tab switches the
 * view at once and sends a request, whose answer later fills the rows. The parts of both tabs stay
 * in the frame, and visibility alone tells them apart. After a change of tab or data,
 * drawEmptyState has to run last, since it depends on the selected tab and the length of its list.
 */
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { serverNameOf } from '../../../login/servers/group-labels';
import { type Answers, MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { EmptyState } from '../../../ui/kit/panel';
import { personOf } from '../../../ui/model/person-of';
import { avatarPicture, ownPortrait } from '../../../ui/model/ui-player-head';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { bracketTable } from '../tables';
import { contributorRankTexts } from './contributor-rank';
import { type Contributor, ContributorRow, GuildRow, OwnContribution, type RankedGuild } from './rows';

/**
 * Index of the tab, and also of its entry in `tabTitles` and `pages`, so the orders of all three
 * must agree.
 */
const MEMBERS_TAB = 0;
const tabTitles = ['Contribution Rank', 'Guild Rank'] as const;

const powerNote = (power: number): string => `Team power ${MyUtils.formatNum2(power)}`;

/**
 * The row's `power` carries the contribution score; the team's power goes into the note instead.
 */
const contributorFrom = ({
  rank,
  name,
  lv,
  curTouxinag,
  teamZhanLi,
  score,
}: Answers[1114]['guildWarRankPlayer'][number]) => ({
  rank,
  level: lv,
  vocation: 0,
  name: GameUtils.getRealName(name),
  head: avatarPicture(curTouxinag),
  note: powerNote(teamZhanLi),
  power: score,
});

/** Dialog with the rankings of members by their contribution to the duel, and of guilds by their stars. */
export class GuildPKRankDlg extends BaseDialog<Answers[1114]> {
  /**
   * Must be declared before `frame`: fields are initialised in order, and the frame takes these
   * tabs as a prop.
   */
  private readonly tabs = make(Tab, { tabs: ['Individual Rank', 'Guild Rank'] });
  private readonly frame = make(DialogFrame, {
    title: tabTitles[MEMBERS_TAB],
    tabs: this.tabs,
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 14, paddingTop: 24 },
  });
  private readonly ownMember = new OwnContribution();
  private readonly ownGuild = make(GuildRow, { own: true });
  private readonly members = new List<ContributorRow, Contributor>({
    name: 'memberList',
    gap: 10,
    cell: ContributorRow,
  });
  private readonly guilds = new List<GuildRow, RankedGuild>({ name: 'guildList', gap: 10, cell: GuildRow });
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="ranking" text="Unranked" />,
  });
  /** Components of each tab. */
  private readonly pages = [
    [
      this.ownMember,
      this.members,
      make(Column, {
        children: (
          <Foot>
            <Button
              name="button_award"
              text="Individual Rank Rewards"
              grow={1}
              onTap={() => LayerManager.showDlgById(DialogName.GuildRankRewardDlg)}
            />
          </Foot>
        ),
      }),
    ],
    [this.ownGuild, this.guilds],
  ] as const;

  view = () => {
    const [[ownMember, members, foot], [ownGuild, guilds]] = this.pages;
    // Both own rows come before both lists, so either tab reads in the same order: own row, then
    // list or empty state. The foot belongs to the members' tab.
    this.frame.children = [ownMember, ownGuild, members, guilds, this.emptyState, foot];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => {
      // Shows what is already loaded, while the answer to the request is still to come.
      this.showTab(tab);
      sendRequest(this, tab === MEMBERS_TAB ? MsgId.C2S_1114 : MsgId.C2S_1115, {});
    });
    this.on.handleMessage(MsgId.S2C_1114, (ranking) => this.showMembers(ranking));
    this.on.handleMessage(MsgId.S2C_1115, (ranking) => this.showGuilds(ranking));
  }

  override refresh(ranking?: Answers[1114]): void {
    if (!ranking) return;
    // Selecting without notifying keeps the handler from requesting the ranking that is already at
    // hand; the tab must then be shown by an explicit call.
    this.tabs.selectIndexWithoutNotify(MEMBERS_TAB);
    this.showTab(MEMBERS_TAB);
    this.showMembers(ranking);
  }

  private showTab(tab: number): void {
    this.frame.title = tabTitles[tab]!;
    // This also turns on an empty list or an unfilled guild row of the chosen tab, which
    // drawEmptyState then hides again.
    for (const [i, parts] of this.pages.entries()) for (const part of parts) part.visible = i === tab;
    this.drawEmptyState();
  }

  private drawEmptyState(): void {
    const isMembers = this.tabs.selectIndex === MEMBERS_TAB;
    const list = isMembers ? this.members : this.guilds;
    // Before the server has answered, the dialog mustn't say that there are no guilds.
    const isKnown = isMembers || !!this.ownGuild.dataSource;
    this.ownGuild.visible = !isMembers && isKnown;
    // Only the chosen tab's list is touched, so an answer that arrives after a switch to the other
    // tab doesn't bring its own list into view.
    list.visible = list.numItems > 0;
    this.emptyState.visible = isKnown && !list.numItems;
  }

  private showMembers({ myRank, myIntVlRank, myTeamZhanLi, myScore, guildWarRankPlayer }: Answers[1114]): void {
    const own = GuildManager.getPlayerInfo(GlobalData.selfId)?.playerMsg;
    // Falls back to the player's own record if the guild has no entry for him. The note then
    // leaves out the level and holds just the team power.
    const who = own ? personOf(own) : { name: GlobalData.playerData.name, level: 0, vocation: 0, head: ownPortrait() };
    const note = [own && `lv.${own.lv}`, powerNote(myTeamZhanLi)].filter((part) => part).join(' · ');
    this.ownMember.show(who, note, myScore, contributorRankTexts(myRank, myIntVlRank, bracketTable.all()));
    this.members.setData(guildWarRankPlayer.map(contributorFrom));
    this.drawEmptyState();
  }

  private showGuilds({ myRank, myDuanWei, myServerId, myGuilName, myStarNum, guildWarRank }: Answers[1115]): void {
    // Must be set before drawEmptyState, which takes a filled row as the sign that the server has
    // answered. A rank of 0 or less reads 'Not Listed'.
    this.ownGuild.dataSource = {
      rank: myRank > 0 ? `${myRank}` : 'Not Listed',
      tier: myDuanWei,
      name: myGuilName,
      server: serverNameOf(myServerId),
      stars: myStarNum,
    };
    this.guilds.setData(
      guildWarRank.map(({ rank, serverId, name, starNum: stars, duanWei: tier }) => ({
        rank,
        name,
        stars,
        tier,
        server: serverNameOf(serverId),
      })),
    );
    this.drawEmptyState();
  }
}
