/*
 * Takes a message with changed attributes of one entity, stores the new values and passes them on.
 * `setPlayerAttr` finds the entity, then `applyChange` handles the attributes one by one in the
 * order of the message, including direct effects such as a new name or level. What concerns the
 * message as a whole follows after that loop: death or revival, health, the gains in the log and
 * the general event. `changes` collects the old and new values on the way and is shared by these
 * later steps. The player can be changed without an entity on a map, because his bag belongs to
 * `GlobalData.playerData`.
 */
import { ThingType } from '../constants/codes';
import type { Entity } from '../entity';
import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { services } from '../services';
import { StringUtils } from '../string-utils';
import { ConfigManager } from '../tables/config-manager';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { parseAttribute, storeAttribute } from './att-values';
import { GAIN_TEXTS } from './gains';
import { GlobalData } from './global-data';
import { nameWithoutPrefix } from './identity';
import type { AttPair } from './login-records';
import { NET_ATT } from './net-att';
import type { AttValue, NetData } from './net-data';

/** Attributes that have changed, by the numbers of `NET_ATT`. */
export type AttChanges = Record<number, { newValue: string | number; oldValue: AttValue }>;

/**
 * Adds these events to the types of `EventCenter`. Each tuple lists the arguments that `emit`
 * takes and listeners receive.
 */
declare module '../events/event-center' {
  interface EventArgs {
    /** Attributes of the player have changed. Other entities have no such event. */
    ATTR_CHANGE: [changes: AttChanges];
    ROLE_ATTR_LEVEL_CHANGE: [oldLevel: number, newLevel: number];
    NAME_CHANGE: [];
    OTHER_NAME_CHANGED: [who: { id: string; newName: string }];
    PLAYER_GROUP_CHANGED: [];
    THING_HP_CHANGE: [id: string];
    THING_RELIVE: [id: string];
  }
}

interface ChangedEntity {
  id: string;
  isPlayer: boolean;
  bag: NetData;
  /** `null` for the player while no map is shown. */
  entity: Entity | null;
}

/**
 * Mana is included, so a change of it sends `THING_HP_CHANGE` as well.
 */
const HEALTH_ATTRIBUTES: ReadonlySet<number> = new Set([
  NET_ATT.net_currHp,
  NET_ATT.net_maxHp,
  NET_ATT.net_currMp,
  NET_ATT.net_maxMp,
]);

const { instance: events } = EventCenter;

/** Applies changes of attributes that the server sends, and informs all who depend on them. */
export class PlayerAttrChangeManager {
  /** Changes attributes of an entity. Without an id, or with the player's own, those of the player. */
  static setPlayerAttr({ id, attrs }: { id: string; attrs: readonly AttPair[] }): void {
    // An id that `getThing` doesn't find is ignored along with its whole message.
    const target = findTarget(id);
    if (!target) return;
    const changes: AttChanges = {};
    for (const { key, value } of attrs) {
      // Skips keys that are 0, negative or not numeric, as `NaN > 0` is false. The text 'null'
      // stands for an empty value.
      if (Number(key) > 0) applyChange(target, Number(key), value === 'null' ? '' : value, changes);
    }

    // Runs after the loop so that listeners find all values of the message in place. An entry
    // exists whenever the message contains `net_dead`, even with the old value.
    const death = changes[NET_ATT.net_dead];
    if (death) handleDeath(target, death.newValue === 1);
    // Current health is reported whenever it is sent, the other attributes of the set only when
    // they change. Either way there is at most one event for each message.
    const isHealthSent = attrs.some(({ key }) => Number(key) === NET_ATT.net_currHp);
    if (isHealthSent || Object.keys(changes).some((key) => HEALTH_ATTRIBUTES.has(Number(key)))) {
      events.emit(EventType.THING_HP_CHANGE, target.id);
    }
    // `changes` may be empty here, so listeners can't assume that a certain key exists.
    if (target.isPlayer) {
      PlayerAttrChangeManager.attChange(changes);
      events.emit(EventType.ATTR_CHANGE, changes);
    }
    target.entity?.updateAttData(changes);
  }

  /**
   * `playerData.level` already has the new value when this is called from `applyToPlayer`. The
   * time is stored first, so the services and listeners informed below can rely on it.
   */
  static changeLevel(newLevel: number, oldLevel: number): void {
    GlobalData.playerData.roleLevelUpTime = SvrTimeUtils.getSvrTime();
    services.triggerByLv(newLevel);
    services.checkEquipUseByType(1);
    services.platform.sendActionNode('LevelChange');
    GlobalData.player?.playLevelUpEff();
    events.emit(EventType.ROLE_ATTR_LEVEL_CHANGE, oldLevel, newLevel);
  }

  static setName(fullName: string): void {
    // `name` and `preName` are derived from this field, so both are up to date when the event is
    // sent.
    GlobalData.playerData.origanlName = fullName;
    events.emit(EventType.NAME_CHANGE);
  }

