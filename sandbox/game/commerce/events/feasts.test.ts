/*
 * Plays whole seasonal events against the real server modules on a fake clock, and checks what an
 * account ends up with. A `Phone` encodes requests as a client does and hands them straight to the
 * frame handler, while the clock is moved by hand to just before or after the edges of an event.
 * Results are then read from bags, mailboxes and the roles' number store, so a reward counts
 * whether it was claimed or mailed. The tests share one loaded game: time, accounts and open
 * events carry over from one test to the next, so many of them look up dates relative to the
 * current clock.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { TabNumber, tabOf } from '../../../../src/commerce/events/feast.ts';
import type {
  ChainRow,
  FeastDayRow,
  FeastLevelRow,
  FeastPackRow,
  OfferRow,
} from '../../../../src/commerce/events/tables.ts';
import { writeRequest } from '../../../../src/net/frames.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { ProtoUtil } from '../../../../src/net/proto-util.ts';
import { Random } from '../../../art/draw/random.ts';
import { loadFolder } from '../../../load-folder.ts';
import type { Role } from '../../characters/role.ts';

// Set before the server's modules are loaded, as these read the clock.
vi.useFakeTimers({ now: Date.UTC(2027, 0, 6, 12) });
afterAll(() => vi.useRealTimers());

/**
 * The server's modules are imported dynamically because static imports would run before the fake
 * timers above are set. Spreading puts their exports into one flat object, where a later module
 * would replace an export of the same name; `times` and `shared` stay under keys of their own.
 */
const load = async () => ({
  ...(await import('../../../tables/feasts/feasts.ts')),
  times: await import('../../../tables/feasts/plan.ts'),
  ...(await import('../../../tables/tables.ts')),
  ...(await import('../../login/accounts.ts')),
  ...(await import('../../login/login.ts')),
  ...(await import('../../characters/roles.ts')),
  ...(await import('../../social/mail-requests.ts')),
  ...(await import('../../../tables/items.ts')),
  ...(await import('../../items/bags.ts')),
  ...(await import('../../items/item.ts')),
  ...(await import('../../quests/daily-round.ts')),
  ...(await import('../../server/clock.ts')),
  ...(await import('../../server/days.ts')),
  ...(await import('../../server/handlers.ts')),
  ...(await import('../../server/player.ts')),
  ...(await import('../../social/mail-actions.ts')),
  ...(await import('../../social/mail.ts')),
  ...(await import('./sign-in.ts')),
  ...(await import('./pass.ts')),
  ...(await import('./packs.ts')),
  ...(await import('./stall.ts')),
  ...(await import('./chains.ts')),
  ...(await import('./crystal-tasks.ts')),
  ...(await import('./envelopes.ts')),
  ...(await import('../purchase/orders.ts')),
  ...(await import('../purchase/sales.ts')),
  ...(await import('../../../tables/packs.ts')),
  ...(await import('./beast/food.ts')),
  ...(await import('../../../tables/feasts/beast.ts')),
  shared: await import('./shared.ts'),
  ...(await import('./event-book.ts')),
});
let game: Awaited<ReturnType<typeof load>>;
// Importing the event modules already builds the books and registers handlers and timers for each
// plan, so this happens once for all tests.
beforeAll(async () => {
  await loadFolder('tables');
  game = await load();
});

// An error in a request is only reported, and would look like a refusal.
const report = vi.spyOn(console, 'error');
// `splice(0)` returns the recorded calls and empties the list at once, so an error fails only the
// test that caused it.
afterEach(() => expect(report.mock.calls.splice(0)).toEqual([]));

/** Client of an account that plays one character, and changes to another one now and then. */
class Phone {
  /**
   * Set by `connect`, so a phone has no role until `logIn` or `createCharacter` has run.
   */
  private player!: InstanceType<(typeof game)['Player']>;
  private code = 0;

  constructor(readonly account: string) {}

