import type { Game } from './game.ts';

interface Message {
  from: 'client' | 'server';
  number: number;
  /** Of an answer. */
  code?: number;
  body?: { str?: string; id?: string };
}

/** What client and game server have said to each other since the last connection, as the server remembers it. */
export async function messagesOf(game: Game, account: string): Promise<Message[]> {
  const answer = await game.page.request.get(`/api/messages?account=${account}`);
  return ((await answer.json()) as { result: Message[] }).result;
}

/** The numbers of what the client has said. */
export const requestsOf = async (game: Game, account: string): Promise<number[]> =>
  (await messagesOf(game, account)).filter(({ from }) => from === 'client').map(({ number }) => number);
