import { questions } from '../core/questions';
import type { Body } from '../net/bodies';

/** What a score is about: gear for adventures, gear for dungeons, enhancement of the places, and training. */
export const PingfenType = { Equip3: 1, Equip2: 2, Qianghua: 3, Xunlianying: 4 } as const;
export type PingfenType = (typeof PingfenType)[keyof typeof PingfenType];

/** What the main screen asks of higher rooms, each with what holds until a feature answers. */
export const hudServices = questions({
  /** The picture of the appearance that the character wears; empty: the portrait of his figure is shown. */
  wornAvatar: (): string => '',
  /** How good the character is in something, and how good he should be at his level. */
  scoreOf: (_kind: PingfenType): { now: number; recommended: number } => ({ now: 0, recommended: 0 }),
  /** How many pieces of gear lie in the bag for them. */
  gearInBag: (): number => 0,
  isRaidMap: (_mapId: string): boolean => false,
  /** When the raid event ends, in milliseconds of the server's clock; 0: there is none. */
  raidEventEnd: (): number => 0,
  /** Which raid is open now: 1 to 4, or 0. */
  openRaid: (): number => 0,
  /** The mercenary party that the character belongs to. */
  mercenaryParty: (): string => '',
  /** The event for players who come back after a long time; 0: there is none for him. */
  startActType: (): number => 0,
  /** He is alone in a dungeon where others could help him. */
  isAloneInRun: (): boolean => false,
  /** Strangers who look for company would take him along. */
  canFindTeam: (): boolean => false,
  /** The newbie gift: 0 while it can be had until a moment, 2 when that is over. */
  votLimitGiftInfo: (): Body<'IntStrMsg'> | undefined => undefined,
  /** Looks again whether there is a gift for a short time, and tells it by `LimitTimeGift_OPEN`. */
  onUpdateBtnStatus: (): void => {},
  /** That gift was shown on the first login. */
  endFirstLogin: (): void => {},
});
