import { storage } from '../../engine/storage';
import type { Host } from './host';
import { commonHost } from './host-api';

const ACCOUNT = 'sandbox_account';

/** A page in a browser: whoever opens it is a guest, or the account that its address names. */
export const browser = (): Host => ({
  ...commonHost('browser', {}),
  rules: { canSwitchAccount: true },
  login: async () => ({ ok: true, accountId: accountInAddress() || guest() }),
  launchOptions: () => Object.fromEntries(new URLSearchParams(location.search)),
  logout: () => {
    storage.remove(ACCOUNT);
    const address = new URL(location.href);
    address.searchParams.delete('account');
    history.replaceState(null, '', address);
  },
});

const accountInAddress = () => new URLSearchParams(location.search).get('account');

function guest(): string {
  const known = storage.get(ACCOUNT);
  if (known) return known;
  const id = `guest-${crypto.getRandomValues(new Uint32Array(1))[0]}`;
  storage.set(ACCOUNT, id);
  return id;
}
