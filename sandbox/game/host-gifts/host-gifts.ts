/*
 * Answers the messages about gifts for players who come through a host app. Counts are kept per
 * account in the gift progress, and statuses follow from them: handlers set counts from club data,
 * visits and bound friends, then describe them in the form each app's message wants. All claims go
 * through one shared function, whichever message brings them.
 */
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { hostGifts } from '../../tables/host-gifts.ts';
import { type Account, accounts } from '../login/accounts.ts';
import { addGmCommand } from '../server/gm-commands.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { claim, giftProgressOf } from './progress.ts';

const UNREADABLE = addReason(10775, 'The host sends something that nobody can read.');

/** Ids of the gifts that each club task counts for, by the number that the host app gives the task. */
const giftsByClubTask: Readonly<Record<number, readonly string[]>> = {
  1: ['joinReward', 'JiaRuJiangLi'],
  4: ['1002', '2001'],
  5: ['1003', '2002'],
  8: ['1004', '2003'],
};

type Tasks = PartialBody<Answers[773]['clubReward']>;

const describeTasks = (account: Account, rows: readonly { id: string }[]): Tasks => {
  const earned = giftProgressOf(account);
  return rows.map(({ id }) => ({ id, status: earned.statusOf(id), list: [{ it2: earned.countOf(id) }] }));
};

const inviteCodeOf = ({ id }: Account): string => id.toUpperCase();

/** Counts the friends who have bound this account's code, and notes the highest level among their characters. */
function countFriends(account: Account): void {
  const earned = giftProgressOf(account);
  // Friends are found by searching all accounts for this code, so nothing has to be stored on the
  // inviting side.
  const friends = [...accounts.values()].filter((other) => giftProgressOf(other).boundCode === inviteCodeOf(account));
  const roles = friends.flatMap((friend) => [...friend.roles.values()].flat());
  // Both loops overwrite the counts with fresh results, so repeated requests do not add up.
  for (const { id } of hostGifts.invitations) earned.setCount(id, friends.length);
  // The 0 covers an account without friends, where the maximum of nothing would be -Infinity.
  // Friends' characters of levels 12, 30 and 7 give 30.
  for (const { id } of hostGifts.levels) earned.setCount(id, Math.max(0, ...roles.map(({ record }) => record.lv)));
}

function wechatGifts(account: Account): PartialBody<Answers[773]> {
  // This must run before the rows are described, because the invitation and level statuses depend
  // on these counts.
  countFriends(account);
  const earned = giftProgressOf(account);
  return {
    clubReward: describeTasks(account, hostGifts.wechatTasks),
    inviteReward: describeTasks(account, hostGifts.invitations),
    levelReward: describeTasks(account, hostGifts.levels),
    joinStatus: earned.statusOf('joinReward'),
    inviteCode: inviteCodeOf(account),
    boundCode: earned.boundCode,
  };
}

function alipayGifts(account: Account): PartialBody<Answers[824]> {
  const earned = giftProgressOf(account);
  const isClaimed = (id: string) => earned.statusOf(id) === 3;
  // This is 0 before the first visit message and 1 after it; once the gift is claimed, the answer
  // shows 2 instead.
  const visits = earned.countOf('SheShouJiangLi');
  return {
    clubReward: describeTasks(account, hostGifts.alipayTasks),
    joinStatus: earned.statusOf('JiaRuJiangLi'),
    systemOpen: 1,
    sheshouRewardStatus: { it1: isClaimed('SheShouJiangLi') ? 2 : visits },
    fufangRewardStatus: { it1: isClaimed('FuFangJiangLi') ? 2 : visits, it2: earned.countOf('FuFangJiangLi') },
  };
}

const placeGifts = (account: Account): PartialBody<Answers[777]> => {
  // Takes the first two places in table order. These gifts need a count of 0, so they are
  // claimable from the start and only a claim changes the flag.
  const [sideBar, desktop] = hostGifts.places.map(({ id }) => Number(giftProgressOf(account).statusOf(id) === 3));
  return { it1: sideBar, it2: desktop, it3: desktop };
};

