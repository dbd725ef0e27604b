/*
 * Plays periods of the game to their end and checks that rewards which were earned but not claimed
 * arrive by mail, once and in full. An entry of `endings` says how to earn something, when it is
 * over and which title the letter has, and one parametrised test runs them all. The cases share
 * one world, its accounts and its clock, so their order matters and later tests find what earlier
 * ones left. The last test compares the listed periods with those that the server knows.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { tabOf } from '../../../src/commerce/events/feast.ts';
import { spring } from '../../../src/commerce/events/feasts/spring.ts';
import type { FeastPackRow } from '../../../src/commerce/events/tables.ts';
import { SupplyPass } from '../../../src/commerce/passes/tables.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { boxes } from '../../tables/arenas.ts';
import { valleyTasks } from '../../tables/battlegrounds.ts';
import { CRYSTAL, levels, rankBands } from '../../tables/bell.ts';
import { payments } from '../../tables/cycle.ts';
import { chests } from '../../tables/daily.ts';
import { realmChests } from '../../tables/dungeons/realm.ts';
import { closingOf, endOf } from '../../tables/feasts/plan.ts';
import { springPlan } from '../../tables/feasts/spring.ts';
import { contestRules, contests } from '../../tables/first-kill-races.ts';
import { quarries } from '../../tables/guild-bosses.ts';
import { goods } from '../../tables/items.ts';
import { ORIGIN_CRYSTAL, purchases } from '../../tables/packs.ts';
import { passLevels, periods, supplyRows } from '../../tables/passes.ts';
import { HEARTH_CRYSTAL, returnPacks, returnTasks } from '../../tables/returning.ts';
import { runeTasks } from '../../tables/rune-week.ts';
import { DAYS_PER_ROUND, signSums } from '../../tables/sign-in.ts';
import { tables } from '../../tables/tables.ts';
import { stairs, topUpDays } from '../../tables/top-up-days.ts';
import type { Awards } from '../characters/awards.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { rewardsIn } from '../commerce/events/contests/contest.ts';
import { homecomingOf } from '../commerce/events/returning/homecoming.ts';
import { sold } from '../commerce/purchase/orders.ts';
import { runesSummoned } from '../growth/rune-summons.ts';
import { accounts, issueToken, rolesOf } from '../login/accounts.ts';
import { addDamage } from '../social/guilds/bosses/boss-actions.ts';
import { huntsOf } from '../social/guilds/bosses/hunt.ts';
import { endOfGuildWeek, foundGuild, memberOf } from '../social/guilds/guilds.ts';
import { mailboxOf } from '../social/mail.ts';
import { bell } from '../team/event/bell.ts';
import { Guest, openWorld, pass } from '../world/testing/guest.ts';
import { SERVER_OPENED_AT, setSvrTime, svrTime } from './clock.ts';
import { endOfDay, endOfSeason, endOfWeek, seasonOf } from './days.ts';
import { runGmCommand } from './gm-commands.ts';
import { periodNames, settlePeriods } from './periods.ts';

let close: () => Promise<void>;
// One world serves all tests of the file; opening it may take up to a minute.
beforeAll(async () => {
  close = await openWorld();
}, 60_000);
afterAll(async () => {
  // Brings the clock's offset back to zero before the world closes.
  setSvrTime(Date.now());
  await close();
});

interface Ending {
  /** Name of the period, as in `periodNames()`; undefined for periods that end at a different time for each player. */
  period?: string;
  account: string;
  serverId?: string;
  /** Whether the player is offline when the period ends. */
  isAway?: boolean;
  /** Whether the character is deleted when the period ends. The account has other characters left. */
  isDeleted?: boolean;
  /** Reaches and pays for something, and returns the rewards for it that aren't claimed yet. */
  earn: (guest: Guest, role: Role) => Promise<Awards> | Awards;
  /**
   * Called after earn(), so it may rely on what that has set up, such as a homecoming that has
   * begun or a clock that was moved on.
   */
  end: (role: Role) => number;
  /**
   * Letters are picked out by this title, so it has to equal the mail's title exactly.
   */
  title: string;
}

/** Records a purchase with real money for the character. */
const pay = (role: Role, id: string, rmb = purchases.get(id)!.rmb, at = svrTime()): void =>
  sold.tell(role, { row: { ...purchases.get(id)!, rmb }, choice: ['', ''] }, {
    account: accounts.get('patron'),
    at,
  } as never);
/**
 * Joins the awards of several rows into one list. The same item may occur more than once; sum()
 * adds these up later.
 */
