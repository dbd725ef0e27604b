import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';

/** The players' connections to the game server, at `/game/<index of the server>`. */
export class Connections {
  private readonly sockets = new WebSocketServer({ noServer: true });

  open(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, stream, head, welcome);
  }

  close(): void {
    for (const socket of this.sockets.clients) socket.terminate();
  }
}

function welcome(socket: WebSocket): void {
  socket.on('error', (error) => console.error(`A connection broke: ${error.message}`));
  // Requests arrive here: socket.on('message', …).
  socket.send('connected');
}
