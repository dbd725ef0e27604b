import { DialogName } from '../../ui/dialogs/dialog-name';
import type { IconName } from '../../ui/kit/icon-names';

interface MainTab {
  /** Name of the tab's node. */
  name: string;
  icon: IconName;
  text: string;
  view?: DialogName;
  /** Id of the feature that unlocks the tab. */
  system?: string;
}

/** Tabs of the bottom bar from left to right. The tab without a view shows the world. */
export const mainTabs: readonly MainTab[] = [
  { name: 'tabDungeons', icon: 'trials', text: 'Dungeons', view: DialogName.FubenMeetingView, system: 'so_fuben' },
  { name: 'tabRole', icon: 'role', text: 'Role', view: DialogName.RoleInfoView, system: 'so_juese' },
  { name: 'tabAdventure', icon: 'adventure', text: 'Adventure' },
  { name: 'tabCollection', icon: 'collection', text: 'Collection', view: DialogName.CangPinView, system: 'so_cangpin' },
  { name: 'tabCity', icon: 'city', text: 'City', view: DialogName.City, system: 'so_chengzhen' },
];

export const ROLE_TAB = 1;
export const HOME_TAB = 2;
export const CITY_TAB = 4;
