import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { handleFrame } from './handlers.ts';
import { Inbox } from './inbox.ts';
import { Player, players } from './player.ts';

/** Milliseconds without a message after which a connection is closed. A hidden page may send nothing for a minute. */
const IDLE_TIMEOUT_MS = 180_000;
/** Largest size of a WebSocket frame in bytes. */
const MAX_FRAME_BYTES = 1_000_000;

/** Connections of players to the game server, at `/game/<index of the server>`. */
export class Connections {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });

  open(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, stream, head, acceptConnection);
  }

  close(): void {
    for (const socket of this.sockets.clients) socket.terminate();
  }
}

function acceptConnection(socket: WebSocket): void {
  const player = new Player(socket);
  players.add(player);
  const silence = setTimeout(() => player.kick(), IDLE_TIMEOUT_MS);
  const guard = (work: () => void) => {
    try {
      work();
    } catch (error) {
      console.error(`Closing a connection: ${(error as Error).message}`);
      inbox.empty();
      player.kick();
    }
  };
  const inbox = new Inbox((request) => guard(() => handleFrame(player, request)));
  socket.on('message', (data: Buffer) => {
    silence.refresh();
    guard(() => inbox.receive(data));
  });
  socket.on('pong', (data) => player.handlePong(Number(data)));
  socket.on('error', (error) => console.error(`Connection error: ${error.message}`));
  socket.on('close', () => {
    clearTimeout(silence);
    inbox.empty();
    players.delete(player);
  });
}