  /**
   * Follows the latest login. A test that keeps `role` in a constant holds on to the character of
   * that moment.
   */
  get role(): Role {
    return this.player.role;
  }

  get family(): readonly Role[] {
    return game.rolesOf(game.accounts.get(this.account)!);
  }

  /** Sends a request, and returns whether the server has accepted it. */
  ask<N extends RequestId>(number: N, body?: RequestBody<N>): boolean {
    // No answer leaves -1, which counts as a refusal. The result is read right after
    // `handleFrame`, so the server has to answer within that call.
    this.code = -1;
    game.handleFrame(this.player, writeRequest({ number, sequence: 1, body: ProtoUtil.encode(number, body) }));
    return this.code === 0;
  }

  /** Creates the account's first character. */
  createCharacter(name: string): void {
    // The character request needs a connection of its own first; `logIn` then opens a second one
    // and finds the new character at index 0.
    this.connect();
    this.ask(MsgId.C2S_2, { name, race: 1, vocation: 1 });
    this.logIn(0);
  }

  /**
   * `character` is a position in the account's current list, so after a deletion the same number
   * can mean somebody else.
   */
  logIn(character: number): void {
    this.connect();
    this.ask(MsgId.C2S_3, { str: this.family[character]!.id });
    this.player.showsCharacter = true;
    this.ask(MsgId.C2S_7);
  }

  private connect(): void {
    // The socket does nothing: frames that the server sends vanish, and a test learns of an answer
    // only through `sendAnswer` below.
    this.player = new game.Player({ send() {}, terminate() {}, ping() {} });
    // The original method is kept and still called with the player as `this`. The wrapper only
    // copies the third argument, the result code, where 0 means accepted. It has to be in place
    // before the first request.
    const { sendAnswer: answer } = this.player;
    this.player.sendAnswer = (...all: Parameters<typeof answer>) => {
      this.code = all[2];
      answer.apply(this.player, all);
    };
    this.ask(MsgId.C2S_1, { accountId: this.account, token: game.issueToken(this.account) });
  }
}

/**
 * Counts are strings, as in the tables. The big test also writes negative ones for what is spent.
 */
type Pair = readonly [tempId: string, count: string];

/**
 * One account for each event, picked by the event's place in the order of endings. There must be
 * at least as many names as plans, and each account must already have a character, as the test
 * creates none.
 */
const guests = ['eight', 'champion', 'rival', 'two', 'leader', 'member', 'smith', 'patron'];

