import { ImageSource, Texture, type TextureSource } from 'pixi.js';
import { guard, report } from '../report';
import { readAstc } from './astc';
import { decode } from './decode';
import { Rank, takeTurn } from './line';

/** One user's share of an asset. Giving it back before the asset has arrived cancels the wish for it. */
export interface Hold {
  release(): void;
}

interface User<T> {
  onReady: (value: T) => void;
  onFail: (error: unknown) => void;
}

interface Asset<T> {
  readonly users: Set<User<T>>;
  readonly request: AbortController;
  value?: T;
}

/**
 * Things of one kind by their address. All who want the same one share it and its request. What nobody holds any more
 * stays until `free` is called for it, so that it needn't be fetched again when it is soon wanted again.
 */
export class AssetCache<T> {
  private readonly assets = new Map<string, Asset<T>>();

  constructor(
    private readonly fetch: (address: string, signal: AbortSignal, patience?: Patience) => Promise<T>,
    private readonly dispose: (value: T) => void = () => {},
  ) {}

  /** Answers within the call when the asset is there already. A failure is told to each user once and not kept. */
  load(
    address: string,
    onReady: (value: T) => void,
    onFail: (error: unknown) => void = (error) => report('assets', error),
    patience?: Patience,
  ): Hold {
    const asset = this.assets.get(address) ?? this.request(address, patience);
    const user = { onReady, onFail };
    asset.users.add(user);
    if (asset.value !== undefined) this.hand(asset.value, user);
    return { release: () => this.release(address, asset, user) };
  }

  /** Whether `load` answers within the call. */
  has(address: string): boolean {
    return this.find(address) !== undefined;
  }

  /** What has arrived, without a share in it. */
  find(address: string): T | undefined {
    return this.assets.get(address)?.value;
  }

  /** The addresses of what has arrived and nobody holds, the longest unused first. */
  unused(): string[] {
    return [...this.assets].filter(([, { value, users }]) => value !== undefined && !users.size).map(([at]) => at);
  }

  /** Lets go of an asset, unless somebody holds it. */
  free(address: string): boolean {
    const asset = this.assets.get(address);
    if (asset?.value === undefined || asset.users.size) return false;
    this.assets.delete(address);
    this.dispose(asset.value);
    return true;
  }

  private request(address: string, patience?: Patience): Asset<T> {
    const asset: Asset<T> = { users: new Set(), request: new AbortController() };
    this.assets.set(address, asset);
    this.fetch(address, asset.request.signal, patience).then(
      (value) => this.arrive(asset, value),
      (error) => this.fail(address, asset, error),
    );
    return asset;
  }

  private arrive(asset: Asset<T>, value: T): void {
    // Nobody waits for it any more.
    if (asset.request.signal.aborted) this.dispose(value);
    else asset.value = value;
    for (const user of asset.users) this.hand(value, user);
  }

  private fail(address: string, asset: Asset<T>, error: unknown): void {
    if (asset.request.signal.aborted) return;
    this.assets.delete(address);
    for (const { onFail } of asset.users) guard('assets', () => onFail(error));
  }

  private hand(value: T, { onReady }: User<T>): void {
    guard('assets', () => onReady(value));
  }

  private release(address: string, asset: Asset<T>, user: User<T>): void {
    if (!asset.users.delete(user) || asset.users.size || this.assets.get(address) !== asset) return;
    this.assets.delete(address);
    if (asset.value === undefined) asset.request.abort();
    else this.assets.set(address, asset);
  }
}

export interface Patience {
  /** It is given up after so many failures. Otherwise it is asked for until nobody wants it any more. */
  attempts?: number;
  /** `reload` asks the server, whatever the browser has kept. */
  cache?: RequestCache;
  /**
   * Milliseconds in which it has to come whole, once it has begun. The browser keeps a large file together until then: in
   * parts it would take the page four times as long to read.
   */
  wholeIn?: number;
  /** Whoever has a better one goes first. */
  rank?: Rank;
}

/** Milliseconds without a byte after which an answer counts as broken off. */
const SILENCE = 20_000;
const LONGEST_PAUSE = 15_000;

