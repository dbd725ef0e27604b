import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { RedPointId } from '../../ui/red-dots/red-point-id';

const { guildbossChallenge, guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku } = RedPointId;
const { guildApply, guildJuanxian, guildJuanxianGold, guildUpSkill } = RedPointId;

/** The pages of the guild's window. Only the last one needs no guild. */
export const guildTabs = [
  {
    text: 'Info',
    title: 'Guild Info',
    view: DialogName.GuildInfoView,
    redPoints: [guildApply, guildJuanxian, guildJuanxianGold],
  },
  {
    text: 'Event',
    title: 'Guild Events',
    view: DialogName.GuildBossDlgUI,
    redPoints: [guildbossChallenge, guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku],
  },
  { text: 'Bank', title: 'Guild Bank', view: DialogName.GuildCangKu },
  { text: 'Skill', title: 'Guild Skills', view: DialogName.GuildSkillsViewUI, redPoints: [guildUpSkill] },
  { text: 'List', title: 'Guild Roster', view: DialogName.GuildListView },
] as const;

export const GuildTab = { Info: 0, Events: 1, Bank: 2, Skills: 3, List: 4 } as const;

/** What the page of events opens with: the bosses at once, the duel at once, or all there is. */
export type EventsParams = boolean | 'duel';

export const isTabShown = (tab: number, hasGuild: boolean): boolean =>
  !!dialogs.get(guildTabs[tab]!.view) && (hasGuild || tab === GuildTab.List);

/** With which tab the window opens: what is wanted may be a number, its text, or either of them in a record. */
export function wantedTab(params: unknown, hasGuild: boolean): number {
  const wish = params && typeof params === 'object' && 'tab' in params ? params.tab : params;
  const isNumber = typeof wish === 'number' || (typeof wish === 'string' && wish.trim() !== '');
  const tab = isNumber ? Number(wish) : 0;
  if (!hasGuild) return GuildTab.List;
  return guildTabs[tab] && isTabShown(tab, hasGuild) ? tab : GuildTab.Info;
}
