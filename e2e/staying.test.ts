import { expect, test, vi } from 'vitest';
import { DAY } from '../src/core/time/time-display.ts';
import { MsgId } from '../src/net/message-proto.ts';
import { type Player, pass, play } from './driver/play.ts';

/**
 * Whoever stays in the game reads what he would read if he came anew, whatever happens meanwhile. One player lives through
 * all of it, and then everything is compared. `STAYING=leader npx vitest run e2e/staying.test.ts` takes one of the accounts
 * below through one thing after the other, to find out which of them it was.
 */

type Deed = (player: Player) => Promise<void>;
type Survey = Awaited<ReturnType<Player['leafThrough']>>;

// Nobody talks.
process.env.TESTING = 'yes';

const orders =
  (...words: readonly string[]): Deed =>
  async (player) => {
    for (const word of words) {
      player.order(word);
      await pass(0.2);
    }
    await pass(3);
  };

/** Beside all that opens by itself. */
const BELOW = { x: 375, y: 1290 };

/** The clock stands ten seconds before that. */
const over =
  (moment: string): Deed =>
  async (player) => {
    player.order(moment);
    await pass(18);
  };

const breakLine: Deed = async (player) => {
  player.order('kick');
  await pass(4);
};

/** How they become what they are. */
const accounts: Readonly<Record<string, Deed>> = {
  leader: orders(),
  raider: orders(),
  patron: orders('guild,4,Lanternwatch'),
  'gm-12': orders('setlv,12'),
  'gm-40': orders('setlv,40'),
  'gm-home': async (player) => {
    await orders('setlv,60', 'home,2')(player);
    await player.tap('btn_1');
    await pass(3);
  },
};

/** The clock never goes back. */
const happenings: Readonly<Record<string, Deed>> = {
  'a break': breakLine,
  'a minute in his pocket': async (player) => {
    await player.away(70);
    await pass(5);
  },
  'more levels': async (player) => {
    for (const level of [45, 50, 55]) await orders(`setlv,${level}`)(player);
    // Once he has looked at his new skills he is told what is open now, one after the other.
    player.touch(BELOW);
    await pass(15);
  },
  'a purchase': orders('spend,100', 'privilege,1'),
  'what a day gives is used up': async (player) => {
    await orders('addgold,50000', 'attr,me,bind_money,500000', 'sweep', 'arena,attempts,0')(player);
    player.send(MsgId.C2S_337);
    for (let i = 0; i < 10; i++) {
      player.send(MsgId.C2S_472, { intValue: i % 3 });
      player.send(MsgId.C2S_239, { it: i < 5 ? 1 : 2 });
    }
    await pass(3);
  },
  'a day ends, and a feast begins': over('feast,labour,begin'),
  'the feast ends': over('feast,labour,end'),
  'its stall closes': over('feast,labour,closed'),
  'a week ends': over('feast,runes,end'),
};

/** What differs all the same, and why that is right. */
const explained: readonly (readonly [why: string, what: RegExp])[] = [
  ['a notice tells of something that has happened before his eyes', /^main screen, .*FloatingNodeNode.notice/],
  ['so does a line that flies by', /^main screen, who stays: Obtain: /],
  ['what has come into the bag is new once', /^dots, who stays: bagNew/],
  ['so is what a shop sells, on each visit', /^ShopDlg, .*(on the shelf today|Gold is fine)/],
  ['others buy there, too', /^ShopDlg, .*Server: /],
  ['and trade', /^AuctionDlgUI, (who|.*: lines\/)/],
  ['they give with him', /juanxianPro/],
  ['and would like to be his friends', /^FriendsDlgUI, tab 2, who comes anew: /],
  ['they grow', /^FriendsDlgUI, .*: (lv\.\d+|[\d,]+)$/],
  ['the valley has its hours', /^main screen, .*(Join|Matching|Not Open)/],
  ['teams gather, and set out', /^Dungeons, tab 2, .*: (Heroic .+|Lv\.\d+|CP [\d,]+|Any power|Look)$/],
  ['the best teams stand in the ring one after the other', /^ArenaDlg, tab 2, .*: \D+$/],
  ['a hint fades', /Tap \[\+\] to choose Recipe/],
];

/** On a phone that keeps what is stored on it. */
async function enter(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  await pass(3);
  return player;
}

async function begin(account: string): Promise<Player> {
  const store = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => void store.set(key, text),
    removeItem: (key: string) => void store.delete(key),
  });
  const player = await enter(account);
  await accounts[account]!(player);
  return player;
}

/** Clocks go on. */
const CLOCK = /\d+(:\d\d)+|\d+h\d+m|\b\d+ ?(days?|hours?|minutes?|mins?|seconds?|secs?|[dhms])\b/gi;
const read = (text: string): string => text.replace(CLOCK, '#').replace(/\s+/g, ' ');

/** Line by line what only one of them shows. */
function differences(stays: Survey, anew: Survey): string[] {
  const only = (some: Survey, others: Survey, who: string) =>
    Object.entries(some).flatMap(([place, texts]) => {
      const rest = (others[place] ?? []).map(read);
      return texts.map(read).flatMap((text) => {
        const at = rest.indexOf(text);
        if (at < 0) return `${place}, ${who}: ${text}`;
        rest.splice(at, 1);
        return [];
      });
    });
  const all = [...only(stays, anew, 'who stays'), ...only(anew, stays, 'who comes anew')];
  return all.filter((line) => !explained.some(([, what]) => what.test(line)));
}

/** Looks at everything, comes anew and does so once more. */
async function compare(account: string, player: Player): Promise<[anew: Player, faults: string[]]> {
  const stays = await player.leafThrough();
  player.close();
  await pass(1);
  const anew = await enter(account);
  return [anew, differences(stays, await anew.leafThrough())];
}

/** After all that has happened by then. */
let days = 60;
const endDay = (player: Player) => async () => {
  const date = new Date(Date.now() + ++days * DAY);
  player.order(`date,${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}`);
  // Clients ask for the news of a day within three seconds after they have noticed it.
  await pass(5);
};

const { STAYING = '' } = process.env;

test.skipIf(STAYING)('whatever happens, who stays reads what is true', async () => {
  const player = await begin('leader');
  for (const happen of Object.values(happenings)) await happen(player);
  const [, faults] = await compare('leader', player);
  expect(faults).toEqual([]);
});

test.skipIf(STAYING)('so does who looks at a page while a day ends', async () => {
  const player = await begin('patron');
  expect(differences(...(await player.lookOn(endDay(player))))).toEqual([]);
});

test.skipIf(!STAYING)(
  'one thing after the other',
  async () => {
    let player = await begin(STAYING);
    const faults: Record<string, string[]> = {
      'looking on, a break': differences(...(await player.lookOn(() => breakLine(player)))),
    };
    for (const [name, happen] of Object.entries(happenings)) {
      await happen(player);
      [player, faults[name]] = await compare(STAYING, player);
    }
    expect(Object.entries(faults).filter(([, { length }]) => length)).toEqual([]);
  },
  DAY,
);
