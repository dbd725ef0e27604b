import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { GuildManager } from './guild-manager';
import { type EventsParams, GuildTab, guildTabs, isTabShown, wantedTab } from './guild-tabs';

/** What the page of events is named while it shows one of them. */
const eventTitles = ['Guild Boss', 'Guild Duel'];

/** The guild's window: a number, or { tab }, tells which of its pages is wanted. */
export class GuildDlg extends BaseDialog {
  private readonly tabs = make(Tab, { name: 'guildTabs', tabs: guildTabs });
  private readonly page = make(Column, { grow: 1 });
  private readonly frame = make(DialogFrame, {
    tabs: this.tabs,
    onClose: () => this.onClickCloseBtn(),
    children: this.page,
  });
  /** Of the guild to which the player belongs. */
  private guildId = '';
  /** The page of events is to open with it. */
  private isDuelWanted = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => this.showPage(tab));
    this.on.addEvent(EventType.GUILD_HUODONG, ({ type }) => {
      if (this.isOnEvents) this.frame.title = eventTitles[type]!;
    });
    // He has joined a guild, or left it. Where he stands in it comes along, too.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id] && this.guildId !== ownGuild()) this.refresh();
    });
  }

  override refresh(params?: unknown): void {
    this.isDuelWanted = !!params && typeof params === 'object' && 'event' in params && params.event === 'duel';
    this.guildId = ownGuild();
    const { hasGuild } = GlobalData.playerData;
    for (const tab of guildTabs.keys()) this.tabs.setTabShowOrHide(tab, isTabShown(tab, hasGuild));
    this.tabs.selectIndex = wantedTab(params, hasGuild);
  }

  /** From one of the events it leads back to all of them. */
  override onClickCloseBtn(): void {
    if (GuildManager.isOpenBoss && this.isOnEvents) {
      GuildManager.isOpenBoss = false;
      this.tabs.selectIndex = GuildTab.Events;
    } else super.onClickCloseBtn();
  }

  /** What it asked for may come when the player has turned to another page. */
  private get isOnEvents(): boolean {
    return this.tabs.selectIndex === GuildTab.Events;
  }

  private showPage(tab: number): void {
    const { view, title } = guildTabs[tab]!;
    const event: EventsParams = this.isDuelWanted ? 'duel' : GuildManager.isOpenBoss;
    this.isDuelWanted = false;
    this.showSubView(view, this.page, 1, tab === GuildTab.Events ? event : undefined);
    this.frame.title = title;
    this.frame.onRules = tab === GuildTab.Bank ? () => this.onRuleBtnEvent('gonghuicangku') : undefined;
    GuildManager.isOpenBoss = false;
  }
}

const ownGuild = () => GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
