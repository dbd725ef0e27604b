/*
 * Runs the real client code and the sandbox server in one process and checks that talents and
 * runes change skills alike on both sides. `learned` is the shared state: the server reads it
 * through changeSources, the client through the talent and rune services. A Duel catches the
 * client's cast requests, has the server answer them and delivers the answers back. Each case
 * plays the same trial in two new fights, first without the change and then with it.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { SkillControl } from '../../../src/combat/casting/skill-control';
import { SkillConditionChecker } from '../../../src/combat/conditions/skill-condition-checker';
import { QuickCell } from '../../../src/combat/quick-bar/quick-cell';
import { combatServices } from '../../../src/combat/services';
import { SkillManager } from '../../../src/combat/skills/skill-manager';
import { VOCATION } from '../../../src/core/constants/codes';
import { provideServices } from '../../../src/core/declare-services';
import { GlobalData } from '../../../src/core/record/global-data';
import { NET_ATT } from '../../../src/core/record/net-att';
import { SvrTimeUtils } from '../../../src/core/time/svr-time-utils';
import { type SkillChangeKey, sumOfSkillChanges } from '../../../src/growth/changes';
import { MsgId, type RequestBody } from '../../../src/net/message-proto';
import { NetClient } from '../../../src/net/net-client';
import { OWN_ID } from '../../../src/world/player/testing';
import { passSeconds } from '../../../src/world/things/testing';
import { ThingManager } from '../../../src/world/things/thing-manager';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { canDo, describeBuffs, hasBuff } from './buffs.ts';
import { casterOf } from './caster.ts';
import { changeSources } from './changes.ts';
import { addPower, powerOf } from './resources.ts';
import { chooseTargets } from './targets.ts';
import { askServer, deliver, type Fight, startFight } from './testing/start-fight.ts';

// No attack is dodged or critical.
vi.spyOn(Math, 'random').mockReturnValue(0.5);
// The server code takes its time from Date.now, so both sides follow the client's server clock. It
// is read at each call, and so moves on when a test lets seconds pass.
vi.spyOn(Date, 'now').mockImplementation(() => SvrTimeUtils.svrCurTime);
afterAll(() => vi.restoreAllMocks());

/** Talents and runes that the character has learned. Only runes have a quality. */
let learned: { row: { change: [string, string, string][]; quality?: number } }[] = [];
// A function instead of the array itself, because tests assign a new array to `learned`.
changeSources.push(() => learned);
/**
 * Splits the list for the client, which asks for talents and runes separately. The presence of the
 * key `quality` decides, not its value: a talent's 0.5 for `cd` counts in talentChange and adds
 * nothing to runeChange.
 */
const changeBy =
  (isRune: boolean) =>
  (id: number, key: string): number =>
    sumOfSkillChanges(
      learned.filter(({ row }) => 'quality' in row === isRune),
      id,
      key as SkillChangeKey,
    );
provideServices(combatServices, { talentChange: changeBy(false), runeChange: changeBy(true) });

// The first fight of a case has to run without changes that an earlier test has left behind.
beforeEach(() => {
  learned = [];
});

/** Fight between a client and a server: the player presses a skill, and the server answers at once. */
class Duel {
  readonly caster: Character;
  readonly monsters: readonly Monster[];
  /** Number of targets that the last cast has hit. */
  hits = 0;
  private readonly slot = new QuickCell();
  private readonly requests: RequestBody<111>[] = [];

