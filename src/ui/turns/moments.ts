import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { uiServices } from '../services';
import { lastTouch } from './last-touch';

/** Dialogs that keep the player busy although they dim nothing. */
const undimmedDialogs = [
  DialogName.CommonTimerBlockDlg,
  DialogName.FubenLoadingDlg,
  DialogName.SkillEditorDlg,
] as const;

const topKind = () => LayerManager.instance?.topDialog?.kind;

/** Situations in which the player is busy, so that dialogs and messages that open by themselves have to wait. */
export const moments = {
  /** Lasts until three seconds have passed without a hit. */
  fight: () => uiServices.isFighting(),
  run: () => GameUtils.isInstanceMap(),
  /** In a dungeon run, companions may still fight when the player doesn't. */
  fightInRun: () => GameUtils.isInstanceMap() && uiServices.isFightNear(),
  boss: () => uiServices.isBossThere(),
  death: () => GlobalData.playerData.getNetBoolen(NET_ATT.net_dead),
  /** Something covers the world, or the world isn't there yet. */
  page: () => !uiServices.isWorldSeen(),
  dialog: () => {
    const kind = topKind();
    return (!!kind && kind !== 'sheet') || undimmedDialogs.some((name) => LayerManager.instance?.isOpened(name));
  },
  talk: () => topKind() === 'sheet',
  /** A new level is celebrated, or something opens with it. */
  feast: () => uiServices.isCelebrating(),
  /** The guide shows a hint. */
  hint: () => uiServices.isGuided(),
  /** A newcomer is led through the first steps. */
  lesson: () => uiServices.isBeginning(),
  finger: () => lastTouch.isFresh('anywhere'),
  /** A thumb that steers the character elsewhere doesn't count. */
  fingerNear: () => lastTouch.isFresh('near'),
} as const satisfies Record<string, () => boolean>;

export type Moment = keyof typeof moments;
