import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { type AnswerFrame, HEARTBEAT_NUMBER, readAnswer, readTime, writeRequest } from './frames';
import { MySocket, socketAddress } from './my-socket';

/** Milliseconds until an attempt to connect fails, and between two heartbeats. */
const OPEN_TIMEOUT_MS = 10_000;
const HEARTBEAT_INTERVAL_MS = 2000;
/**
 * Number of heartbeats without any message from the server after which the player is told, and after which the
 * connection counts as lost.
 */
const HEARTBEATS_UNTIL_SILENT = 1;
const HEARTBEATS_UNTIL_LOST = 22;
/**
 * Number of heartbeats that are left for an answer after the device has changed its network or slept: the connection
 * may have died unnoticed.
 */
const HEARTBEATS_LEFT_AFTER_NETWORK_CHANGE = 3;

interface ConnectionCallbacks {
  data: (frame: AnswerFrame) => void;
  /** Called when the heartbeat with this sequence has come back. */
  beat: (sequence: number) => void;
  /** Called when the connection has ended, unless it was closed by `close`. */
  lost: (wasClosedByServer: boolean) => void;
}

/** Opens the connection to a game server, sends heartbeats, and notices when the connection is lost. */
export class SocketManager {
  private socket?: MySocket;
  private sequence = 0;
  private unansweredBeats = 0;
  /** Times at which heartbeats without an answer were sent, by sequence. */
  private readonly beats = new Map<number, number>();
  /** Whether the server has answered a heartbeat. If it doesn't know heartbeats, its silence means nothing. */
  private answersHeartbeats = false;
  /**
   * Whether the server sends the sequence of a request back. Otherwise only the order tells what an answer belongs to.
   */
  echoes = false;
  private heartbeatTimer?: ReturnType<typeof setInterval>;
  /** Whether nothing comes from the server at the moment. */
  isSilent = false;
  private finishOpening?: () => void;
  private stopListeningForReturn?: () => void;

  constructor(private readonly reports: ConnectionCallbacks) {}

  /** Whether something can be sent. */
  get isOpen(): boolean {
    return this.heartbeatTimer !== undefined;
  }

  /** Returns whether the connection could be opened. */
  open(ip: string): Promise<boolean> {
    this.close();
    return new Promise<boolean>((resolve) => {
      const limit = setTimeout(() => this.close(), OPEN_TIMEOUT_MS);
      this.finishOpening = () => {
        clearTimeout(limit);
        resolve(this.isOpen);
      };
      this.socket = new MySocket(socketAddress(ip), {
        open: () => this.startHeartbeats(),
        data: (frame) => this.handleFrame(frame),
        close: (wasClosedByServer) => (this.isOpen ? this.closeAsLost(wasClosedByServer) : this.close()),
      });
    }).catch((error) => {
      MyLog.error(`"${ip}" isn't the address of a game server:`, error);
      this.close();
      return false;
    });
  }

  /** Returns the sequence of the message, which its answer repeats. */
  send(number: number, body: Uint8Array): number {
    const sequence = ++this.sequence;
    this.socket?.send(writeRequest({ number, sequence, body }));
    return sequence;
  }

  close(): void {
    clearInterval(this.heartbeatTimer);
    this.heartbeatTimer = undefined;
    globalThis.removeEventListener?.('offline', this.onOffline);
    globalThis.removeEventListener?.('online', this.expectLoss);
    this.stopListeningForReturn?.();
    this.socket?.close();
    this.socket = undefined;
    this.isSilent = false;
    this.endOpenAttempt();
  }

  closeAsLost(wasClosedByServer = false): void {
    this.close();
    this.reports.lost(wasClosedByServer);
  }

  private startHeartbeats(): void {
    this.sequence = this.unansweredBeats = 0;
    this.answersHeartbeats = this.echoes = false;
    this.beats.clear();
    this.heartbeatTimer = setInterval(() => this.sendHeartbeat(), HEARTBEAT_INTERVAL_MS);
    globalThis.addEventListener?.('offline', this.onOffline);
    globalThis.addEventListener?.('online', this.expectLoss);
    this.stopListeningForReturn = EventCenter.instance.on(
      EventType.GAME_ENTER_BG_CHANGE,
      (isInBackground) => !isInBackground && this.expectLoss(),
    );
    this.sendHeartbeat();
    this.endOpenAttempt();
  }

  private endOpenAttempt(): void {
    this.finishOpening?.();
    this.finishOpening = undefined;
  }

  private sendHeartbeat(): void {
    if (this.unansweredBeats === HEARTBEATS_UNTIL_LOST) {
      this.closeAsLost();
      return;
    }
    if (this.answersHeartbeats && this.unansweredBeats++ >= HEARTBEATS_UNTIL_SILENT) this.isSilent = true;
    this.beats.set(this.send(HEARTBEAT_NUMBER, new Uint8Array()), SvrTimeUtils.clientTime);
  }

  private readonly onOffline = (): void => {
    this.isSilent = true;
  };

  private readonly expectLoss = (): void => {
    this.unansweredBeats = Math.max(this.unansweredBeats, HEARTBEATS_UNTIL_LOST - HEARTBEATS_LEFT_AFTER_NETWORK_CHANGE);
  };

  private handleFrame(bytes: unknown): void {
    const frame = readAnswer(bytes);
    const time = frame?.number === HEARTBEAT_NUMBER && frame.code === 0 ? readTime(frame.body) : 0;
    if (!frame || time === undefined) {
      MyLog.error(`unreadable frame: ${bytes instanceof ArrayBuffer ? `${bytes.byteLength} bytes` : 'text'}`);
      return;
    }
    this.unansweredBeats = 0;
    this.isSilent = false;
    this.echoes ||= frame.sequence > 0;
    if (frame.number !== HEARTBEAT_NUMBER) this.reports.data(frame);
    else if (frame.code === 0) this.handleHeartbeat(frame.sequence, time);
  }

  /**
   * Compares the clocks. A heartbeat that wasn't requested means that the server's clock was changed, so its time is
   * taken over.
   */
  private handleHeartbeat(sequence: number, time: number): void {
    this.answersHeartbeats = true;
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
