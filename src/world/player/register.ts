/*
 * Runs on import and hooks the player's character into four registries: entity creation, map
 * changes, GM words and the readable game state. The import of `../things/register` has to come
 * first, because the lookup of `THING_SELF` takes its entry for granted. The map handlers pass
 * control to `PlayerControl`, while the state reader only reads from `GlobalData`.
 */
import { ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { gameState } from '../../engine/game-state';
import { gmWords } from '../../ui/gm/gm-words';
import { mapChangeHandlers } from '../maps/map-change';
import { entityKinds } from '../things/kinds';
import '../things/register';
import './commands';
import { PlayerControl } from './player-control';
import { ThingPlayer } from './thing-player';

// In an arena, the player's character is an ordinary `ThingUser` like all others.
const ownPlayerKind = entityKinds.get(ThingType.THING_SELF)!;
/**
 * Taken out before the property is overwritten. If the new function read `ownPlayerKind.create`
 * instead, it would call itself without end in an arena.
 */
const { create } = ownPlayerKind;
ownPlayerKind.create = (isArena) => (isArena ? create(isArena) : new ThingPlayer());

// Registered after the entities, so that the character already stands at his new position.
mapChangeHandlers.add('PlayerControl', {
  interrupt: () => PlayerControl.getInstance().leaveMap(),
  arrive: () => PlayerControl.getInstance().handleArrival(),
  stay: () => PlayerControl.getInstance().handleReconnect(),
});

gmWords.add('hideMonster', {
  match: 'input',
  run() {
    // Toggles between 1 and 0, since 1 - 1 is 0 and 1 - 0 is 1.
    SetManager.setRuntimeConfig('showMonster', 1 - SetManager.getRuntimeConfig('showMonster'));
    EventCenter.instance.emit(EventType.HIDE_MONSTER);
  },
});

gameState.set('player', () => {
  const { player, playerData } = GlobalData;
  // Gives no state before there is a character, in an arena, or once the character is no longer
  // valid.
  if (!(player instanceof ThingPlayer) || !player.isValid) return undefined;
  const [power, minAttack, maxAttack] = [NET_ATT.net_zhanli, NET_ATT.net_minAttack, NET_ATT.net_maxAttack].map((key) =>
    playerData.getNetNumber(key),
  );
  return {
    id: player.id,
    cell: player.getLogicPos(),
    action: player.actionType,
    target: playerData.targetId,
    power,
    minAttack,
    maxAttack,
  };
});
