import { CmdUtils, type Command } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Registry } from '../../core/registry';
import { guard } from '../../engine/report';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { MainScene } from '../scene/main-scene';
import { showGateEffects } from './gates';
import { zoneTable } from './map-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has arrived on the map and can see it. */
    MAP_ENTER: [mapId: string];
  }
}

export interface MapPosition extends Point {
  mapId: string;
  /** 1: the map is entered again, even if the player is on it already. */
  anew?: number;
}

/** Functions of a module that are called when the player changes maps, or is moved on the same map. */
interface MapChangeHandler {
  /** Called before the player leaves for another map. Stops what he was doing. */
  interrupt?(target: MapPosition): void;
  /** Called when the old map is removed, with everything on it. */
  leave?(): void;
  /** Called when the player has been put on a cell, on another map or on the same one. */
  arrive?(cell: Point): void;
  /** Called after a reconnect, if the player is where the server has him. */
  stay?(): void;
}

export const mapChangeHandlers = new Registry<string, MapChangeHandler>();

const { instance: events } = EventCenter;
/** Distance in cells up to which the player isn't moved after a reconnect, although the server has him elsewhere. */
const MAX_POSITION_ERROR = 2;

/** Moves the player to another position. The steps always have the same order. */
export class MapChange {
  /** Id of the map on which the player is, or will be soon. */
  mapId = '';
  private stage: 'there' | 'under way' | 'entering' = 'there';
  private place: MapPosition = { mapId: '', x: 0, y: 0 };
  private command?: Command;
  /** Whether the connection was lost. The next position from the server shows what has happened since then. */
  wasDisconnected = false;

  /** Whether the player is changing maps. He can't do anything until he has arrived. */
  get isChangingMaps(): boolean {
    return this.stage === 'under way';
  }

  /** Whether the change is complete, and the player can control the character. */
  get hasArrived(): boolean {
    return this.stage === 'there';
  }

  /** Handles a position from the server. */
  handlePosition(place: MapPosition): void {
    const isRight = this.wasDisconnected && !this.isChangingMaps && !place.anew && this.isAt(place);
    this.wasDisconnected = false;
    if (isRight) this.callHandlers('stay');
    else this.begin(place);
  }

  /** Moves the player. `command` runs after everything else. */
  begin(place: MapPosition, command?: Command): void {
    const { mapId } = place;
    this.place = place;
    if (mapId !== this.mapId || place.anew) {
      this.command = command;
      this.leaveMap(mapId);
      return;
    }
    this.command = command ?? this.command;
    if (this.isChangingMaps) return;
    this.putPlayer();
    if (this.stage === 'there') this.runCommand();
  }

  private isAt({ mapId, x, y }: MapPosition): boolean {
    const { playerData } = GlobalData;
    const [width, height] = [playerData.getNetNumber(NET_ATT.net_x) - x, playerData.getNetNumber(NET_ATT.net_y) - y];
    return mapId === this.mapId && Math.max(Math.abs(width), Math.abs(height)) <= MAX_POSITION_ERROR;
  }

  private leaveMap(mapId: string): void {
    const { veil, map } = MainScene.instance!;
    const zone = zoneTable.get(mapId);
    this.stage = 'under way';
    this.callHandlers('interrupt');
    this.mapId = GlobalData.playerData.curMapId = mapId;
    events.emit(EventType.MAP_WILL_CHANGE, mapId);
    veil.cover(zone?.name ?? '');
    map.isVeiled = true;
    this.callHandlers('leave');
    // If another change begins meanwhile, this callback isn't called.
    map.open(zone?.resId ?? mapId, () => this.enterMap());
  }

  private enterMap(): void {
    const scene = MainScene.instance!;
    showGateEffects(scene.map, this.mapId);
    scene.resetZoom();
    this.putPlayer();
    // Renders now, so that the tiles in view are requested in this frame.
    scene.lateUpdate();
    this.stage = 'entering';
    scene.veil.lift(() => {
      this.stage = 'there';
      scene.map.isVeiled = false;
      events.emit(EventType.MAP_ENTER, this.mapId);
      this.runCommand();
    });
  }

  private putPlayer(): void {
    this.callHandlers('arrive');
    MainScene.instance!.camera.lookAt(ThingUtils.logicPos2PixesPos(this.place.x, this.place.y));
  }

  private runCommand(): void {
    const { command } = this;
    this.command = undefined;
    if (command) CmdUtils.doCmdOption(command);
  }

  private callHandlers(hook: keyof MapChangeHandler): void {
    for (const [name, traveller] of mapChangeHandlers.entries())
      guard(`${name}.${hook}`, () => traveller[hook]?.(this.place));
  }
}
