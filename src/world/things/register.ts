/*
 * Sets up the entities when it is imported. It registers how each kind is created, headed and
 * marked, adds the pools for two effects, offers entity lookups through `services`, and describes
 * the entities on `gameState`. `Selection` later reads the `rings` of a kind to choose its marks.
 * Some modules are imported only for what they do on loading, such as the map handlers in
 * `own-player`.
 */
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { pools } from '../../core/content/pool-manager';
import { provideServices } from '../../core/declare-services';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { gameState } from '../../engine/game-state';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import './world-entities';
import { MonsterDeadEff } from './death-effect';
import { entityKinds } from './kinds';
import './own-player';
import './changes';
import { killEntity } from './target';
import { Thing } from './thing';
import type { ThingBase } from './thing-base';
import { ThingFollower } from './thing-follower';
import { ThingItem } from './thing-item';
import { ThingManager } from './thing-manager';
import { ThingMonster } from './thing-monster';
import { ThingTrap } from './thing-trap';
import { ThingUser } from './thing-user';

const { THING_SELF, THING_USER, THING_CLONE, THING_MONSTER, THING_NPC } = ThingType;
const { THING_FOLLOWER, THING_COLLECT, THING_TRAP, THING_ITEM } = ThingType;

/**
 * Reads the relation at each call, so the mark fits its current value. For `undefined`,
 * `Selection` hides the marks.
 */
const hostileRing = (thing: ThingBase) =>
  thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY ? 'hostile' : undefined;

const playerKind = {
  create: () => new ThingUser(),
  head: 'HeadPlayer',
  arenaHead: 'HeadPlayerUI',
  hasEffectNode: true,
} as const;

entityKinds.add(THING_SELF, playerKind);
// Differs from the player's own kind in being touchable and having rings. The own kind has none,
// so selecting himself shows no mark.
entityKinds.add(THING_USER, { ...playerKind, isTouchable: true, rings: hostileRing });
// Takes only `create` from the player's kind, so a clone gets no head and no rings.
entityKinds.add(THING_CLONE, { create: playerKind.create, isTouchable: true, hasEffectNode: true });
entityKinds.add(THING_MONSTER, {
  create: () => new ThingMonster(),
  head: 'HeadMonster',
  arenaHead: 'HeadFollowerUI',
  isTouchable: true,
  // Unlike `hostileRing`, this ignores `net_pk_relation`.
  rings: () => 'hostile',
  hasEffectNode: true,
});
entityKinds.add(THING_NPC, { create: () => new Thing(), head: 'HeadNpc', isTouchable: true, rings: () => 'friendly' });
entityKinds.add(THING_COLLECT, { create: () => new Thing(), head: 'HeadCollect', isTouchable: true });
entityKinds.add(THING_FOLLOWER, {
  create: () => new ThingFollower(),
  head: 'HeadFollower',
  arenaHead: 'HeadFollowerUI',
});
entityKinds.add(THING_TRAP, { create: () => new ThingTrap() });
entityKinds.add(THING_ITEM, { create: () => new ThingItem() });

// `SelectionRings` takes its ring and arrow from this pool and recycles them under the same name,
// so the two must agree. It also expects a `UISpineComp` on the node.
pools.add('SelectedEff', { create: () => new UISpineComp() });
pools.add('MonsterDead', { create: () => new MonsterDeadEff() });

const entities = ThingManager.instance;
provideServices(services, {
  // Callers of the service get `null` for an unknown id, not `undefined`.
  getThing: (id) => entities.getThing(id) ?? null,
  getThingByType: (kind) => entities.getThingByType(kind),
  thingDie: (id) => killEntity(id),
  refreshPkRelation: () => entities.refreshPkRelation(),
  getActionByWeapon: ThingManager.getActionByWeapon,
});

gameState.set('entities', () =>
  entities.getThingByType(0).map((thing) => {
    // The middle of the model in global coordinates: for a node of 80 by 120, the local point (40,
    // 60) is converted. `cell` below is the logical position instead.
    const { x, y } = thing.spineComp.node.toGlobal({
      x: thing.spineComp.node.width / 2,
      y: thing.spineComp.node.height / 2,
    });
    const isDrawn = thing.spineComp.skeleton.isReady;
    const health = thing.getData().getNumber(NET_ATT.net_currHp);
    const weapon = thing.getData().getValue(NET_ATT.net_weapon);
    const guild = thing.getData().getString(NET_ATT.net_guild_name);
    const title = thing.getData().getString(NET_ATT.net_chenghao);
    return { id: thing.id, kind: thing.type, cell: thing.getLogicPos(), health, weapon, guild, title, x, y, isDrawn };
  }),
);

/** Texts that rise above entities: names of skills, and what the player has gained. */
gameState.set('rising', () =>
  entities.setOf()?.scene.topNode.children.flatMap((one) => (one.visible && 'text' in one ? [one.text] : [])),
);
