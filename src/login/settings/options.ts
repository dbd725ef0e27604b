import type { IconName } from '../../ui/kit/icon-names';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { NativeManager } from '../platform/native-manager';
import { PlatformManager } from '../platform/platform-manager';

interface Option {
  text: string;
  /** Only some hosts and channels have it. */
  isOffered?: () => boolean;
}

export interface TileOption extends Option {
  icon: IconName;
  redPoint?: RedPoint;
}

const isOverseas = (): boolean => PlatformManager.isHaiwai();

/** Accounts are linked with Apple's on its own devices, with Google's elsewhere. */
export const hasApple = (): boolean => PlatformManager.host.id === 'ios';

const hasTerms = (): boolean => PlatformManager.channel.hasTermsPages || PlatformManager.host.rules.keepsTerms || false;

const hasCustomerService = (): boolean =>
  isOverseas() ? !PlatformManager.platformReview_native : PlatformManager.isDouyinMiniProgram();

/** What the player can do about his game, in the order in which it is shown. */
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
  btnUserCenter: { text: 'User Center', icon: 'lock', isOffered: () => isOverseas() && hasApple() },
  btnLinkFB: { text: 'Bind FB', icon: 'link', isOffered: isOverseas },
  btnLinkGoogle: {
    get text() {
      return hasApple() ? 'Bind Apple' : 'Bind Google';
    },
    icon: 'link',
    isOffered: isOverseas,
  },
  btnCredits: { text: 'Credits', icon: 'notice' },
} as const satisfies Record<string, TileOption>;

/** What belongs to the account, where the channel or the host wants it in the game. */
export const accountOptions = {
  btnYinSi: { text: 'Privacy Policy', isOffered: hasTerms },
  btnXieYi: { text: 'User Agreement', isOffered: hasTerms },
  btnLogout: { text: 'Log Out', isOffered: () => hasTerms() && PlatformManager.channelId === '54' },
  btnDelRole: { text: 'Delete Account', isOffered: () => PlatformManager.host.rules.canDeleteAccount ?? false },
} as const satisfies Record<string, Option>;

export type OptionName = keyof typeof options | keyof typeof accountOptions;

const all: Readonly<Record<OptionName, Option>> = { ...options, ...accountOptions };

export const isOffered = (name: OptionName): boolean => all[name].isOffered?.() ?? true;

/** The accounts for which a button stands. Those of Apple and Google share one. */
const providers: Partial<Record<OptionName, readonly string[]>> = {
  btnLinkFB: ['fb'],
  btnLinkGoogle: ['gg', 'ap'],
};

/** The player's account is linked with that one already. */
export const isLinked = (name: OptionName): boolean =>
  providers[name]?.some((provider) => NativeManager.linkedIds.includes(provider)) ?? false;