const goodsOf = (rows: readonly { awards: Awards }[]): Awards => rows.flatMap(({ awards }) => [...awards]);
const bothTracks = (rows: readonly { rewards: unknown; superRewards: unknown }[]): Awards =>
  rows.flatMap(({ rewards, superRewards }) => [...(rewards as Awards), ...(superRewards as Awards)]);

/**
 * Returns the same case twice: for a character who is online when the period ends, and for a character who is offline
 * or deleted.
 */
const forBoth = (
  accounts: readonly [there: string, other: string],
  ending: Omit<Ending, 'account'>,
  change: 'isAway' | 'isDeleted' = 'isAway',
): Ending[] => accounts.map((account, i) => ({ ...ending, account, [change]: i > 0 }));

/** Does all of a day's tasks, and leaves the chests unclaimed. */
async function workForADay(guest: Guest): Promise<void> {
  // The tasks are fetched first because their ids are needed to hand them in after the order below
  // has completed them.
  const { tasks } = (await guest.ask(MsgId.C2S_424)).body as Answers[424];
  await guest.order('daily,all');
  for (const { id } of tasks) await guest.ask(MsgId.C2S_422, { str: id });
  // One second into the next day, so that a repeated call works on a new day's tasks.
  setSvrTime(endOfDay() + 1000);
}

async function sign(guest: Guest): Promise<void> {
  // The state of the day that can be signed now.
  const DUE = 2;
  const { awards } = (await guest.ask(MsgId.C2S_451)).body as Answers[451];
  const today = awards.find(({ state }) => state === DUE)!;
  await guest.ask(MsgId.C2S_452, { intValue: 0, strValue: `${today.qdIndex}` });
  // Moves on by a day, since the next call looks for a day that is due again.
  setSvrTime(endOfDay() + 1000);
}

