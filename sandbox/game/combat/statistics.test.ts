/*
 * Plays two guests hitting one dummy in a running world and compares three accounts of the damage.
 * The test keeps its own, from the health reported after each blow; the others are the fight log
 * that a player asks for and the statistics pushed during the fight. A second fight after a pause
 * then shows who gets it in the log.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SkillStatus } from '../../../src/core/constants/codes.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { dummies } from '../../tables/dummies.ts';
import { Guest, openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const HERE = { x: 24, y: 18 };

const fightsOf = async (guest: Guest) => ((await guest.ask(MsgId.C2S_1080)).body as Answers[1080]).mzHarmList;

test('the statistics of a fight match the numbers shown above the dummy', async () => {
  const [ava, bram] = [await Guest.enter('ava', HERE), await Guest.enter('bram', HERE)];
  await pass(0.4, ava, bram);
  await ava.order('dummy');
  await pass(0.4, ava, bram);
  const dummy = ava.creatures().find(({ tempId }) => tempId === dummies[0]!.id)!;
  let health = dummy.maxHp;
  const floated = new Map<string, number[]>([ava, bram].map(({ id }) => [id, []]));
  const strike = async (...guests: Guest[]) => {
    for (const guest of guests) {
      const wish = { skillId: '50000001', targetId: dummy.id, startSing: SkillStatus.Normal };
      const { body } = await guest.ask(MsgId.C2S_111, wish);
      const { curHp } = (body as Answers[111]).actors[0]!;
      // Health of -1 marks a blow that did no damage. It is noted as 0 rather than left out,
      // because the log counts such blows too.
      floated.get(guest.id)!.push(curHp === -1 ? 0 : health - curHp);
      if (curHp !== -1) health = curHp;
    }
    await pass(1.8, ava, bram);
  };
  // Ava strikes in all 20 rounds, Bram only in the 10 even ones, so their shares differ.
  for (let i = 0; i < 20; i++) await strike(...(i % 2 ? [ava] : [ava, bram]));

  const [fight, ...others] = await fightsOf(ava);
  expect(others).toEqual([]);
  expect(fight!.allPlayerSumHarm).toBe(dummy.maxHp - health);
  // From the first round to the last there are 19 pauses of 1.8 seconds, 34.2 in all, which the
  // log rounds to 34.
  expect(fight!.zhandouShichang).toBe(34);
  for (const { playerInfo, playerHarmBili, mzPlayerSkillHarmList } of fight!.mzPlayerHarmList) {
    const numbers = floated.get(playerInfo!.playerMsg!.id)!;
    const sum = numbers.reduce((all, number) => all + number, 0);
    // The log rounds shares to one decimal, so only a difference below half a percent is asked
    // for.
    expect(Number(playerHarmBili)).toBeCloseTo((sum / fight!.allPlayerSumHarm) * 100, 0);
    expect(mzPlayerSkillHarmList.map(({ skillId }) => skillId)).toEqual(['50000']);
    const blows = mzPlayerSkillHarmList[0]!.mzSkillHarmTypeList;
    const harm = blows.reduce((all, { typeAvgHarm, typeTriggerCount }) => all + typeAvgHarm * typeTriggerCount, 0);
    expect(harm).toBeCloseTo(sum);
    expect(blows.reduce((all, { typeTriggerCount }) => all + typeTriggerCount, 0)).toBe(numbers.length);
    expect(Math.max(...blows.map(({ typeMaxHarm }) => typeMaxHarm))).toBe(Math.max(...numbers));
  }

  // Statistics are sent at most once a second, so the 1.8 seconds after the last blow leave time
  // for a message that includes it.
  const group = bram
    .all(MsgId.S2C_340)
    .at(-1)!
    .hurt.flatMap(({ playerList }) => playerList);
  expect(Object.fromEntries(group.map(({ id, hurtCount }) => [id, hurtCount]))).toEqual(
    Object.fromEntries([...floated].map(([id, numbers]) => [id, numbers.reduce((all, number) => all + number)])),
  );

  // After a pause a new fight begins, which isn't added to the log of a player who takes no part.
  await pass(9, ava, bram);
  health = dummy.maxHp;
  await strike(ava);
  // The newest fight comes first: Ava alone, then the earlier one with both.
  expect((await fightsOf(ava)).map(({ mzPlayerHarmList }) => mzPlayerHarmList.length)).toEqual([1, 2]);
  expect(await fightsOf(bram)).toHaveLength(1);
  for (const guest of [ava, bram]) guest.leave();
});
