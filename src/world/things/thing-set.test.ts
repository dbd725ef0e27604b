/*
 * Checks how the entities of one world affect each other: relations, names, name plates, looks,
 * targets, pets and items. Before each test, a new world is opened with the player on cell (10,
 * 10). Tests then add entities directly or deliver server messages, let frames pass, and read the
 * resulting state. The player's data and the managers are shared by all tests, so the order of
 * setup matters: what an entity derives on arrival has to be in place before it is added.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DIR, PK_RELATION, SkinType, ThingType } from '../../core/constants/codes';
import { PoolManager } from '../../core/content/pool-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue } from '../../core/record/net-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage, startUrgentTask } from '../../engine/game';
import { serveFiles } from '../../engine/testing/files';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { netServices } from '../../net/services';
import type { HeadMonster } from '../heads/head-monster';
import '../heads/register';
import { ThingUtils } from '../geometry/thing-utils';
import { mapChangeHandlers } from '../maps/map-change';
import { MapManager } from '../maps/map-manager';
import { PickManager } from './pick-manager';
import { createNetData, openWorld, passSeconds } from './testing';
import type { Thing } from './thing';
import { ThingManager } from './thing-manager';
import type { ThingSet } from './thing-set';

type Attributes = Readonly<Record<number, AttValue>>;

const { THING_SELF, THING_MONSTER, THING_NPC, THING_COLLECT, THING_FOLLOWER, THING_TRAP, THING_USER } = ThingType;
const { FRIEND, ENEMY, NEUTRAL, COLLECT } = PK_RELATION;
const { net_type, net_group, net_owner_id, net_masterName, net_pk_relation, net_x, net_y, net_dead } = NET_ATT;

let set: ThingSet;

beforeEach(() => {
  serveFiles({});
  // The tests of relations use this map as a battleground. Other tests stay on 'm1', which has no
  // row here.
  setTable(DataFileName.MapConfig, [{ id: 'war', special: 14 }]);
  const { playerData } = GlobalData;
  playerData.id = 'me';
  playerData.origanlName = 's1.Ava';
  playerData.curMapId = 'm1';
  playerData.netData.setValue(net_group, 'a');
  set = openWorld();
  put('me', { [net_type]: THING_SELF, [net_group]: 'a', [net_x]: 10, [net_y]: 10 });
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/**
 * Adds an entity on the player's own cell unless the values say otherwise. Without `net_type`, the
 * tests treat it as another player. The cast isn't checked at run time, so the result is only
 * useful for kinds that have a model, which a trap doesn't have.
 */
const put = (id: string, values: Attributes = {}): Thing =>
  set.add(createNetData(id, { [net_x]: 10, [net_y]: 10, ...values })) as Thing;

const relationTo = (thing: Thing) => thing.getData().getNumber(net_pk_relation);

it.each<[string, number, Attributes, touched: string]>([
  ['a chest', THING_COLLECT, {}, 'thing'],
  ['an NPC', THING_NPC, {}, 'thing'],
  ['a monster', THING_MONSTER, {}, 'player'],
  ['a chest that an enemy guards', THING_COLLECT, { [net_pk_relation]: ENEMY }, 'player'],
])('a player stands in front of %s, and a tap selects one of them', (_, type, relation, touched) => {
  const thing = put('thing', { [net_type]: type });
  // Row 12 is in front of row 10, so the player comes first when the touched entities are sorted
  // by their y.
  const player = put('player', { [net_type]: THING_USER, [net_y]: 12 });
  // Both report a touch, so the point passed below doesn't matter and only the choice between them
  // is tested.
  for (const one of [thing, player]) vi.spyOn(one, 'isTouched').mockReturnValue(true);
  // Set after both have been added, so that it replaces the relation that the player got on
  // arrival.
  for (const [key, value] of Object.entries(relation)) player.setAttValue(Number(key), value);
  expect(ThingManager.instance.getTouchThing({ x: 0, y: 0 })?.id).toBe(touched);
});