  constructor({ caster, monsters }: Fight) {
    this.caster = caster;
    this.monsters = monsters;
    // Keeps cast requests for `press` to answer and drops other messages. The second fight of a
    // case sets this again, so requests go to the newest Duel.
    vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, body) => {
      if (id === MsgId.C2S_111) this.requests.push(body as RequestBody<111>);
    });
    this.tellSkills();
  }

  /** Sends changed cooldowns to the client, as the world does with each step. */
  tellSkills(): void {
    const { book } = casterOf(this.caster);
    // The second condition serves a client that has no skills yet, even if the book reports no
    // change.
    if (book.hasChanged() || !SkillManager.getSkill(book.blow))
      deliver(MsgId.S2C_193, { list: book.describeAll(Date.now()) });
  }

  /** Lets the player use a skill, and checks that client and server agree on whether the skill can be used. */
  press(id: number): boolean {
    const { caster, monsters, requests } = this;
    // Tests change power on the server alone, so the client needs the current power and combo
    // points before it judges the skill.
    for (const key of [NET_ATT.net_currMp, NET_ATT.net_LinajiDian]) GlobalData.setPlayerValue(key, caster.read(key));
    this.slot.init(SkillManager.getSkill(id), 0);
    const row = casterOf(caster).book.find(id)!;
    const all = [...monsters, caster].map((one) => one.id);
    const now = Date.now();
    // Asked before the client acts, as an answered cast changes power and cooldowns. The tolerance
    // is 0, because with the usual 200 ms the server would grant a skill that the client still
    // shows as cooling down.
    const isAllowed = casterOf(caster).whyCastIsRefused(row, chooseTargets(caster, row, all, now), now, 0) === 0;
    expect(SkillConditionChecker.checkExpend(id) && SkillControl.useSkill(id)).toBe(isAllowed);
    // A delivered answer can make the client send another request, such as the end of a spell
    // whose casting time has dropped to 0. That end brings the hits, as beginCast returns none for
    // such spells.
    while (requests.length) this.answer(requests.shift()!);
    return isAllowed;
  }

  private answer(request: RequestBody<111>): void {
    const { caster } = this;
    const told = askServer(caster, request);
    // Overwritten by each answer, so after a start and an end the hits of the end remain.
    this.hits = told.actors!.length;
    deliver(MsgId.S2C_111, told);
    // Tells the buffs directly, since sendBuff puts new ones off until the region's clock runs.
    deliver(MsgId.S2C_112, { id: OWN_ID, buffs: describeBuffs(caster, caster, Date.now()) });
  }
}

const begin = async (...how: Parameters<typeof startFight>): Promise<Duel> => new Duel(await startFight(...how));

/** Uses a skill, and returns what the change should affect. */
type Trial = (fight: Duel, skill: number) => unknown;

/**
 * Returns whether the second press is allowed. The wait lies between the cooldown with the change
 * and the one without: for `cd`, 2.2 seconds is between 2 and 4.
 */
const again =
  (seconds: number): Trial =>
  (fight, skill) => {
    fight.press(skill);
    passSeconds(seconds);
    return fight.press(skill);
  };
const withPower =
  (power: number): Trial =>
  (fight, skill) => {
    // Adds the difference, which may be negative, to reach the wanted power.
    addPower(fight.caster, power - powerOf(fight.caster));
    return fight.press(skill);
  };
const press =
  (tell: (fight: Duel) => unknown): Trial =>
  (fight, skill) => {
    // Low health leaves room to see a drain: half of the 128 damage raises 100 to 164.
    fight.caster.setHealth(100);
    fight.press(skill);
    return tell(fight);
  };
const hits = press((fight) => fight.hits);
const own = () => ThingManager.instance.setOf()!.own!;

const { WARRIOR, MAGE, ROGUE, PALADIN } = VOCATION;

/**
 * The table is a Record over SkillChangeKey, so a new key without a case fails the type check.
 * `cells` are the monsters' distances; `targetAdd` lists six, so that hitting five shows the limit
 * of the skill and not a lack of monsters.
 */
interface Case {
  of: number;
  skill: number;
  value: string;
  isRune?: true;
  cells?: readonly number[];
  trial: Trial;
  /** Results without and with the change. */
  before: unknown;
  after: unknown;
}

