/*
 * Checks that a fighter's auto-battle lands equally many hits however long messages take to
 * travel. The client's requests go into a queue instead of a network, wait there for half the
 * round trip, are answered by the server code, and the answers wait for the other half. Client and
 * server share one simulated clock, so the fights must run one after the other.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { FightControl } from '../../../src/combat/casting/fight-control';
import { VOCATION } from '../../../src/core/constants/codes';
import { GlobalConfig } from '../../../src/core/global-config';
import { GlobalData } from '../../../src/core/record/global-data';
import { NET_ATT } from '../../../src/core/record/net-att';
import { SvrTimeUtils } from '../../../src/core/time/svr-time-utils';
import { MsgId, type RequestBody } from '../../../src/net/message-proto';
import { NetClient } from '../../../src/net/net-client';
import { passSeconds } from '../../../src/world/things/testing';
import { casterOf } from './caster.ts';
import { addPower } from './resources.ts';
import { askServer, deliver, startFight } from './testing/start-fight.ts';

// A constant roll makes the exact hit counts in the table below repeatable.
vi.spyOn(Math, 'random').mockReturnValue(0.5);
vi.spyOn(Date, 'now').mockImplementation(() => SvrTimeUtils.svrCurTime);
afterAll(() => vi.restoreAllMocks());

const { WARRIOR, MAGE, HUNTER } = VOCATION;

/**
 * Simulates half a minute of auto-battle with one skill, or with basic attacks only. Returns how many hits the server
 * has allowed.
 */
async function fight(vocation: number, skill: string, roundTrip: number): Promise<number> {
  const { caster, monsters } = await startFight(vocation);
  const mail: { arrival: number; open: () => void }[] = [];
  // The delay is constant within a fight, so the queue stays sorted by arrival and looking at its
  // head is enough. With a round trip of 300, a request sent at 1000 opens at 1150 and its answer
  // at 1300.
  const send = (open: () => void) => mail.push({ arrival: SvrTimeUtils.svrCurTime + roundTrip / 2, open });
  let hits = 0;
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, body) => {
    if (id !== MsgId.C2S_111) return;
    send(() => {
      monsters[0]!.endFight();
      addPower(caster, 1000);
      const told = askServer(caster, body as RequestBody<111>);
      if (told.skillId!.startsWith(skill)) hits += told.actors!.length;
      send(() => deliver(MsgId.S2C_111, told));
    });
  });
  deliver(MsgId.S2C_193, { list: casterOf(caster).book.describeAll(Date.now()) });
  const auto = skill ? [skill] : [];
  GlobalData.playerData.autoSkillList = auto;
  GlobalData.playerData.skillQuickMap = new Map(auto.map((skillId, index) => [index, { index, skillId }]));
  GlobalData.setPlayerValue(NET_ATT.net_currMp, 1000);
  GlobalConfig.IS_IN_GAME = true;
  FightControl.getInstance();
  passSeconds(30, () => {
    casterOf(caster).live(Date.now());
    // Opening a request can queue its answer, which this same loop delivers at once if the round
    // trip is 0.
    while (mail[0] && mail[0].arrival <= SvrTimeUtils.svrCurTime) mail.shift()!.open();
  });
  return hits;
}

test.each([
  ['basic attacks', WARRIOR, '', 20],
  ['arrows of a channelled skill', HUNTER, '50003', 12],
  ['spells', MAGE, '20001', 19],
] as const)('a slow connection costs none of his %s', async (_what, vocation, skill, count) => {
  const hits = [];
  for (const roundTrip of [0, 100, 300]) hits.push(await fight(vocation, skill, roundTrip));
  expect(hits).toEqual([count, count, count]);
});
