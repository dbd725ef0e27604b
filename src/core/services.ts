import { declareServices } from './declare-services';
import type { Entity } from './entity';
import { MyLog } from './my-log';
import type { HostScreen } from './safe-area';

const logUnprovided = (what: string) => () => MyLog.log(`${what}: nobody answers yet`);

/**
 * Functions and facts that this module needs from modules above it. Each has a harmless default until a feature
 * provides the real one.
 */
export const services = declareServices({
  /** The platform on which the game runs. */
  platform: {
    cdnUrl: '/cdn/',
    /** Version of the design tables that the chosen server needs. Empty: the newest. */
    bunderVer: '',
    isMobileGame: false,
    isMiniGame: false,
    isHaiwai: false,
    /** Whether the game runs as an app of its own, not inside a page or another app. */
    isNative: false,
    isLocalTest: false,
    /** Whether this build shows its frame rate from the start. */
    isLocalDebug: false,
    /** Whether the game is being reviewed for Apple's store. All ways to buy something are hidden then. */
    isInAppleReview: false,
    /** Orientation of the device: 0, 90, 180 or 270 degrees. */
    orientation: 0,
    /** Screen of the host app. `undefined` in a browser, where the page knows its safe area. */
    hostScreen: undefined as HostScreen | undefined,
    sendActionNode: (step: string): void => MyLog.log('step', step),
  },

  gameRelogin: logUnprovided('gameRelogin') as () => void,
  selectRole: logUnprovided('selectRole') as () => void,
  selectServer: logUnprovided('selectServer') as (...how: boolean[]) => void,
  logout: logUnprovided('logout') as (...how: boolean[]) => void,
  fixGame: logUnprovided('fixGame') as (...how: boolean[]) => void,
  linkAccount: logUnprovided('linkAccount') as (provider: 'fb' | 'ap' | 'gg') => void,
  showCService: logUnprovided('showCService') as () => void,
  /** Clears the saved options for dungeon rooms. Called when the player changes characters. */
  clearFubenForms: (): void => {},
  /** Shows a short message, also before the message panels exist. */
  showToast: (text: string, _untilTouched?: boolean): void => MyLog.log(text),

  /** Whether a feature of the game is unlocked. */
  isOpenById: (_id: string): boolean => true,
  triggerByLv: (_level: number): void => {},

  getAllItemCountById: (_id: string): number => 0,
  checkEquipUseByType: (_kind: number): void => {},

  getThing: (_id: string): Entity | null => null,
  getThingByType: (_kind: number): Entity[] => [],
  thingDie: (_id: string): void => {},
  refreshPkRelation: (): void => {},
  getActionByWeapon: (_main: string, _off: string): string => '',

  /** Whether the player is in a room where a team gathers for a dungeon or raid. */
  isInRoom: (): boolean => false,
  updateFriendName: (_id: string, _fullName: string): void => {},
  addMsgLog: (text: string, suffix = ''): void => MyLog.log(text + suffix),
});
