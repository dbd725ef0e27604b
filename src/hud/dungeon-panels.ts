import { DialogName } from '../ui/dialogs/dialog-name';
import { hudServices } from './services';

/** What tells of a dungeon, by what its id contains. The first that fits decides. */
const byMap: readonly [part: string, panel: DialogName][] = [
  ['fhj', DialogName.HuanJingFubenView],
  ['fxlc', DialogName.TeamFubenMuZhuangView],
  ['fmxzc', DialogName.BattlefrontView],
  ['f', DialogName.FubenView],
];

export const dungeonPanels: readonly DialogName[] = [DialogName.TeamMapFubenView, ...byMap.map(([, panel]) => panel)];

/** The panel of an instance map. */
export const dungeonPanel = (mapId: string): DialogName =>
  hudServices.isRaidMap(mapId) ? DialogName.TeamMapFubenView : byMap.find(([part]) => mapId.includes(part))![1];
