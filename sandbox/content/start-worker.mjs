// Lets this process import TypeScript files.
import { register } from 'tsx/esm/api';

register();
await import('./worker.ts');