const endings: readonly Ending[] = [
  {
    // Comes first, because the clock is moved on by all later cases.
    period: 'races',
    account: 'smith',
    // Whatever races the server lists after the order are expected in full, each looked up by its
    // id.
    earn: async (guest) => {
      await guest.order('race,12');
      const { list } = (await guest.ask(MsgId.C2S_1471)).body as Answers[1471];
      return list.flatMap(({ id }) => contests.find((race) => race.id === id)!.all);
    },
    end: () => contestRules.end,
    title: 'The races are over',
  },
  {
    period: 'supply passes',
    account: 'patron',
    // The pass goes by the levels of all the account's characters together: with levels 40 and 25,
    // rows up to 65 are reached. After the payment both tracks are due.
    earn: (_guest, role) => {
      pay(role, '2103');
      const lv = rolesOf(accounts.get('patron')!).reduce((sum, { record }) => sum + record.lv, 0);
      const rows = supplyRows.filter(({ type }) => type === SupplyPass.career);
      return bothTracks(rows.filter(({ conditionPara }) => Number(conditionPara) <= lv));
    },
    // The server counts as opened 20 days before the process starts, so this is 40 days after that
    // start.
    end: () => SERVER_OPENED_AT + 60 * DAY,
    title: 'Your supplies',
  },
  {
    period: 'battle pass',
    account: 'patron',
    // The passes take turns by season: with three periods, season 7 has index 1. The payment has
    // to be the one of the current period, and the rows are filtered by the same type.
    earn: (_guest, role) => {
      const { type, rechargeId } = periods[seasonOf(svrTime()) % periods.length]!;
      pay(role, rechargeId);
      runGmCommand('pass,400', role);
      return bothTracks(passLevels.filter((row) => row.type === type && Number(row.conditionPara) <= 400));
    },
    end: () => endOfSeason(),
    title: 'Your battle pass',
  },
  ...['s3', 's30'].map(
    (serverId, i): Ending => ({
      account: 'homecomer',
      serverId,
      isDeleted: i > 0,
      // The order completes the tasks, and only those of the homecoming's own `progress` are
      // expected. Packs without a price are added, as they could have been taken for nothing.
      earn: async (guest, role) => {
        await guest.ask(MsgId.C2S_1345, { it: 2 });
        runGmCommand('home,done', role);
        const { progress } = homecomingOf(role)!;
        const tasks = returnTasks.filter(({ serProgress }) => serProgress === progress).map(({ awards }) => awards);
        return [...tasks, ...goodsOf(returnPacks.flat().filter(({ currPrice }) => !currPrice))];
      },
      end: (role) => homecomingOf(role)!.end,
      title: 'Homecoming rewards',
    }),
  ),
  {
    account: 'homecomer',
    serverId: 's45',
    // The price of the purchase is replaced by 30, and 30 crystals are expected for it.
    earn: async (guest, role) => {
      await guest.ask(MsgId.C2S_1347, { str: '17' });
      pay(role, '1101', 30);
      return [[ORIGIN_CRYSTAL, 30]];
    },
    end: (role) => homecomingOf(role)!.end,
    title: 'Homecoming rewards',
  },
  {
    account: 'homecomer',
    serverId: 's17',
    // The 100 crystals are still unspent at the end and are exchanged for 12,500 bound gold, which
    // is 125 for each.
    earn: async (guest) => {
      await guest.ask(MsgId.C2S_1345, { it: 2 });
      await guest.order(`give,${HEARTH_CRYSTAL},100`);
      return [[goods.boundGold, 12_500]];
    },
    // The exchange is tied to `closing`, not to `end` as in the homecoming cases above.
    end: (role) => homecomingOf(role)!.closing,
    title: 'Hearth Crystals exchanged',
  },
  {
    period: 'bell',
    account: 'ava',
    // Two kinds of rewards are due together: the levels of type 2 that 100 points reach, and the
    // awards of the first rank band, so the character is expected to lead the ranking.
    earn: async (guest) => {
      await guest.order('bell,4,100');
      await guest.order(`give,${CRYSTAL},100`);
      await guest.ask(MsgId.C2S_1207, { it1: 2, it2: 100 });
      const reached = levels.filter(({ type, exp }) => type === 2 && exp <= 100);
      return [...reached.map(({ award }) => award), ...rankBands[0]!.awards];
    },
    end: () => bell.end,
    title: 'Your part in the bell',
  },
  ...forBoth(
    ['champion', 'rival'],
    {
      period: 'day of the arenas',
      // As many wins as the last box needs open the earlier ones too, so the rewards of all boxes
      // are due.
      earn: async (guest, role) => {
        await guest.ask(MsgId.C2S_633);
        runGmCommand(`arena,wins,${boxes.at(-1)!.count}`, role);
        return boxes.flatMap(({ rewards }) => rewards);
      },
      end: () => endOfDay(),
      title: 'Your boxes',
    },
    'isDeleted',
  ),
  {
    period: 'work in the valley',
    account: 'ava',
    // Tells the event directly instead of raising flags in the world; five times has to be enough
    // for the task.
    earn: (_guest, role) => {
      const task = valleyTasks.find(({ finishCondition }) => finishCondition === 'F_Flag')!;
      for (let i = 0; i < 5; i++) characterEvents.performsAction.tell(role, 'raised a flag');
      return task.awards;
    },
    end: () => endOfWeek(),
    title: 'Your work in the valley',
  },
  {
    period: 'guilds',
    account: 'ava',
    // Somebody else deals all the damage that the boss's row asks for. The character has only
    // donations to show and is still due the chest.
    earn: (_guest, role) => {
      const guild = foundGuild('The Late', role.id);
      const [hunt] = huntsOf(guild).values();
      addDamage(guild, hunt!, { id: 'q1', name: 'Somebody' }, hunt!.row.needDamage, 0);
      memberOf(role)!.donations = 9;
      return [...quarries.values()][0]!.awards;
    },
    end: () => endOfGuildWeek(svrTime()),
    title: "A chest of your guild's boss",
  },
  {
    period: 'floors of the realm',
    account: 'ava',
    // Floor 20 is expected to be enough for all chests of the realm.
    earn: async (guest) => {
      await guest.order('floor,f3001,20');
      return realmChests.flatMap(({ rewards }) => rewards);
    },
    end: () => endOfSeason(),
    title: 'You left a chest behind',
  },
  {
    period: 'top-up days',
    account: 'ava',
    // find() takes the first day of each type, so one top-up of 1000 is expected to open the first
    // box of every stair.
    earn: (_guest, role) => {
      pay(role, '1101', 1000);
      return goodsOf(stairs.map(({ type }) => topUpDays.find((day) => day.type === type)!));
    },
    end: () => endOfWeek(),
    title: 'Your boxes',
  },
  ...forBoth(
    ['ava', 'two'],
    {
      period: 'cycle',
      // One payment of 1000 reaches all rows that need at most that much.
      earn: (_guest, role) => {
        pay(role, '1101', 1000);
        return goodsOf(payments.filter(({ finishConditionPars: [need] }) => Number(need) <= 1000));
      },
      end: () => endOfWeek(),
      title: 'Veteran & Collections',
    },
    'isDeleted',
  ),
  {
    period: 'contest fishing',
    account: 'champion',
    isDeleted: true,
    // The first entry of the reward list is expected, as for the best catch of the day.
    earn: (_guest, role) => {
      runGmCommand('fish,5000', role);
      return rewardsIn('fishReward')[0]!;
    },
    end: () => endOfDay(),
    title: 'Fishing Master ranking',
  },
  {
    period: 'rune week',
    account: 'ava',
    // Only tasks for the character's own vocation count, and of these the ones that need at most
    // 20 runes.
    earn: (_guest, role) => {
      runesSummoned.tell(role, 20);
      const own = runeTasks.filter(({ vocation }) => vocation === role.vocation);
      return goodsOf(own.filter(({ finishConditionPars: [need] }) => Number(need) <= 20));
    },
    end: () => endOfWeek(),
    title: 'Rune Welfare',
  },
  ...forBoth(['orla', 'bram'], {
    period: 'chests of the week',
    // Begins with a new week so that the three days of work fall into the same one. Started on a
    // Friday, the third day would be a Sunday and belong to the next week.
    earn: async (guest) => {
      setSvrTime(endOfWeek() + 1000);
      for (let day = 0; day < 3; day++) await workForADay(guest);
      const [first, ...others] = chests.filter(({ type, need }) => type === 2 && need <= 300);
      // The first chest is claimed by hand and left out of the result, so the mail must not
      // contain it again.
      await guest.ask(MsgId.C2S_425, { it: first!.id });
      return goodsOf(others);
    },
    end: () => endOfWeek(),
    title: 'Your week of work',
  }),
  ...forBoth(['guard', 'healer'], {
    period: 'sign-in',
    earn: async (guest) => {
      // The sign-in calendar needs three days of signing in on four.
      for (let day = 5; day < 9; day++) await sign(guest);
      // Claims the first reward, which leaves only the second one for the mail.
      await guest.ask(MsgId.C2S_453, { str: signSums[0]!.id });
      return signSums[1]!.rewards;
    },
    // Four signings have moved the clock from day 5 to day 9 of the round. The end of today plus
    // the days after the ninth is therefore the end of the round.
    end: () => endOfDay() + (DAYS_PER_ROUND - 9) * DAY,
    title: 'Your four weeks',
  }),
  ...forBoth(['smith', 'elder'], {
    period: 'privileges',
    // Nothing is collected after the privilege is bought, so the full 30 × 60 = 1800 diamonds are
    // due.
    earn: async (guest) => {
      await guest.order('privilege,1');
      await guest.ask(MsgId.C2S_498, { it: 1 });
      return [[goods.boundDiamonds, 30 * 60]];
    },
    // The end of the day that contains the moment 30 days from now, not exactly 30 days later.
    end: () => endOfDay(svrTime() + 30 * DAY),
    title: 'The rest of your diamonds',
  }),
  ...forBoth(['scout', 'sailor'], {
    period: 'feast spring',
    // Sets the clock to a minute before the feast's closing, then collects things without using
    // them up. Five tickets turn into 50 of the feast's currency, ten for each.
    earn: async (guest) => {
      setSvrTime(endOf(springPlan, 0, closingOf(springPlan)) - 60_000);
      await guest.order('setlv,10');
      await guest.ask(MsgId.C2S_732, { intValue: 0, strValue: `${springPlan.days}` });
      await guest.order(`give,${spring.ticket},5`);
      const [first, second] = tabOf(spring, 'packs')!.shelves;
      const free = [first, second].map((shelf) => (tables.get(shelf!.table) as readonly FeastPackRow[])[0]!);
      // Five tickets are left, and the red envelope is unopened.
      return [...goodsOf(free), [spring.currency, 50], [goods.boundDiamonds, 100]];
    },
    end: () => endOf(springPlan),
    title: spring.title,
  }),
];

