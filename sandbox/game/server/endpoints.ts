/** Answers a request over HTTP. The query holds what the client sends along. */
type Endpoint = (query: URLSearchParams) => Answer | Promise<Answer>;
/** JSON, or a text in a form of its own. */
type Answer = object | string;

/** By their path after `/api/`. Each feature adds its own in its file in this folder. */
export const endpoints = new Map<string, Endpoint>();

/** What nobody knows yet succeeds with nothing, so that every screen opens from its first day. */
export const askEndpoint = async (name: string, query: URLSearchParams): Promise<Answer> =>
  (await endpoints.get(name)?.(query)) ?? { code: 0, message: '', result: {} };
