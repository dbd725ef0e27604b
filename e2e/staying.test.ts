import { expect, test, vi } from 'vitest';
import { DAY } from '../src/core/time/time-display.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';

/**
 * A client that stays open must show the same as one that has just logged in, whatever happens meanwhile. One player
 * goes through all events, and then both are compared. `STAYING=leader npx vitest run e2e/staying.test.ts` compares
 * them after each event, for one of the accounts below, to find out which event causes a difference.
 */

type Action = (player: Player) => Promise<void>;
type Survey = Awaited<ReturnType<Player['readAllPages']>>;

// Keeps the simulated players quiet.
process.env.TESTING = 'yes';

const runGmCommands =
  (...words: readonly string[]): Action =>
  async (player) => {
    for (const word of words) {
      player.order(word);
      await pass(0.2);
    }
    await pass(3);
  };

/** Point below everything that opens by itself. */
const BELOW_NOTICES = { x: 375, y: 1290 };

/** Ends a period with a GM command that sets the clock to ten seconds before its end. */
const endPeriod =
  (moment: string): Action =>
  async (player) => {
    player.order(moment);
    await pass(18);
  };

const disconnect: Action = async (player) => {
  player.order('kick');
  await pass(4);
};

/** Prepares each account. */
const accounts: Readonly<Record<string, Action>> = {
  leader: runGmCommands(),
  raider: runGmCommands(),
  patron: runGmCommands('guild,4,Lanternwatch'),
  'gm-12': runGmCommands('setlv,12'),
  'gm-40': runGmCommands('setlv,40'),
  'gm-home': async (player) => {
    await runGmCommands('setlv,60', 'home,2')(player);
    await player.tap('btn_1');
    await pass(3);
  },
};

/** Events in the order of their dates, as the clock can't go back. */
const events: Readonly<Record<string, Action>> = {
  'a lost connection': disconnect,
  'a minute in the background': async (player) => {
    await player.away(70);
    await pass(5);
  },
  'more levels': async (player) => {
    for (const level of [45, 50, 55]) await runGmCommands(`setlv,${level}`)(player);
    // After the player has seen the new skills, notices about unlocked features appear one after the other.
    player.touch(BELOW_NOTICES);
    await pass(15);
  },
  'a purchase': runGmCommands('spend,100', 'privilege,1'),
  'daily attempts are used up': async (player) => {
    await runGmCommands('addgold,50000', 'attr,me,bind_money,500000', 'sweep', 'arena,attempts,0')(player);
    player.send(MsgId.C2S_337);
    for (let i = 0; i < 10; i++) {
      player.send(MsgId.C2S_472, { intValue: i % 3 });
      player.send(MsgId.C2S_239, { it: i < 5 ? 1 : 2 });
    }
    await pass(3);
  },
  'a day ends, and a seasonal event begins': endPeriod('feast,labour,begin'),
  'the event ends': endPeriod('feast,labour,end'),
  'the event shop closes': endPeriod('feast,labour,closed'),
  'a week ends': endPeriod('feast,runes,end'),
};

/** Differences that are right, with the reason. */
const allowedDifferences: readonly (readonly [why: string, what: RegExp])[] = [
  ['only the old client shows notices about what has just happened', /^main screen, .*FloatingNodeNode.notice/],
  ['the same goes for the text of new items, which flies by', /^main screen, old client: Obtain: /],
  ['only the old client marks items as new that came into the bag while it was open', /^dots, old client: bagNew/],
  ['a shop announces new articles only on the first visit', /^ShopDlg, .*(New today|Everything for the road)/],
  ['simulated players buy in the shop', /^ShopDlg, .*Server: /],
  ['simulated players trade in the auction', /^AuctionDlgUI, ((old|new) client|.*: lines\/)/],
  ["simulated players feed the event's beast as well", /juanxianPro/],
  ['simulated players send friend requests', /^FriendsDlgUI, tab 2, new client: /],
  ['simulated players gain levels', /^FriendsDlgUI, .*: (lv\.\d+|[\d,]+)$/],
  ['the valley battle opens at certain hours', /^main screen, .*(Join|Matching|Not Open)/],
  [
    'teams of simulated players gather, and start',
    /^Dungeons, tab 2, .*: (Heroic .+|Lv\.\d+|CP [\d,]+|Any power|Look)$/,
  ],
  ['the arena shows the best teams one after the other', /^ArenaDlg, tab 2, .*: (\D+|Rank \d team)$/],
  ['the hint fades out', /Tap \[\+\] to choose Recipe/],
];

/** Logs in again on the same phone, which keeps what is stored on it. */
async function logIn(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  await pass(3);
  return player;
}

async function startAccount(account: string): Promise<Player> {
  const store = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => void store.set(key, text),
    removeItem: (key: string) => void store.delete(key),
  });
  const player = await logIn(account);
  await accounts[account]!(player);
  return player;
}

/** Times differ, as clocks run on. */
const TIME_TEXT = /\d+(:\d\d)+|\d+h\d+m|\b\d+ ?(days?|hours?|minutes?|mins?|seconds?|secs?|[dhms])\b/gi;
const withoutTimes = (text: string): string => text.replace(TIME_TEXT, '#').replace(/\s+/g, ' ');

/** Lists the texts that only one of the two clients shows. */
function differences(stays: Survey, anew: Survey): string[] {
  const only = (some: Survey, others: Survey, who: string) =>
    Object.entries(some).flatMap(([place, texts]) => {
      const rest = (others[place] ?? []).map(withoutTimes);
      return texts.map(withoutTimes).flatMap((text) => {
        const at = rest.indexOf(text);
        if (at < 0) return `${place}, ${who}: ${text}`;
        rest.splice(at, 1);
        return [];
      });
    });
  const all = [...only(stays, anew, 'old client'), ...only(anew, stays, 'new client')];
  return all.filter((line) => !allowedDifferences.some(([, what]) => what.test(line)));
}

/** Reads all pages, logs in again, and compares them with the pages of the new client. */
async function compare(account: string, player: Player): Promise<[anew: Player, faults: string[]]> {
  const stays = await player.readAllPages();
  player.close();
  await pass(1);
  const anew = await logIn(account);
  return [anew, differences(stays, await anew.readAllPages())];
}

/** Days to add to the date. Starts with a day after all events above. */
let daysAhead = 60;
const endDay = (player: Player) => async () => {
  const date = new Date(Date.now() + ++daysAhead * DAY);
  player.order(`date,${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}`);
  // Clients request the data of a new day within three seconds after midnight.
  await pass(5);
};

const { STAYING = '' } = process.env;

test.skipIf(STAYING)('a client that stays open shows the same as a new one, whatever happens meanwhile', async () => {
  const player = await startAccount('leader');
  for (const happen of Object.values(events)) await happen(player);
  const [, faults] = await compare('leader', player);
  expect(faults).toEqual([]);
});

test.skipIf(STAYING)('a page that is open at midnight shows the same as one that is opened later', async () => {
  const player = await startAccount('patron');
  expect(differences(...(await player.readDuringAndAfter(endDay(player))))).toEqual([]);
});

test.skipIf(!STAYING)(
  'compares all pages after each event',
  async () => {
    let player = await startAccount(STAYING);
    const faults: Record<string, string[]> = {
      'a lost connection while a page is open': differences(
        ...(await player.readDuringAndAfter(() => disconnect(player))),
      ),
    };
    for (const [name, happen] of Object.entries(events)) {
      await happen(player);
      [player, faults[name]] = await compare(STAYING, player);
    }
    expect(Object.entries(faults).filter(([, { length }]) => length)).toEqual([]);
  },
  DAY,
);
