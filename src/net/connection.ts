import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { guard } from '../engine/report';
import type { AnswerFrame } from './frames';
import { MsgId, titleOf } from './message-proto';
import { messages } from './messages';
import { ProtoUtil } from './proto-util';
import { ownTexts, tellLoss, tellRefusal } from './refusals';
import { SocketManager } from './socket-manager';
import { Traffic } from './traffic';

export type Callback = (body: object | undefined, code: number) => void;

/** A request that waits for its answer. */
interface Question {
  number: number;
  callback: Callback;
  /** The answer won't come any more. */
  onLost?: () => void;
  askedAt: number;
}

const UNREADABLE = -1;

/** The milliseconds that the server has for an answer. */
const PATIENCE = 15_000;
/** Without these from the server the player can't go on: the connection counts as lost. 4 follows 3 by itself. */
const LOGINS: readonly number[] = [MsgId.S2C_1, MsgId.S2C_2, MsgId.S2C_3, MsgId.S2C_4, MsgId.S2C_27, MsgId.C2S_35];

/** Sent away within so many milliseconds of a login, and so often in a row: it is no accident any more. */
const SOON = 10_000;
const TOO_OFTEN = 3;

const numbers: ReadonlySet<number> = new Set(Object.values(MsgId));
const { instance: events } = EventCenter;

/** Carries the messages of one game server to all who want them. */
export class Connection {
  isKuaFu = false;
  readonly traffic = new Traffic();
  /** By the sequence of the request. */
  private readonly questions = new Map<number, Question>();
  private ip = '';
  /** Nobody has spoken yet. */
  private isFresh = false;
  private loginLimit?: ReturnType<typeof setTimeout>;
  private loggedInAt = Number.NEGATIVE_INFINITY;
  /** So often in a row the server has sent him away at once. */
  private farewells = 0;
  private readonly socket = new SocketManager({
    data: (frame) => this.receive(frame),
    beat: (sequence) => this.giveUpBefore(sequence),
    lost: (wasSentAway) => this.onLost(wasSentAway),
  });

  get isOpen(): boolean {
    return this.socket.isOpen;
  }

  get isSilent(): boolean {
    return this.socket.isSilent;
  }

  /** Whoever comes back is out again at once: somebody else may play with his account, and come back as well. */
  get isThrownOut(): boolean {
    return this.farewells >= TOO_OFTEN;
  }

  /** One that stands already, and on which nobody has spoken yet, will do. */
  open(ip = this.ip): Promise<boolean> {
    if (this.isFresh && this.isOpen && ip === this.ip) return Promise.resolve(true);
    this.isFresh = true;
    this.forget();
    this.isKuaFu = false;
    this.ip = ip;
    return this.socket.open(ip);
  }

  close(): void {
    this.forget();
    this.socket.close();
  }

  send(number: number, body?: object | null, callback?: Callback, onLost?: () => void): void {
    if (!this.isOpen) {
      MyLog.log(`${titleOf('C2S', number)} stays here: there is no connection`);
      onLost?.();
      return;
    }
    this.isFresh = false;
    const sequence = this.socket.send(number, ProtoUtil.encode(number, body));
    if (callback) this.questions.set(sequence, { number, callback, onLost, askedAt: performance.now() });
    this.traffic.note('C2S', number);
    if (LOGINS.includes(number)) this.limitLogin();
  }

  /** Managers, then who asked, then the listeners: each relies on what those before it have stored. */
  private receive({ number, sequence, code, body: bytes }: AnswerFrame): void {
    if (!numbers.has(number)) {
      MyLog.error(`there is no message ${number}`);
      return;
    }
    if (LOGINS.includes(number)) {
      clearTimeout(this.loginLimit);
      this.loggedInAt = performance.now();
    }
    if (number === MsgId.S2C_3 && code === 0) this.limitLogin();
    let result = code;
    let body: object | undefined;
    try {
      body = ProtoUtil.decode(number, code, bytes);
    } catch (error) {
      MyLog.error(`${titleOf('S2C', number)} can't be read:`, error);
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
    const asked = this.socket.echoes ? sequence : this.oldestOf(number);
    const question = this.questions.get(asked);
    if (!question) return;
    this.questions.delete(asked);
    guard(`callback of ${titleOf('C2S', number)}`, () => question.callback(body, code));
  }

  private oldestOf(number: number): number {
    for (const [sequence, question] of this.questions) if (question.number === number) return sequence;
    return 0;
  }

  /**
   * Answers come in the order of their questions: when the heartbeat that followed a question is back and the question
   * is old, its answer is lost and not slow.
   */
  private giveUpBefore(beat: number): void {
    const now = performance.now();
    for (const [sequence, { askedAt, onLost }] of this.questions) {
      if (sequence > beat || now - askedAt < PATIENCE) continue;
      this.questions.delete(sequence);
      if (!onLost) continue;
      guard('lost answer', onLost);
      tellLoss();
    }
  }

  private limitLogin(): void {
    clearTimeout(this.loginLimit);
    this.loginLimit = setTimeout(() => this.socket.lose(), PATIENCE);
  }

  private forget(): void {
    clearTimeout(this.loginLimit);
    const lost = [...this.questions.values()];
    this.questions.clear();
    for (const { onLost } of lost) if (onLost) guard('lost answer', onLost);
  }

  private onLost(wasSentAway: boolean): void {
    this.forget();
    this.farewells = wasSentAway && performance.now() - this.loggedInAt < SOON ? this.farewells + 1 : 0;
    events.emit(EventType.SOCKET_CONNECT_ERROR);
  }
}
