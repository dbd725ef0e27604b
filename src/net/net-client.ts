import { type Callback, Connection } from './connection';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from './message-proto';
import { messages } from './messages';

/** Arguments of a callback. A refusal (any code but 0) mostly has no body. */
type ReplyArguments<N extends RequestId> = [body: AnswerBody<N> | undefined, code: number];

interface AnswerCallback<Args extends unknown[]> {
  (...args: Args): void;
  /** Called when the answer won't come any more. */
  onLost?: () => void;
}

/** The client's one connection to the game server. Every request is sent through it. */
export class NetClient {
  private static live?: Connection;

  /** Connects to a server, by default to the last one again. Returns whether it succeeded. */
  static connect(ip?: string): Promise<boolean> {
    return NetClient.connection.open(ip);
  }

  static get isOpen(): boolean {
    return NetClient.live?.isOpen ?? false;
  }

  /** Whether nothing comes from the server at the moment, though the connection is open. */
  static get isSilent(): boolean {
    return NetClient.live?.isSilent ?? false;
  }

  /** Whether the server has disconnected the player on purpose. The client must not reconnect on its own then. */
  static get isThrownOut(): boolean {
    return NetClient.live?.isThrownOut ?? false;
  }

  static sendMsg<N extends RequestId>(id: N, body?: RequestBody<N> | null): void {
    NetClient.connection.send(id, body);
  }

  /**
   * Sends a request whose callback gets the answer before all event listeners. `extra` arguments are passed to the
   * callback in front of the answer.
   */
  static sendMsgCallBack<N extends RequestId, Extra extends unknown[]>(
    id: N,
    body: RequestBody<N> | null | undefined,
    callback: AnswerCallback<[...extra: Extra, ...reply: ReplyArguments<N>]>,
    ...extra: Extra
  ): void {
    const hear: Callback = (...reply) => callback(...extra, ...(reply as ReplyArguments<N>));
    NetClient.connection.send(id, body, hear, callback.onLost);
  }

  /** Sends a request without a body. */
  static sendPbMsg(id: RequestId): void {
    NetClient.connection.send(id);
  }

  /** Whether the character is on the cross-server, which several servers share. */
  static isKuaFu(): boolean {
    return NetClient.live?.isKuaFu ?? false;
  }

  /** Titles of the last messages in both directions, for testers. */
  static get lastMessages(): string[] {
    return NetClient.live?.traffic.messageTitles ?? [];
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