// Keeps a ledger of its own: `expected` collects what should have come, `wealth` measures what the
// account really has, and both are compared after each event.
test('whatever happens in an event, each reward comes once and nothing else does', () => {
  const random = new Random('feasts');
  // An event that is over stays over, even if the clock is set back.
  const start = game.svrTime();
  // Events that count from an account's first day get a birth far in the future, about 4.5e15 ms
  // against 1.8e12 for the year 2027. So they sort behind all events with fixed dates, and half of
  // the largest safe integer leaves room for adding days.
  const lastDay = (plan: (typeof game.eventPlans)[number]) => game.times.endOf(plan, Number.MAX_SAFE_INTEGER / 2);
  const inTurn = [...game.eventPlans].sort((a, b) => lastDay(a) - lastDay(b));
  for (const [i, plan] of inTurn.entries()) {
    const { feast } = plan;
    // An event that counts from the account's first day has no date to jump to. It is played at
    // the time the previous event has left, when it may already be over for this account; `isDue`
    // below allows for that.
    if (plan.begins !== undefined) game.setSvrTime(game.times.beginOf(plan) + 1000);
    const phone = new Phone(guests[i]!);
    phone.logIn(0);
    const birth = game.accountStartOf(phone.role);
    const [begin, end] = [game.times.beginOf(plan, birth), game.times.endOf(plan, birth)];
    // Other events that end in the meantime send mail, too.
    const others = game.eventPlans.filter((one) => one !== plan).map((one) => one.feast.title);
    // Adds up one item over all characters, in letters as well as in hand. Ids that begin with `I`
    // are counted in the bags, others are keys of the role's number store.
    const wealth = (id: string) =>
      phone.family.reduce((sum, role) => {
        const own = game.mailboxOf(role).letters.filter(({ title }) => !others.includes(title));
        const letters = own.flatMap(({ items }) => items);
        const sent = letters.filter(({ tempId }) => tempId === id).reduce((all, { count }) => all + count, 0);
        return sum + sent + (id.startsWith('I') ? game.bagsOf(role).count(id) : role.netData.getNumber(Number(id)));
      }, 0);
    // A tab that this event lacks is undefined here. Its deeds then return at once, and its tables
    // become empty lists.
    const [sign, pass, packs, stall, chain] = [
      tabOf(feast, 'sign'),
      tabOf(feast, 'pass'),
      tabOf(feast, 'packs'),
      tabOf(feast, 'stall'),
      tabOf(feast, 'chain'),
    ] as const;
    /** Claims a reward by a message of the tab, or by the message that all tabs share. */
    const claim = (own: RequestId | undefined, place: number, strValue: string, intValue = 0) => {
      // The shared message needs `intValue` for the tab's number, so the claim's own number moves
      // to `intValue2`. Buying 2 of an offer sends `intValue` 2 in the tab's own message, but the
      // stall's number and `intValue2` 2 in the shared one. The cast only satisfies the types.
      if (own) return phone.ask(own as 902, { intValue, strValue });
      return !!feast.shared && phone.ask(feast.shared.claim, { intValue: place, strValue, intValue2: intValue });
    };
    const rowsOf = <Row>(name?: string) => (game.tables.get(name as never) ?? []) as readonly Row[];
    const days = rowsOf<FeastDayRow>(sign?.table);
    const sums = rowsOf<FeastDayRow>(sign?.sums);
    const levels = rowsOf<FeastLevelRow>(pass?.table);
    const isFree = ({ currPrice }: FeastPackRow) => !currPrice;
    const free = rowsOf<FeastPackRow>(packs?.shelves[0].table).filter(isFree);
    // No deed claims the free packs of the second shelf, so the ledger expects them by mail only.
    const more = rowsOf<FeastPackRow>(packs?.shelves[1]?.table).filter(isFree);
    const offers = rowsOf<OfferRow>(stall?.table).filter(({ currPrice }) => currPrice);
    const links = rowsOf<ChainRow>(chain?.table);
    const rewards = levels.flatMap((row) => row.rewards.map(([id]) => id));
    // Only these ids are compared in the end. The ledger may hold others, which are ignored.
    const watched = [...new Set([feast.currency, feast.ticket, ...rewards])].filter(Boolean);
    const before = new Map(watched.map((id) => [id, wealth(id)]));

    const expected = new Map<string, number>();
    const note = (pairs: readonly Pair[], times = 1) => {
      for (const [id, count] of pairs) expected.set(id, (expected.get(id) ?? 0) + Number(count) * times);
    };
    // The dumplings are never used by a deed, and are expected to end up as event currency, one
    // for one.
    if (tabOf(feast, 'beast')) {
      game.bagsOf(phone.role).give(game.DUMPLING, 7);
      note([[feast.currency, '7']]);
    }
    /** Rewards that the account has already got: none may come twice. */
    const had = new Set<string>();
    const once = (what: string) => {
      expect(had).not.toContain(what);
      had.add(what);
    };
    const seen = new Set<number>();
    let points = 0;
    // Counts from 1 like `dayOfEvent`: two midnights after the beginning it is day 3.
    const today = () => game.dayOf(game.svrTime()) - game.dayOf(begin) + 1;
    const isOn = () => game.svrTime() < end;

    // Each deed tries something at random and writes to the ledger only if the server accepts it.
    // A refusal is no failure here, as a reward that was earned but wrongly refused is still
    // expected by mail at the end.
    const deeds = [
      () => {
        const row = random.pick(days);
        if (!sign || !claim(sign.claim, TabNumber.SIGN, row.id)) return;
        once(`day ${row.id}`);
        note(row.item);
      },
      () => {
        const row = sums.length ? random.pick(sums) : undefined;
        if (!sign || !row || !claim(sign.claim, TabNumber.SIGN, row.id, 1)) return;
        once(`sum ${row.id}`);
        note(row.item);
      },
      () => {
        const row = levels.length ? random.pick(levels) : undefined;
        // The second number varies at random, and the ledger expects the same rewards for either
        // value.
        if (!pass || !row || !phone.ask(pass.claim, { it1: Number(row.id), it2: random.below(2) })) return;
        // All rewards that are due come together.
        const due = levels.filter(
          ({ id, conditionPara }) => Number(conditionPara) <= points && !had.has(`level ${id}`),
        );
        // The server may accept this request only if at least one level was due.
        expect(due).not.toEqual([]);
        for (const { id, rewards } of due) {
          once(`level ${id}`);
          note(rewards);
        }
      },
      () => {
        // Points are told to the server even after the end, but the ledger stops counting them:
        // late points must not earn a level.
        if (isOn()) points += 25;
        game.dailyPoints.tell(phone.role, 25);
      },
      () => {
        const row = free.length ? random.pick(free) : undefined;
        if (!packs || !row || !claim(packs.claim, TabNumber.PACKS, row.id)) return;
        once(`pack ${row.id}`);
        note(row.awards);
      },
      () => {
        // Offers can be bought repeatedly, so `once` isn't used. The price goes into the ledger as
        // a negative amount: 2 pieces at 30 each give -60.
        const [row, count] = [random.pick(offers), 1 + random.below(3)];
        if (!stall || !claim(stall.claim, TabNumber.STALL, row.id, count)) return;
        note(row.awards, count);
        note([[feast.currency, `${-row.currPrice * count}`]]);
      },
      () => {
        const place = 1 + random.below(3);
        if (!chain || !phone.ask(chain.claim, { it: place })) return;
        once(`link ${place}`);
        note(links[place - 1]!.awards);
      },
      () => phone.logIn(random.below(phone.family.length)),
      // Mostly close to a midnight or to the end of the event. Later, other events would send mail.
      () => {
        if (!isOn()) return;
        // One draw in six aims at the end of the event, the others at the next midnight. The time
        // is then 1000 ms before it, exactly on it or 1000 ms after it, and the clock moves only
        // if that lies ahead and one more draw in four allows it.
        const near = random.below(6) ? game.endOfDay() : end;
        const next = near + (random.below(3) - 1) * 1000;
        if (next > game.svrTime() && random.below(4) === 0) game.setSvrTime(next);
      },
    ];
    for (let i = 0; i < 1500; i++) {
      random.pick(deeds)();
      // After a jump over midnight this request makes the account active on the new day, so that
      // the server's record of days agrees with `seen`.
      if (isOn()) phone.ask(MsgId.C2S_424);
      if (isOn()) seen.add(today());
    }
    // Deeds go at most 1000 ms beyond the end, so for an event that was played this is a step
    // forward. For one that was over long before, it sets the clock back, which is why `isDue`
    // compares with `start`.
    game.setSvrTime(end + 2000);
    // The world makes a step before the next request.
    for (const role of phone.family) game.bagsOf(role).removeExpired(game.svrTime());
    phone.logIn(0);
    // Nothing is sent for an event that was over before the server's start.
    const isDue = end > start;
    // Rewards that the account has earned but not claimed are sent by mail.
    for (const row of levels) if (Number(row.conditionPara) <= points && !had.has(`level ${row.id}`)) note(row.rewards);
    // Of the daily rewards only the last day's is mailed, and only if the account was there on
    // that day. `once` has to enter it before `signed` is counted: six claimed days and this one
    // make 7, which is enough for a sum that asks for 7 days.
    const last = days.at(-1);
    if (isDue && last && seen.has(last.day) && !had.has(`day ${last.id}`)) {
      once(`day ${last.id}`);
      note(last.item);
    }
    if (isDue) for (const row of [...free.filter(({ id }) => !had.has(`pack ${id}`)), ...more]) note(row.awards);
    const signed = [...had].filter((what) => what.startsWith('day')).length;
    for (const row of sums) if (row.day <= signed && !had.has(`sum ${row.id}`)) note(row.item);
    // Has to come after all other entries, because tickets among the mailed rewards are exchanged
    // as well. With 4 tickets the ledger gets -4 tickets and 40 of the currency.
    const tickets = (isDue && expected.get(feast.ticket)) || 0;
    // Tickets become event currency, as only the exchange is still open.
    note([
      [feast.ticket, `${-tickets}`],
      [feast.currency, `${10 * tickets}`],
    ]);
    // Tickets from a late payment become event currency, too.
    if (feast.ticket) {
      game.bagsOf(phone.role).give(feast.ticket, 3);
      note([[feast.currency, '30']]);
    }
    // Both sides list the watched ids in the same order, so a reward that came without a ledger
    // entry fails as clearly as one that is missing.
    const gained = watched.map((id) => [id, wealth(id) - before.get(id)!]);
    expect(gained, feast.name).toEqual(watched.map((id) => [id, expected.get(id) ?? 0]));
  }
});

