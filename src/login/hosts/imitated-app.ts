import { GameUtils } from '../../core/game-utils';
import type { NativeReports, NativeSide } from './host';
import type { HostFeatures } from './host-features';

/** What a program of its own does for the game. It links every account that it is asked to. */
export function appFeatures(): HostFeatures & Pick<NativeSide, 'askNews' | 'listen'> {
  const linked: string[] = [];
  let unread = 1;
  let reports: NativeReports | undefined;
  const show = (what: string) => GameUtils.showToast(`Here the app shows ${what}`);
  const tell = () => {
    reports?.linkedIds([...linked]);
    reports?.newCSMsgNum(unread);
  };
  return {
    accountCentre: () => show('your account'),
    appRating: () => show('its page in the store'),
    customerService: () => {
      show('the customer service');
      unread = 0;
      tell();
    },
    linkAccount: (provider) => {
      linked.push(provider);
      tell();
    },
    askNews: tell,
    listen: (listener) => {
      reports = listener;
    },
  };
}