it('only important entities get a new pose in each frame', () => {
  setTable(DataFileName.MonsterData, [{ id: 'boss', mainType: 10004 }]);
  const names = ['prey', 'boss', 'foe', 'other'];
  // The template id equals the entity's id, so only 'boss' finds a row in the table above.
  for (const id of names) put(id, { [net_type]: THING_MONSTER, [NET_ATT.net_template_id]: id });
  GlobalData.playerData.targetId = 'prey';
  const [foe, other] = ['foe', 'other'].map((id) => set.getThing(id)!);
  const { x, y } = set.own!.node;
  // Both attack, but 'foe' aims at the player's position and 'other' at a point 300 px beside him.
  // Only the first matters to the player.
  foe!.cast.play(['attack'], { x, y }, false);
  other!.cast.play(['attack'], { x: x + 300, y }, false);
  passSeconds(0.02);
  const watched = ['me', ...names].filter((id) => !set.getThing(id)!.pace.isCalm);
  expect(watched).toEqual(['me', 'prey', 'boss', 'foe']);
});

it.each<[string, Attributes, number, string?]>([
  ['an ore', { [net_type]: THING_COLLECT }, COLLECT],
  ['an NPC', { [net_type]: THING_NPC }, FRIEND],
  ['a monster', { [net_type]: THING_MONSTER }, ENEMY],
  ['a monster in the player’s group', { [net_type]: THING_MONSTER, [net_group]: 'a' }, FRIEND],
  ['a monster with a relation from the server', { [net_type]: THING_MONSTER, [net_pk_relation]: NEUTRAL }, NEUTRAL],
  ['the player’s pet', { [net_type]: THING_FOLLOWER, [net_owner_id]: 'me' }, FRIEND],
  ['the player’s partner', { [net_masterName]: 's1.Ava', [net_group]: 'b' }, FRIEND],
  ['another player', {}, NEUTRAL],
  ['another player on a battleground', {}, ENEMY, 'war'],
  ['an ally on a battleground', { [net_group]: 'a' }, FRIEND, 'war'],
])('relation of %s to the player', (_, values, expected, mapId = 'm1') => {
  // Has to precede `put`, because the relation is already expected right after the entity is
  // added. The same values give NEUTRAL on 'm1' and ENEMY on 'war'.
  GlobalData.playerData.curMapId = mapId;
  const thing = put('1', values);
  expect(relationTo(thing)).toBe(expected);
  // A refresh must come to the same result. In particular, it must not turn the monster to which
  // the server gave NEUTRAL into an enemy.
  set.refreshRelations();
  expect(relationTo(thing)).toBe(expected);
});

it('friends and enemies change with areas and groups, and pets with their owners', () => {
  const other = put('1');
  const pet = put('2', { [net_type]: THING_FOLLOWER, [net_owner_id]: '1' });
  const relations = () => [other, pet].map(relationTo);
  // Columns from 20 on are the fighting area. With the other at 21 and the player at 10, nothing
  // changes; both have to be inside before they are enemies.
  vi.spyOn(set.scene.map, 'isFightingArea').mockImplementation((x) => x >= 20);
  other.setLogicPos(21, 10);
  expect(relations()).toEqual([NEUTRAL, NEUTRAL]);
  set.own!.setLogicPos(22, 10);
  expect(relations()).toEqual([ENEMY, ENEMY]);
  // A common group outweighs the area: both are still inside, yet the other and his pet become
  // friends.
  other.setAttValue(net_group, 'a');
  expect(relations()).toEqual([FRIEND, FRIEND]);

  // Owner '4' isn't there yet, so the creature counts as an ordinary monster. Once he arrives in
  // the player's group, it must become a friend within 0.1 s.
  const summoned = put('3', { [net_type]: THING_MONSTER, [net_owner_id]: '4' });
  expect(relationTo(summoned)).toBe(ENEMY);
  put('4', { [net_group]: 'a' });
  passSeconds(0.1);
  expect(relationTo(summoned)).toBe(FRIEND);
});

