import { DialogName } from '../../ui/dialogs/dialog-name';
import type { IconName } from '../../ui/kit/icon-names';

interface MainTab {
  /** Of its node. */
  name: string;
  icon: IconName;
  text: string;
  view?: DialogName;
  /** The function that opens it. */
  system?: string;
}

/** The parts of the main screen, in the order of the bar. The one without a view is the open world. */
export const mainTabs: readonly MainTab[] = [
  { name: 'tabDungeons', icon: 'trials', text: 'Dungeons', view: DialogName.FubenMeetingView, system: 'so_fuben' },
  { name: 'tabRole', icon: 'role', text: 'Role', view: DialogName.RoleInfoView, system: 'so_juese' },
  { name: 'tabAdventure', icon: 'adventure', text: 'Adventure' },
  { name: 'tabCollection', icon: 'collection', text: 'Collection', view: DialogName.CangPinView, system: 'so_cangpin' },
  { name: 'tabCity', icon: 'city', text: 'City', view: DialogName.City, system: 'so_chengzhen' },
];

export const ROLE = 1;
export const HOME = 2;
export const CITY = 4;