test('an event starts fresh each year, and nothing comes twice in the same year', () => {
  // Takes the first event with fixed dates whose sign-in and packs both have a claim message of
  // their own, as `take` doesn't use the shared one.
  const [plan, sign, packs] = game.eventPlans
    .filter(({ begins }) => begins !== undefined)
    .map((one) => [one, tabOf(one.feast, 'sign'), tabOf(one.feast, 'packs')] as const)
    .find(([, ...tabs]) => tabs.every((tab) => tab?.claim))!;
  const phone = new Phone('loner');
  const take = () => [
    phone.ask(sign!.claim!, { intValue: 0, strValue: '1' }),
    phone.ask(packs!.claim!, { intValue: 0, strValue: '1' }),
  ];
  for (let year = 0; year < 3; year++) {
    // The beginning is looked up from the closing time of the current round, so each pass lands in
    // the next one. On the way the exchange closes, which clears the event's books and makes the
    // claims possible again.
    game.setSvrTime(game.times.beginOf(plan, 0, game.times.closingOf(plan)) + 1000);
    phone.logIn(0);
    expect([year, take(), take()]).toEqual([year, [true, true], [false, false]]);
  }
});

test('unspent event currency becomes gold when the exchange closes, also in unopened mail', () => {
  const phone = new Phone('loner');
  phone.logIn(0);
  const { role } = phone;
  const plan = game.eventPlans.find(({ feast }) => feast.name === 'spring')!;
  const { currency } = plan.feast;
  // Moves the clock and drops expired items by hand, then returns the currency and the gold in
  // this order.
  const standAt = (ms: number) => {
    game.setSvrTime(ms);
    game.bagsOf(role).removeExpired(ms);
    return [game.bagsOf(role).count(currency), role.netData.getNumber(Number(game.goods.boundGold))];
  };
  const closing = game.times.closingOf(plan);
  const [coins = 0, gold = 0] = standAt(closing - 1000);
  game.bagsOf(role).give(currency, 8);
  const items = [game.makeItem(currency, 8)];
  const { id } = game.mailItems(role, { box: 1, sender: 'Corin', title: 'Yours', text: 'Spend them soon.', items });
  // The two calls run in this order, 500 ms before and 500 ms after closing. Each coin brings 125
  // gold, so the 8 given here add 1000.
  expect([standAt(closing - 500), standAt(closing + 500)]).toEqual([
    [coins + 8, gold],
    [0, gold + 125 * (coins + 8)],
  ]);
  game.claimMail(role, 1, id);
  // Gold is still measured from the first balance: the 8 coins in the bag and the 8 from the
  // letter make 16, on top of those held before.
  expect(standAt(closing + 1000)).toEqual([0, gold + 125 * (coins + 16)]);
});

