import { create, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import type { WebSocket } from 'ws';
import { catalogue } from '../../../src/net/catalogue.ts';
import { HEARTBEAT_NUMBER, writeAnswer, writeTime } from '../../../src/net/frames.ts';
import { type AnswerId, MessageProto, messageTitle, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import type { Account } from '../login/accounts.ts';
import { svrTime } from './clock.ts';
import { addReason, refuse } from './refusals.ts';
import { isShuffling, makeRandom, neverShuffled, type OutgoingMessage, shuffle } from './shuffling.ts';

/** Number of messages in a player's log for `/api/messages`. */
const MAX_LOGGED_MESSAGES = 500;
const NOT_IN_GAME = addReason(10001, 'Your character is not in the game.');

interface LoggedMessage {
  from: 'client' | 'server';
  number: number;
  code?: number;
  body?: object;
}

/**
 * Messages whose line in the catalogue doesn't say "pushed". Developers of another server wouldn't know that these
 * messages are also sent without a request.
 */
const notMarkedPushed = new Set(
  Object.entries(catalogue)
    .filter(([, [request, , does]]) => request !== '—' && !/\bpushed\b/.test(does))
    .map(([number]) => Number(number)),
);

/** All players who are connected now. */
export const players = new Set<Player>();

/** Whether a connected player plays this character now, and the client shows the character. */
export const hasActivePlayer = ({ player }: Role): boolean => !!player?.showsCharacter && players.has(player);

/** Connection of a player to the game server. */
export class Player {
  account?: Account;
  /** Token with which the player has logged in. */
  token = '';
  /** Distribution channel of the player's build. */
  channel = '';
  readonly messageLog: LoggedMessage[] = [];
  /** Milliseconds by which every message to the player is delayed, and the largest random addition to the delay. */
  delay = 0;
  jitter = isShuffling ? 100 : 0;
  /**
   * Whether the client shows the character. After a login, the client reports this later; after a lost connection, this
   * is true at once.
   */
  showsCharacter = false;
  private played?: Role;
  private readonly outbox: (() => void)[] = [];
  private readonly chance = makeRandom();
  /**
   * Messages that follow from the last request and are sent in random order; undefined if messages keep their order.
   */
  private shuffledMessages?: OutgoingMessage[];
  /** Callbacks by the number of the ping that has to be answered first. */
  private readonly callbacksByPing = new Map<number, () => void>();
  private pings = 0;

  constructor(private readonly socket: Pick<WebSocket, 'send' | 'terminate'> & Partial<Pick<WebSocket, 'ping'>>) {}

  /** Character that the player plays now. Throws a refusal if there is none, so that handlers needn't check. */
  get role(): Role {
    return this.played ?? refuse(NOT_IN_GAME);
  }

  logIn(account: Account, token: string, channel = ''): void {
    this.endGame();
    if (this.account?.player === this) this.account.player = undefined;
    this.account = account;
    this.token = token;
    this.channel = channel;
    account.player = this;
  }

  enter(role: Role): void {
    if (this.played !== role) this.endGame();
    if (role.player !== this) role.player?.kick();
    role.player = this;
    role.isInGame = true;
    this.played = role;
  }

  /** Removes the character from the world. The player stays connected. */
  endGame(): void {
    const role = this.played;
    this.played = undefined;
    this.showsCharacter = false;
    if (role?.player !== this) return;
    role.player = undefined;
    role.isInGame = false;
  }

  /** Sends a message to the player without a request. */
  push<N extends AnswerId>(id: N, body?: PartialAnswerBody<N>): void {
    // The error is thrown later: thrown at once, it would only refuse the current request.
    if (process.env.VITEST && notMarkedPushed.delete(id))
      Promise.reject(
        new Error(
          `${messageTitle('S2C', id)} is sent without a request: its line in the catalogue must contain "pushed" and say when`,
        ),
      );
    this.pushAny(id, body);
  }

  /** Same as `push`, for any message number and without the check of the catalogue. For GM commands. */
  pushAny(number: number, body: object = {}): void {
    if (number === HEARTBEAT_NUMBER) {
      this.sendTime();
    } else {
      this.played?.applyMessage(number, body);
      this.sendAnswer(number, 0, 0, body);
    }
  }

  sendTime(sequence = 0): void {
    this.send(writeAnswer({ number: HEARTBEAT_NUMBER, sequence, code: 0, body: writeTime(svrTime()) }));
  }

  sendAnswer(number: number, sequence: number, code: number, body?: object): void {
    this.logMessage({ from: 'server', number, code, body });
    const type = MessageProto.respProtoMap.get(number);
    const hasBody = type && (code === 0 || body);
    const bytes = hasBody ? toBinary(type, create(type, body as MessageInitShape<typeof type>)) : new Uint8Array();
    this.send(writeAnswer({ number, sequence, code, body: bytes }), number);
  }

  send(frame: Uint8Array, number = HEARTBEAT_NUMBER): void {
    const send = () => this.socket.send(frame);
    if (this.shuffledMessages) this.shuffledMessages.push({ number, send });
    else this.sendLater(send);
  }

  /**
   * Called before a request is handled. If messages are shuffled, the messages that follow from the request are
   * collected until the next turn of the event loop.
   */
  startRequest(number: number): void {
    this.sendShuffled();
    if (!isShuffling || neverShuffled.includes(number)) return;
    this.shuffledMessages = [];
    setTimeout(() => this.sendShuffled());
  }

  private sendShuffled(): void {
    const { shuffledMessages: pile = [] } = this;
    this.shuffledMessages = undefined;
    for (const { send } of shuffle(pile, this.chance)) this.sendLater(send);
  }

  /**
   * Calls `done` when the client has confirmed everything that was sent so far. Without this check, a lost connection
   * can stay unnoticed for long.
   */
  afterDelivery(done: () => void): void {
    const ping = ++this.pings;
    this.callbacksByPing.set(ping, done);
    this.sendShuffled();
    this.sendLater(() => this.socket.ping?.(`${ping}`));
  }

  /** Handles the answer to a ping, which also confirms all earlier pings. */
  handlePong(last: number): void {
    for (const [ping, done] of this.callbacksByPing) {
      if (ping > last) continue;
      this.callbacksByPing.delete(ping);
      done();
    }
  }

  /** Sends a message later, never at once, and keeps the order of messages. */
  private sendLater(letter: () => void): void {
    const send = () => this.outbox.shift()!();
    this.outbox.push(letter);
    if (this.delay || this.jitter) setTimeout(send, this.delay + this.chance() * this.jitter);
    else queueMicrotask(send);
  }

  logMessage(passage: LoggedMessage): void {
    this.messageLog.push(passage);
    if (this.messageLog.length > MAX_LOGGED_MESSAGES) this.messageLog.shift();
  }

  /** Ends the connection. With `forgets` the character leaves the game too, so that the client has to log in again. */
  kick(forgets = false): void {
    if (forgets) this.role.isInGame = false;
    this.socket.terminate();
  }
}