/**
 * Adds up the counts by item, so that it doesn't matter how rewards are spread over letters: [7,
 * 2] and [7, 3] become 5 of item 7. Ids are made strings, so 7 and "7" are the same item.
 */
function sum(awards: Awards): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const [id, count] of awards) sums[`${id}`] = (sums[`${id}`] ?? 0) + Number(count);
  return sums;
}

/**
 * Lost on purpose, because it begins anew in the same moment or is useless afterwards:
 * - free rewards of a day or a week: gifts of missed days, daily quests and their chests, free packs, free attempts,
 * video ads;
 * - attempts that were not used, and stock that a shop would still have sold;
 * - shells and crystals for a bell that has been cast;
 * - openings of the vault after a duel: the mail says until when it is open, and others were faster.
 */
test.each(endings)('$title ($account, $period): unclaimed rewards are sent by mail', async (ending) => {
  const { account, serverId, isAway, isDeleted, earn, end, title } = ending;
  const guest = await Guest.connect();
  await guest.ask(MsgId.C2S_1, { accountId: account, token: issueToken(account), ...(serverId && { serverId }) });
  // The whole family is watched, because a deleted character's rewards have to reach another one
  // of the account.
  const family = rolesOf(accounts.get(account)!);
  const role = family[0]!;
  await guest.ask(MsgId.C2S_3, { str: role.id });
  await guest.ask(MsgId.C2S_7);
  await guest.ask(MsgId.C2S_23);
  await pass(0.4, guest);
  // Remembers the letter objects themselves, not their ids. Everything that came before the
  // earning, for instance from an earlier case, is left out of the count below.
  const known = new Set(family.flatMap((one) => mailboxOf(one).letters));
  const due = await earn(guest, role);
  // Without this, a case that earns nothing would pass, as no mail would match no rewards.
  expect(due.length).toBeGreaterThan(0);
  const over = end(role);
  // Deleted only after the earning and before the end, while the connection stays open.
  if (isDeleted) expect(await guest.ask(MsgId.C2S_27, { str: role.id })).toMatchObject({ code: 0 });
  if (isAway) guest.leave();
  // Looks a second before the end, when nothing may have come, and twice after it. The last look
  // finds rewards that are sent a second time, since the sum would then be doubled.
  for (const ms of [over - 1000, over + 1000, over + 2000]) {
    setSvrTime(ms);
    await pass(0.2, ...(isAway ? [] : [guest]));
    const letters = family
      .flatMap((one) => mailboxOf(one).letters)
      .filter((one) => !known.has(one) && one.title === title);
    const came = letters.flatMap(({ items }) => items.map(({ tempId, count }) => [tempId, count]));
    expect(sum(came)).toEqual(ms < over ? {} : sum(due));
  }
  guest.leave();
});