test('an account keeps its progress and purchases in an event when a character is deleted', () => {
  const phone = new Phone('member');
  const plan = game.eventPlans.find(({ feast }) => feast.name === 'spring')!;
  const tab = tabOf(plan.feast, 'pass')!;
  const end = game.times.endOf(plan);
  game.setSvrTime(end - 1000);
  phone.logIn(0);
  game.dailyPoints.tell(phone.role, 50);
  const row = game.purchases.get(tab.rechargeId)!;
  // Reports the sale directly, without a payment. Only the time of the order is filled in, hence
  // the cast.
  game.sold.tell(phone.role, { row, choice: ['', ''] }, { at: game.svrTime() } as never);
  expect(phone.ask(MsgId.C2S_27, { str: phone.role.id })).toBe(true);
  game.setSvrTime(end + 1000);
  phone.logIn(0);
  // The buyer is gone by now, so the letters of all remaining characters are searched.
  const letters = phone.family.flatMap((role) => game.mailboxOf(role).letters);
  const sent = letters.filter(({ title }) => title === plan.feast.title).flatMap(({ items }) => items);
  const [first] = game.tables.get(tab.table) as readonly FeastLevelRow[];
  // Skips the first reward of the paid row and takes the second.
  const [, [diamonds, count] = []] = first!.superRewards;
  expect(sent).toContainEqual(expect.objectContaining({ tempId: diamonds, count: Number(count) }));
});

