/*
 * Checks what `PlayerAttrChangeManager.setPlayerAttr` does with a message from the server, and in
 * which order. The entities are small fakes around a real `NetData`, the events pass through the
 * real `EventCenter`, and the service functions are replaced by spies. Events, spies and fakes all
 * write a line into `told`. `push` empties that log, sends one message and returns the lines, so
 * an expected array shows both who was informed and when.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Entity } from '../entity';
import { EventCenter } from '../events/event-center';
import { services } from '../services';
import { GlobalData } from './global-data';
import { NET_ATT } from './net-att';
import { NetData } from './net-data';
import { PlayerAttrChangeManager } from './player-attr-change-manager';

/** Log of the calls that the tested code makes, in their order: who was informed, and about what. */
let told: string[];
/**
 * Objects are left out of the line, so `ATTR_CHANGE` appears without its changes, while a level
 * event reads 'ROLE_ATTR_LEVEL_CHANGE 12 13'. `told` is looked up at the time of the call, which
 * lets `push` replace the array without subscribing again.
 */
const tell =
  (who: string) =>
  (...args: unknown[]) =>
    void told.push([who, ...args.filter((arg) => typeof arg !== 'object')].join(' '));

function makeEntity(id: string): Entity {
  const bag = new NetData();
  return {
    id,
    // Returns the same bag each time, so what the tested code stores can be read back through
    // `getAttValue`.
    getData: () => bag,
    // Doesn't log, which is why this last step of `setPlayerAttr` is missing from the expected
    // arrays.
    updateAttData: () => {},
    notifyRelive: tell(`${id} revives`),
    speedChanged: tell(`${id} has another speed`),
    playLevelUpEff: tell(`${id} shines`),
    getAttValue: (key) => bag.getString(key),
    setAttValue: (key, value) => bag.setValue(key, value),
  };
}

function push(id: string, values: Partial<Record<keyof typeof NET_ATT, string>>): string[] {
  told = [];
  // `Object.entries` keeps the order in which a test writes the names, so that is also the order
  // of the attributes in the message.
  const attrs = Object.entries(values).map(([name, value]) => ({ key: NET_ATT[name as keyof typeof NET_ATT], value }));
  PlayerAttrChangeManager.setPlayerAttr({ id, attrs });
  return told;
}

const events = [
  'ATTR_CHANGE',
  'THING_HP_CHANGE',
  'ROLE_ATTR_LEVEL_CHANGE',
  'PLAYER_GROUP_CHANGED',
  'NAME_CHANGE',
  'OTHER_NAME_CHANGED',
  'THING_RELIVE',
] as const;
/**
 * Functions that end the subscriptions. A test that adds a listener pushes its function here, and
 * `afterEach` calls it.
 */
let ends: (() => void)[];

beforeEach(() => {
  GlobalData.destroy();
  // With this id, both 'me' and an empty id address the player.
  GlobalData.playerData.id = 'me';
  ends = events.map((event) => EventCenter.instance.on(event, tell(event)));
  vi.spyOn(services, 'triggerByLv').mockImplementation(tell('unlocking'));
  vi.spyOn(services, 'checkEquipUseByType').mockImplementation(tell('quick equipping'));
  vi.spyOn(services.platform, 'sendActionNode').mockImplementation(tell('analytics'));
  vi.spyOn(services, 'refreshPkRelation').mockImplementation(tell('relations'));
  vi.spyOn(services, 'updateFriendName').mockImplementation(tell('friends'));
  vi.spyOn(services, 'thingDie').mockImplementation(tell('death'));
  // The log texts contain markup and zero-width spaces. Both are removed so that the expectations
  // can be plain text.
  vi.spyOn(services, 'addMsgLog').mockImplementation((text, suffix) =>
    tell('log')(text.replace(/<[^>]*>|\u200B/g, '') + suffix),
  );
});

afterEach(() => {
  for (const end of ends) end();
  vi.restoreAllMocks();
});