// biome-ignore format: a table, one change to a line or two
const cases: Readonly<Record<SkillChangeKey, Case>> = {
  attackSpeed: { of: ROGUE, skill: 40000, value: '0.5', trial: again(0.9), before: false, after: true },
  consumNuqiRate: { of: WARRIOR, skill: 10001, value: '-0.5', trial: withPower(12), before: false, after: true },
  consumFaliRate: { of: MAGE, skill: 20002, value: '-40', isRune: true, trial: withPower(70), before: false, after: true },
  checkHp: { of: WARRIOR, skill: 10004, value: '1', trial: withPower(100), before: false, after: true },
  targetAdd: { of: MAGE, skill: 20016, value: '2', cells: [1, 1, 2, 2, 1, 2], trial: hits, before: 3, after: 5 },
  skillCount: { of: WARRIOR, skill: 10001, value: '1', trial: again(1.3), before: false, after: true },
  buffEffMove: { of: MAGE, skill: 20010, value: '-1', isRune: true,
    trial: press(({ caster }) => [own().canMove(), canDo(caster, 'MOVE')]), before: [false, false], after: [true, true] },
  buffEffAttack: { of: MAGE, skill: 20010, value: '-1', isRune: true,
    trial: press(({ caster }) => [own().canAttack(), canDo(caster, 'ATTACK')]), before: [false, false], after: [true, true] },
  cd: { of: WARRIOR, skill: 10001, value: '0.5', trial: again(2.2), before: false, after: true },
  cast: { of: MAGE, skill: 20001, value: '1', trial: hits, before: 0, after: 1 },
  range: { of: PALADIN, skill: 60002, value: '0.5', cells: [1, 3], trial: hits, before: 1, after: 2 },
  free: { of: ROGUE, skill: 40002, value: '1', trial: withPower(0), before: false, after: true },
  damage: { of: WARRIOR, skill: 10001, value: '0.5',
    trial: press(({ monsters: [one] }) => one!.maxHp - one!.hp), before: 128, after: 192 },
  drain: { of: WARRIOR, skill: 10001, value: '0.5', trial: press(({ caster }) => caster.hp), before: 100, after: 164 },
  buff: { of: WARRIOR, skill: 10001, value: 'dazed',
    trial: press(({ monsters: [one] }) => hasBuff(one!, 'dazed')), before: false, after: true },
};

test.each(Object.entries(cases))('%s: the client sees what the server grants', async (key, one) => {
  const { of, skill, value, isRune, cells, trial, before, after } = one;
  expect(trial(await begin(of, cells), skill)).toEqual(before);
  // `quality` is left out for talents instead of being set to undefined, as the `in` check in
  // changeBy would take the latter for a rune.
  learned = [{ row: { change: [[`${skill}`, key, value]], ...(isRune && { quality: 1 }) } }];
  // A new fight, so that cooldowns, power and lost health from the first trial don't affect the
  // second.
  expect(trial(await begin(of, cells), skill)).toEqual(after);
});

test('talents learned or reset during a cooldown change it at once', async () => {
  const STRIKE = 10001;
  const fight = await begin(WARRIOR);
  const skill = SkillManager.getSkill(STRIKE)!;
  // Replaces everything learned before, so each call also resets the earlier talents. Returns the
  // uses that are ready and the milliseconds until the next, with 0 for an end that has passed.
  const learn = (...changes: [key: string, value: string][]) => {
    learned = [{ row: { change: changes.map(([key, value]) => [`${STRIKE}`, key, value]) } }];
    fight.tellSkills();
    return [skill.releaseNum, Math.max(0, Math.round(skill.cdEndTime - Date.now()))];
  };
  fight.press(STRIKE);
  passSeconds(1);
  // The full cooldown is 4 seconds. Halved to 2, it has 1 left after the first second; once `cd`
  // is reset in the next step, 3 of the 4 are left.
  expect(learn(['cd', '0.5'])).toEqual([0, 1000]);
  expect(learn(['skillCount', '1'])).toEqual([0, 3000]);
  passSeconds(3.5);
  // 4.5 seconds after the strike, one use has come back at 4 and the next is due at 8, so 3.5
  // seconds remain. Without the talent, the one ready use is all the skill can hold, and nothing
  // is left to wait for.
  expect(learn(['skillCount', '2'])).toEqual([1, 3500]);
  expect(learn()).toEqual([1, 0]);
});
