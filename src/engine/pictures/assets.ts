import { ImageSource, Texture, type TextureSource } from 'pixi.js';
import { guard, report } from '../report';
import { readAstc } from './astc';
import { decodePicture } from './decode';
import { DownloadRank, queueDownload } from './download-queue';

/**
 * Keeps an asset in memory for one user, until `release` is called. If the last user releases the asset before it has
 * arrived, the download is cancelled.
 */
export interface AssetHold {
  release(): void;
}

interface AssetUser<T> {
  onReady: (value: T) => void;
  onFail: (error: unknown) => void;
}

interface Asset<T> {
  readonly users: Set<AssetUser<T>>;
  readonly request: AbortController;
  value?: T;
}

/**
 * Cache for assets of one kind, by their address. All users of an address share the asset and its download. An asset
 * without users stays until `free` is called, as it may soon be needed again.
 */
export class AssetCache<T> {
  private readonly assets = new Map<string, Asset<T>>();

  constructor(
    private readonly fetch: (address: string, signal: AbortSignal, patience?: DownloadOptions) => Promise<T>,
    private readonly dispose: (value: T) => void = () => {},
  ) {}

  /**
   * Calls `onReady` at once if the asset is there already. After a failure `onFail` is called for all users of the
   * asset, and the next call tries again.
   */
  load(
    address: string,
    onReady: (value: T) => void,
    onFail: (error: unknown) => void = (error) => report('assets', error),
    patience?: DownloadOptions,
  ): AssetHold {
    const asset = this.assets.get(address) ?? this.startDownload(address, patience);
    const user = { onReady, onFail };
    asset.users.add(user);
    if (asset.value !== undefined) this.passTo(asset.value, user);
    return { release: () => this.release(address, asset, user) };
  }

  /** Whether `load` would call `onReady` at once. */
  has(address: string): boolean {
    return this.find(address) !== undefined;
  }

  /**
   * Returns an asset that has arrived. The caller doesn't become a user of the asset, which may be freed at any time.
   */
  find(address: string): T | undefined {
    return this.assets.get(address)?.value;
  }

  /** Addresses of the assets without users, the longest unused first. */
  unusedAddresses(): string[] {
    return [...this.assets].filter(([, { value, users }]) => value !== undefined && !users.size).map(([at]) => at);
  }

  /** Removes an asset from memory, unless it has users. Returns whether that was done. */
  free(address: string): boolean {
    const asset = this.assets.get(address);
    if (asset?.value === undefined || asset.users.size) return false;
    this.assets.delete(address);
    this.dispose(asset.value);
    return true;
  }

  private startDownload(address: string, patience?: DownloadOptions): Asset<T> {
    const asset: Asset<T> = { users: new Set(), request: new AbortController() };
    this.assets.set(address, asset);
    this.fetch(address, asset.request.signal, patience).then(
      (value) => this.setValue(asset, value),
      (error) => this.handleFailure(address, asset, error),
    );
    return asset;
  }

  private setValue(asset: Asset<T>, value: T): void {
    // All users have released the asset meanwhile.
    if (asset.request.signal.aborted) this.dispose(value);
    else asset.value = value;
    for (const user of asset.users) this.passTo(value, user);
  }

  private handleFailure(address: string, asset: Asset<T>, error: unknown): void {
    if (asset.request.signal.aborted) return;
    this.assets.delete(address);
    for (const { onFail } of asset.users) guard('assets', () => onFail(error));
  }

  private passTo(value: T, { onReady }: AssetUser<T>): void {
    guard('assets', () => onReady(value));
  }

  private release(address: string, asset: Asset<T>, user: AssetUser<T>): void {
    if (!asset.users.delete(user) || asset.users.size || this.assets.get(address) !== asset) return;
    this.assets.delete(address);
    if (asset.value === undefined) asset.request.abort();
    else this.assets.set(address, asset);
  }
}

export interface DownloadOptions {
  /**
   * Number of failures after which the download is given up. By default it is repeated until nobody needs the file any
   * more.
   */
  attempts?: number;
  /** `reload` downloads the file again, even if the browser has cached it. */
  cache?: RequestCache;
  /**
   * Milliseconds in which the whole file has to arrive after its first part. With this limit the page reads the file in
   * one piece, which is four times as fast for a large file as reading it in parts.
   */
  wholeIn?: number;
  /** Downloads with a better rank go first. */
  rank?: DownloadRank;
}

