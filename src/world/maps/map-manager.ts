import type { Command } from '../../core/cmd-utils';
import { COLOR_CONST, textColor } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { killEntity, nearestEnemy } from '../things/target';
import type { Thing } from '../things/thing';
import { ThingManager } from '../things/thing-manager';
import { MapChange } from './map-change';
import { mapRequests } from './map-requests';
import { type TransferRow, transferTable, zoneTable } from './map-tables';

const BATTLEGROUND_TYPE = 14;
const ZONE_WITHOUT_FIGHTS = -1;
/** Maximum distance in pixels of the next enemy that is chosen for the player. */
export const MAX_ENEMY_DISTANCE = 400;
/** Seconds after which a gate can be tried again. */
const GATE_TIMEOUT_SECONDS = 5;
/** Level difference from which a monster counts as far above or below the player. */
const LARGE_LEVEL_DIFFERENCE = 5;

/** Knows the map on which the player is, and the gates to other maps. */
export class MapManager extends Singleton {
  /** Distance in pixels around the position of an AFK character in which he attacks enemies. */
  static readonly SelectEnemyDis = 800;
  readonly change = new MapChange();
  private transferTimer = 0;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.endTransfer());
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.endTransfer());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      this.change.wasDisconnected = true;
    });
  }

  override destroy(): void {
    this.endTransfer();
  }

  get CurMapId(): string {
    return this.change.mapId;
  }

  /** Whether players may fight each other everywhere on the map. */
  get isPVP(): boolean {
    return zoneTable.get(this.CurMapId)?.special === BATTLEGROUND_TYPE;
  }

  get canAutoFight(): boolean {
    return zoneTable.get(this.CurMapId)?.isAuto !== ZONE_WITHOUT_FIGHTS;
  }

  /** Whether the player stands on a gate, and the server hasn't answered yet. */
  get isTransferPending(): boolean {
    return this.transferTimer !== 0;
  }

  /** Brings the character into the world, at the position from the login. */
  enterWorld(): void {
    const { playerData } = GlobalData;
    const [x, y] = [playerData.getNetNumber(NET_ATT.net_x), playerData.getNetNumber(NET_ATT.net_y)];
    this.change.begin({ mapId: playerData.curMapId, x, y });
  }

  /** Ids of the maps to which the gates of a map lead. */
  getMapConnectData(mapId: string): string[] {
    return [...new Set(gatesOf(mapId).map(({ targetId }) => targetId))];
  }

  /** Gate that leads from a map to the next one. */
  getMapTeleport(mapId: string, nextId: string): Readonly<TransferRow> | undefined {
    return gatesOf(mapId).find(({ targetId }) => targetId === nextId);
  }

  /**
   * If a cell of the current map is a gate, asks the server to let the player through. Returns whether he is at a gate.
   */
  checkTransfer(x: number, y: number): boolean {
    if (this.isTransferPending) return true;
    const gate = gatesOf(this.CurMapId).find(({ currX, currY }) => currX === x && currY === y);
    if (!gate) return false;
    this.transferTimer = TimeManager.doOnce(() => this.endTransfer(), GATE_TIMEOUT_SECONDS);
    mapRequests.transfer(gate.mapId, gate.targetId, () => this.endTransfer());
    return true;
  }

  /** Requests a teleport to a map, or without one to a rare monster. */
  sendMapFly(mapId: string, monsterId = ''): void {
    mapRequests.fly(mapId, monsterId);
  }

  /** Requests a teleport to a cell. The command runs when the player has arrived. */
  fly2Pos(mapId: string, x: number, y: number, nextCmd?: Command): void {
    mapRequests.flyToCell({ mapId, x, y }, (place) => this.change.begin(place, nextCmd));
  }

  /**
   * Lets an entity die, and shows its death after `delay` seconds. `lacksAnimation`: its model has no animation for
   * that.
   */
  thingDie(id: string, killerId?: string, delay?: number, lacksAnimation?: boolean): void {
    killEntity(id, killerId, delay, lacksAnimation);
  }

  /**
   * Nearest entity that the player may attack. `isOther` leaves out his current target, `kind` is a `ThingType` or 0
   * for all.
   */
  getNearAtkTarget(isOther = false, except?: Thing, kind = 0): Thing | undefined {
    const target = isOther ? ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '') : undefined;
    return nearestEnemy(kind, MAX_ENEMY_DISTANCE, [target, except]);
  }

  getNearEnemy(kind: number, _flag: boolean, distance: number, _other: boolean): Thing | undefined {
    return nearestEnemy(kind, distance);
  }

  /** Colour that shows how strong a monster is for the player. */
  getMonsterNameColor({ lv }: { lv: number }): string {
    const above = lv - GlobalData.playerData.level;
    if (above > LARGE_LEVEL_DIFFERENCE) return COLOR_CONST.RED;
    if (above > 0) return COLOR_CONST.YELLOW;
    return above < -LARGE_LEVEL_DIFFERENCE ? textColor.ink.hint : COLOR_CONST.WHITE;
  }

  private endTransfer(): void {
    TimeManager.clearTimer(this.transferTimer);
    this.transferTimer = 0;
  }
}

const gatesOf = (mapId: string) => transferTable.all().filter((gate) => gate.mapId === mapId);
