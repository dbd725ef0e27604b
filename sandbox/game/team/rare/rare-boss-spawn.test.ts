/*
 * Checks rare bosses from the client's side: the list, the pushed state changes, the paid refresh
 * and the flight to a boss. One guest and his role serve all tests, so currency, position,
 * privileges and the day's refresh count carry over from one step to the next.
 */
import { expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import { playAlone } from '../../world/testing/alone.ts';
import { clock, pass } from '../../world/testing/guest.ts';
import { rareBossSpawnOf } from './rare-boss-spawn.ts';

const { guest, role } = await playAlone('ava');
const read = (key: number) => role.netData.getNumber(key);
const HOP = 'M300001';
const list = async () => ((await guest.ask(MsgId.C2S_401, { it: 1 })).body as Answers[401]).list;
const hop = async () => (await list()).find(({ strValue }) => strValue === HOP)!;

test('a rare boss respawns after twenty minutes, and refreshing him costs more each time', async () => {
  await guest.order(`rare,${HOP},1`);
  await pass(0.4, guest);
  const { being } = rareBossSpawnOf(HOP)!;
  expect([being?.region.mapId, (await hop()).intValue]).toEqual(['m1001', 0]);
  // Only the figure is killed here. The next world update notices this and turns it into a death
  // with a respawn time.
  being!.setDead(true);
  await pass(0.4, guest);
  // The respawn time is sent in whole seconds, so twenty minutes add 1200. The death was noted
  // slightly earlier than this line runs, hence the tolerance below.
  const wakesAt = Math.ceil(clock.now / 1000) + (20 * MINUTE) / 1000;
  expect(guest.all(MsgId.S2C_405).at(-1)).toMatchObject({ strValue: HOP, intValue: 1 });
  expect(Math.abs((await hop()).intValue2 - wakesAt)).toBeLessThan(3);

  for (const [i, price] of [20, 50, 100].entries()) {
    const before = read(NET_ATT.net_bind_gold);
    expect((await guest.ask(MsgId.C2S_215, { str: HOP })).code).toBe(0);
    expect([before - read(NET_ATT.net_bind_gold), (await hop()).intValue3]).toEqual([price, i + 1]);
    // The boss is alive already, so nothing is paid.
    expect((await guest.ask(MsgId.C2S_215, { str: HOP })).code).not.toBe(0);
    // Kills the boss again, as only a dead one can be refreshed in the next round.
    await guest.order(`rare,${HOP},0`);
  }
  // The boss is dead at this point, so the refusal comes from the used-up prices and not from a
  // living boss.
  expect((await guest.ask(MsgId.C2S_215, { str: HOP })).code).not.toBe(0);

  clock.now += 20 * MINUTE;
  await pass(0.4, guest);
  const news = guest.all(MsgId.S2C_405).filter(({ strValue }) => strValue === HOP);
  expect(news.at(-1)!.intValue).toBe(0);
});

test('each faction sees its own rare bosses and the common ones', async () => {
  const ids = (await list()).map(({ strValue }) => strValue);
  // Of these three, M300007 belongs to another faction and is left out.
  expect([ids.length, ids.includes('M300001'), ids.includes('M300007'), ids.includes('M300017')]).toEqual([
    11,
    true,
    false,
    true,
  ]);
});

test('flying to a rare boss costs the fare, unless flights are free', async () => {
  const fly = async (boss: string) => {
    const before = read(NET_ATT.net_bind_money);
    const { code } = await guest.ask(MsgId.C2S_211, { strValue: '', strValue2: boss });
    await pass(0.4, guest);
    return [code === 0, before - read(NET_ATT.net_bind_money), role.place.mapId];
  };
  expect(await fly('M300002')).toEqual([true, 500, 'm1002']);
  // A refused flight costs nothing and leaves the character on the map of the flight before.
  expect(await fly('M300007')).toEqual([false, 0, 'm1002']);
  await guest.order(`privilege,${PRIVILEGE_IDS.FLIGHTS}`);
  expect(hasPrivilege(role, PRIVILEGE_IDS.FLIGHTS)).toBe(true);
  // Goes back to the first map, so that a free flight still shows a change of place.
  expect(await fly(HOP)).toEqual([true, 0, 'm1001']);
});