/** Milliseconds without any data after which a download counts as broken off. */
const SILENCE_TIMEOUT_MS = 20_000;
const MAX_RETRY_DELAY_MS = 15_000;

/** An error for which trying again is useless, because the server has refused the request. */
class PermanentError extends Error {}

/** Downloads a whole file. After a broken connection or an error of the server it tries again, with growing delays. */
export async function fetchFile(
  address: string,
  signal: AbortSignal,
  { attempts = Number.POSITIVE_INFINITY, ...how }: DownloadOptions = {},
): Promise<ArrayBuffer> {
  for (let failures = 0; ; ) {
    try {
      const file = await downloadOnce(address, signal, how);
      if (file) return file;
    } catch (error) {
      if (signal.aborted || error instanceof PermanentError || ++failures >= attempts) throw error;
      await waitToRetry(Math.min(1000 * 2 ** (failures - 1), MAX_RETRY_DELAY_MS), signal);
    }
  }
}

/** Downloads a file once. Returns undefined if it was interrupted for a more urgent one. */
async function downloadOnce(
  address: string,
  signal: AbortSignal,
  { cache, wholeIn, rank = DownloadRank.page }: DownloadOptions,
): Promise<ArrayBuffer | undefined> {
  signal.throwIfAborted();
  const request = new AbortController();
  const turn = queueDownload(rank, () => request.abort());
  const giveUp = () => {
    request.abort(signal.reason);
    turn.end();
  };
  let silence: ReturnType<typeof setTimeout> | undefined;
  const listen = (time = SILENCE_TIMEOUT_MS) => {
    clearTimeout(silence);
    silence = setTimeout(() => request.abort(new Error(`${address}: no answer`)), time);
  };
  signal.addEventListener('abort', giveUp);
  try {
    if (turn.wait) await turn.wait;
    signal.throwIfAborted();
    listen();
    const answer = await fetch(address, { signal: request.signal, cache });
    turn.handleData(wholeIn);
    const { ok, status, statusText, body } = answer;
    if (!ok) throw new (status < 500 ? PermanentError : Error)(`${address}: ${status} ${statusText}`);
    if (wholeIn) {
      listen(wholeIn);
      return await (await answer.blob()).arrayBuffer();
    }
    const parts: Uint8Array[] = [];
    const reader = body?.getReader();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      listen();
      turn.handleData();
      parts.push(part.value);
    }
    return joinBytes(parts);
  } catch (error) {
    if (turn.wasInterrupted) return undefined;
    throw error;
  } finally {
    turn.end();
    clearTimeout(silence);
    signal.removeEventListener('abort', giveUp);
  }
}

function joinBytes(parts: readonly Uint8Array[]): ArrayBuffer {
  const whole = new Uint8Array(parts.reduce((size, { length }) => size + length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole.buffer;
}

/**
 * Waits before the next attempt. The random part keeps clients from sending all requests at once to a server that has
 * just come back.
 */
function waitToRetry(longest: number, signal: AbortSignal): Promise<void> {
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

export const fetchText = async (address: string, signal: AbortSignal, patience?: DownloadOptions): Promise<string> =>
  new TextDecoder().decode(await fetchFile(address, signal, patience));

export const fetchJson = async (...request: Parameters<typeof fetchText>): Promise<unknown> =>
  JSON.parse(await fetchText(...request));

let liveTextures = 0;

/** Number of downloaded pictures in memory. Tests check that opening and closing a view doesn't change it. */
export const textureCount = (): number => liveTextures;

export async function fetchTexture(address: string, signal: AbortSignal, patience?: DownloadOptions): Promise<Texture> {
  const file = await fetchFile(address, signal, patience);
  // The file may be damaged, or the browser was out of memory.
  const source = await decodeTexture(address, file).catch(async () =>
    decodeTexture(address, await fetchFile(address, signal, { ...patience, cache: 'reload' })),
  );
  source.label = address;
  liveTextures++;
  source.once('destroy', () => liveTextures--);
  return new Texture({ source });
}

async function decodeTexture(address: string, file: ArrayBuffer): Promise<TextureSource> {
  const packed = address.includes('.astc') ? readAstc(file) : undefined;
  if (packed) return packed;
  const picture = await decodePicture(file);
  const source = new ImageSource({ resource: picture });
  source.once('destroy', () => picture.close());
  return source;
}

export const textures = new AssetCache(fetchTexture, (texture) => texture.destroy(true));
export const textFiles = new AssetCache(fetchText);
