import { create, type MessageInitShape } from '@bufbuild/protobuf';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import '../../../src/combat/buffs/register';
import '../../../src/combat/casting/register';
import { SkillControl } from '../../../src/combat/casting/skill-control';
import { SkillConditionChecker } from '../../../src/combat/conditions/skill-condition-checker';
import { QuickCell } from '../../../src/combat/quick-bar/quick-cell';
import { combatServices } from '../../../src/combat/services';
import '../../../src/combat/skills/register';
import { SkillManager } from '../../../src/combat/skills/skill-manager';
import { PK_RELATION, ThingType, VOCATION } from '../../../src/core/constants/codes';
import { answer } from '../../../src/core/questions';
import { GlobalData } from '../../../src/core/record/global-data';
import { NET_ATT } from '../../../src/core/record/net-att';
import { DataFileName } from '../../../src/core/tables/data-file-name';
import { setTable } from '../../../src/core/tables/testing';
import { SvrTimeUtils } from '../../../src/core/time/svr-time-utils';
import { type ChangeKey, changeOf } from '../../../src/growth/changes';
import { type AnswerGiven, type AnswerId, MessageProto, MsgId, type RequestBody } from '../../../src/net/message-proto';
import { messages } from '../../../src/net/messages';
import { NetClient } from '../../../src/net/net-client';
import { enterWorld, OWN, setMaps } from '../../../src/world/player/testing';
import { bagOf, pass } from '../../../src/world/things/testing';
import { ThingManager } from '../../../src/world/things/thing-manager';
import '../../tables/buffs.ts';
import '../../tables/gear.ts';
import '../../tables/monsters.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import '../items/worn.ts';
import { standingOn } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { canDo, describeBuffs, hasBuff } from './buffs.ts';
import { casterOf } from './caster.ts';
import { changeSources } from './changes.ts';
import { addPower, powerOf } from './resources.ts';
import { chooseTargets } from './targets.ts';

// Nobody dodges, and nothing is critical.
vi.spyOn(Math, 'random').mockReturnValue(0.5);
vi.spyOn(Date, 'now').mockImplementation(() => SvrTimeUtils.svrCurTime);
afterAll(() => vi.restoreAllMocks());

const HERE = { x: 5, y: 5 };
const [wild] = tables.get(DataFileName.MonsterData) as readonly [WildRow];

/** What he has learned; runes have a quality. */
let learned: { row: { change: [string, string, string][]; quality?: number } }[] = [];
changeSources.push(() => learned);
const changeBy =
  (isRune: boolean) =>
  (id: number, key: string): number =>
    changeOf(
      learned.filter(({ row }) => 'quality' in row === isRune),
      id,
      key as ChangeKey,
    );
answer(combatServices, { talentChange: changeBy(false), runeChange: changeBy(true) });

/** The client gets a message as it comes over the line. */
function deliver<N extends AnswerId>(id: N, body: AnswerGiven<N>): void {
  const type = MessageProto.respProtoMap.get(id)!;
  messages.deliver(id, create(type, body as MessageInitShape<typeof type>) as never);
}

beforeEach(() => {
  MessageProto.init();
  learned = [];
  setMaps('m1');
  for (const name of [DataFileName.SkillData, DataFileName.BuffData]) setTable(name, tables.get(name)!);
});

/** One fight, as the client sees it and as the server reckons it. */
class Fight {
  readonly caster: Character;
  readonly monsters: readonly Monster[];
  /** How many the last cast has hit. */
  hits = 0;
  private readonly slot = new QuickCell();
  private readonly requests: RequestBody<111>[] = [];

