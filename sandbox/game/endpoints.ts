/** Answers a request over HTTP. The query holds what the client sends along. */
type Endpoint = (query: URLSearchParams) => object | Promise<object>;

/** By their path after `/api/`. Each feature adds its own in its file in this folder. */
export const endpoints = new Map<string, Endpoint>();

/** What nobody knows yet succeeds with nothing, so that every screen opens from its first day. */
export const askEndpoint = async (name: string, query: URLSearchParams): Promise<object> =>
  (await endpoints.get(name)?.(query)) ?? { code: 0, message: '', result: {} };
