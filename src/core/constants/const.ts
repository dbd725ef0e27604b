import type { SceneName as Scene } from '../../engine/scenes';

/** Level from which the character no longer follows quests automatically, except for those that ask for it. */
export const Const = { AUTO_TASK_LV: 15 } as const;

/** Automatic actions of the character. */
export const AUTO_STATE = {
  default: 0,
  autoMove: 1,
  autoMoveEnd: 2,
  autoFight: 3,
  autoFightEnd: 4,
  crossMove: 5,
} as const;

export const SceneName = {
  main: 'main',
  loginTest: 'loginTest',
  zoneServer: 'zoneServer',
  hot: 'hot-update',
} as const satisfies Record<string, Scene>;

export const LayerSelf = { scene: 1 } as const;

/** Size of a map cell in pixels. */
export const PLAYER_MOVE_BASE = 60;
/** Unit in which skills count distances, in pixels. */
export const ATK_BASE_DISTANCE = 10;

/** Reasons why a cast is interrupted. */
export const InterruptType = { DEAD: 0, BUFF: 1, DO_ACTION: 2, NO_TARGET: 3, MAP_CHANGE: 4 } as const;

export const CellType = { ITEM_CELL: 0, SKILL_CELL: 1 } as const;

export const FriendsViewType = { FriendListView: 0, FriendApplyView: 1, FriendFindView: 2 } as const;

/** Buttons of the main screen that can show a notice. */
export const ShortcutBtnType = { Fuben: 0, Guild: 1, HOF: 2, Mail: 3, Friend: 4, XiyouBoss: 5 } as const;

export const FloatingBtnType = { Fuben: 0, Chat: 1 } as const;

/** Positions on the screen for short messages. */
export const MsgType = { TOP_BROADCAST: 0, MIDDLE_BOTTOM: 1, RIGHT_BOTTOM: 2, MOUSE_POS: 3 } as const;

/** Confirm dialogs that the player can turn off with a checkbox. */
export const POP_CHECK_CONST = {
  CHONGZHU_SAVE: 'CHONGZHU_SAVE',
  JINGZAO_SAVE: 'JINGZAO_SAVE',
  FUBRN_REWARD: 'FUBRN_REWARD',
  FUBRN_UPMONEY: 'FUBRN_UPMONEY',
  CHUANSONG: 'CHUANSONG',
  FUWEN_GOLD: 'FUWEN_GOLD',
} as const;