  /** Monsters stand so many cells to the right of him. */
  constructor(vocation: number, cells: readonly number[]) {
    const region = new Region('nowhere');
    this.caster = new Character(newRole({ serverId: 's1', name: 'Test', race: 1, vocation, lv: 20 }), HERE);
    this.monsters = cells.map((x) => {
      const monster = new Monster({ ...wild, lv: 20 }, { centre: HERE, radius: 1, rest: 0 }, region);
      monster.way = standingOn({ x: HERE.x + x, y: HERE.y });
      return monster;
    });
    for (const being of [this.caster, ...this.monsters]) region.add(being);
    addPower(this.caster, 1000);
    vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, body) => {
      if (id === MsgId.C2S_111) this.requests.push(body as RequestBody<111>);
    });
    for (const { id, hp, maxHp, goal } of this.monsters) {
      const bag = bagOf(id, {
        [NET_ATT.net_type]: ThingType.THING_MONSTER,
        [NET_ATT.net_x]: goal.x,
        [NET_ATT.net_y]: goal.y,
        [NET_ATT.net_currHp]: hp,
        [NET_ATT.net_maxHp]: maxHp,
      });
      ThingManager.instance.setOf()!.add(bag)!.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
    }
    const atkSpeed = this.caster.read(NET_ATT.net_atkSpeed) * 1000;
    Object.assign(GlobalData.playerData, { vocation, atkSpeed, targetId: this.monsters[0]!.id });
    this.tellSkills();
  }

  /** As the world does it, step by step. */
  tellSkills(): void {
    const { book } = casterOf(this.caster);
    if (book.hasChanged() || !SkillManager.getSkill(book.blow))
      deliver(MsgId.S2C_193, { list: book.describeAll(Date.now()) });
  }

  /** The player wants to cast it. Both sides think the same of that. */
  press(id: number): boolean {
    const { caster, monsters, requests } = this;
    for (const key of [NET_ATT.net_currMp, NET_ATT.net_LinajiDian]) GlobalData.setPlayerValue(key, caster.read(key));
    this.slot.init(SkillManager.getSkill(id), 0);
    const row = casterOf(caster).book.find(id)!;
    const all = [...monsters, caster].map((one) => one.id);
    const now = Date.now();
    const isAllowed = casterOf(caster).judge(row, chooseTargets(caster, row, all, now), now, 0) === 0;
    expect(SkillConditionChecker.checkExpend(id) && SkillControl.useSkill(id)).toBe(isAllowed);
    while (requests.length) this.answer(requests.shift()!);
    return isAllowed;
  }

  private answer({ skillId = '', targetId = '', targetList = [], startSing = 0 }: RequestBody<111>): void {
    const { caster } = this;
    const targets = [targetId, ...targetList].map((id) => (id === OWN ? caster.id : id));
    const told = casterOf(caster).ask({ skillId, targets, startSing }, Date.now());
    this.hits = told.actors!.length;
    deliver(MsgId.S2C_111, { ...told, id: OWN });
    deliver(MsgId.S2C_112, { id: OWN, buffs: describeBuffs(caster, caster, Date.now()) });
  }
}

async function meet(vocation: number, cells: readonly number[] = [1]): Promise<Fight> {
  await enterWorld();
  return new Fight(vocation, cells);
}

/** Tells what comes of a skill. */
type Trial = (fight: Fight, skill: number) => unknown;

const again =
  (seconds: number): Trial =>
  (fight, skill) => {
    fight.press(skill);
    pass(seconds);
    return fight.press(skill);
  };
const withPower =
  (power: number): Trial =>
  (fight, skill) => {
    addPower(fight.caster, power - powerOf(fight.caster));
    return fight.press(skill);
  };
const press =
  (tell: (fight: Fight) => unknown): Trial =>
  (fight, skill) => {
    fight.caster.setHealth(100);
    fight.press(skill);
    return tell(fight);
  };
const hits = press((fight) => fight.hits);
const own = () => ThingManager.instance.setOf()!.own!;

const { WARRIOR, MAGE, ROGUE, PALADIN } = VOCATION;

interface Case {
  of: number;
  skill: number;
  value: string;
  isRune?: true;
  cells?: readonly number[];
  trial: Trial;
  /** What comes of it without the change, and with it. */
  before: unknown;
  after: unknown;
}

// biome-ignore format: a table, one change to a line or two
const cases: Readonly<Record<ChangeKey, Case>> = {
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
  expect(trial(await meet(of, cells), skill)).toEqual(before);
  learned = [{ row: { change: [[`${skill}`, key, value]], ...(isRune && { quality: 1 }) } }];
  expect(trial(await meet(of, cells), skill)).toEqual(after);
});

test('what he learns in the middle counts for what rests already, and what he forgets no longer does', async () => {
  const STRIKE = 10001;
  const fight = await meet(WARRIOR);
  const skill = SkillManager.getSkill(STRIKE)!;
  const learn = (...changes: [key: string, value: string][]) => {
    learned = [{ row: { change: changes.map(([key, value]) => [`${STRIKE}`, key, value]) } }];
    fight.tellSkills();
    return [skill.releaseNum, Math.max(0, Math.round(skill.cdEndTime - Date.now()))];
  };
  fight.press(STRIKE);
  pass(1);
  expect(learn(['cd', '0.5'])).toEqual([0, 1000]);
  expect(learn(['skillCount', '1'])).toEqual([0, 3000]);
  pass(3.5);
  expect(learn(['skillCount', '2'])).toEqual([1, 3500]);
  expect(learn()).toEqual([1, 0]);
});