test('a player for whom an event is locked gets no mail about it', () => {
  const phone = new Phone('bram');
  phone.logIn(0);
  const locked = game.eventPlans.filter(({ begins, lv }) => begins !== undefined && lv > phone.role.record.lv);
  const inTurn = locked.sort((a, b) => game.times.endOf(a) - game.times.endOf(b));
  const titles = inTurn.map(({ feast }) => feast.title);
  for (const plan of inTurn) {
    game.setSvrTime(game.times.endOf(plan) - 1000);
    phone.logIn(0);
    // Enough activity to show that a missing letter is due to the lock and not to a lack of
    // points.
    game.dailyPoints.tell(phone.role, 400);
    game.setSvrTime(game.times.endOf(plan) + 1000);
    phone.ask(MsgId.C2S_424);
  }
  const told = game.mailboxOf(phone.role).letters.filter(({ title }) => titles.includes(title));
  // The first value makes sure that there was a locked event at all; otherwise an empty mailbox
  // would prove nothing.
  expect([titles.length > 0, told]).toEqual([true, []]);
});

test('tickets are sold exactly until the end of the event', () => {
  const phone = new Phone('patron');
  phone.logIn(0);
  const plan = game.eventPlans.find(({ feast }) => feast.name === 'spring')!;
  const end = game.times.endOf(plan);
  const sold = [-1000, 1000].map((ms) => {
    game.setSvrTime(end + ms);
    return phone.ask(MsgId.C2S_222, { key: plan.feast.ticketGoods, value: 1 });
  });
  expect(sold).toEqual([true, false]);
});

