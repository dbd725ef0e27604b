import { MyLog } from '../core/my-log';

interface Reports {
  open: () => void;
  /** Bytes, or whatever else has come. */
  data: (frame: unknown) => void;
  /** It has ended, or never opened. Only whom the server has sent away was told so. */
  close: (wasSentAway: boolean) => void;
}

/** The platform's socket, for binary frames. */
export class MySocket {
  private readonly socket: WebSocket;

  constructor(address: string, { open, data, close }: Reports) {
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

  /** It reports nothing any more. */
  close(): void {
    this.socket.onopen = this.socket.onmessage = this.socket.onclose = null;
    this.socket.close();
  }
}

/** `/game/1` is a place on the server that the page came from, `game.test:99` another one, reached as safely. */
export function socketAddress(ip: string, page = globalThis.location?.href): string {
  const url = new URL(ip.replace(/^(?=\w)(?!\w+:\/\/)/, '//'), page);
  url.protocol = url.protocol.replace('http', 'ws');
  return url.href;
}
