import { GameUtils } from '../../core/game-utils';
import type { NativeFeatures, NativeReports } from './host';
import type { HostFeatures } from './host-features';

/** Imitates the functions of the game's own app in a browser. Every account that the player wants to link is linked. */
export function imitateAppFeatures(): HostFeatures & Pick<NativeFeatures, 'requestReports' | 'listen'> {
  const linked: string[] = [];
  let unread = 1;
  let reports: NativeReports | undefined;
  const show = (what: string) => GameUtils.showToast(`Here the app shows ${what}`);
  const reportState = () => {
    reports?.linkedIds([...linked]);
    reports?.newCSMsgNum(unread);
  };
  return {
    accountCentre: () => show('your account'),
    appRating: () => show('its page in the store'),
    customerService: () => {
      show('the customer service');
      unread = 0;
      reportState();
    },
    linkAccount: (provider) => {
      linked.push(provider);
      reportState();
    },
    requestReports: reportState,
    listen: (listener) => {
      reports = listener;
    },
  };
}
