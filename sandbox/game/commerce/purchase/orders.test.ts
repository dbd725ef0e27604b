/*
 * Tests that orders survive broken connections, slow payments and deleted characters. Phone plays
 * a client that hands encoded frames straight to the server's handler, while timers and clock are
 * fake, so payments and pongs move on only when a test lets time pass. The long test takes 10,000
 * random steps with two accounts and then compares the possessions of their characters with the
 * recorded orders. The others pay for orders whose buyer is deleted.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { writeRequest } from '../../../../src/net/frames.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { ProtoUtil } from '../../../../src/net/proto-util.ts';
import { Random } from '../../../art/draw/random.ts';
import type { Role } from '../../characters/role.ts';

// Set before the server's modules are loaded, as these read the clock.
vi.useFakeTimers({ now: Date.UTC(2027, 0, 6, 12) });
afterAll(() => vi.useRealTimers());

/**
 * Static imports would run before the fake timers are set, so the server's modules are imported
 * dynamically here and merged into one object.
 */
const load = async () => ({
  ...(await import('../../../tables/enhancing.ts')),
  ...(await import('../../../tables/pack-lists.ts')),
  ...(await import('../../../tables/raids.ts')),
  ...(await import('../../characters/roles.ts')),
  ...(await import('../../login/accounts.ts')),
  ...(await import('../../login/login.ts')),
  ...(await import('../../items/bags.ts')),
  ...(await import('../../server/handlers.ts')),
  ...(await import('../../server/player.ts')),
  ...(await import('../../social/mail-actions.ts')),
  ...(await import('../../social/mail.ts')),
  ...(await import('./orders.ts')),
  ...(await import('./payments.ts')),
  ...(await import('./requests.ts')),
});
let game: Awaited<ReturnType<typeof load>>;
beforeAll(async () => {
  game = await load();
});

/** Client on a bad connection. When the connection breaks, the server doesn't notice. */
class Phone {
  private player!: InstanceType<(typeof game)['Player']>;
  private token = '';
  private isAlive = false;

  constructor(readonly account: string) {}

  get role(): Role {
    return this.player.role;
  }

  /**
   * Looked up anew on each use, so deleted and newly created characters are taken into account.
   */
  get family(): readonly Role[] {
    return game.rolesOf(game.accounts.get(this.account)!);
  }

  /**
   * On a broken connection the request is silently lost, as the server gets no frame.
   */
  ask<N extends RequestId>(number: N, body?: RequestBody<N>): void {
    const frame = writeRequest({ number, sequence: 1, body: ProtoUtil.encode(number, body) });
    if (this.isAlive) game.handleFrame(this.player, frame);
  }

  logIn(character: number): void {
    this.chooseCharacter();
    this.enter(character);
  }

  chooseCharacter(): void {
    this.connect();
    this.token = game.issueToken(this.account);
    this.ask(MsgId.C2S_1, { accountId: this.account, token: this.token });
  }

  enter(character: number): void {
    this.ask(MsgId.C2S_3, { str: this.family[character]!.id });
    this.player.showsCharacter = true;
    this.ask(MsgId.C2S_7);
  }

  /**
   * Leaves the player in the server's set, unlike hangUp. From now on requests and pongs are
   * dropped, so messages sent to this player stay unconfirmed.
   */
  cut(): void {
    this.isAlive = false;
  }

  /** Breaks the connection in a way that the server does notice. */
  hangUp(): void {
    this.cut();
    game.players.delete(this.player);
  }

  comeBack(): void {
    // Has to be read before connect, which replaces the player from which the role is taken.
    const { id } = this.role;
    this.connect();
    this.ask(MsgId.C2S_35, { accountId: this.account, token: this.token, roleId: id });
  }

  private connect(): void {
    // Answers a ping 30 ms later, and only if the phone is alive and still uses this same
    // connection. Without the second condition, a phone that came back would confirm messages that
    // were lost on the old connection.
    const answer = (ping: unknown) => {
      if (this.isAlive && this.player === player) player.handlePong(Number(ping));
    };
    const ping = (data: unknown) => void setTimeout(answer, 30, data);
    const player = new game.Player({ send() {}, terminate() {}, ping });
    game.players.add(player);
    this.player = player;
    this.isAlive = true;
  }
}

const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

const DIAMONDS = 10003;
const CRYSTALS = 11003;
const RAID_PASS = 'I0020007';
/** Diamonds, crystals and raid passes for each purchase, and how often the purchase is possible in a day. */
const goods: Readonly<Record<string, readonly [diamonds: number, crystals: number, passes: number, limit: number]>> = {
  1001: [60, 0, 0, 9e9],
  1002: [300, 0, 0, 9e9],
  1701: [0, 1, 0, 9e9],
  1705: [0, 50, 0, 9e9],
  4114: [300, 0, 2, 15],
  8000102: [60, 0, 0, 3],
  8000111: [300, 0, 0, 1],
  8000112: [680, 0, 0, 1],
};
/**
 * Extra diamonds for the account's first purchase of a kind: the first 1001 brings 60 + 60 = 120,
 * later ones 60.
 */
const bonuses: Readonly<Record<string, number>> = { 1001: 60, 1002: 300, 1701: 60, 1705: 3280 };

