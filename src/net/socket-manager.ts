import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { type AnswerFrame, HEARTBEAT, readAnswer, readTime, writeRequest } from './frames';
import { MySocket, socketAddress } from './my-socket';

/** Milliseconds until an opening has failed, and between two heartbeats. */
const OPENING = 10_000;
const BEAT = 2000;
/** After so many heartbeats in which nothing was heard the player should know, and then nobody is there any more. */
const SILENT = 1;
const GONE = 22;
/** So many are enough when the device has another network, or has slept: the line may have died unseen. */
const DOUBTFUL = 3;

interface Reports {
  data: (frame: AnswerFrame) => void;
  /** The heartbeat of that sequence has come back. */
  beat: (sequence: number) => void;
  /** It has ended, and not because it was closed here. */
  lost: (wasSentAway: boolean) => void;
}

/** Opens the connection to a game server, and notices when it is gone. */
export class SocketManager {
  private socket?: MySocket;
  private sequence = 0;
  private unheard = 0;
  /** When the heartbeats on their way were sent, by their sequence. */
  private readonly beats = new Map<number, number>();
  /** The server has answered a heartbeat. One that doesn't know them may be silent for as long as it likes. */
  private hasPulse = false;
  /** The server sends the sequence of a request back. Without that only the order tells what it answers. */
  echoes = false;
  private heart?: ReturnType<typeof setInterval>;
  /** Nothing comes from the server at the moment. */
  isSilent = false;
  private stopOpening?: () => void;
  private endReturns?: () => void;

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
        close: (wasSentAway) => (this.isOpen ? this.lose(wasSentAway) : this.close()),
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
    globalThis.removeEventListener?.('offline', this.onOffline);
    globalThis.removeEventListener?.('online', this.doubt);
    this.endReturns?.();
    this.socket?.close();
    this.socket = undefined;
    this.isSilent = false;
    this.endOpening();
  }

  lose(wasSentAway = false): void {
    this.close();
    this.reports.lost(wasSentAway);
  }

  private begin(): void {
    this.sequence = this.unheard = 0;
    this.hasPulse = this.echoes = false;
    this.beats.clear();
    this.heart = setInterval(() => this.beat(), BEAT);
    globalThis.addEventListener?.('offline', this.onOffline);
    globalThis.addEventListener?.('online', this.doubt);
    this.endReturns = EventCenter.instance.on(
      EventType.GAME_ENTER_BG_CHANGE,
      (isInBackground) => !isInBackground && this.doubt(),
    );
    this.beat();
    this.endOpening();
  }

  private endOpening(): void {
    this.stopOpening?.();
    this.stopOpening = undefined;
  }

  private beat(): void {
    if (this.unheard === GONE) {
      this.lose();
      return;
    }
    if (this.hasPulse && this.unheard++ >= SILENT) this.isSilent = true;
    this.beats.set(this.send(HEARTBEAT, new Uint8Array()), SvrTimeUtils.clientTime);
  }

  private readonly onOffline = (): void => {
    this.isSilent = true;
  };

  private readonly doubt = (): void => {
    this.unheard = Math.max(this.unheard, GONE - DOUBTFUL);
  };

  private receive(bytes: unknown): void {
    const frame = readAnswer(bytes);
    const time = frame?.number === HEARTBEAT && frame.code === 0 ? readTime(frame.body) : 0;
    if (!frame || time === undefined) {
      MyLog.error(`a frame of ${bytes instanceof ArrayBuffer ? `${bytes.byteLength} bytes` : 'text'} is no message`);
      return;
    }
    this.unheard = 0;
    this.isSilent = false;
    this.echoes ||= frame.sequence > 0;
    if (frame.number !== HEARTBEAT) this.reports.data(frame);
    else if (frame.code === 0) this.onBeat(frame.sequence, time);
  }

  /** A time that nobody asked for is another one from now on. */
  private onBeat(sequence: number, time: number): void {
    this.hasPulse = true;
    const asked = this.echoes ? sequence : (this.beats.keys().next().value ?? 0);
    const askedAt = this.beats.get(asked);
    if (askedAt === undefined) SvrTimeUtils.setServerTime(time);
    else {
      SvrTimeUtils.compareServerTime(time, askedAt);
      this.reports.beat(asked);
    }
    this.beats.delete(asked);
  }
}
