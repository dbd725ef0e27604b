/*
 * Starts the sandbox server and prints its address. The server is imported inside the `try`, so an
 * error while it loads also ends in one line on stderr and exit code 1.
 */
import '../scripts/lib/node-version.mjs';
import '../scripts/lib/protocol.mjs';
import { report } from '../src/engine/report.ts';

const port = Number(process.env.PORT ?? 5173);
const host = process.env.HOST || 'localhost';

try {
  const { startServer } = await import('./server.ts');
  const { port: open } = await startServer({ port, host });
  // A request can still fail after its answer was sent: such an error must not stop the server.
  process.on('uncaughtException', (error) => report('sandbox', error));
  // A server that listens on all interfaces has no address that a browser could open, so
  // `localhost` is shown instead.
  const address = `http://${/^(0\.0\.0\.0|::)$/.test(host) ? 'localhost' : host}:${open}`;
  console.log(`Vellicorn runs at ${address}  (gallery: ${address}/gallery)`);
} catch (error) {
  console.error(explain(error));
  process.exit(1);
}

function explain(error: unknown): string {
  const { code, message } = error as NodeJS.ErrnoException;
  // With port 5173 taken, the advice is PORT=5174.
  if (code === 'EADDRINUSE')
    return `Port ${port} is taken by another program. Close it, or start with PORT=${port + 1}.`;
  return `Vellicorn can't start: ${message.replace(/\s+/g, ' ')}`;
}
