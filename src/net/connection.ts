import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { guard } from '../engine/report';
import type { AnswerFrame } from './frames';
import { MsgId, messageTitle } from './message-proto';
import { messages } from './messages';
import { ProtoUtil } from './proto-util';
import { messagesWithOwnTexts, showAnswerLost, showRefusal } from './refusals';
import { SocketManager } from './socket-manager';
import { Traffic } from './traffic';

export type Callback = (body: object | undefined, code: number) => void;

/** A request that waits for its answer. */
interface PendingRequest {
  number: number;
  callback: Callback;
  /** Called when the answer won't come any more. */
  onLost?: () => void;
  askedAt: number;
}

/** Result code of an answer whose body can't be read. */
const UNREADABLE_CODE = -1;

/** Milliseconds that the server has for an answer. */
const ANSWER_TIMEOUT_MS = 15_000;
/**
 * Messages of the login. If the server doesn't answer one of them in time, the connection counts as lost. The server
 * sends 4 by itself after 3.
 */
const LOGIN_MESSAGES: readonly number[] = [
  MsgId.S2C_1,
  MsgId.S2C_2,
  MsgId.S2C_3,
  MsgId.S2C_4,
  MsgId.S2C_27,
  MsgId.C2S_35,
];

/**
 * Milliseconds after a login within which the end of the connection counts as early. If the server ends it early
 * `MAX_EARLY_DISCONNECTS` times in a row, it does so on purpose.
 */
const EARLY_DISCONNECT_MS = 10_000;
const MAX_EARLY_DISCONNECTS = 3;

const knownMessageNumbers: ReadonlySet<number> = new Set(Object.values(MsgId));
const { instance: events } = EventCenter;

/** Connection to one game server. It passes the server's messages on to managers, callbacks and event listeners. */
export class Connection {
  /** Whether the character is on the cross-server, which several servers share. */
  isKuaFu = false;
  readonly traffic = new Traffic();
  /** Requests that wait for their answers, by sequence. */
  private readonly pendingRequests = new Map<number, PendingRequest>();
  private ip = '';
  /** Whether nothing has been sent on this connection yet. */
  private isUnused = false;
  private loginTimer?: ReturnType<typeof setTimeout>;
  private loggedInAt = Number.NEGATIVE_INFINITY;
  /** How often in a row the server has ended the connection soon after a login. */
  private earlyDisconnects = 0;
  private readonly socket = new SocketManager({
    data: (frame) => this.handleFrame(frame),
    beat: (sequence) => this.dropRequestsBefore(sequence),
    lost: (wasClosedByServer) => this.onLost(wasClosedByServer),
  });

  get isOpen(): boolean {
    return this.socket.isOpen;
  }

  get isSilent(): boolean {
    return this.socket.isSilent;
  }

  /**
   * Whether the server disconnects the player on purpose, mostly because somebody else plays with the same account. The
   * client must not reconnect on its own then: the two would throw each other out again and again.
   */
  get isThrownOut(): boolean {
    return this.earlyDisconnects >= MAX_EARLY_DISCONNECTS;
  }

  /** Connects to a server and returns whether it succeeded. An open connection to it that is still unused is kept. */
  open(ip = this.ip): Promise<boolean> {
    if (this.isUnused && this.isOpen && ip === this.ip) return Promise.resolve(true);
    this.isUnused = true;
    this.dropAllRequests();
    this.isKuaFu = false;
    this.ip = ip;
    return this.socket.open(ip);
  }

  close(): void {
    this.dropAllRequests();
    this.socket.close();
  }

  send(number: number, body?: object | null, callback?: Callback, onLost?: () => void): void {
    if (!this.isOpen) {
      MyLog.log(`${messageTitle('C2S', number)} isn't sent: there is no connection`);
      onLost?.();
      return;
    }
    this.isUnused = false;
    const sequence = this.socket.send(number, ProtoUtil.encode(number, body));
    if (callback) this.pendingRequests.set(sequence, { number, callback, onLost, askedAt: performance.now() });
    this.traffic.addMessage('C2S', number);
    if (LOGIN_MESSAGES.includes(number)) this.startLoginTimer();
  }

  /**
   * Passes a message to managers, then to the callback of its request, then to event listeners: each of them relies on
   * what those before it have stored.
   */
  private handleFrame({ number, sequence, code, body: bytes }: AnswerFrame): void {
    if (!knownMessageNumbers.has(number)) {
      MyLog.error(`unknown message ${number}`);
      return;
    }
    if (LOGIN_MESSAGES.includes(number)) {
      clearTimeout(this.loginTimer);
      this.loggedInAt = performance.now();
    }
    if (number === MsgId.S2C_3 && code === 0) this.startLoginTimer();
    let result = code;
    let body: object | undefined;
    try {
      body = ProtoUtil.decode(number, code, bytes);
    } catch (error) {
      MyLog.error(`${messageTitle('S2C', number)} can't be read:`, error);
      result = UNREADABLE_CODE;
    }
    this.traffic.addMessage('S2C', number, result);
    if (result === 0) messages.deliver(number, body);
    this.callBack(number, sequence, body, result);
    events.emit(number, result, body);
    if (result !== 0 && !messagesWithOwnTexts.has(number)) showRefusal(result);
    events.emit(EventType.RECEIVE_MSG, number);
  }

  private callBack(number: number, sequence: number, body: object | undefined, code: number): void {
    const asked = this.socket.echoes ? sequence : this.findOldestRequest(number);
    const question = this.pendingRequests.get(asked);
    if (!question) return;
    this.pendingRequests.delete(asked);
    guard(`callback of ${messageTitle('C2S', number)}`, () => question.callback(body, code));
  }

  private findOldestRequest(number: number): number {
    for (const [sequence, question] of this.pendingRequests) if (question.number === number) return sequence;
    return 0;
  }

  /**
   * Gives up old requests that were sent before a heartbeat that is back now. The server answers in the order of the
   * requests, so their answers are lost and not slow.
   */
  private dropRequestsBefore(beat: number): void {
    const now = performance.now();
    for (const [sequence, { askedAt, onLost }] of this.pendingRequests) {
      if (sequence > beat || now - askedAt < ANSWER_TIMEOUT_MS) continue;
      this.pendingRequests.delete(sequence);
      if (!onLost) continue;
      guard('lost answer', onLost);
      showAnswerLost();
    }
  }

  private startLoginTimer(): void {
    clearTimeout(this.loginTimer);
    this.loginTimer = setTimeout(() => this.socket.closeAsLost(), ANSWER_TIMEOUT_MS);
  }

  private dropAllRequests(): void {
    clearTimeout(this.loginTimer);
    const lost = [...this.pendingRequests.values()];
    this.pendingRequests.clear();
    for (const { onLost } of lost) if (onLost) guard('lost answer', onLost);
  }

  private onLost(wasClosedByServer: boolean): void {
    this.dropAllRequests();
    this.earlyDisconnects =
      wasClosedByServer && performance.now() - this.loggedInAt < EARLY_DISCONNECT_MS ? this.earlyDisconnects + 1 : 0;
    events.emit(EventType.SOCKET_CONNECT_ERROR);
  }
}