test('whatever happens, paid orders are delivered exactly once, and unpaid ones never', async () => {
  const random = new Random('purchases');
  const phones = ['eight', 'two'].map((account) => new Phone(account));
  for (const phone of phones) phone.logIn(0);
  const families = phones.map(({ family }) => family);
  const own = (role: Role) => [
    ...[DIAMONDS, CRYSTALS].map((money) => role.netData.getNumber(money)),
    game.bagsOf(role).count(RAID_PASS),
  ];
  const before = new Map(families.flat().map((role) => [role, own(role)]));

  const rows = Object.keys(goods).map(Number);
  const ways = ['now', 'late', 'twice', 'refused', 'lost'] as const;
  const somebody = () => random.pick(phones);
  // Staying with the last four orders makes it likely that a payment meets an order that is still
  // open.
  const recent = () => random.pick(game.ordersOf(somebody().role).slice(-4))?.id ?? '';
  const order = () => somebody().ask(MsgId.C2S_474, { intValue: random.pick(rows) });
  const pay = () =>
    game.completePayment(recent(), { way: random.pick(ways), delay: random.below(2) * random.below(40_000) });
  // Ordering and paying are listed three times each among the twelve deeds, so that they are
  // picked more often.
  const deeds = [
    order,
    order,
    order,
    pay,
    pay,
    pay,
    () => game.cancelPayment(recent()),
    () => game.paymentListener.tell(recent()),
    () => somebody().ask(MsgId.C2S_476, { intValue: random.pick(rows), intValue3: 2 }),
    () => somebody().cut(),
    () => somebody().comeBack(),
    () => somebody().logIn(random.below(2)),
  ];
  for (let i = 0; i < 10_000; i++) {
    random.pick(deeds)();
    // Most steps don't wait, so several deeds can fall into the same moment.
    if (random.chance(0.3)) await wait(random.next() * 2);
  }
  // Longer than the greatest payment delay, which is below 40 seconds, so late payments have come
  // in.
  await wait(60);
  // Entering with both characters of each account triggers the mails about purchases that nobody
  // has heard of yet.
  for (const character of [1, 0]) for (const phone of phones) phone.logIn(character);
  for (const role of families.flat()) game.claimAllMails(role, 1);

  for (const family of families) {
    // Counted over the whole account, because its characters share the limits and the first-time
    // bonuses.
    const had = new Map<string, number>();
    const bonus = { due: 0, come: 0 };
    for (const role of family) {
      const due = before.get(role)!;
      for (const { id, sale, means, state, isHeard } of game.ordersOf(role)) {
        // The payment service knows best what was paid.
        const isPaid = !!means || game.stateOf(id) === 'paid';
        // An order must be delivered and its message confirmed exactly if it was paid. Orders with
        // means were paid with items at once, so the payment service doesn't know them.
        expect([state === 'delivered', isHeard]).toEqual([isPaid, isPaid]);
        if (!isPaid) continue;
        const row = sale.row.id;
        for (const i of [0, 1, 2]) due[i]! += goods[row]![i]!;
        // These purchases were paid in crystals, so the price is taken off the crystals at index
        // 1.
        if (means) due[1]! -= sale.row.rmb;
        if (!had.has(row)) bonus.due += bonuses[row] ?? 0;
        had.set(row, (had.get(row) ?? 0) + 1);
      }
      // Diamonds are left out of the exact comparison, as it isn't known here which character got
      // a bonus. What exceeds the expected diamonds is added up and compared for the account.
      const [diamonds, ...others] = own(role);
      expect(others).toEqual(due.slice(1));
      // The bonus comes with the first of several equal purchases by the account.
      bonus.come += diamonds! - due[0]!;
    }
    expect(bonus.come).toBe(bonus.due);
    for (const [row, count] of had) expect(count).toBeLessThanOrEqual(goods[row]![3]);
    // Proves that each account received every kind of purchase at least once, without which the
    // checks above would say little. For these ids, the numeric order of the object's keys equals
    // the string order of sort().
    expect([...had.keys()].sort()).toEqual(Object.keys(goods));
  }
});

test('an order that is paid after its buyer was deleted goes to the account’s next character', () => {
  const phone = new Phone('ava');
  phone.logIn(0);
  phone.ask(MsgId.C2S_474, { intValue: 1002 });
  const [order] = game.ordersOf(phone.role);
  phone.ask(MsgId.C2S_27, { str: phone.role.id });
  game.completePayment(order!.id, { way: 'now', delay: 0 });
  // Paid but not delivered, since the account has no character left to receive it.
  expect(order!.state).toBe('paid');
  phone.ask(MsgId.C2S_2, { name: 'Anew', race: 1, vocation: 1 });
  phone.logIn(0);
  // 300 diamonds and the first-time bonus of 300 make 600.
  expect(game.claimAllMails(phone.role, 1)).toMatchObject([{ tempId: `${DIAMONDS}`, count: 600 }]);
});

test.each([
  ['another character', 'champion'],
  ['the next character', 'smith'],
])('an order that is paid on the character selection goes to %s when its buyer is deleted', (_, account) => {
  const phone = new Phone(account);
  phone.logIn(0);
  phone.ask(MsgId.C2S_474, { intValue: 1002 });
  const [order] = game.ordersOf(phone.role);
  // Kept because chooseCharacter connects with a new player, so the old role can't be reached
  // through the phone.
  const { id } = phone.role;
  phone.hangUp();
  game.completePayment(order!.id, { way: 'now', delay: 0 });
  phone.chooseCharacter();
  phone.ask(MsgId.C2S_27, { str: id });
  if (!phone.family.length) phone.ask(MsgId.C2S_2, { name: 'Heir', race: 1, vocation: 1 });
  phone.enter(0);
  const claimed = game.claimAllMails(phone.role, 1);
  expect(claimed.find(({ tempId }) => tempId === `${DIAMONDS}`)).toMatchObject({ count: 600 });
  // Exactly one mail: the purchase must neither get lost nor be announced twice.
  expect(game.mailsIn(phone.role, 1).filter(({ title }) => title.includes('purchase'))).toHaveLength(1);
});
