import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { guard } from '../engine/report';
import type { AnswerFrame } from './frames';
import { MsgId } from './message-proto';
import { messages } from './messages';
import { ProtoUtil } from './proto-util';
import { ownTexts, tellRefusal } from './refusals';
import { SocketManager } from './socket-manager';
import { Traffic } from './traffic';

export type Callback = (body: object | undefined, code: number) => void;

const UNREADABLE = -1;

/** Requests that a login stands and falls with, and the milliseconds that the server has for them. */
const LOGINS: readonly number[] = [MsgId.C2S_1, MsgId.C2S_3, MsgId.C2S_35];
const LOGIN = 15_000;

const numbers: ReadonlySet<number> = new Set(Object.values(MsgId));
const { instance: events } = EventCenter;

/** Carries the messages of one game server to all who want them. */
export class Connection {
  isKuaFu = false;
  readonly traffic = new Traffic();
  /** Who waits for an answer, by the sequence of the request. */
  private readonly callbacks = new Map<number, Callback>();
  private ip = '';
  private loginLimit?: ReturnType<typeof setTimeout>;
  private readonly socket = new SocketManager({ data: (frame) => this.receive(frame), lost: () => this.onLost() });

  get isOpen(): boolean {
    return this.socket.isOpen;
  }

  open(ip = this.ip): Promise<boolean> {
    this.forget();
    this.ip = ip;
    return this.socket.open(ip);
  }

  close(): void {
    this.forget();
    this.socket.close();
  }

  send(number: number, body?: object | null, callback?: Callback): void {
    if (!this.isOpen) {
      MyLog.log(`C2S_${number} stays here: there is no connection`);
      return;
    }
    const sequence = this.socket.send(number, ProtoUtil.encode(number, body));
    if (callback) this.callbacks.set(sequence, callback);
    this.traffic.note('C2S', number);
    if (LOGINS.includes(number)) this.limitLogin();
  }

  /** Managers, then who asked, then the listeners: each relies on what those before it have stored. */
  private receive({ number, sequence, code, body: bytes }: AnswerFrame): void {
    if (!numbers.has(number)) {
      MyLog.error(`there is no message ${number}`);
      return;
    }
    if (LOGINS.includes(number)) clearTimeout(this.loginLimit);
    let result = code;
    let body: object | undefined;
    try {
      body = ProtoUtil.decode(number, code, bytes);
    } catch (error) {
      MyLog.error(`S2C_${number} can't be read:`, error);
      result = UNREADABLE;
    }
    this.traffic.note('S2C', number, result);
    if (result === 0) messages.deliver(number, body);
    this.answer(number, sequence, body, result);
    events.emit(number, result, body);
    if (result !== 0 && !ownTexts.has(number)) tellRefusal(result);
    events.emit(EventType.RECEIVE_MSG, number);
  }

  private answer(number: number, sequence: number, body: object | undefined, code: number): void {
    const callback = this.callbacks.get(sequence);
    if (!callback) return;
    this.callbacks.delete(sequence);
    guard(`callback of C2S_${number}`, () => callback(body, code));
  }

  private limitLogin(): void {
    clearTimeout(this.loginLimit);
    this.loginLimit = setTimeout(() => this.socket.lose(), LOGIN);
  }

  private forget(): void {
    clearTimeout(this.loginLimit);
    this.callbacks.clear();
  }

  private onLost(): void {
    this.forget();
    events.emit(EventType.SOCKET_CONNECT_ERROR);
  }
}
