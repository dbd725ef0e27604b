import type { Command } from '../../core/cmd-utils';
import { COLOR_CONST, textColor } from '../../core/constants/colours';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { die, nearestEnemy } from '../things/target';
import type { Thing } from '../things/thing';
import { ThingManager } from '../things/thing-manager';
import { MapChange } from './map-change';
import { mapRequests } from './map-requests';
import { type TransferRow, transferTable, zoneTable } from './map-tables';

const BATTLEFIELD = 14;
const TOWN = -1;
/** How far away the player's next enemy is looked for, in pixels of the map. */
export const REACH = 400;
/** Seconds after which a gate may be tried again. */
const PATIENCE = 5;
/** Levels by which a monster is far above or below the player. */
const FAR = 5;

/** Knows the map on which the player is, and the ways from it to others. */
export class MapManager extends Singleton {
  /** Pixels of the map round a hero who is left to himself: whoever is in sight there is his prey. */
  static readonly SelectEnemyDis = 800;
  readonly change = new MapChange();
  private transfer = 0;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.endTransfer());
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.endTransfer());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      this.change.isUnsure = true;
    });
  }

  override destroy(): void {
    this.endTransfer();
  }

  get CurMapId(): string {
    return this.change.mapId;
  }

  /** Players fight each other all over the map. */
  get isPVP(): boolean {
    return zoneTable.get(this.CurMapId)?.special === BATTLEFIELD;
  }

  get canAutoFight(): boolean {
    return zoneTable.get(this.CurMapId)?.isAuto !== TOWN;
  }

  /** The player stands on a gate, and the server hasn't answered yet. */
  get isTransferPending(): boolean {
    return this.transfer !== 0;
  }

  /** The character comes into the world where the login says. */
  enterWorld(): void {
    const { playerData } = GlobalData;
    const [x, y] = [playerData.getNetNumber(NET_ATT.net_x), playerData.getNetNumber(NET_ATT.net_y)];
    this.change.begin({ mapId: playerData.curMapId, x, y });
  }

  /** The maps to which gates lead from this one. */
  getMapConnectData(mapId: string): string[] {
    return [...new Set(gatesOf(mapId).map(({ targetId }) => targetId))];
  }

  /** The gate that leads from one map to the next. */
  getMapTeleport(mapId: string, nextId: string): Readonly<TransferRow> | undefined {
    return gatesOf(mapId).find(({ targetId }) => targetId === nextId);
  }

  /** Whether a cell of the current map is a gate. Then the player is on his way through it. */
  checkTransfer(x: number, y: number): boolean {
    if (this.isTransferPending) return true;
    const gate = gatesOf(this.CurMapId).find(({ currX, currY }) => currX === x && currY === y);
    if (!gate) return false;
    this.transfer = TimeManager.doOnce(() => this.endTransfer(), PATIENCE);
    mapRequests.transfer(gate.mapId, gate.targetId, () => this.endTransfer());
    return true;
  }

  /** Asks for a way to a map, or without one to a rare monster. */
  sendMapFly(mapId: string, monsterId = ''): void {
    mapRequests.fly(mapId, monsterId);
  }

  /** Asks for a way to a cell. The command runs when the player is there. */
  fly2Pos(mapId: string, x: number, y: number, nextCmd?: Command): void {
    mapRequests.flyToCell({ mapId, x, y }, (place) => this.change.begin(place, nextCmd));
  }

  /** Somebody has died, and is seen to in so many seconds. `hasNoDeath`: the model can't show it. */
  thingDie(id: string, killerId?: string, delay?: number, hasNoDeath?: boolean): void {
    die(id, killerId, delay, hasNoDeath);
  }

  /** The nearest whom the player may attack, or of a kind; with `isOther` not his present target. */
  getNearAtkTarget(isOther = false, except?: Thing, kind = 0): Thing | undefined {
    const target = isOther ? ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '') : undefined;
    return nearestEnemy(kind, REACH, [target, except]);
  }

  getNearEnemy(kind: number, _flag: boolean, distance: number, _other: boolean): Thing | undefined {
    return nearestEnemy(kind, distance);
  }

  /** Tells how strong a monster is for the player. */
  getMonsterNameColor({ lv }: { lv: number }): string {
    const above = lv - GlobalData.playerData.level;
    if (above > FAR) return COLOR_CONST.RED;
    if (above > 0) return COLOR_CONST.YELLOW;
    return above < -FAR ? textColor.ink.hint : COLOR_CONST.WHITE;
  }

  private endTransfer(): void {
    TimeManager.clearTimer(this.transfer);
    this.transfer = 0;
  }
}

const gatesOf = (mapId: string) => transferTable.all().filter((gate) => gate.mapId === mapId);
