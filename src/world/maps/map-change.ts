import { CmdUtils, type Command } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Registry } from '../../core/registry';
import { guard } from '../../engine/report';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { MainScene } from '../scene/main-scene';
import { lightGates } from './gates';
import { zoneTable } from './map-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player stands on the map and sees it. */
    MAP_ENTER: [mapId: string];
  }
}

export interface Place extends Point {
  mapId: string;
  /** 1: even if he is on that map already, all there begins anew. */
  anew?: number;
}

/** Whoever has a part in the player's way from one map to another. */
interface Traveller {
  /** The player is about to leave for another map, and stops what he was doing. */
  interrupt?(target: Place): void;
  /** The old map goes, with all that stood on it. */
  leave?(): void;
  /** The player stands on a cell. He may also have been put there from elsewhere on the same map. */
  arrive?(cell: Point): void;
  /** After a lost connection the server has him where he is. */
  stay?(): void;
}

export const travellers = new Registry<string, Traveller>();

const { instance: events } = EventCenter;
/** Cells by which the server may have the player elsewhere when the connection was lost on his way. */
const NEAR = 2;

/** Brings the player to another place, always in the same order, whoever sends him there. */
export class MapChange {
  /** Where the player is, or is about to be. */
  mapId = '';
  private stage: 'there' | 'under way' | 'entering' = 'there';
  private place: Place = { mapId: '', x: 0, y: 0 };
  private command?: Command;
  /** The connection was lost: what the server has done meanwhile comes with its next word. */
  isUnsure = false;

  /** Until he has arrived the player can't do anything. */
  get isUnderWay(): boolean {
    return this.stage === 'under way';
  }

  /** All know of it, and the ground hears his finger. */
  get hasArrived(): boolean {
    return this.stage === 'there';
  }

  /** The server says where the player is. */
  hear(place: Place): void {
    const isRight = this.isUnsure && !this.isUnderWay && !place.anew && this.isAt(place);
    this.isUnsure = false;
    if (isRight) this.tell('stay');
    else this.begin(place);
  }

  /** `command` runs at the very end. */
  begin(place: Place, command?: Command): void {
    const { mapId } = place;
    this.place = place;
    if (mapId !== this.mapId || place.anew) {
      this.command = command;
      this.leaveFor(mapId);
      return;
    }
    this.command = command ?? this.command;
    if (this.isUnderWay) return;
    this.putPlayer();
    if (this.stage === 'there') this.runCommand();
  }

  private isAt({ mapId, x, y }: Place): boolean {
    const { playerData } = GlobalData;
    const [width, height] = [playerData.getNetNumber(NET_ATT.net_x) - x, playerData.getNetNumber(NET_ATT.net_y) - y];
    return mapId === this.mapId && Math.max(Math.abs(width), Math.abs(height)) <= NEAR;
  }

  private leaveFor(mapId: string): void {
    const { veil, map } = MainScene.instance!;
    const zone = zoneTable.get(mapId);
    this.stage = 'under way';
    this.tell('interrupt');
    this.mapId = GlobalData.playerData.curMapId = mapId;
    events.emit(EventType.MAP_WILL_CHANGE, mapId);
    veil.cover(zone?.name ?? '');
    map.isVeiled = true;
    this.tell('leave');
    // Another change that comes meanwhile drops this one's answer.
    map.open(zone?.resId ?? mapId, () => this.enter());
  }

  private enter(): void {
    const scene = MainScene.instance!;
    lightGates(scene.map, this.mapId);
    scene.restZoom();
    this.putPlayer();
    // The ground in view is asked for now, and not with the next frame.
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
    this.tell('arrive');
    MainScene.instance!.camera.lookAt(ThingUtils.logicPos2PixesPos(this.place.x, this.place.y));
  }

  private runCommand(): void {
    const { command } = this;
    this.command = undefined;
    if (command) CmdUtils.doCmdOption(command);
  }

  private tell(hook: keyof Traveller): void {
    for (const [name, traveller] of travellers.entries()) guard(`${name}.${hook}`, () => traveller[hook]?.(this.place));
  }
}
