import { test } from 'vitest';
import { feasts } from '../src/commerce/events/feasts.ts';
import { goThrough } from './driver/feast-road.ts';
import { play } from './driver/play.ts';

/** One for each: the end of a feast has sent all that was his to whoever was there. */
const guests = ['patron', 'champion', 'rival', 'guard', 'smith', 'merchant', 'haggler', 'healer'];

test.for(feasts.map((feast, i) => [feast.name, feast, guests[i % guests.length]!] as const))(
  '%s: all that it gives can be had, and when it is over only its stall is left',
  async ([, feast, guest]) => goThrough(await play(`account=${guest}&open`), feast),
);
