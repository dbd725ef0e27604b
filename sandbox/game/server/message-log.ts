import { messageDescription } from '../../../src/net/message-proto.ts';
import { accounts } from '../login/accounts.ts';
import { endpoints } from './endpoints.ts';

/**
 * `/api/messages?account=ava` returns the messages of the account's last connection, for developers and for tests that
 * run in a browser.
 */
endpoints.set('messages', (query) => {
  const account = accounts.get(query.get('account') ?? '');
  const passages = account?.player?.messageLog ?? [];
  return {
    code: 0,
    message: '',
    result: passages.map((passage) => ({ ...passage, does: messageDescription(passage.number) })),
  };
});
