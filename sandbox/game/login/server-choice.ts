import { LoginCode, type ServerAnswer } from '../../../src/login/servers/server-info.ts';
import { endpoints } from '../server/endpoints.ts';
import { findAccount, issueToken } from './accounts.ts';
import { channelOf } from './hot-update.ts';
import { type GameServer, newestServer, servers } from './servers.ts';

/** Accounts that the login refuses, to test the client's messages. */
const refusedAccounts: Readonly<Record<string, number>> = {
  stranger: LoginCode.refused,
  frozen: LoginCode.frozen,
  busy: LoginCode.busy,
};

/** Account of the reviewer of an app store. */
const REVIEW_ACCOUNT = 'review';

/** Servers on which each account has played, the last one first. */
const serversByAccount = new Map<string, GameServer[]>([
  ['homecomer', [newestServer, ...[3, 17, 30].map((index) => servers[index - 1]!)]],
]);
const serversOf = (account: string): GameServer[] => serversByAccount.get(account) ?? [];

const findServer = (query: URLSearchParams) => servers.find(({ index }) => index === Number(query.get('index')));

/**
 * Returns the account that the client names. There are no passwords: the name is trusted as if the host app had checked
 * it.
 */
const accountFrom = (query: URLSearchParams): string =>
  query.get('account') || query.get('playerId') || query.get('sdkToken') || 'guest';

const describeServer = (
  { index, name, status, ip }: GameServer,
  account: string,
  token: string,
  query: URLSearchParams,
): ServerAnswer => ({
  code: LoginCode.success,
  message: '',
  result: {
    index,
    id: `s${index}`,
    name,
    status,
    ip,
    code: token,
    accountId: account,
    clientExt: channelOf(account, query.get('pid')),
    clientExt3: account === REVIEW_ACCOUNT ? '1' : '0',
    nver: 1,
  },
});

endpoints.set('login', (query) => {
  const account = accountFrom(query);
  const code = refusedAccounts[account];
  return code
    ? { code, message: '' }
    : describeServer(serversOf(account)[0] ?? newestServer, account, issueToken(account), query);
});

/** Returns an endpoint that only answers requests with a valid token of the account. */
function withToken(answer: (account: string, query: URLSearchParams) => object): (query: URLSearchParams) => object {
  return (query) => {
    const [account, token] = [query.get('account') ?? '', query.get('token') ?? ''];
    return findAccount(account, token) ? answer(account, query) : { code: LoginCode.refused, message: '' };
  };
}

endpoints.set(
  'server',
  withToken((account, query) => {
    const server = findServer(query);
    return server
      ? describeServer(server, account, query.get('token')!, query)
      : { code: 404, message: 'This server does not exist any more' };
  }),
);

endpoints.set(
  'servers',
  withToken((account) => ({
    code: LoginCode.success,
    message: '',
    result: {
      max: newestServer.index,
      // Allows game masters to enter a server that is in maintenance.
      extr: account.startsWith('gm') ? '44' : '',
      history: serversOf(account)
        .map(({ index }) => index)
        .join(),
      serverNames: Object.fromEntries(servers.map(({ index, name }) => [index, name])),
    },
  })),
);

endpoints.set(
  'last-server',
  withToken((account, query) => {
    const server = findServer(query);
    if (server) serversByAccount.set(account, [server, ...serversOf(account).filter((other) => other !== server)]);
    return { code: LoginCode.success, message: '' };
  }),
);

/** `/api/server-status?index=45&status=0` puts a server into maintenance, to test how the client notices it. */
endpoints.set('server-status', (query) => {
  const server = findServer(query);
  if (server) server.status = Number(query.get('status'));
  return { code: LoginCode.success, message: '' };
});

const notices = [
  {
    title: 'Welcome to Vellicorn',
    text: `The pages are open: walk the meadows of Fernhollow, find a craft, and make friends on the way.

<color=#FFCC00>This week</color>
Boars roam the autumn woods in herds. Hunt them together and share what you find.

<color=#FFCC00>Good to know</color>
Your characters of one server share their bank. Take a break now and then: the world will wait for you.`,
  },
  { title: 'News', text: 'The next pages are being written.' },
];

endpoints.set('notice', () => {
  const entries = notices.map(
    ({ title, text }) => `{title =${JSON.stringify(title)},text =${JSON.stringify(text)},type =1}`,
  );
  return `{${entries.join()}}`;
});
