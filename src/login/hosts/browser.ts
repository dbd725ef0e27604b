import { filmOnPage } from './film-on-page';
import { guests } from './guests';
import type { Host } from './host';
import { commonHost } from './host-api';
import { payOnPage } from './pay-on-page';

/** A page in a browser: whoever opens it is a guest, or the account that its address names. */
export const browser = (): Host => ({
  ...commonHost('browser', { pay: payOnPage, video: filmOnPage }),
  rules: {
    // Whoever has no character yet has nobody to switch to, and nothing would happen.
    get canSwitchAccount() {
      return !!accountInAddress() || guests.known.length > 0;
    },
  },
  guests: () => (accountInAddress() || guests.current ? [] : guests.known),
  login: async (guest) => ({ ok: true, accountId: accountInAddress() || guests.enter(guest) }),
  remember: (...character) => {
    if (!accountInAddress()) guests.remember(...character);
  },
  forgetsPlayer: () => !accountInAddress() && !guests.isKept,
  launchOptions: () => Object.fromEntries(new URLSearchParams(location.search)),
  logout: () => {
    guests.leave();
    const address = new URL(location.href);
    address.searchParams.delete('account');
    history.replaceState(null, '', address);
  },
});

const accountInAddress = () => new URLSearchParams(location.search).get('account');