/**
 * Reads the club tasks that the host app sends, and counts them. The sandbox's stand-ins for host apps only encode the
 * data, without encryption.
 */
function readClubData(account: Account, data: string): string {
  // Unreadable data is refused here, before any count changes.
  const { text, dataList } = decodeClubData(data);
  const earned = giftProgressOf(account);
  for (const { type, value } of dataList) {
    // Values are totals and not additions: a value of 3 leaves a count of 5 as it is, and sending
    // the same data twice changes nothing. Task numbers without an entry are skipped.
    for (const id of giftsByClubTask[type] ?? []) earned.setCount(id, Math.max(value, earned.countOf(id)));
  }
  return text;
}

/**
 * Bad base64 and bad JSON both throw and are caught, and a dataList that is no array falls
 * through, so all three end in the same refusal.
 */
function decodeClubData(data: string): { text: string; dataList: { type: number; value: number }[] } {
  try {
    const text = atob(data);
    const { dataList } = JSON.parse(text);
    if (Array.isArray(dataList)) return { text, dataList };
  } catch {}
  refuse(UNREADABLE);
}

on(MsgId.C2S_771, (player, { strValue }) => claim(player, strValue));
on(MsgId.C2S_772, ({ account }, { str }) => {
  // Codes are compared in upper case and without outer spaces, so " ab1 " finds the account ab1.
  const friend = [...accounts.values()].find((other) => inviteCodeOf(other) === str.trim().toUpperCase());
  const earned = giftProgressOf(account!);
  // A code is bound once: an unknown code, the player's own and a second attempt all give 0 and
  // change nothing.
  if (!friend || friend === account || earned.boundCode) return { it: 0 };
  earned.boundCode = inviteCodeOf(friend);
  return { it: 1 };
});
on(MsgId.C2S_773, ({ account }) => wechatGifts(account!));
on(MsgId.C2S_775, ({ account }, { encryptedData, sessionKey }) => {
  if (sessionKey !== 'key') refuse(UNREADABLE);
  return { str: readClubData(account!, encryptedData) };
});
on(MsgId.C2S_776, ({ account }) => giftProgressOf(account!).setCount('1001', 1));
on(MsgId.C2S_777, ({ account }) => placeGifts(account!));
on(MsgId.C2S_778, (player, { str }) => claim(player, str));
on(MsgId.C2S_821, ({ account }) => ({ str: `signed-${account!.id}` }));

on(MsgId.C2S_823, (player, { strValue }) => claim(player, strValue));
on(MsgId.C2S_824, ({ account }) => alipayGifts(account!));
on(MsgId.C2S_825, ({ account }, { str }) => void readClubData(account!, str));
on(MsgId.C2S_826, ({ account }) => {
  const earned = giftProgressOf(account!);
  // The first message sets the one count to 1 and later ones raise the other, so three messages
  // leave 1 and 2.
  if (earned.countOf('SheShouJiangLi')) earned.setCount('FuFangJiangLi', earned.countOf('FuFangJiangLi') + 1);
  else earned.setCount('SheShouJiangLi', 1);
});
on(MsgId.C2S_827, (player) => claim(player, 'DianNaoJiangLi'));
// This gift is tallied by day, so the answer returns to 0 when a new day begins.
on(MsgId.C2S_828, ({ account }) => ({ it: Number(giftProgressOf(account!).statusOf('DianNaoJiangLi') === 3) }));

addGmCommand(
  { cmd: 'club', name: 'Club task', desc: 'Its id, such as 1002, and how often it was done' },
  ([id = '', times], role) => {
    const account = role.player?.account;
    if (!account) return [];
    // Sets the count instead of adding to it, and a missing or unreadable number gives 0. For
    // invitation and level gifts the value does not last, since wechatGifts counts the friends
    // again just below.
    giftProgressOf(account).setCount(id, Number(times) || 0);
    return [
      { id: MsgId.S2C_773, body: wechatGifts(account) },
      { id: MsgId.S2C_824, body: alipayGifts(account) },
    ];
  },
);
