import { GameUtils } from '../core/game-utils';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { isBattleground } from '../world/travel/zone-map/strongholds';
import { hudServices } from './services';

/** Panels of the main screen for dungeons, by the id of the map. The first one that fits is used. */
const panelRules: readonly [panel: DialogName, isFor: (mapId: string) => boolean][] = [
  [DialogName.TeamMapFubenView, (mapId) => hudServices.isRaidMap(mapId)],
  [DialogName.HuanJingFubenView, (mapId) => mapId.includes('fhj')],
  [DialogName.TeamFubenMuZhuangView, (mapId) => mapId.includes('fxlc')],
  [DialogName.BattlefrontView, isBattleground],
  [DialogName.FubenView, () => true],
];

export const dungeonPanels: readonly DialogName[] = panelRules.map(([panel]) => panel);

/** Returns the panel for an instance map. */
export const dungeonPanel = (mapId: string): DialogName => panelRules.find(([, isFor]) => isFor(mapId))![0];

/** Whether the main screen has a panel for the map. */
export const hasDungeonPanel = (mapId: string): boolean =>
  GameUtils.isInstanceMap(mapId) && !!dialogs.get(dungeonPanel(mapId));