test('a battle pass that is paid after its season gives the rewards reached in it', () => {
  const [role] = rolesOf(accounts.get('patron')!) as [Role];
  // Keeps the time of the order, because the payment below arrives when the clock is already in
  // the next season.
  const ordered = svrTime();
  const { type, rechargeId } = periods[seasonOf(ordered) % periods.length]!;
  const [first] = passLevels.filter((row) => row.type === type);
  runGmCommand(`pass,${first!.conditionPara}`, role);
  setSvrTime(endOfSeason() + 1000);
  // Settles the old season at once instead of waiting for the server. Letters from this count as
  // known, so only what the late payment brings is compared.
  settlePeriods();
  const known = new Set(mailboxOf(role).letters);
  // Passing undefined keeps the normal price, and the earlier time assigns the purchase to the
  // season that is over.
  pay(role, rechargeId, undefined, ordered);
  const items = mailboxOf(role).letters.flatMap((letter) => (known.has(letter) ? [] : letter.items));
  expect(sum(items.map(({ tempId, count }) => [tempId, count]))).toEqual(sum(first!.superRewards as Awards));
});

test('a purchase from the time of the homecoming event gives its crystals, however late it is paid', () => {
  const [role] = accounts.get('homecomer')!.roles.get('s45') as [Role];
  const home = homecomingOf(role)!;
  // One purchase is made a second before the end and one exactly at the end. Only the first still
  // counts, so 30 crystals are expected and not 60.
  for (const at of [home.end - 1000, home.end]) pay(role, '1101', 30, at);
  const items = mailboxOf(role).letters.at(-1)?.items ?? [];
  // Nothing may be left to claim in the event itself, as its crystals have to come by mail.
  expect([home.claimable, ...items.map(({ tempId, count }) => [tempId, count])]).toEqual([0, [ORIGIN_CRYSTAL, 30]]);
});

/** Periods without rewards to claim: their rewards are sent at once, or nothing is lost when the next period begins. */
const others = [
  'week of the arenas',
  'week of the valley',
  'ranking of the realm',
  'coins of the realm',
  'illusion realm',
  'guild duel',
  'mercenaries',
  'cupboards',
  'homecoming',
  'alchemy',
  'store',
  'first charge',
];

test('each period is listed here, with a test of its rewards or as one without any', () => {
  // Cases without a period add undefined here, which equals none of the names.
  const known = [...endings.map(({ period }) => period), ...others];
  // Contests of a day send their prizes themselves; seasonal events have a test of their own.
  const rest = periodNames().filter((name) => !known.includes(name) && !/^(contest|feast) /.test(name));
  // A new period that nobody has listed makes this fail, and the failure shows its name.
  expect(rest).toEqual([]);
});
