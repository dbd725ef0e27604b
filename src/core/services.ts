import type { Entity } from './entity';
import { MyLog } from './my-log';
import { questions } from './questions';
import type { HostScreen } from './safe-area';

const notYet = (what: string) => () => MyLog.log(`${what}: nobody answers yet`);

/** The few things that lower rooms ask of higher ones. Each has a harmless answer until the feature that knows replaces it. */
export const services = questions({
  /** Where the game runs. */
  platform: {
    cdnUrl: '/cdn/',
    /** The version of the configuration that the chosen server wants; empty: the newest. */
    bunderVer: '',
    isMobileGame: false,
    isMiniGame: false,
    isHaiwai: false,
    /** A program of its own, not a page in another one. */
    isNative: false,
    isLocalTest: false,
    /** A build that shows from the start how fast it runs. */
    isLocalDebug: false,
    /** A store of Apple examines the game: then nothing leads to where money can be bought. */
    isInAppleReview: false,
    /** Degrees: 0, 90, 180 or 270. */
    orientation: 0,
    /** What the host tells of its screen. In a browser the page knows its own safe area. */
    hostScreen: undefined as HostScreen | undefined,
    sendActionNode: (step: string): void => MyLog.log('step', step),
  },

  gameRelogin: notYet('gameRelogin') as () => void,
  selectRole: notYet('selectRole') as () => void,
  selectServer: notYet('selectServer') as (...how: boolean[]) => void,
  logout: notYet('logout') as (...how: boolean[]) => void,
  fixGame: notYet('fixGame') as (...how: boolean[]) => void,
  linkAccount: notYet('linkAccount') as (provider: 'fb' | 'ap' | 'gg') => void,
  showCService: notYet('showCService') as () => void,
  /** Forgets how the player last opened rooms for dungeons: he plays on as somebody else. */
  clearFubenForms: (): void => {},
  /** Before the client has toasts of its own. */
  showToast: (text: string, _untilTouched?: boolean): void => MyLog.log(text),

  /** Whether a function of the game is unlocked. */
  isOpenById: (_id: string): boolean => true,
  triggerByLv: (_level: number): void => {},

  getAllItemCountById: (_id: string): number => 0,
  checkEquipUseByType: (_kind: number): void => {},

  getThing: (_id: string): Entity | null => null,
  getThingByType: (_kind: number): Entity[] => [],
  thingDie: (_id: string): void => {},
  refreshPkRelation: (): void => {},
  getActionByWeapon: (_main: string, _off: string): string => '',

  /** Whether the player is in a room where people gather for a dungeon or a raid. */
  isInRoom: (): boolean => false,
  updateFriendName: (_id: string, _fullName: string): void => {},
  addMsgLog: (text: string, suffix = ''): void => MyLog.log(text + suffix),
});
