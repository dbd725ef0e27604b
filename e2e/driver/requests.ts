interface Message {
  from: 'client' | 'server';
  number: number;
  /** Result code of an answer from the server: 0 is success. `undefined` in requests. */
  code?: number;
  body?: { str?: string; id?: string };
}

type Get = (path: string) => Promise<{ json(): Promise<unknown> }>;

/**
 * Returns the messages between a client and the game server since the client's last connection, as the server logs
 * them.
 */
export async function messagesOf(account: string, get: Get = fetch): Promise<Message[]> {
  const answer = await get(`/api/messages?account=${account}`);
  return ((await answer.json()) as { result: Message[] }).result;
}

/** Returns the numbers of the messages that the client has sent. */
export const requestsOf = async (account: string, get?: Get): Promise<number[]> =>
  (await messagesOf(account, get)).filter(({ from }) => from === 'client').map(({ number }) => number);
