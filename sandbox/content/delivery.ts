import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { sendText } from '../answers.ts';
import { pack, packWell } from '../packing.ts';
import { type Files, isUpToDate, keyOf, type Order, readOrder } from './artists.ts';
import { cachingOf, findConfiguration } from './configuration.ts';
import { drawAllCells, drawEntriesAhead, drawMapsAhead } from './maps.ts';
import { Store } from './store.ts';
import { Studio } from './studio.ts';

const TYPES: Readonly<Record<string, string>> = {
  bin: 'application/octet-stream',
  json: 'application/json',
  jpg: 'image/jpeg',
  atlas: 'text/plain; charset=utf-8',
  png: 'image/webp',
  wav: 'audio/wav',
};
/** All others are packed by themselves. */
const TEXTS: readonly string[] = ['json', 'atlas'];
const LONGEST_DELAY = 10_000;
/** Players needn't ask again for what they have seen today. Whoever draws wants to see what he has changed. */
const CACHING = process.env.CLIENT ? 'max-age=86400' : 'no-cache';
/** The whole town takes some seconds. */
const TOWN = ['houses.png', 'ground.jpg', 'houses_m.png', 'ground_m.jpg'].map((name) => `remote_res/town/${name}`);
/** The overseas edition has folders of its own: here they hold the same. */
const OVERSEAS = '_haiwai';

/** The content network: draws what is asked for, and remembers it. */
export class Delivery {
  private readonly store = new Store();
  private readonly studio: Studio;
  /** Kept as soon as the cells of all maps are there. */
  maps?: Promise<void>;

  constructor(mostDesks?: number) {
    this.studio = new Studio(mostDesks);
  }

  close = () => this.studio.close();

  /** With somebody about to play, also what he will see first of each map. */
  async open(hasPlayers: boolean): Promise<void> {
    await this.store.open(isUpToDate);
    const draw = (path: string) => this.draw(readOrder(path)!);
    this.maps = hasPlayers ? drawMapsAhead(draw) : drawAllCells(draw);
    if (!hasPlayers) return;
    void this.maps.then(() => drawEntriesAhead(draw));
    for (const path of TOWN) draw(path).catch(({ message }: Error) => console.error(message));
  }

  /** `?delay=800` holds an answer back, to see the game on a slow road. Names with `missing_` are never found. */
  async answer(
    address: string,
    query: URLSearchParams,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const delay = Math.min(Number(query.get('delay')), LONGEST_DELAY);
    if (delay > 0) await wait(delay, undefined, { ref: false });

    const path = address.replace(OVERSEAS, '');
    const configuration = await findConfiguration(path);
    if (configuration) {
      if (typeof configuration !== 'string') packWell(configuration);
      const body = await pack(configuration, request, response);
      response.writeHead(200, { 'Cache-Control': cachingOf(path) }).end(body);
      return;
    }
    const order = /(^|\/)missing_/.test(path) ? undefined : readOrder(path);
    if (!order) return sendText(response, 404, 'not found');

    const headers = { 'Cache-Control': CACHING, ETag: `"${keyOf(order)}"` };
    if (request.headers['if-none-match'] === headers.ETag) {
      response.writeHead(304, headers).end();
      return;
    }
    const files = await this.draw(order);
    const file = order.file || Object.keys(files)[0]!;
    response.setHeader('Content-Type', TYPES[file]!);
    const body = TEXTS.includes(file) ? await pack(files[file]!, request, response) : files[file];
    response.writeHead(200, headers).end(body);
  }

  /** Or finds what was drawn before. */
  draw(order: Order): Promise<Files> {
    return this.store.get(keyOf(order), () => this.studio.draw(order));
  }
}