it('a character who puts on an outfit is shown in it', () => {
  const thing = put('1');
  // Both attributes are written before the event, which carries just the id, so the new look has
  // to be read from the entity's data.
  thing.getData().setValue(NET_ATT.net_skin_type, SkinType.Other);
  thing.getData().setValue(NET_ATT.net_resData, 'player/ghost');
  EventCenter.instance.emit(EventType.SKIN_CHANGED, '1');
  expect(thing.spineComp.resId).toBe('player/ghost');
});

it('a clone looks like its owner, also if the owner arrives later', () => {
  // The clone comes first and names an owner who is unknown at that moment. Its look is only read
  // after the owner has been shown.
  messages.deliver(MsgId.S2C_17, { list: [{ id: '1', type: ThingType.THING_CLONE, ownerId: '2' }] });
  netServices.showPlayer({ playerMsg: { id: '2' } } as never, createNetData('2'));
  expect(ThingManager.instance.getThing('1')!.spineComp.resId).toBe('player/figure');
});

it('a pet is named after its owner, also if the owner arrives later', () => {
  const comes = (id: string) =>
    messages.deliver(MsgId.S2C_17, { list: [{ id, type: ThingType.THING_FOLLOWER, ownerId: '2' }] });
  comes('early');
  // The prefix 's1.' must not appear in the pet's name: 's1.Eve' gives "Eve's little tiger".
  const owner = createNetData('2', { [NET_ATT.net_name]: 's1.Eve' });
  netServices.showPlayer({ playerMsg: { id: '2' } } as never, owner);
  comes('late');
  const names = ['early', 'late'].map((id) => ThingManager.instance.getThing(id)!.getAttValue(NET_ATT.net_name));
  expect(names).toEqual(["Eve's little tiger", "Eve's little tiger"]);
});

it('the player’s pet may arrive before the player', () => {
  // Undoes part of the common setup, so that the pet arrives in a world without its owner.
  set.remove('me');
  messages.deliver(MsgId.S2C_17, { list: [{ id: 'pet', type: THING_FOLLOWER, ownerId: 'me' }] });
  const { netData } = GlobalData.playerData;
  const own = createNetData('me', { [net_type]: THING_SELF, [NET_ATT.net_name]: 's1.Ava', [NET_ATT.net_weapon]: '' });
  // Copied entry by entry into the player's existing data, which stays the same object. The player
  // enters the world only with the call of `arrive` below.
  for (const [key, value] of own.entries()) netData.setValue(key, value);
  mapChangeHandlers.get('ThingManager')!.arrive!({ x: 5, y: 5 });
  expect(ThingManager.instance.getThing('pet')!.getAttValue(NET_ATT.net_name)).toBe("Ava's little tiger");
});

it('messages about walks may lack pixels and the map', () => {
  const thing = put('1');
  // The points have cells but no `px` and `py`, so the pixels have to be derived. The player
  // stands in row 10 too, which is why his y serves as the expected value.
  messages.deliver(MsgId.S2C_13, { id: '1', points: [10, 14].map((x) => ({ x, y: 10 })) });
  passSeconds(3);
  expect([thing.getLogicPos(), thing.node.y]).toEqual([{ x: 14, y: 10 }, set.own!.node.y]);
});

it('an item without an owner is picked up by the player, and falls straight down', () => {
  const pick = vi.spyOn(PickManager.getInstance(), 'pickUp').mockReturnValue();
  const places = ['', 'me', 'other'].map((ownerId) => {
    messages.deliver(MsgId.S2C_18, { list: [{ id: `of ${ownerId}`, tempId: 'coin', x: 12, y: 10, ownerId }] });
    // Read before any frame has passed. The messages name no cell of origin, so the item must
    // already be in its own column 12.
    return ThingManager.instance.getThingBase(`of ${ownerId}`)!.node.x;
  });
  expect(places).toEqual([12, 12, 12].map(ThingUtils.logicPos2PixesPosX));
  // Longer than the 1.1 s after which an item asks to be picked up, so the missing call for
  // 'other' isn't just a late one.
  passSeconds(2);
  expect(pick.mock.calls).toEqual([['of '], ['of me']]);
});

