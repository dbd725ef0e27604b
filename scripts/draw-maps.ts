import { availableParallelism, constants, setPriority } from 'node:os';
import { Delivery } from '../sandbox/content/delivery.ts';

// All maps that aren't drawn yet: else each process that tests a world would do so by itself.

// Whoever reads the code meanwhile has only one thread.
setPriority(constants.priority.PRIORITY_BELOW_NORMAL);
// To open a desk takes as long as to draw ten maps.
const content = new Delivery(Math.ceil(availableParallelism() / 2));
await content.open(false);
await content.maps;
await content.close();
