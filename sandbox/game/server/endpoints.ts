/** Function that answers an HTTP request. `query` holds the request's parameters. */
type Endpoint = (query: URLSearchParams) => Answer | Promise<Answer>;
/** Body of an HTTP answer. Objects are sent as JSON, strings without a change. */
type Answer = object | string;

/** Endpoints by their path after `/api/`. Each feature adds its own endpoints. */
export const endpoints = new Map<string, Endpoint>();

/**
 * Answers a request to `/api/<name>`. Unknown endpoints succeed with an empty result, so that every screen opens before
 * its server part exists.
 */
export const callEndpoint = async (name: string, query: URLSearchParams): Promise<Answer> =>
  (await endpoints.get(name)?.(query)) ?? { code: 0, message: '', result: {} };