describe('the player', () => {
  it.each([false, true])('gains a level (on a map: %s)', (isOnMap) => {
    GlobalData.player = isOnMap ? makeEntity('me') : null;
    // The old level is set in the bag because the event takes it from there, not from
    // `playerData.level`.
    GlobalData.playerData.netData.setValue(NET_ATT.net_lv, 12);

    expect(push('', { net_lv: '13' })).toEqual([
      'unlocking 13',
      'quick equipping 1',
      'analytics LevelChange',
      ...(isOnMap ? ['me shines'] : []),
      'ROLE_ATTR_LEVEL_CHANGE 12 13',
      'ATTR_CHANGE',
    ]);
    expect(GlobalData.playerData.level).toBe(13);
    // A level that is already known has no effects, but `ATTR_CHANGE` is sent even when nothing
    // has changed.
    expect(push('me', { net_lv: '13' })).toEqual(['ATTR_CHANGE']);
  });

  it('sees gains in the message log, but no losses', () => {
    GlobalData.playerData.netData.setValue(NET_ATT.net_gold, 100);
    // Diamonds rise from 100 to 350, a gain of 250. Gold was never set and counts as 0, so the
    // gain is 7.
    expect(push('', { net_gold: '350', net_money: '7' })).toEqual([
      'log Obtain:  Diamonds X250',
      'log Obtain:  Gold X7',
      'ATTR_CHANGE',
    ]);
    expect(push('', { net_gold: '300' })).toEqual(['ATTR_CHANGE']);
    expect([GlobalData.playerData.gold, GlobalData.playerData.money]).toEqual([300, 7]);
  });

  it('is renamed', () => {
    expect(push('', { net_name: 's3.Bob' })).toEqual(['NAME_CHANGE', 'friends me s3.Bob', 'ATTR_CHANGE']);
    expect([GlobalData.playerData.preName, GlobalData.playerData.name]).toEqual(['s3', 'Bob']);
  });

  it('dies and revives while no map is shown', () => {
    // Death is reported before health, although both attributes are already stored by then.
    expect(push('', { net_dead: '1', net_currHp: '0' })).toEqual(['death me', 'THING_HP_CHANGE me', 'ATTR_CHANGE']);
    expect(GlobalData.playerData.getNetBoolen(NET_ATT.net_dead)).toBe(true);
    // Without health in the message there is no `THING_HP_CHANGE`, and without an entity only the
    // event reports the revival.
    expect(push('', { net_dead: '0' })).toEqual(['THING_RELIVE me', 'ATTR_CHANGE']);
  });

  it('gets its changes in the order of the message', () => {
    GlobalData.player = makeEntity('me');
    const speeds: number[] = [];
    // Reads the speed while the group event is running. It is already 200, because the speed
    // precedes the group in the message and its effects are complete before the next attribute is
    // applied.
    ends.push(EventCenter.instance.on('PLAYER_GROUP_CHANGED', () => speeds.push(GlobalData.playerData.moveSpeed)));

    const order = push('', { net_speed: '20000', net_group: '2' });
    expect(order).toEqual(['me has another speed', 'relations', 'PLAYER_GROUP_CHANGED', 'ATTR_CHANGE']);
    expect(speeds).toEqual([200]);
  });
});

describe('another entity', () => {
  const wolf = () => {
    const entity = makeEntity('wolf');
    // Only 'wolf' exists. For any other id the result is null, as for an entity that has left.
    vi.spyOn(services, 'getThing').mockImplementation((id) => (id === 'wolf' ? entity : null));
    return entity;
  };

  it('changes without affecting the player', () => {
    const bag = wolf().getData();
    GlobalData.playerData.level = 12;
    // The changed maximum is enough for a health event. The level causes no event here, and
    // `ATTR_CHANGE` is reserved for the player.
    expect(push('wolf', { net_lv: '40', net_maxHp: '900', net_name: 's1.Grey.Wolf' })).toEqual([
      'friends wolf s1.Grey.Wolf',
      'OTHER_NAME_CHANGED',
      'THING_HP_CHANGE wolf',
    ]);
    expect([bag.getNumber(NET_ATT.net_lv), GlobalData.playerData.level]).toEqual([40, 12]);
    expect(push('gone', { net_currHp: '1' })).toEqual([]);
  });

  it('dies and revives each time the server says so', () => {
    wolf();
    // The second message repeats a known value, yet death is handled again.
    for (const _ of [1, 2]) expect(push('wolf', { net_dead: '1' })).toEqual(['death wolf']);
    expect(push('wolf', { net_dead: '0' })).toEqual(['wolf revives', 'THING_RELIVE wolf']);
  });

  it('sends an event for its health even if that hasn’t changed', () => {
    wolf();
    push('wolf', { net_currHp: '50' });
    expect(push('wolf', { net_currHp: '50' })).toEqual(['THING_HP_CHANGE wolf']);
  });
});

it('names pets after their owner, also when the owner is renamed', () => {
  const followers = ['me', 'other'].map((owner) => {
    const follower = makeEntity(`tiger of ${owner}`);
    follower.setAttValue(NET_ATT.net_owner_id, owner);
    return follower;
  });
  vi.spyOn(services, 'getThingByType').mockReturnValue(followers);
  // '$&' has a special meaning in the replacement text of `String.replace`. The name must appear
  // literally, and the pet of the other owner must stay without a name.
  push('', { net_name: 's1.$&' });
  expect(followers.map((follower) => follower.getAttValue(NET_ATT.net_name))).toEqual(["$&'s little tiger", '']);
});
