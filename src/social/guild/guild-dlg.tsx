import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { GuildManager } from './guild-manager';
import { type EventsParams, GuildTab, guildTabs, initialTab, isTabShown } from './guild-tabs';

/** Titles of the events page while it shows a single event. */
const eventTitles = ['Guild Boss', 'Guild Duel'];

/** Main dialog of the guild. Its parameter can name a tab: a number, or `{ tab }`. */
export class GuildDlg extends BaseDialog {
  private readonly tabs = make(Tab, { name: 'guildTabs', tabs: guildTabs });
  private readonly page = make(Column, { grow: 1 });
  private readonly frame = make(DialogFrame, {
    tabs: this.tabs,
    onClose: () => this.onClickCloseBtn(),
    children: this.page,
  });
  private guildId = '';
  /** Whether the events page opens with the duel. */
  private isDuelWanted = false;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => this.showPage(tab));
    this.on.addEvent(EventType.GUILD_HUODONG, ({ type }) => {
      if (this.isOnEvents) this.frame.title = eventTitles[type]!;
    });
    // Updates the tabs when the player has joined or left a guild. Changes of his job arrive in the same event.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id] && this.guildId !== ownGuildId()) this.refresh();
    });
  }

  override refresh(params?: unknown): void {
    this.isDuelWanted = !!params && typeof params === 'object' && 'event' in params && params.event === 'duel';
    this.guildId = ownGuildId();
    const { hasGuild } = GlobalData.playerData;
    for (const tab of guildTabs.keys()) this.tabs.setTabShowOrHide(tab, isTabShown(tab, hasGuild));
    this.tabs.selectIndex = initialTab(params, hasGuild);
  }

  /** Closing a single event leads back to all events. */
  override onClickCloseBtn(): void {
    if (GuildManager.isOpenBoss && this.isOnEvents) {
      GuildManager.isOpenBoss = false;
      this.tabs.selectIndex = GuildTab.Events;
    } else super.onClickCloseBtn();
  }

  /** Whether the events page is open. Its answers may arrive after the player has opened another page. */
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

const ownGuildId = () => GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