it('buffs tint the entity that has them', () => {
  const thing = put('1');
  // The colours are hexadecimal without leading zeros, so 'ff' is pure blue. The last call must
  // bring back white, which leaves the picture's own colours unchanged.
  const tints = ['ff', 'ff8000', ''].map((color) => {
    thing.setColors(color);
    return thing.spineComp.node.tint;
  });
  expect(tints).toEqual([0x0000ff, 0xff8000, 0xffffff]);
});

it('the player attacks the nearest enemy', () => {
  const wolf = (id: string, x: number, values: Attributes = {}) =>
    put(id, { [net_type]: THING_MONSTER, [net_x]: x, ...values });
  // The dead wolf and the friendly one are in column 11, closer than 'near' in column 12, so a
  // search by distance alone would choose them.
  wolf('dead', 11, { [net_dead]: true });
  wolf('friend', 11, { [net_group]: 'a' });
  const [near, next, far] = [wolf('near', 12), wolf('next', 13), wolf('far', 30)];
  const maps = MapManager.getInstance();
  GlobalData.playerData.targetId = 'near';
  // 'near' is the current target. The plain call may return it again, while `true` moves on to
  // 'next'. With 'next' passed as well, nothing is found, although 'far' is alive 20 columns away.
  expect([maps.getNearAtkTarget(), maps.getNearAtkTarget(true), maps.getNearAtkTarget(true, next)]).toEqual([
    near,
    next,
    undefined,
  ]);
  expect(maps.getNearEnemy(THING_MONSTER, false, 2000, false)).toBe(near);
  // The death must clear the target as well, and the next search must skip the dead wolf.
  maps.thingDie('near', 'me');
  expect([GlobalData.playerData.targetId, maps.getNearAtkTarget()]).toEqual([null, next]);
  expect(far.isDead()).toBe(false);
});

it('skills hit the entities inside their shape', () => {
  const { x, y } = set.own!.node;
  // One stands three columns to the right, the other four rows up. A radius of 24 reaches both and
  // 18 only the nearer one. Direction 2 points right, and 0 points up.
  const [east, north] = [put('east', { [net_x]: 13 }), put('north', { [net_y]: 6 })];
  const things = ThingManager.instance;
  // The player is at the centre of the circle, but `findTargets` leaves him out.
  expect(things.getAroundThings(0, x, y, 24)).toEqual([east, north]);
  expect(things.getAroundThings(0, x, y, 18)).toEqual([east]);
  expect(things.getRectangeThings(0, x, y, 30, 6, 2)).toEqual([east]);
  expect(things.getSectorThings(0, x, y, 30, 90, 0)).toEqual([north]);
});

it('a pet follows its owner, and a trap ends by itself', () => {
  const pet = put('pet', { [net_type]: THING_FOLLOWER, [net_owner_id]: 'me', [net_x]: 14 });
  put('trap', { [net_type]: THING_TRAP, [NET_ATT.net_trap_leftTime]: 500 });
  passSeconds(3);
  // The pet came from the right, so it stops 80 px to the right of its owner, which gives -80. The
  // trap must still exist after 3 s, and be gone after 3.9 s.
  expect([Math.round(set.own!.node.x - pet.node.x), set.get('trap')?.id]).toEqual([-80, 'trap']);
  set.own!.setLogicPos(22, 10);
  passSeconds(0.3);
  // Now the pet comes from the left, so the difference ends at 80 instead of -80.
  set.own!.setLogicPos(60, 10);
  passSeconds(0.6);
  expect([Math.round(set.own!.node.x - pet.node.x), set.get('trap')]).toEqual([80, undefined]);
});

