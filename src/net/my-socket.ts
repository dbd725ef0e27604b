import { MyLog } from '../core/my-log';

interface SocketCallbacks {
  open: () => void;
  /** Called for each frame: with bytes, or with a text. */
  data: (frame: unknown) => void;
  /**
   * Called when the connection has ended, or couldn't be opened. It was closed by the server if a closing frame has
   * come.
   */
  close: (wasClosedByServer: boolean) => void;
}

/** WebSocket of the platform, for binary frames. */
export class MySocket {
  private readonly socket: WebSocket;

  constructor(address: string, { open, data, close }: SocketCallbacks) {
    this.socket = new WebSocket(address);
    this.socket.binaryType = 'arraybuffer';
    this.socket.onopen = open;
    this.socket.onmessage = (event: MessageEvent<unknown>) => data(event.data);
    this.socket.onclose = ({ wasClean }) => close(wasClean);
    this.socket.onerror = () => MyLog.log('the connection failed');
  }

  send(frame: Uint8Array<ArrayBuffer>): void {
    this.socket.send(frame);
  }

  /** Closes the connection. None of the callbacks is called after that. */
  close(): void {
    this.socket.onopen = this.socket.onmessage = this.socket.onclose = null;
    this.socket.close();
  }
}

/**
 * Address of a WebSocket. `/game/1` is a path on the server of the page, `game.test:99` another server. Both use `wss:`
 * if the page uses `https:`.
 */
export function socketAddress(ip: string, page = globalThis.location?.href): string {
  const url = new URL(ip.replace(/^(?=\w)(?!\w+:\/\/)/, '//'), page);
  url.protocol = url.protocol.replace('http', 'ws');
  return url.href;
}
