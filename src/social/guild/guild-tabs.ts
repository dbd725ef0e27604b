import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { RedPointId } from '../../ui/red-dots/red-point-id';

const { guildbossChallenge, guildpk_sign, guildpk_buzhen, guildpk_leader_buzhen, guildpk_baoku } = RedPointId;
const { guildApply, guildJuanxian, guildJuanxianGold, guildUpSkill } = RedPointId;

/** Tabs of the guild dialog. Only the last one is open to players without a guild. */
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

/** Event with which the events page opens: true for the bosses, "duel" for the duel, false for the overview. */
export type EventsParams = boolean | 'duel';

export const isTabShown = (tab: number, hasGuild: boolean): boolean =>
  !!dialogs.get(guildTabs[tab]!.view) && (hasGuild || tab === GuildTab.List);

/**
 * Tab with which the dialog opens. `params` can be a number, a text with a number, or a record with either as `tab`.
 */
export function initialTab(params: unknown, hasGuild: boolean): number {
  const wish = params && typeof params === 'object' && 'tab' in params ? params.tab : params;
  const isNumber = typeof wish === 'number' || (typeof wish === 'string' && wish.trim() !== '');
  const tab = isNumber ? Number(wish) : 0;
  if (!hasGuild) return GuildTab.List;
  return guildTabs[tab] && isTabShown(tab, hasGuild) ? tab : GuildTab.Info;
}
