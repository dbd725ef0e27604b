import { MyLog } from '../core/my-log';
import { guard } from '../engine/report';
import { webAddress } from '../engine/touch/web-view';
import { uiServices } from '../ui/services';

type HttpMethod = 'GET' | 'POST';
type Callback<T> = (ok: boolean, data?: T) => void;

interface HttpOptions {
  /** Format in which the body of the response is read. */
  respType?: 'json' | 'text';
  /** Milliseconds until the request fails. */
  timeOut?: number;
  contentType?: string;
}

const DEFAULT_TIMEOUT_MS = 5000;
const MAX_REDIRECTS = 5;

/**
 * HTTP requests for everything that doesn't go through the game server. The callback is called once, whether the
 * request succeeds or fails.
 */
export class HttpUtils {
  static requestByGet<T = unknown>(url: string, callback?: Callback<T>, options?: HttpOptions): void {
    void request('GET', url, undefined, callback, options);
  }

  /** Sends a POST request. The address must not redirect: browsers would repeat the request as a GET. */
  static requestByPost<T = unknown>(url: string, callback?: Callback<T>, body?: string, options?: HttpOptions): void {
    void request('POST', url, body, callback, options);
  }

  /** Opens a web page beside the game: by the host app's own function if it has one, otherwise in a new tab. */
  static openWebUrl(url: string): void {
    const address = webAddress(url, globalThis.location?.href);
    if (address) (uiServices.host().openUrl ?? openTab)(address.href);
    else MyLog.error('not a web address:', withoutQuery(url));
  }
}

const openTab = (url: string) => window.open(url, '_blank', 'noopener,noreferrer');

async function request<T>(
  method: HttpMethod,
  url: string,
  body?: string,
  callback: Callback<T> = () => {},
  options: HttpOptions = {},
): Promise<void> {
  const answer = await fetchBody(method, url, body, options).catch((error: Error) => {
    MyLog.error(method, withoutQuery(url), error.name);
  });
  guard(withoutQuery(url), () => (answer ? callback(true, answer.data as T) : callback(false)));
}

async function fetchBody(
  method: HttpMethod,
  url: string,
  body: string | undefined,
  options: HttpOptions,
  redirects = 0,
) {
  const { respType = 'json', timeOut = DEFAULT_TIMEOUT_MS, contentType } = options;
  const headers = contentType ? { 'Content-Type': contentType } : undefined;
  const response = await fetch(url, { method, body, headers, signal: AbortSignal.timeout(timeOut) });
  MyLog.log(method, withoutQuery(url), response.status);
  // Most platforms follow redirects by themselves. This is for the others.
  const next = response.status === 301 && response.headers.get('Location');
  if (next && redirects < MAX_REDIRECTS) {
    return fetchBody(method, new URL(next, response.url || url).href, body, options, redirects + 1);
  }
  if (response.status !== 200) return undefined;
  const text = await response.text();
  return { data: respType === 'text' ? text : parseJson(text) };
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Removes the query from an address for the log, because tokens and account ids stand there. */
const withoutQuery = (url: string): string => url.split(/[?#]/)[0]!;
