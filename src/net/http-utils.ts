import { MyLog } from '../core/my-log';
import { guard } from '../engine/report';
import { webAddress } from '../engine/touch/web-view';
import { uiServices } from '../ui/services';

type Method = 'GET' | 'POST';
type Callback<T> = (ok: boolean, data?: T) => void;

interface Options {
  /** How the answer is read. */
  respType?: 'json' | 'text';
  /** Milliseconds. */
  timeOut?: number;
  contentType?: string;
}

const TIME_OUT = 5000;
const MOST_REDIRECTS = 5;

/** HTTP, for what doesn't go through the game server. Who asks hears of it once, however it ends. */
export class HttpUtils {
  static requestByGet<T = unknown>(url: string, callback?: Callback<T>, options?: Options): void {
    void request('GET', url, undefined, callback, options);
  }

  /** To final addresses only: a browser that is sent on makes a GET of it. */
  static requestByPost<T = unknown>(url: string, callback?: Callback<T>, body?: string, options?: Options): void {
    void request('POST', url, body, callback, options);
  }

  /** Opens a page of the web beside the game, in the way of the host. */
  static openWebUrl(url: string): void {
    const address = webAddress(url, globalThis.location?.href);
    if (address) (uiServices.host().openUrl ?? openTab)(address.href);
    else MyLog.error('no page of the web:', withoutQuery(url));
  }
}

const openTab = (url: string) => window.open(url, '_blank', 'noopener,noreferrer');

async function request<T>(
  method: Method,
  url: string,
  body?: string,
  callback: Callback<T> = () => {},
  options: Options = {},
): Promise<void> {
  const answer = await ask(method, url, body, options).catch((error: Error) => {
    MyLog.error(method, withoutQuery(url), error.name);
  });
  guard(withoutQuery(url), () => (answer ? callback(true, answer.data as T) : callback(false)));
}

async function ask(method: Method, url: string, body: string | undefined, options: Options, redirects = 0) {
  const { respType = 'json', timeOut = TIME_OUT, contentType } = options;
  const headers = contentType ? { 'Content-Type': contentType } : undefined;
  const response = await fetch(url, { method, body, headers, signal: AbortSignal.timeout(timeOut) });
  MyLog.log(method, withoutQuery(url), response.status);
  // Most platforms go on to the new address by themselves.
  const next = response.status === 301 && response.headers.get('Location');
  if (next && redirects < MOST_REDIRECTS) {
    return ask(method, new URL(next, response.url || url).href, body, options, redirects + 1);
  }
  if (response.status !== 200) return undefined;
  const text = await response.text();
  return { data: respType === 'text' ? text : parse(text) };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Tokens and account ids stand in the query, and the log must not hold them. */
const withoutQuery = (url: string): string => url.split(/[?#]/)[0]!;
