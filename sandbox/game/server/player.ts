import { create, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import type { WebSocket } from 'ws';
import { catalogue } from '../../../src/net/catalogue.ts';
import { HEARTBEAT, writeAnswer, writeTime } from '../../../src/net/frames.ts';
import { type AnswerGiven, type AnswerId, MessageProto, titleOf } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import type { Account } from '../login/accounts.ts';
import { svrTime } from './clock.ts';
import { addReason, refuse } from './refusals.ts';
import { isShuffling, type Letter, makeChance, ordered, shuffle } from './shuffling.ts';

/** So many messages are kept for whoever tests the game. */
const KEPT = 500;
const NOT_IN_GAME = addReason(10001, 'Your character is not in the game.');

interface Passage {
  from: 'client' | 'server';
  number: number;
  code?: number;
  body?: object;
}

/** Answers that the catalogue doesn't call pushed: nobody who connects another server would tell them unasked. */
const unannounced = new Set(
  Object.entries(catalogue)
    .filter(([, [request, , does]]) => request !== '—' && !/\bpushed\b/.test(does))
    .map(([number]) => Number(number)),
);

/** All who are connected now. */
export const players = new Set<Player>();

/** Somebody plays him, has his character before him, and his line is open. */
export const isHere = ({ player }: Role): boolean => !!player?.canSee && players.has(player);

/** Someone who is connected to the game server. */
export class Player {
  account?: Account;
  /** With which he has logged in. */
  token = '';
  /** The channel of his build. */
  channel = '';
  readonly passages: Passage[] = [];
  /** Everything reaches him so many milliseconds late, and by chance up to so many more. */
  delay = 0;
  jitter = isShuffling ? 100 : 0;
  /** He has his character before him: after a login he says when, after a lost connection at once. */
  canSee = false;
  private played?: Role;
  private readonly outbox: (() => void)[] = [];
  private readonly chance = makeChance();
  /** What has followed from his last request so far, as long as that may come in any order. */
  private pile?: Letter[];
  /** By the pings that they wait for. */
  private readonly receipts = new Map<number, () => void>();
  private pings = 0;

  constructor(private readonly socket: Pick<WebSocket, 'send' | 'terminate'> & Partial<Pick<WebSocket, 'ping'>>) {}

  /** The character in play. Who has none can't do what others do with theirs. */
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

  /** His character leaves the world, and he stays connected. */
  endGame(): void {
    const role = this.played;
    this.played = undefined;
    this.canSee = false;
    if (role?.player !== this) return;
    role.player = undefined;
    role.isInGame = false;
  }

  /** Tells him something that he didn't ask for. */
  push<N extends AnswerId>(id: N, body?: AnswerGiven<N>): void {
    // Thrown at once, it would only refuse the request that this follows from.
    if (process.env.VITEST && unannounced.delete(id))
      Promise.reject(new Error(`${titleOf('S2C', id)} is pushed: its line in the catalogue has to say when`));
    this.tell(id, body);
  }

  /** The same for messages of which nobody knows before what they are, and for what the catalogue needn't tell: orders. */
  tell(number: number, body: object = {}): void {
    if (number === HEARTBEAT) {
      this.tellTime();
    } else {
      this.played?.follow(number, body);
      this.answer(number, 0, 0, body);
    }
  }

  tellTime(sequence = 0): void {
    this.send(writeAnswer({ number: HEARTBEAT, sequence, code: 0, body: writeTime(svrTime()) }));
  }

  answer(number: number, sequence: number, code: number, body?: object): void {
    this.note({ from: 'server', number, code, body });
    const type = MessageProto.respProtoMap.get(number);
    const hasBody = type && (code === 0 || body);
    const bytes = hasBody ? toBinary(type, create(type, body as MessageInitShape<typeof type>)) : new Uint8Array();
    this.send(writeAnswer({ number, sequence, code, body: bytes }), number);
  }

  send(frame: Uint8Array, number = HEARTBEAT): void {
    const send = () => this.socket.send(frame);
    if (this.pile) this.pile.push({ number, send });
    else this.post(send);
  }

  /** He is told until others have their turn what follows from this request. */
  hearRequest(number: number): void {
    this.endPile();
    if (!isShuffling || ordered.includes(number)) return;
    this.pile = [];
    setTimeout(() => this.endPile());
  }

  private endPile(): void {
    const { pile = [] } = this;
    this.pile = undefined;
    for (const { send } of shuffle(pile, this.chance)) this.post(send);
  }

  /** Calls back once he has got all that he was told so far. A line can be dead for long before anybody notices. */
  whenHeard(done: () => void): void {
    const ping = ++this.pings;
    this.receipts.set(ping, done);
    this.endPile();
    this.post(() => this.socket.ping?.(`${ping}`));
  }

  /** He has answered a ping, and with it those before. */
  hearPong(last: number): void {
    for (const [ping, done] of this.receipts) {
      if (ping > last) continue;
      this.receipts.delete(ping);
      done();
    }
  }

  /** Never at once, and always in the same order. */
  private post(letter: () => void): void {
    const send = () => this.outbox.shift()!();
    this.outbox.push(letter);
    if (this.delay || this.jitter) setTimeout(send, this.delay + this.chance() * this.jitter);
    else queueMicrotask(send);
  }

  note(passage: Passage): void {
    this.passages.push(passage);
    if (this.passages.length > KEPT) this.passages.shift();
  }

  /** Ends the connection. A character who is forgotten as well can't simply come back. */
  kick(forgets = false): void {
    if (forgets) this.role.isInGame = false;
    this.socket.terminate();
  }
}
