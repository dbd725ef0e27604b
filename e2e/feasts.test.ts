import { test } from 'vitest';
import { feasts } from '../src/commerce/events/feasts.ts';
import { play } from './driver/play.ts';
import { playThroughEvent } from './driver/play-through-event.ts';

/**
 * One account for each seasonal event, as the end of an event sends what is unclaimed to all players who are online.
 */
const accounts = ['patron', 'champion', 'rival', 'guard', 'smith', 'merchant', 'haggler', 'healer'];

test.for(feasts.map((feast, i) => [feast.name, feast, accounts[i % accounts.length]!] as const))(
  '%s: all rewards can be claimed, and after the end only the shop is left',
  async ([, feast, guest]) => playThroughEvent(await play(`account=${guest}&open`), feast),
);
