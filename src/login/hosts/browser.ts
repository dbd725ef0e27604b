import { showAdPlaceholder } from './ad-placeholder';
import { guests } from './guests';
import type { Host } from './host';
import { commonHost } from './host-api';
import { openPaymentPage } from './pay-on-page';

/** Adapter for a browser. The player is a guest, or has the account that the page's address names. */
export const browser = (): Host => ({
  ...commonHost('browser', { pay: openPaymentPage, video: showAdPlaceholder }),
  rules: {
    // New players have no other account, so switching would do nothing.
    get canSwitchAccount() {
      return !!accountFromAddress() || guests.known.length > 0;
    },
  },
  guests: () => (accountFromAddress() || guests.current ? [] : guests.known),
  login: async (guest) => ({ ok: true, accountId: accountFromAddress() || guests.enter(guest) }),
  remember: (...character) => {
    if (!accountFromAddress()) guests.remember(...character);
  },
  forgetsPlayer: () => !accountFromAddress() && !guests.isCurrentStored,
  launchOptions: () => Object.fromEntries(new URLSearchParams(location.search)),
  logout: () => {
    guests.leave();
    const address = new URL(location.href);
    address.searchParams.delete('account');
    history.replaceState(null, '', address);
  },
});

const accountFromAddress = () => new URLSearchParams(location.search).get('account');