/** The server has answered: asking again would change nothing. */
class Refusal extends Error {}

/** A whole file. What breaks off, or fails on the server's side, is asked for again after pauses that grow. */
export async function fetchFile(
  address: string,
  signal: AbortSignal,
  { attempts = Number.POSITIVE_INFINITY, ...how }: Patience = {},
): Promise<ArrayBuffer> {
  for (let failures = 0; ; ) {
    try {
      const file = await receive(address, signal, how);
      if (file) return file;
    } catch (error) {
      if (signal.aborted || error instanceof Refusal || ++failures >= attempts) throw error;
      await pause(Math.min(1000 * 2 ** (failures - 1), LONGEST_PAUSE), signal);
    }
  }
}

/** Nothing when it had to make room for others. */
async function receive(
  address: string,
  signal: AbortSignal,
  { cache, wholeIn, rank = Rank.page }: Patience,
): Promise<ArrayBuffer | undefined> {
  signal.throwIfAborted();
  const request = new AbortController();
  const turn = takeTurn(rank, () => request.abort());
  const giveUp = () => {
    request.abort(signal.reason);
    turn.end();
  };
  let silence: ReturnType<typeof setTimeout> | undefined;
  const listen = (time = SILENCE) => {
    clearTimeout(silence);
    silence = setTimeout(() => request.abort(new Error(`${address}: no answer`)), time);
  };
  signal.addEventListener('abort', giveUp);
  try {
    if (turn.wait) await turn.wait;
    signal.throwIfAborted();
    listen();
    const answer = await fetch(address, { signal: request.signal, cache });
    turn.arrive(wholeIn);
    const { ok, status, statusText, body } = answer;
    if (!ok) throw new (status < 500 ? Refusal : Error)(`${address}: ${status} ${statusText}`);
    if (wholeIn) {
      listen(wholeIn);
      return await (await answer.blob()).arrayBuffer();
    }
    const parts: Uint8Array[] = [];
    const reader = body?.getReader();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      listen();
      turn.arrive();
      parts.push(part.value);
    }
    return join(parts);
  } catch (error) {
    if (turn.hasGivenWay) return undefined;
    throw error;
  } finally {
    turn.end();
    clearTimeout(silence);
    signal.removeEventListener('abort', giveUp);
  }
}

function join(parts: readonly Uint8Array[]): ArrayBuffer {
  const whole = new Uint8Array(parts.reduce((size, { length }) => size + length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole.buffer;
}

/** A little shorter by chance, so that a server that comes back isn't met by everything at once. */
function pause(longest: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      signal.removeEventListener('abort', end);
      resolve();
    };
    const timer = setTimeout(end, longest * (1 - Math.random() / 4));
    signal.addEventListener('abort', end);
  });
}

export const fetchText = async (address: string, signal: AbortSignal, patience?: Patience): Promise<string> =>
  new TextDecoder().decode(await fetchFile(address, signal, patience));

export const fetchJson = async (...request: Parameters<typeof fetchText>): Promise<unknown> =>
  JSON.parse(await fetchText(...request));

let live = 0;

/** How many fetched pictures are in memory: whoever opens and closes something leaves it as it was. */
export const textureCount = (): number => live;

export async function fetchTexture(address: string, signal: AbortSignal, patience?: Patience): Promise<Texture> {
  const file = await fetchFile(address, signal, patience);
  // It may have come damaged, or the browser had no memory left for it.
  const source = await read(address, file).catch(async () =>
    read(address, await fetchFile(address, signal, { ...patience, cache: 'reload' })),
  );
  source.label = address;
  live++;
  source.once('destroy', () => live--);
  return new Texture({ source });
}

async function read(address: string, file: ArrayBuffer): Promise<TextureSource> {
  const packed = address.includes('.astc') ? readAstc(file) : undefined;
  if (packed) return packed;
  const picture = await decode(file);
  const source = new ImageSource({ resource: picture });
  source.once('destroy', () => picture.close());
  return source;
}

export const textures = new AssetCache(fetchTexture, (texture) => texture.destroy(true));
export const texts = new AssetCache(fetchText);