it('a name plate from the pool is visible, though its previous owner had left the view', () => {
  stage.addChild(new PoolManager().node);
  const far = put('far', { [net_type]: THING_MONSTER, [net_x]: 90 });
  passSeconds(0.1);
  const { node } = far.mHead!;
  expect(node.culled).toBe(true);
  set.remove('far');
  const heir = put('heir', { [net_type]: THING_MONSTER });
  passSeconds(0.1);
  // The comparison of the nodes proves that the plate was reused. A new plate would be visible
  // anyway and the test would show nothing.
  expect([heir.mHead!.node === node, node.culled]).toEqual([true, false]);
});

it.each([
  ['is loaded', 0],
  ['takes long', 4000],
])('only the target has a name plate until the ground %s', (_, late) => {
  const end = startUrgentTask();
  const [target, other] = ['target', 'other'].map((id) => put(id, { [net_type]: THING_MONSTER })) as [Thing, Thing];
  const plates = () => {
    passSeconds(0.3);
    return [target, other].map(({ mHead }) => !!mHead);
  };
  expect(plates()).toEqual([false, false]);
  target.doSelected(true);
  expect(plates()).toEqual([true, false]);
  // In the second case the task stays open and the clock is set 4 s ahead, so the plates must
  // appear although loading hasn't ended.
  if (late) vi.spyOn(performance, 'now').mockReturnValue(performance.now() + late);
  else end();
  expect(plates()).toEqual([true, true]);
  vi.restoreAllMocks();
  // Closes the task that the second case left open, which could otherwise hold back the plates in
  // later tests.
  end();
});

it('a monster has a name while the player is near, or has chosen it', () => {
  const [near, far] = [12, 16].map((x) => put(`${x}`, { [net_type]: THING_MONSTER, [net_x]: x })) as [Thing, Thing];
  const names = () => [near, far].map(({ mHead }) => (mHead as HeadMonster).txtName.visible);
  passSeconds(0.3);
  expect(names()).toEqual([true, false]);
  far.doSelected(true);
  // The player is now eight rows from the chosen monster, farther than the six columns at which it
  // had no name before. Only the choice explains its name.
  set.own!.setLogicPos(16, 18);
  passSeconds(0.3);
  expect(names()).toEqual([false, true]);
});

it('of a group of monsters, the nearest ones and the target have names, as far as these don’t overlap', () => {
  put('captain', { [net_type]: THING_NPC, [net_x]: 8, [NET_ATT.net_name]: 'Captain Hale' });
  // All three are two columns from the player. The first shares its cell with the captain, whose
  // name is in the way, and the other two share a cell, so there is room for just one name.
  const pack = [8, 12, 12].map((x, i) =>
    put(`${i}`, { [net_type]: THING_MONSTER, [net_x]: x, [NET_ATT.net_name]: 'Marsh hopper' }),
  );
  const named = () => pack.flatMap(({ mHead }, i) => ((mHead as HeadMonster).txtName.visible ? [i] : []));
  passSeconds(0.3);
  expect(named()).toEqual([1]);
  GlobalData.playerData.targetId = '2';
  pack[2]!.doSelected(true);
  passSeconds(0.3);
  // The target takes the place of the monster that had the name before, rather than getting a
  // second one on top.
  expect(named()).toEqual([2]);
});

// The character stands in column 10. A point in his own column lies on neither side, and right is
// expected.
it.each([
  [9, DIR.DIR_LEFT],
  [10, DIR.DIR_RIGHT],
  [11, DIR.DIR_RIGHT],
])('a character who gathers on column %d looks in that direction', (x, side) => {
  const thing = put('1');
  thing.doCollectAction('spell', x, 9);
  expect(thing.LoRDir).toBe(side);
});
