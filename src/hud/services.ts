import { declareServices } from '../core/declare-services';
import type { Body } from '../net/bodies';

/** Kinds of scores: gear for adventures, gear for dungeons, enhancement of the gear slots, and training. */
export const PingfenType = { Equip3: 1, Equip2: 2, Qianghua: 3, Xunlianying: 4 } as const;
export type PingfenType = (typeof PingfenType)[keyof typeof PingfenType];

/**
 * Functions that the main screen needs from higher modules, which it can't import. Each has a default until a feature
 * provides it.
 */
export const hudServices = declareServices({
  /** Picture of the avatar that the character has chosen. Empty: the portrait of the character's figure is shown. */
  wornAvatar: (): string => '',
  /** Current score of the character, and the one that is recommended for the character's level. */
  scoreOf: (_kind: PingfenType): { now: number; recommended: number } => ({ now: 0, recommended: 0 }),
  /** Number of pieces of gear in the bag that can be donated. */
  gearInBag: (): number => 0,
  isRaidMap: (_mapId: string): boolean => false,
  /** End of the raid event in milliseconds of the server's clock. 0: there is none. */
  raidEventEnd: (): number => 0,
  /** Number of the raid that is open now, from 1 to 4. 0: none. */
  openRaid: (): number => 0,
  /** Mercenary team to which the character belongs. Empty: none. */
  mercenaryParty: (): string => '',
  /** Type of the event for players who return after a long time. 0: the player has none. */
  startActType: (): number => 0,
  /** Whether the player is alone in a dungeon where others could help. */
  isAloneInRun: (): boolean => false,
  /** Whether strangers who look for a team would take the player along. */
  canFindTeam: (): boolean => false,
  /** State of the newbie gift. `intValue` is 0 while the gift ends at a certain time, and 2 when it is over. */
  votLimitGiftInfo: (): Body<'IntStrMsg'> | undefined => undefined,
  /** Updates the limited-time offer, and emits its state as the event `LimitTimeGift_OPEN`. */
  onUpdateBtnStatus: (): void => {},
  /** Called when the limited-time offer was shown on the first login. */
  endFirstLogin: (): void => {},
});
