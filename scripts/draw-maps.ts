import { availableParallelism } from 'node:os';
import { Delivery } from '../sandbox/content/delivery.ts';

/** Draws all maps that aren't drawn yet: else each process that tests a world would do so by itself. */
const content = new Delivery(availableParallelism());
await content.open(false);
await content.maps;
await content.close();
