import type { Game } from './game.ts';

/** What the client has said to the game server since its last connection, as the server remembers it. */
export async function requestsOf(game: Game, account: string): Promise<number[]> {
  const answer = await game.page.request.get(`/api/messages?account=${account}`);
  const { result } = (await answer.json()) as { result: { from: string; number: number }[] };
  return result.filter(({ from }) => from === 'client').map(({ number }) => number);
}
