import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils } from '../../../core/content/down-load-utils';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { SafeAreaAdapterComp } from '../../../core/safe-area';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { AUTOMOVE_TYPE } from '../../geometry/thing-const';
import { type Point, ThingUtils } from '../../geometry/thing-utils';
import { zoneTable } from '../../maps/map-tables';
import { PlayerControl } from '../../player/player-control';
import { ThingManager } from '../../things/thing-manager';
import { Battleground, isBattleground } from './battleground';
import { MapHeader } from './map-header';
import type { MapMarker } from './map-marker';
import { MapSheet, mapScale } from './map-sheet';
import { gatesOf, makeOwnMarker, makePerson, peopleOf, spotsOf } from './sights';

/** Seconds between two looks at who stands where. */
const LOOK = 0.1;

/** The map on which the player is, with all that he may want to walk to. */
export class MapShowDlg extends BaseDialog {
  override staysOnMapChange = true;
  private readonly header = make(MapHeader, { onClose: this.onClickCloseBtn });
  private readonly sheet = make(MapSheet, { onTap: (point) => this.walkTo(point) });
  private readonly btn_worldMap = make(Button, {
    name: 'btn_worldMap',
    text: 'World Map',
    look: 'primary',
    style: { width: 320 },
    onTap: () => LayerManager.showDlgById(DialogName.MapWorldDlg),
  });
  private readonly imglocSpine = make(UISpineComp, { name: 'imglocSpine' });
  private imgPlayer?: MapMarker;
  private battleground?: Battleground;
  private people: { id: string; marker?: MapMarker; make: () => MapMarker }[] = [];

  view = () => [
    this.sheet,
    this.header,
    make(SafeAreaAdapterComp, {
      dire: 'bottom',
      margin: 34,
      style: { position: 'absolute', left: 0, right: 0, justifyContent: 'center' },
      children: this.btn_worldMap,
    }),
  ];

  override onLoad(): void {
    if (isBattleground(GlobalData.playerData.curMapId)) this.battleground = new Battleground(this.sheet.thingNode);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.refresh());
    this.on.addEvent(EventType.MAP_ENTER, () => this.lookAtPlayer());
    this.schedule(() => this.look(), LOOK);
  }

  override refresh(): void {
    const { curMapId } = GlobalData.playerData;
    const zone = zoneTable.get(curMapId);
    this.header.title = zone?.name ?? '';
    this.btn_worldMap.visible = !GameUtils.isInstanceMap(curMapId);
    this.clear();
    this.sheet.open(zone?.resId ?? curMapId, () => this.build(curMapId));
    this.lookAtPlayer();
  }

  private clear(): void {
    this.battleground?.forget();
    this.people = [];
    this.imgPlayer = undefined;
    this.imglocSpine.node.removeFromParent();
    for (const node of this.sheet.thingNode.nodes) node.destroy();
  }

  private build(map: string): void {
    const { thingNode } = this.sheet;
    this.imgPlayer = makeOwnMarker();
    for (const { node } of [...gatesOf(map), ...spotsOf(map), this.imglocSpine, this.imgPlayer]) {
      thingNode.addChild(node);
    }
    this.people = peopleOf(map).map((person) => ({ id: person.id, make: () => makePerson(person) }));
    this.look();
  }

  private get player(): Point | undefined {
    return ThingManager.instance.getThing(GlobalData.selfId)?.node;
  }

  private lookAtPlayer(): void {
    if (this.player) this.sheet.lookAt(this.player);
  }

  /** Everybody is where he is now. Who has only just come into sight gets his marker. */
  private look(): void {
    if (!this.imgPlayer) return;
    if (this.player) this.imgPlayer.place = this.player;
    for (const person of this.people) {
      const thing = ThingManager.instance.getThing(person.id);
      if (!thing) continue;
      if (!person.marker) {
        person.marker = person.make();
        this.sheet.thingNode.addChildAt(person.marker.node, 0);
      }
      const title = thing.getData().getString(NET_ATT.net_title);
      const picture = title.endsWith('png') ? DownLoadUtils.getTitleImgUrl(title) : '';
      person.marker.title = picture && DownLoadManager.getRemoteUrl(picture);
    }
  }

  private walkTo(point: Point): void {
    const { tuoGuanStatus, isBattleStart, curMapId: mapId } = GlobalData.playerData;
    if (tuoGuanStatus === 1) MsgManager.showText(LanguageConst.tuoguanhanguping);
    if (tuoGuanStatus === 1 || !isBattleStart) return;
    const { x, y } = ThingUtils.pixesPos2LogicPos(point.x / mapScale, point.y / mapScale);
    const setsOut = PlayerControl.startAutoMoveToMap(mapId, x, y, AUTOMOVE_TYPE.move_to_pos);
    if (setsOut && !GameUtils.isInstanceMap(mapId)) {
      EventCenter.instance.emit(EventType.SHOW_CHUANSONG, { type: 'flypos', info: { mapId, x, y } });
    }
    this.imglocSpine.node.position.set(point.x, point.y);
    this.imglocSpine.play('other/zhizhen', 'animation', undefined, '', false);
  }
}