test('an order during an event brings the event’s rewards, even if it is paid later', () => {
  const phone = new Phone('merchant');
  phone.logIn(0);
  const { role } = phone;
  const letters = () => game.mailboxOf(role).letters;
  /** Returns what is sent by mail when a pack is paid after the end of the event. */
  const payLate = (name: string, pack: string): Pair[] => {
    const plan = game.eventPlans.find(({ feast }) => feast.name === name)!;
    // Earlier tests may have passed this year's event, so the end is looked up from the closing
    // time, which gives a later round.
    const end = game.times.endOf(plan, 0, game.times.closingOf(plan));
    game.setSvrTime(end - 1000);
    phone.logIn(0);
    if (name === 'treasure') expect(phone.ask(MsgId.C2S_1287, { it: 1 })).toBe(true);
    // The order is made 1000 ms before the end, but reported 1000 ms after it. What counts is this
    // time, not that of the report.
    const at = game.svrTime();
    game.setSvrTime(end + 1000);
    phone.ask(MsgId.C2S_424);
    // Taken after the request above, so that the letters sent at the event's end aren't mistaken
    // for news.
    const before = letters();
    const { goodId } = game.packs.get(pack)!;
    const row = [...game.purchases.values()].find((one) => one.goodId === goodId)!;
    const sale = game.findSale({ intValue: Number(row.id), intValue2: 0, strValue: '', strValue2: '' });
    game.sold.tell(role, sale, { at } as never);
    const news = letters().filter((letter) => !before.includes(letter));
    return news.flatMap(({ items }) => items.map(({ tempId, count }): Pair => [tempId, `${count}`]));
  };
  // The first link is claimed before the end and the second is the pack that is paid late, so the
  // third one's rewards are expected by mail.
  const links = game.tables.get('SMBZGiftData' as never) as readonly ChainRow[];
  expect(payLate('treasure', links[1]!.giftId)).toEqual(links[2]!.awards);
  // Tickets become event currency.
  const { currency } = game.eventPlans.find(({ feast }) => feast.name === 'halfyear')!.feast;
  // 110 is what 11 tickets become at 10 each.
  expect(payLate('halfyear', '27002')).toEqual([[currency, '110']]);
});

test('a red envelope that is open on the screen when the event ends brings its diamonds once', () => {
  const { boundDiamonds } = game.goods;
  const plan = game.eventPlans.find(({ feast }) => feast.envelope)!;
  const end = game.times.endOf(plan, 0, game.times.closingOf(plan));
  game.setSvrTime(end - 1000);
  const phone = new Phone('uma');
  phone.createCharacter('Uma');
  const { role } = phone;
  const held = () => role.netData.getNumber(Number(boundDiamonds));
  const before = held();
  game.setSvrTime(end + 1000);
  // Sending the mail marks the envelope as opened, so neither request may pay again.
  for (let i = 0; i < 2; i++) phone.ask(plan.feast.envelope!.open);
  const items = game.mailboxOf(role).letters.flatMap((letter) => letter.items);
  const sent = items.filter(({ tempId }) => tempId === boundDiamonds).reduce((sum, { count }) => sum + count, 0);
  // Adds what was paid directly and what was mailed: the test accepts either way, but not both.
  expect(held() - before + sent).toBe(100);
});

test("a newcomer's event currency becomes gold when the exchange has closed, also from mail that is opened late", () => {
  const phone = new Phone('nina');
  phone.createCharacter('Nina');
  const { role } = phone;
  const plan = game.eventPlans.find(({ begins }) => begins === undefined)!;
  const { currency } = plan.feast;
  const birth = game.accountStartOf(role);
  // Lists the amount of each letter instead of a sum, so a second letter would show, too.
  const gold = () => {
    const items = game.mailboxOf(role).letters.flatMap((letter) => letter.items);
    return items.filter(({ tempId }) => tempId === game.goods.boundGold).map(({ count }) => count);
  };
  game.bagsOf(role).give(currency, 8);
  game.setSvrTime(game.times.endOf(plan, birth) + 1000);
  phone.ask(MsgId.C2S_424);
  // The event is over but its exchange is still open: the coins stay in the bag.
  expect([game.bagsOf(role).count(currency), gold()]).toEqual([8, []]);
  game.setSvrTime(game.times.closingOf(plan, birth) + 1000);
  phone.ask(MsgId.C2S_424);
  // After closing, 8 coins at 125 each come as one letter of 1000 gold.
  expect([game.bagsOf(role).count(currency), gold()]).toEqual([0, [1000]]);
  phone.ask(MsgId.C2S_154, { it: 1 });
  // The letter of 1000 has left the mailbox, and the currency that came out of the mail was
  // exchanged at once: 2500 gold matches 20 coins.
  expect([game.bagsOf(role).count(currency), gold()]).toEqual([0, [2500]]);
});
