import { accounts } from '../login/accounts.ts';
import { endpoints } from './endpoints.ts';

/** `/api/messages?account=ava`: what its last connection has carried, for tests that see only the page. */
endpoints.set('messages', (query) => {
  const account = accounts.get(query.get('account') ?? '');
  return { code: 0, message: '', result: account?.player?.passages ?? [] };
});
