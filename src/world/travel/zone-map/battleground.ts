import { GlobalData } from '../../../core/record/global-data';
import { MyComponent } from '../../../core/start/my-component';
import { Image } from '../../../engine/image';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { ThingUtils } from '../../geometry/thing-utils';
import { MapMarker } from './map-marker';
import { battlegroundTable } from './map-tables';

type Owners = Body<'BattlefieldStrongholdInfo'>;

interface Stronghold {
  field: keyof Owners;
  flag: `${keyof Owners}Flag`;
  label: string;
  /** The flags that may stand there: a plain one and one for each side. */
  tempIds: readonly string[];
}

const strongholds: readonly Stronghold[] = [
  { field: 'blueFarm', flag: 'blueFarmFlag', label: 'Farm', tempIds: ['Cj50050117', 'Cj50050118', 'Cj50050119'] },
  { field: 'redFarm', flag: 'redFarmFlag', label: 'Farm', tempIds: ['Cj50050105', 'Cj50050106', 'Cj50050107'] },
  { field: 'logging', flag: 'loggingFlag', label: 'Lumber Mill', tempIds: ['Cj50050108', 'Cj50050109', 'Cj50050110'] },
  { field: 'smithy', flag: 'smithyFlag', label: 'Blacksmith', tempIds: ['Cj50050111', 'Cj50050112', 'Cj50050113'] },
  { field: 'mine', flag: 'mineFlag', label: 'Mine', tempIds: ['Cj50050114', 'Cj50050115', 'Cj50050116'] },
];

/** A notice of the battle that tells of a flag. */
const CAPTURED = 3;
const FIRST_SIDE = 1;
const SECOND_TEAM = 2;
const NEUTRAL = 'zhanchang_icon_27';

export const isBattleground = (mapId: string): boolean => mapId.includes('fmxzc');

const flagOf = (side: number): string => (side === FIRST_SIDE ? 'zhanchang_icon_22' : 'zhanchang_icon_23');

/** On the map of a battle: the fighters, and who holds the strongholds. */
export class Battleground extends MyComponent {
  private readonly playerSpMap = new Map<string, MapMarker>();
  /** The flags on them. */
  private readonly StrongholdMap = new Map<string, Image>();

  /** The node is the one on which all markers stand. */
  constructor(node: Node) {
    super(node);
    this.on.addEvent(MsgId.S2C_1159, (_code, body) => body?.battlefieldPosInfoList.forEach(this.showFighter, this));
    this.on.addEvent(MsgId.S2C_1156, (code, body) => code === 0 && body && this.showStrongholds(body));
    this.on.addEvent(MsgId.S2C_1144, (code, body) => code === 0 && body && this.hearNotice(body));
    NetClient.sendMsg(MsgId.C2S_1159);
    NetClient.sendMsg(MsgId.C2S_1156);
  }

  /** All markers are gone. */
  forget(): void {
    this.playerSpMap.clear();
    this.StrongholdMap.clear();
  }

  private showFighter({ type, playerInfo }: Body<'BattlefieldPosInfo'>['battlefieldPosInfoList'][number]): void {
    const { id, x, y } = playerInfo?.playerMsg ?? {};
    if (!id || id === GlobalData.selfId) return;
    const place = ThingUtils.logicPos2PixesPos(x!, y!);
    const known = this.playerSpMap.get(id);
    if (known) {
      known.place = place;
      return;
    }
    const frame = type === SECOND_TEAM ? 'zhanchang_icon_08' : 'zhanchang_icon_09';
    const dot = make(MapMarker, { name: 'otherPlayer', place, size: 26, picture: make(Image, { frame }) });
    this.playerSpMap.set(id, dot);
    this.node.addChild(dot.node);
  }

  private showStrongholds(owners: Owners): void {
    for (const { field, flag, label } of strongholds) {
      const side = owners[field];
      if (!this.StrongholdMap.has(flag)) this.addStronghold(flag, label);
      if (side !== 0) this.raise(flag, side);
    }
  }

  private addStronghold(key: Stronghold['flag'], text: string): void {
    const [x, y] = battlegroundTable.get('mxzc')![key];
    const flag = make(Image, { frame: NEUTRAL, style: { width: 60, height: 60 } });
    const place = ThingUtils.logicPos2PixesPos(x, y);
    const marker = make(MapMarker, { name: 'judianNode', place, size: 60, picture: flag, text });
    this.StrongholdMap.set(key, flag);
    this.node.addChild(marker.node);
  }

  private hearNotice({ type, tempId, team }: Body<'BattlefrontNotice'>): void {
    const taken = strongholds.find(({ tempIds }) => tempIds.includes(tempId));
    if (type === CAPTURED && taken) this.raise(taken.flag, team);
  }

  private raise(key: Stronghold['flag'], side: number): void {
    const flag = this.StrongholdMap.get(key);
    if (flag) flag.frame = flagOf(side);
  }
}
