import { availableParallelism, constants, setPriority } from 'node:os';
import { Delivery } from '../sandbox/content/delivery.ts';

// All maps that aren't drawn yet: else each process that tests a world would do so by itself.

// Whoever reads the code meanwhile has only one thread.
setPriority(constants.priority.PRIORITY_BELOW_NORMAL);
const content = new Delivery(availableParallelism());
await content.open(false);
await content.maps;
await content.close();
