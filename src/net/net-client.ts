import { type Callback, Connection } from './connection';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from './message-proto';
import { messages } from './messages';

/** With code 0 the body is there; a refusal has none, as a rule. */
type Reply<N extends RequestId> = [body: AnswerBody<N> | undefined, code: number];

interface Listener<Args extends unknown[]> {
  (...args: Args): void;
  /** The answer won't come any more. */
  onLost?: () => void;
}

/** The client's one connection to the game server: every request leaves through it. */
export class NetClient {
  private static live?: Connection;

  /** Whether it succeeded. Without an address it is the last one again. */
  static connect(ip?: string): Promise<boolean> {
    return NetClient.connection.open(ip);
  }

  static get isOpen(): boolean {
    return NetClient.live?.isOpen ?? false;
  }

  /** Nothing comes from the server at the moment, though the connection stands. */
  static get isSilent(): boolean {
    return NetClient.live?.isSilent ?? false;
  }

  /** He had better not come back by himself. */
  static get isThrownOut(): boolean {
    return NetClient.live?.isThrownOut ?? false;
  }

  static sendMsg<N extends RequestId>(id: N, body?: RequestBody<N> | null): void {
    NetClient.connection.send(id, body);
  }

  /** Who asks gets the answer before all listeners. What is given after the callback comes before the answer. */
  static sendMsgCallBack<N extends RequestId, Extra extends unknown[]>(
    id: N,
    body: RequestBody<N> | null | undefined,
    callback: Listener<[...extra: Extra, ...reply: Reply<N>]>,
    ...extra: Extra
  ): void {
    const hear: Callback = (...reply) => callback(...extra, ...(reply as Reply<N>));
    NetClient.connection.send(id, body, hear, callback.onLost);
  }

  static sendPbMsg(id: RequestId): void {
    NetClient.connection.send(id);
  }

  /** Whether the character plays on the server that many share. */
  static isKuaFu(): boolean {
    return NetClient.live?.isKuaFu ?? false;
  }

  /** The last messages, for people to read. */
  static get last(): string[] {
    return NetClient.live?.traffic.last ?? [];
  }

  static destroyInstance(): void {
    NetClient.live?.close();
    NetClient.live = undefined;
  }

  private static get connection(): Connection {
    NetClient.live ??= new Connection();
    return NetClient.live;
  }

  static {
    messages.add(MsgId.S2C_42, 'NetClient', ({ token }) => NetClient.sendMsg(MsgId.C2S_41, { token }));
    messages.add(MsgId.S2C_41, 'NetClient', () => {
      NetClient.connection.isKuaFu = true;
    });
    messages.add(MsgId.S2C_43, 'NetClient', () => {
      NetClient.connection.isKuaFu = false;
    });
  }
}
