import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PK_RELATION, SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { worldServices } from '../../world/services';
import { createNetData, openWorld, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import type { SkillDataRow } from '../skills/skill-table';
import type { EffectRequest } from './effect-request';
import { type EffectKind, type EffectOptions, effectKinds } from './kinds';
import { SkillEffectManager } from './skill-effect-manager';

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const { Normal, StartSing, EndSing, InterSing, Interrupted } = SkillStatus;

const seen: [EffectKind, EffectOptions][] = [];
const kinds: EffectKind[] = ['own', 'onTargets', 'castBar', 'channelBar', 'beam', 'lightning', 'projectile', 'seeker'];
for (const kind of [...kinds, 'area', 'monsterArea', 'warning'] as const) {
  effectKinds.add(kind, (options) => seen.push([kind, options]));
}

const [cast, hit, bullet, area] = [['cast'], ['hit'], ['bullet'], ['area']];
const row = {
  realId: '20001001',
  id: 20001,
  name: 'Firebolt',
  skillType: SHUNFUA,
  mainAttrScope: 'T1',
  castingTime: 1000,
  selfEffect: [cast],
  hitEffect: [hit],
  bulletEffect: [bullet],
  areaEffect: [area],
  effectType: [],
  effectOrder: [],
  action: [],
} as unknown as SkillDataRow;

let things: Record<'self' | 'user' | 'other' | 'enemy' | 'foe', Thing>;
type Who = keyof typeof things;

beforeEach(() => {
  serveModels('player/figure');
  setTable(DataFileName.SkillData, [{ ...row }]);
  const set = openWorld();
  const enemy = { [NET_ATT.net_type]: ThingType.THING_MONSTER, [NET_ATT.net_pk_relation]: PK_RELATION.ENEMY };
  const put = (id: string, values = {}) => set.add(createNetData(id, values)) as Thing;
  things = {
    self: put('self', { [NET_ATT.net_type]: ThingType.THING_SELF }),
    user: put('user'),
    other: put('other'),
    enemy: put('enemy', enemy),
    foe: put('foe', enemy),
  };
  for (const thing of Object.values(things)) thing.getData().setValue(NET_ATT.net_pk_relation, 0);
  for (const thing of [things.enemy, things.foe]) thing.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
  seen.length = 0;
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

function play(
  by: Who,
  on: Who,
  status: number,
  columns: Partial<SkillDataRow> = {},
  more: Partial<EffectRequest> = {},
) {
  const skillCfg = { ...row, ...columns };
  const [attackThing, thing] = [things[by], things[on]];
  attackThing.setSkillStatus(skillCfg.id, status);
  const target = by === 'enemy' ? things.self : things.enemy;
  const place = { targetX: 0, targetY: 0, releaseX: 5, releaseY: 7 };
  const actors = [{ id: target.id, status: 1, attackResult: 0, dispX: 0, dispY: 0, curHp: 1, death: 0, monsterExp: 0 }];
  const request = { skillCfg, thing, attackThing, dir: 2, target, ...place, actors, isArena: false, ...more };
  SkillEffectManager.playSkillEffect(request);
  return seen.map(([kind, { list }]) => [kind, ...list.map(([name]) => name)].join(' ')).join(', ');
}

it.each<[by: Who, on: Who, status: number, columns: Partial<SkillDataRow>, expected: string]>([
  ['self', 'self', Normal, {}, 'own cast, area area'],
  ['self', 'self', EndSing, { isBullet: 1 }, 'own cast, projectile bullet, area area'],
  ['self', 'self', Normal, { mainAttrScope: 'T3', areaEffect: [] }, 'own cast, own hit'],
  ['self', 'self', Interrupted, {}, ''],
  ['self', 'self', StartSing, { skillType: YINGCHANG }, 'castBar'],
  ['user', 'user', StartSing, { skillType: YINDAO }, 'beam cast, channelBar'],
  ['user', 'user', StartSing, { skillType: YINDAO2, areaEffect: [] }, 'channelBar, own cast'],
  ['user', 'user', InterSing, { skillType: YINDAO2, areaEffect: [] }, 'own cast'],
  ['self', 'self', StartSing, { skillType: YINDAO, id: 40015 }, 'onTargets cast'],
  ['self', 'self', StartSing, { skillType: YINDAO, id: 30022 }, ''],
  ['self', 'enemy', Normal, {}, 'own hit'],
  ['self', 'enemy', Normal, { hitEffect: [] }, ''],
  ['user', 'other', Normal, {}, 'own hit'],
  ['enemy', 'self', StartSing, {}, 'own hit'],
  ['enemy', 'foe', Normal, {}, ''],
  ['enemy', 'enemy', Normal, { skillType: NORMAL_ATK, areaEffect: [] }, 'own cast'],
  ['enemy', 'enemy', Normal, { skillType: NORMAL_ATK, isBullet: 1 }, 'seeker bullet'],
  ['enemy', 'enemy', Normal, { skillType: NORMAL_ATK, effectType: ['2'] }, 'lightning cast'],
  ['enemy', 'enemy', StartSing, { skillType: YINGCHANG }, 'warning'],
  ['enemy', 'enemy', StartSing, { skillType: YINGCHANG, monsterSkillType: 3 }, ''],
  ['enemy', 'enemy', EndSing, { skillType: YINGCHANG }, 'monsterArea area, monsterArea cast'],
])('%s casts, %s shows it, at state %i: %j', (by, on, status, columns, expected) => {
  expect(play(by, on, status, columns)).toBe(expected);
});

it.each<[by: Who, mainType: number, team: string[] | undefined, expected: string]>([
  ['self', 10004, ['self'], 'own hit'],
  ['user', 10004, ['self', 'user'], ''],
  ['user', 10001, ['self'], 'own hit'],
  ['user', 10004, undefined, 'own hit'],
])('in a raid a boss shows only the player’s own hits: %s on %i, with the team %j', (by, mainType, team, expected) => {
  const { ownRaidTeam } = worldServices;
  Object.assign(worldServices, { ownRaidTeam: () => team && new Set(team) });
  setTable(DataFileName.MonsterData, [{ id: 'giant', mainType }]);
  things.enemy.getData().setValue(NET_ATT.net_template_id, 'giant');
  expect(play(by, 'enemy', Normal)).toBe(expected);
  Object.assign(worldServices, { ownRaidTeam });
});

it.each<[whose: string, values: Readonly<Record<number, string>>, expected: string]>([
  ['another player', {}, ''],
  ['his partner', { [NET_ATT.net_masterName]: 's1.Ava' }, 'own hit'],
  ['his pet', { [NET_ATT.net_owner_id]: 'self' }, 'own hit'],
])('with "Show Only Self" what %s casts: %j', (_, values, expected) => {
  Object.assign(GlobalData.playerData, { id: 'self', origanlName: 's1.Ava' });
  SetManager.setGlobalConfig('onlyShowMe', 1);
  for (const [key, value] of Object.entries(values)) things.user.getData().setValue(Number(key), value);
  expect(play('user', 'enemy', Normal)).toBe(expected);
  SetManager.setGlobalConfig('onlyShowMe', 0);
});

it('the hits of a chain go from one target to the next', () => {
  const actors = ['foe', 'enemy'].map((id) => ({ id })) as EffectRequest['actors'][number][];
  things.foe.setPosition(900, 630);
  things.enemy.setPosition(600, 630);
  vi.spyOn(things.enemy, 'scheduleOnce').mockImplementation((run, seconds) => {
    expect(seconds).toBe(0.5);
    run();
    return () => {};
  });
  play('self', 'enemy', Normal, { mainAttrScope: 'T4' }, { actors, index: 1 });
  expect(seen[0]![1].dir).toBe(6);
});

it('an instant cast ends at once, and an interrupted one is reported', () => {
  const onBreak = vi.fn();
  expect(play('self', 'self', StartSing, { skillType: YINGCHANG, realId: 'none' }, { onBreak })).toBe('');
  expect(things.self.getSkillStatus(row.id)).toBe(EndSing);
  play('self', 'self', StartSing, { skillType: YINGCHANG }, { onBreak });
  expect(onBreak).not.toHaveBeenCalled();
  seen[0]![1].onEnd?.(true);
  expect(onBreak).toHaveBeenCalledOnce();
  expect(things.self.getSkillStatus(row.id)).toBe(Interrupted);
});

it('shows no effects while the game is in the background', () => {
  GlobalConfig.isInBackground = true;
  expect(play('self', 'self', Normal)).toBe('');
  GlobalConfig.isInBackground = false;
});
