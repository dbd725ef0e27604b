import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { sendText } from '../answers.ts';
import { compress, compressInBackground } from '../compress.ts';
import { cacheKeyOf, type DrawnFiles, type DrawRequest, isUpToDate, parseDrawRequest } from './artists.ts';
import { cacheControlOf, findConfiguration } from './configuration.ts';
import { drawAllCells, drawEntryTilesAhead, drawMapsAhead } from './maps.ts';
import { Store } from './store.ts';
import { Studio } from './studio.ts';

const CONTENT_TYPES: Readonly<Record<string, string>> = {
  bin: 'application/octet-stream',
  json: 'application/json',
  jpg: 'image/jpeg',
  atlas: 'text/plain; charset=utf-8',
  png: 'image/webp',
  wav: 'audio/wav',
};
/** File types that are compressed for transfer. All others are compressed formats. */
const COMPRESSED_TYPES: readonly string[] = ['json', 'atlas'];
const MAX_DELAY_MS = 10_000;
/** Cache header of drawings. Players keep them for a day; developers always see their latest changes. */
const CACHE_CONTROL = process.env.CLIENT ? 'max-age=86400' : 'no-cache';
/** Files of the whole town, which takes some seconds to draw. */
const TOWN_FILES = ['houses.png', 'ground.jpg', 'houses_m.png', 'ground_m.jpg'].map(
  (name) => `remote_res/town/${name}`,
);
/** Suffix of folder names in the overseas edition. The content is the same. */
const OVERSEAS_SUFFIX = '_haiwai';

/** Stands in for the CDN: draws requested files, or takes them from the cache. */
export class Delivery {
  private readonly store = new Store();
  private readonly studio: Studio;
  /** Resolves when the cells of all maps are drawn. */
  maps?: Promise<void>;

  constructor(maxProcesses?: number) {
    this.studio = new Studio(maxProcesses);
  }

  close = () => this.studio.close();

  /**
   * Opens the cache and draws the cells of all maps. With `hasPlayers` also draws what players see first of each map.
   */
  async open(hasPlayers: boolean): Promise<void> {
    await this.store.open(isUpToDate);
    const draw = (path: string) => this.draw(parseDrawRequest(path)!);
    this.maps = hasPlayers ? drawMapsAhead(draw) : drawAllCells(draw);
    if (!hasPlayers) return;
    void this.maps.then(() => drawEntryTilesAhead(draw));
    for (const path of TOWN_FILES) draw(path).catch(({ message }: Error) => console.error(message));
  }

  /**
   * Answers a request for a file. `?delay=800` delays the answer by 800 ms, to test slow connections. Names with
   * `missing_` are never found.
   */
  async answer(
    address: string,
    query: URLSearchParams,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const delay = Math.min(Number(query.get('delay')), MAX_DELAY_MS);
    if (delay > 0) await wait(delay, undefined, { ref: false });

    const path = address.replace(OVERSEAS_SUFFIX, '');
    const configuration = await findConfiguration(path);
    if (configuration) {
      if (typeof configuration !== 'string') compressInBackground(configuration);
      const body = await compress(configuration, request, response);
      response.writeHead(200, { 'Cache-Control': cacheControlOf(path) }).end(body);
      return;
    }
    const drawing = /(^|\/)missing_/.test(path) ? undefined : parseDrawRequest(path);
    if (!drawing) return sendText(response, 404, 'not found');

    const headers = { 'Cache-Control': CACHE_CONTROL, ETag: `"${cacheKeyOf(drawing)}"` };
    if (request.headers['if-none-match'] === headers.ETag) {
      response.writeHead(304, headers).end();
      return;
    }
    const files = await this.draw(drawing);
    const file = drawing.file || Object.keys(files)[0]!;
    response.setHeader('Content-Type', CONTENT_TYPES[file]!);
    const body = COMPRESSED_TYPES.includes(file) ? await compress(files[file]!, request, response) : files[file];
    response.writeHead(200, headers).end(body);
  }

  /** Draws files, or takes them from the cache. */
  draw(drawing: DrawRequest): Promise<DrawnFiles> {
    return this.store.get(cacheKeyOf(drawing), () => this.studio.draw(drawing));
  }
}
