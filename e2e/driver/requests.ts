interface Message {
  from: 'client' | 'server';
  number: number;
  /** Of an answer. */
  code?: number;
  body?: { str?: string; id?: string };
}

type Get = (path: string) => Promise<{ json(): Promise<unknown> }>;

/** What client and game server have said to each other since the last connection, as the server remembers it. */
export async function messagesOf(account: string, get: Get = fetch): Promise<Message[]> {
  const answer = await get(`/api/messages?account=${account}`);
  return ((await answer.json()) as { result: Message[] }).result;
}

/** The numbers of what the client has said. */
export const requestsOf = async (account: string, get?: Get): Promise<number[]> =>
  (await messagesOf(account, get)).filter(({ from }) => from === 'client').map(({ number }) => number);
