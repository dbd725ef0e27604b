import type { IconName } from '../../ui/kit/icon-names';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { NativeManager } from '../platform/native-manager';
import { PlatformManager } from '../platform/platform-manager';

interface SettingOption {
  text: string;
  /** Whether the host and the channel have this option; `undefined`: all of them have it. */
  isOffered?: () => boolean;
}

export interface TileOption extends SettingOption {
  icon: IconName;
  redPoint?: RedPoint;
}

const isOverseas = (): boolean => PlatformManager.isHaiwai();

/** Whether the game runs on an Apple device. Accounts are linked with Apple there, and with Google elsewhere. */
export const isAppleDevice = (): boolean => PlatformManager.host.id === 'ios';

const hasTerms = (): boolean => PlatformManager.channel.hasTermsPages || PlatformManager.host.rules.keepsTerms || false;

const hasCustomerService = (): boolean =>
  isOverseas() ? !PlatformManager.platformReview_native : PlatformManager.isDouyinMiniProgram();

/** Options in the settings, in the order in which they are shown. */
export const options = {
  btnChangeRole: { text: 'Select Role', icon: 'role' },
  btnServer: { text: 'Select Server', icon: 'gate' },
  btnSwitchAccount: { text: 'Switch Account', icon: 'account' },
  btnExchange: { text: 'Redeem Code', icon: 'gifts', isOffered: () => !PlatformManager.isInReview },
  btnYaoQing: { text: 'Invitation Code', icon: 'friends', isOffered: () => !isOverseas() },
  btnKefu: {
    text: 'Customer Service',
    icon: 'chat',
    redPoint: RedPointId.new_customer_service_msg,
    isOffered: hasCustomerService,
  },
  btnYijian: { text: 'Feedback', icon: 'mail' },
  btnKasi: { text: 'Fix Stuck', icon: 'adventure' },
  btnUserCenter: { text: 'User Center', icon: 'lock', isOffered: () => isOverseas() && isAppleDevice() },
  btnLinkFB: { text: 'Bind FB', icon: 'link', isOffered: isOverseas },
  btnLinkGoogle: {
    get text() {
      return isAppleDevice() ? 'Bind Apple' : 'Bind Google';
    },
    icon: 'link',
    isOffered: isOverseas,
  },
  btnCredits: { text: 'Credits', icon: 'notice' },
} as const satisfies Record<string, TileOption>;

/** Account options in the settings, which only some channels and hosts need. */
export const accountOptions = {
  btnYinSi: { text: 'Privacy Policy', isOffered: hasTerms },
  btnXieYi: { text: 'User Agreement', isOffered: hasTerms },
  btnLogout: { text: 'Log Out', isOffered: () => hasTerms() && PlatformManager.channelId === '54' },
  btnDelRole: { text: 'Delete Account', isOffered: () => PlatformManager.host.rules.canDeleteAccount ?? false },
} as const satisfies Record<string, SettingOption>;

export type OptionName = keyof typeof options | keyof typeof accountOptions;

const allOptions: Readonly<Record<OptionName, SettingOption>> = { ...options, ...accountOptions };

export const isOffered = (name: OptionName): boolean => allOptions[name].isOffered?.() ?? true;

/** Services with which a button links the account. Apple and Google share a button. */
const providers: Partial<Record<OptionName, readonly string[]>> = {
  btnLinkFB: ['fb'],
  btnLinkGoogle: ['gg', 'ap'],
};

/** Whether the player's account is linked with the service of this button already. */
export const isLinked = (name: OptionName): boolean =>
  providers[name]?.some((provider) => NativeManager.linkedIds.includes(provider)) ?? false;
