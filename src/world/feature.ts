/*
 * Connects the map world to the rest of the program as soon as it is imported: it registers the
 * scene, the startup step that enters the world, the handler for position messages and the `map`
 * entry of the game state.
 */
import { mainScene } from '../core/start/main';
import { startup } from '../core/start/main-manager';
import { SingletonManager } from '../core/start/singleton';
import { gameState } from '../engine/game-state';
import { MsgId } from '../net/message-proto';
import { messages } from '../net/messages';
import { MapManager } from './maps/map-manager';
import { MainScene } from './scene/main-scene';

import.meta.glob('./**/register.ts', { eager: true });

mainScene.add('MainScene', { layer: 'scene', create: () => new MainScene() });
startup.add('MapManager', { on: 'ENTER_GAME', step: 1, start: () => MapManager.getInstance().enterWorld() });
messages.add(MsgId.S2C_37, 'MapManager', (place) => MapManager.getInstance().change.handlePosition(place));
gameState.set('map', () => {
  // The fallbacks keep the state readable without a manager or scene; its fields are then
  // `undefined`.
  const { change } = SingletonManager.find(MapManager) ?? {};
  const { camera, map } = MainScene.instance ?? {};
  return {
    id: change?.mapId,
    isUnderWay: change?.isChangingMaps,
    isSharp: change?.hasArrived && map?.isSharp,
    view: camera?.view,
  };
});
