import { MyLog } from '../core/my-log';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { type AnswerFrame, HEARTBEAT, readAnswer, readTime, writeRequest } from './frames';
import { MySocket, socketAddress } from './my-socket';

/** Milliseconds until an opening has failed, and between two heartbeats. */
const OPENING = 10_000;
const BEAT = 15_000;
/** After so many heartbeats without an answer nobody is there any more. */
const UNANSWERED = 3;

interface Reports {
  data: (frame: AnswerFrame) => void;
  /** It has ended, and not because it was closed here. */
  lost: () => void;
}

/** Opens the connection to a game server, and notices when it is gone. */
export class SocketManager {
  private socket?: MySocket;
  private sequence = 0;
  private unanswered = 0;
  private heart?: ReturnType<typeof setInterval>;
  private stopOpening?: () => void;

  constructor(private readonly reports: Reports) {}

  /** Whether something can be sent. */
  get isOpen(): boolean {
    return this.heart !== undefined;
  }

  /** Whether it succeeded. */
  open(ip: string): Promise<boolean> {
    this.close();
    return new Promise<boolean>((resolve) => {
      const limit = setTimeout(() => this.close(), OPENING);
      this.stopOpening = () => {
        clearTimeout(limit);
        resolve(this.isOpen);
      };
      this.socket = new MySocket(socketAddress(ip), {
        open: () => this.begin(),
        data: (frame) => this.receive(frame),
        close: () => (this.isOpen ? this.lose() : this.close()),
      });
    }).catch((error) => {
      MyLog.error(`"${ip}" is no address of a game server:`, error);
      this.close();
      return false;
    });
  }

  /** Gives the sequence by which the answer will be known. */
  send(number: number, body: Uint8Array): number {
    const sequence = ++this.sequence;
    this.socket?.send(writeRequest({ number, sequence, body }));
    return sequence;
  }

  close(): void {
    clearInterval(this.heart);
    this.heart = undefined;
    this.socket?.close();
    this.socket = undefined;
    this.endOpening();
  }

  lose(): void {
    this.close();
    this.reports.lost();
  }

  private begin(): void {
    this.sequence = this.unanswered = 0;
    this.heart = setInterval(() => this.beat(), BEAT);
    this.beat();
    this.endOpening();
  }

  private endOpening(): void {
    this.stopOpening?.();
    this.stopOpening = undefined;
  }

  private beat(): void {
    if (this.unanswered++ === UNANSWERED) this.lose();
    else this.send(HEARTBEAT, new Uint8Array());
  }

  private receive(bytes: ArrayBuffer): void {
    const frame = readAnswer(bytes);
    if (!frame) {
      MyLog.error(`a frame of ${bytes.byteLength} bytes is no message`);
    } else if (frame.number === HEARTBEAT) {
      this.unanswered = 0;
      SvrTimeUtils.setServerTime(readTime(frame.body));
    } else {
      this.reports.data(frame);
    }
  }
}
