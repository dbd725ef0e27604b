/*
 * Turns the state of a distribution into message bodies for the client: the list of all groups,
 * single pieces, log entries, the current result and the final shares. `describeList` builds its
 * pieces with `describePiece`, and shares the time format of `describeEnd` with `describeResult`.
 * The functions keep no state of their own, so the caller passes the member concerned and the
 * time.
 */
import { GroupStatus } from '../../../../src/dungeon/loot/loot.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { GearQuality } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../items/item.ts';
import { characterData } from '../../login/character-data.ts';
import { svrTime } from '../../server/clock.ts';
import { describeMember } from '../rooms/describe.ts';
import type { Distribution } from './distribution.ts';
import type { Choice, Group } from './group.ts';

/** Id under which the client lists legendary pieces. */
const LEGENDARY_LIST_ID = 1;

const describePlayer = (role: Role) => ({
  id: role.id,
  name: role.record.name,
  touxiangId: characterData.avatar(role),
});

/**
 * Describes a piece for one member. In modes where everybody takes a piece freely, the others' choices are left out.
 */
export function describePiece({ mode }: Distribution, { items, choices, takers }: Group, index: number, role: Role) {
  const bids = [...choices.values()].filter(({ row }) => row === index);
  // In a free mode several members may take the same row, so only the reader's own taking is shown
  // as a win. Otherwise the first taker of the row is the winner.
  const winner = [...takers].find(([taker, row]) => row === index && (!mode.isFree || taker === role))?.[0];
  return {
    type: Number(index > 0),
    item: items[index]!,
    needNum: mode.prices[index]!,
    playerBid: bids.map(({ role, type, num }) => ({ playerMsg: describePlayer(role), type, bidNum: num })),
    winner: winner && { value: winner.id },
    index,
    chooose: Number(choices.get(role)?.row === index),
  } satisfies PartialBody<Body<'LAItemInfo'>>;
}

/**
 * End of the choice in the client's format: seconds of the server's clock for message 202, else milliseconds that are
 * left.
 */
const describeEnd = ({ mode }: Distribution, { end }: Group, now: number): number =>
  mode.list === MsgId.S2C_202 ? (end - now + svrTime()) / 1000 : Math.max(0, end - now);

/**
 * The position is tested before `isOpen`: with `index` 1 of three groups, the third one waits even
 * if it is open, while the first two are live or over according to `isOpen`.
 */
export function describeList(distribution: Distribution, role: Role, now: number) {
  const { mode, bossId, groups, index, members } = distribution;
  return {
    type: mode.type,
    curIndex: index,
    monsterId: bossId,
    playerMsg: members.map(describePlayer),
    msg: groups.map((group, i) => ({
      item: group.items.map((_, row) => describePiece(distribution, group, row, role)),
      status: i > index ? GroupStatus.WAITS : group.isOpen ? GroupStatus.LIVE : GroupStatus.OVER,
      leftime: group.isOpen ? describeEnd(distribution, group, now) : 0,
    })),
  };
}

/**
 * The row of the choice must exist in this group: there is no fallback, and a wrong row throws.
 */
export const describeLog = (
  { items }: Group,
  { role, row, type, num }: Choice,
): PartialBody<Body<'AllocationLog'>> => ({
  playerName: role.record.name,
  itemId: items[row]!.tempId,
  bidNum: num,
  getType: type,
});

/** Describes who has won, or who has the highest bid so far. */
export function describeResult(
  distribution: Distribution,
  role: Role,
  now: number,
): PartialBody<Body<'AllocationRst'>> {
  const { group } = distribution;
  // A role that has not chosen is described with row 0, type 0 and a bid of 0, so the result then
  // names the group's first piece.
  const { row = 0, type = 0, num = 0 } = group.choices.get(role) ?? {};
  const { name, quality } = rowOf(group.items[row]!.tempId)!;
  return {
    playerName: role.record.name,
    itemName: name,
    quality,
    bidNum: num,
    index: type,
    type: Number(!group.isOpen),
    leftime: describeEnd(distribution, group, now),
  };
}

export const describeShares = (
  { members, won, own }: Distribution,
  hearer: Role,
): PartialBody<Body<'AllocationRewardsResp'>> => ({
  myItems: [...(own.get(hearer) ?? [])],
  reward: members.map((role) => {
    const items = won.get(role) ?? [];
    // Qualities above `LEGEND` count too. A member without such a piece gets an empty list below,
    // not an entry without ids.
    const special = items.filter(({ tempId }) => rowOf(tempId)!.quality >= GearQuality.LEGEND);
    return {
      player: describeMember({ role }),
      items,
      specialItemIds: special.length ? [{ id: LEGENDARY_LIST_ID, strs: special.map(({ tempId }) => tempId) }] : [],
    };
  }),
});
