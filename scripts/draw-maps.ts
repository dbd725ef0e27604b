import { availableParallelism, constants, setPriority } from 'node:os';
import { Delivery } from '../sandbox/content/delivery.ts';

// Draws all maps that aren't cached yet. Otherwise each process that tests a world would draw them itself.

// Drawing has a low priority, as the process that loads the code meanwhile has only one thread.
setPriority(constants.priority.PRIORITY_BELOW_NORMAL);
// Uses fewer workers than cores, as starting a worker takes as long as drawing ten maps.
const content = new Delivery(Math.ceil(availableParallelism() / 2));
await content.open(false);
await content.maps;
await content.close();