  static updateFollowersName(ownerId: string, name: string): void {
    for (const follower of services.getThingByType(ThingType.THING_FOLLOWER)) {
      // A follower without an owner counts as belonging to the id '1'.
      const owner = follower.getAttValue(NET_ATT.net_owner_id) || '1';
      if (String(owner) !== ownerId) continue;
      follower.setAttValue(NET_ATT.net_name, PlayerAttrChangeManager.followerNameOf(name));
    }
  }

  static followerNameOf(owner: string): string {
    return StringUtils.formatStr("%s's little tiger", owner);
  }

  /**
   * Turns a missing entry into `null`. A numeric id works too, since property keys are strings.
   */
  static findDataById<T>(data: Readonly<Record<string, T>>, id: string | number): T | null {
    return data[id] ?? null;
  }

  /** Writes into the message log what the player has gained. */
  static attChange(changes: AttChanges): void {
    // The second faction has its own wording for some gains. Where a row has none, the common text
    // is used.
    const isSecond = ConfigManager.getPlayerZhenYing() === 2;
    for (const { key, text, textOfSecond } of GAIN_TEXTS) {
      const change = changes[key];
      // For a change from 100 to 350 the log says X250. Losses, and values that aren't numbers,
      // fail the check for a gain above 0.
      const gain = change ? Number(change.newValue) - Number(change.oldValue) : 0;
      if (gain > 0) services.addMsgLog((isSecond && textOfSecond) || text, ` X${gain}`);
    }
  }
}

/**
 * The player is recognised before `getThing` is asked, so he is found even while `player` is null.
 */
function findTarget(id: string): ChangedEntity | undefined {
  const { playerData, player } = GlobalData;
  if (!id || id === playerData.id) {
    return { id: playerData.id, isPlayer: true, bag: playerData.netData, entity: player };
  }
  const entity = services.getThing(id);
  return entity ? { id, isPlayer: false, bag: entity.getData(), entity } : undefined;
}

function applyChange(target: ChangedEntity, key: number, value: string | number, changes: AttChanges): void {
  const { bag } = target;
  const newValue = parseAttribute(key, value);
  const isDeath = key === NET_ATT.net_dead;
  // Compares in the type of the new value. An attribute that was never set counts as 0 or as an
  // empty string, so receiving exactly that is no change.
  const isKnown = typeof newValue === 'number' ? bag.getNumber(key) === newValue : bag.getString(key) === newValue;
  if (isKnown && !isDeath) return;
  // Has to be read before `storeAttribute` replaces it.
  const oldValue = bag.getValue(key, 0);
  changes[key] = { newValue, oldValue };
  // The bag holds death as a boolean, while `changes` keeps the number that `handleDeath` compares
  // with 1.
  storeAttribute(bag, key, isDeath ? newValue === 1 : newValue);
  if (target.isPlayer) applyToPlayer(key, newValue, oldValue);
  else if (key === NET_ATT.net_name) announceName(target.id, String(newValue));
  // Applies to the player and to others. Pets show the owner's name without the server's prefix:
  // 's1.Bob' gives "Bob's little tiger".
  if (key === NET_ATT.net_name) {
    PlayerAttrChangeManager.updateFollowersName(target.id, nameWithoutPrefix(String(newValue)));
  }
}

function applyToPlayer(key: number, newValue: string | number, oldValue: AttValue): void {
  const { playerData, player } = GlobalData;
  // Comes before the effects below, because listeners read fields such as `moveSpeed` and `level`.
  playerData.updateAttr(key, newValue);
  if (key === NET_ATT.net_name) {
    PlayerAttrChangeManager.setName(String(newValue));
    services.updateFriendName(playerData.id, String(newValue));
  } else if (key === NET_ATT.net_lv) {
    PlayerAttrChangeManager.changeLevel(Number(newValue), Number(oldValue));
  } else if (key === NET_ATT.net_speed) {
    player?.speedChanged();
  } else if (key === NET_ATT.net_group) {
    services.refreshPkRelation();
    events.emit(EventType.PLAYER_GROUP_CHANGED);
  }
}

function announceName(id: string, fullName: string): void {
  services.updateFriendName(id, fullName);
  // Friends are updated with the full name, whereas listeners get it without the prefix.
  events.emit(EventType.OTHER_NAME_CHANGED, { id, newName: nameWithoutPrefix(fullName) });
}

/**
 * Death is reported by id alone and so needs no entity. At a revival the entity is told before the
 * event goes out.
 */
function handleDeath({ id, entity }: ChangedEntity, isDead: boolean): void {
  if (isDead) {
    services.thingDie(id);
  } else {
    entity?.notifyRelive();
    events.emit(EventType.THING_RELIVE, id);
  }
}
