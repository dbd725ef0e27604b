/*
 * Draws what changes on a battleground map: the dots of other fighters, the buff spots and the
 * flags of the strongholds. `onLoad` registers the message handlers, places the buffs and asks the
 * server for positions and owners. Fighter lists are requested again and again, while the owners
 * are requested once and later follow from notices. Two maps keep the dots by fighter id and the
 * flag pictures by table key, so that later messages change what is there instead of adding it
 * twice.
 */
import { GlobalData } from '../../../core/record/global-data';
import { MyComponent } from '../../../core/start/my-component';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import './icons';
import { MapMarker } from './map-marker';
import { type BattlegroundRow, battlegroundTable } from './map-tables';
import { FLAG_CAPTURED, type StrongholdOwners, strongholdOf, strongholds } from './strongholds';

type BattlegroundSpot = Exclude<keyof BattlegroundRow, 'id'>;

const FIRST_TEAM = 1;
const SECOND_TEAM = 2;
const NEUTRAL_FLAG = 'zhanchang_icon_27';
/** Seconds between two requests for the positions of all fighters. */
const POSITION_REQUEST_SECONDS = 2;

/** Buffs that players can find on the battleground. */
const buffSpots = [
  ['rageBuff', 'Enrage Buff', 'rageFound'],
  ['healBuff', 'Restoration Buff', 'healthFound'],
  ['speedBuff', 'Speed Buff', 'speedFound'],
] as const;

/**
 * Each side other than 1 gets the second picture, which is why `showStrongholds` leaves out owner
 * 0 before it comes here.
 */
const flagPicture = (side: number): string => (side === FIRST_TEAM ? 'zhanchang_icon_22' : 'zhanchang_icon_23');

/** Fighters and strongholds on the map of a battleground. */
export class Battleground extends MyComponent {
  /**
   * Dots of the other fighters, by id. A fighter who is missing from a later list keeps his dot
   * where it was.
   */
  private readonly playerSpMap = new Map<string, MapMarker>();
  /** Flags of the strongholds, by key. */
  private readonly StrongholdMap = new Map<string, Image>();

  override onLoad(): void {
    // The handlers are registered before the requests below go out, so that no answer finds them
    // missing. `forEach` gets `this` as its second argument because `showFighter` is passed
    // unbound.
    this.on.handleMessage(MsgId.S2C_1159, (body) => body.battlefieldPosInfoList.forEach(this.showFighter, this));
    this.on.handleMessage(MsgId.S2C_1156, (body) => this.showStrongholds(body));
    this.on.handleMessage(MsgId.S2C_1144, (body) => this.handleNotice(body));
    for (const [key, text, icon] of buffSpots) this.addBuffSpot(key, text, icon);
    const look = () => NetClient.sendMsg(MsgId.C2S_1159);
    look();
    this.schedule(look, POSITION_REQUEST_SECONDS);
    NetClient.sendMsg(MsgId.C2S_1156);
  }

  private showFighter({ type, playerInfo }: Body<'BattlefieldPlayerPos'>): void {
    const fighter = playerInfo?.playerMsg;
    if (!fighter || fighter.id === GlobalData.selfId) return;
    const known = this.playerSpMap.get(fighter.id);
    if (known) {
      // The walk takes as long as the pause between two requests, so a dot reaches its goal about
      // when the next position arrives and seems to move without stops.
      known.walkTo(fighter, POSITION_REQUEST_SECONDS);
      return;
    }
    const frame = type === SECOND_TEAM ? 'zhanchang_icon_08' : 'zhanchang_icon_09';
    const dot = make(MapMarker, { name: 'otherPlayer', cell: fighter, size: 26, picture: make(Image, { frame }) });
    this.playerSpMap.set(fighter.id, dot);
    this.node.addChild(dot.node);
  }

  private addBuffSpot(key: (typeof buffSpots)[number][0], text: string, icon: IconName): void {
    const [x, y] = battlegroundTable.get('mxzc')![key];
    const picture = make(Icon, { icon, size: 44 });
    this.node.addChildAt(make(MapMarker, { name: 'buffNode', cell: { x, y }, picture, text }).node, 0);
  }

  private showStrongholds(owners: StrongholdOwners): void {
    for (const { field, flag, label } of strongholds) {
      if (!this.StrongholdMap.has(flag)) this.addStronghold(flag, label);
      // Owner 0 changes nothing: a new flag stays neutral, and one that was already taken keeps
      // its last picture.
      if (owners[field] !== 0) this.setFlag(flag, owners[field]);
    }
  }

  private addStronghold(key: BattlegroundSpot, text: string): void {
    const [x, y] = battlegroundTable.get('mxzc')![key];
    const flag = make(Image, { frame: NEUTRAL_FLAG, style: { width: 60, height: 60 } });
    const marker = make(MapMarker, { name: 'judianNode', cell: { x, y }, size: 60, picture: flag, text });
    // The picture is kept rather than its marker, since `setFlag` only exchanges the frame.
    this.StrongholdMap.set(key, flag);
    // Index 0 puts flags and buffs below the dots of the fighters, and each new one below those
    // before it.
    this.node.addChildAt(marker.node, 0);
  }

  private handleNotice({ type, tempId, team }: Body<'BattlefrontNotice'>): void {
    const taken = strongholdOf(tempId);
    if (type === FLAG_CAPTURED && taken) this.setFlag(taken.flag, team);
  }

  private setFlag(key: BattlegroundSpot, side: number): void {
    const flag = this.StrongholdMap.get(key);
    // A notice that comes before the first list of owners finds no flag and has no effect.
    if (flag) flag.frame = flagPicture(side);
  }
}
