import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { uiServices } from '../services';
import { lastTouch } from './last-touch';

/** They dim nothing, and keep the player busy all the same. */
const undimmed = [DialogName.CommonTimerBlockDlg, DialogName.FubenLoadingDlg, DialogName.SkillEditorDlg] as const;

const topKind = () => LayerManager.instance?.topDialog?.kind;

/** What the player may be busy with, so that others wait. */
export const moments = {
  /** Until three seconds have gone by without a blow. */
  fight: () => uiServices.isFighting(),
  run: () => GameUtils.isInstanceMap(),
  /** In a run somebody else fights on when he doesn't. */
  fightInRun: () => GameUtils.isInstanceMap() && uiServices.isFightNear(),
  boss: () => uiServices.isBossThere(),
  death: () => GlobalData.playerData.getNetBoolen(NET_ATT.net_dead),
  /** Something lies over the world, or it is still to come. */
  page: () => !uiServices.isWorldSeen(),
  dialog: () => {
    const kind = topKind();
    return (!!kind && kind !== 'sheet') || undimmed.some((name) => LayerManager.instance?.isOpened(name));
  },
  talk: () => topKind() === 'sheet',
  /** A new level is celebrated, or something opens with it. */
  feast: () => uiServices.isCelebrating(),
  /** The guide speaks. */
  hint: () => uiServices.isGuided(),
  /** The first steps of a newcomer. */
  lesson: () => uiServices.isBeginning(),
  finger: () => lastTouch.isFresh('anywhere'),
  /** A thumb that steers isn't meant. */
  fingerNear: () => lastTouch.isFresh('near'),
} as const satisfies Record<string, () => boolean>;

export type Moment = keyof typeof moments;
