/*
 * Shows the map of the current zone and lets the player walk to a point by tapping it. `refresh`
 * starts over for the current map: it removes the old markers, opens the sheet and waits for the
 * map file before `addMarkers` runs. A timer then keeps the marker of the player on his character.
 * A tap goes through `walkTo`, which turns the point into a cell, starts the walk and may offer a
 * teleport.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { SafeAreaAdapterComp } from '../../../core/safe-area';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Veil } from '../../../ui/kit/overlays';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../../ui/messages/run-unless-afk';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { AUTOMOVE_TYPE } from '../../geometry/thing-const';
import { type Point, ThingUtils } from '../../geometry/thing-utils';
import { MapManager } from '../../maps/map-manager';
import { zoneTable } from '../../maps/map-tables';
import { PlayerControl } from '../../player/player-control';
import { whyCannotSteer } from '../../player/refusals';
import { MainScene } from '../../scene/main-scene';
import { ThingManager } from '../../things/thing-manager';
import { Battleground } from './battleground';
import { MapHeader } from './map-header';
import type { MapMarker } from './map-marker';
import { mapScale } from './map-scale';
import { MapSheet } from './map-sheet';
import { createPlayerMarker, gateAt, gateMarkers, huntingMarkers } from './markers';
import { MARKER_UPDATE_SECONDS, NpcMarkers } from './npc-markers';
import { isBattleground } from './strongholds';

/** Map of the zone where the player is, with markers for everything that he may want to walk to. */
export class MapShowDlg extends BaseDialog {
  /**
   * The dialog stays open when the map changes and adapts through `refresh`, which `onLoad` ties
   * to the event.
   */
  override staysOnMapChange = true;
  override staysOnTravel = true;
  private readonly header = make(MapHeader, { onClose: this.onClickCloseBtn });
  private readonly sheet = make(MapSheet, {
    style: { flexGrow: 1, flexBasis: 0 },
    onTap: (point) => runUnlessAfk(() => this.walkTo(point)),
  });
  private readonly btn_worldMap = (
    <EdgeButton
      name="btn_worldMap"
      icon="adventure"
      text="World Map"
      onTap={() => LayerManager.showDlgById(DialogName.MapWorldDlg)}
    />
  );
  /** Markers of the player and of his destination. Created when the map is loaded. */
  private imgPlayer?: MapMarker;
  private imglocSpine?: UISpineComp;
  /**
   * Whether the view has been moved to the player since the last `refresh`. It is moved once, so
   * that the timer doesn't undo the player's scrolling.
   */
  private isCentred = false;

  get isSharp(): boolean {
    return this.sheet.isSharp;
  }

  view = () => [
    <Veil strength={1} />,
    make(SafeAreaAdapterComp, {
      margin: 0,
      style: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'column' },
      children: [this.header, this.sheet],
    }),
    make(SafeAreaAdapterComp, {
      dire: 'bottom',
      margin: 20,
      style: { position: 'absolute', right: 20 },
      children: this.btn_worldMap,
    }),
  ];

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.refresh());
    this.schedule(() => this.updatePlayerMarker(), MARKER_UPDATE_SECONDS);
  }

  override refresh(): void {
    const { curMapId } = GlobalData.playerData;
    const zone = zoneTable.get(curMapId);
    this.header.title = zone?.name ?? '';
    this.btn_worldMap.visible = !GameUtils.isInstanceMap(curMapId);
    for (const node of this.sheet.thingNode.nodes) node.destroy();
    // These markers were children of the node emptied above. Without the references,
    // `updatePlayerMarker` and `walkTo` skip them until `addMarkers` creates new ones.
    this.imgPlayer = this.imglocSpine = undefined;
    this.isCentred = false;
    // The map id is fixed here for the callback, and a zone without a row uses it as the name of
    // its files too. Opening the sheet also cancels the wait for the previous map file.
    this.sheet.open(zone?.resId ?? curMapId, () => this.addMarkers(curMapId));
    // The battleground doesn't wait for the map file, so its markers lie below those that
    // `addMarkers` adds later.
    if (isBattleground(curMapId)) this.sheet.thingNode.addChild(new Battleground().node);
    // The view can be centred before the size of the map is known, because the sheet remembers the
    // point and looks at it again once it has a size.
    this.updatePlayerMarker();
  }

  /** Stops drawing the world while the map covers it. */
  override update(): void {
    // While the dialog is still partly transparent, the world has to be drawn behind it.
    MainScene.instance!.node.renderable = this.node.alpha < 1;
  }

  override onDisable(): void {
    // Without this, the world would stay invisible after the dialog closes. The scene itself may
    // already be gone by then.
    if (MainScene.instance) MainScene.instance.node.renderable = true;
  }

  private addMarkers(mapId: string): void {
    this.imglocSpine = make(UISpineComp, { name: 'imglocSpine' });
    this.imgPlayer = createPlayerMarker();
    // Later entries lie on top, so the player covers the mark of his destination, and both cover
    // the other markers.
    const markers = [
      ...gateMarkers(mapId),
      make(NpcMarkers, { mapId }),
      ...huntingMarkers(mapId),
      this.imglocSpine,
      this.imgPlayer,
    ];
    for (const { node } of markers) this.sheet.thingNode.addChild(node);
    this.updatePlayerMarker();
  }

  private updatePlayerMarker(): void {
    const player = ThingManager.instance.getThing(GlobalData.selfId)?.node;
    // While the player changes maps, his character is still on the old one.
    const isHere = !!player && !MapManager.getInstance().change.isChangingMaps;
    if (this.imgPlayer) this.imgPlayer.visible = isHere;
    // `isCentred` stays false here, so the view is centred by a later call, when the character is
    // on the new map.
    if (!isHere) return;
    if (!this.isCentred) this.sheet.lookAt(player);
    this.isCentred = true;
    if (this.imgPlayer) this.imgPlayer.place = player;
  }

  private walkTo(point: Point): void {
    const refusal = whyCannotSteer();
    if (refusal) {
      MsgManager.showText(refusal);
      return;
    }
    const { curMapId: mapId } = GlobalData.playerData;
    // The tap is in pixels of the sheet, which is scaled. At 0.6, the point (60, 60) becomes (100,
    // 100) on the map, which is cell (1, 1).
    const cell = ThingUtils.pixesPos2LogicPos(point.x / mapScale(), point.y / mapScale());
    const gate = gateAt(mapId, cell);
    // Near a gate, its own cell becomes the goal, so that the character ends up in the gate and
    // not beside it.
    const { x, y } = gate ?? cell;
    const setsOut = PlayerControl.startAutoMoveToMap(mapId, x, y, AUTOMOVE_TYPE.move_to_pos);
    if (setsOut && !GameUtils.isInstanceMap(mapId)) {
      // A player who teleports to a gate still has to walk through it.
      const nextCmd = gate && { cmd: 'goto', pars: [mapId, x, y] };
      const { targetId } = gate ?? {};
      EventCenter.instance.emit(EventType.SHOW_CHUANSONG, { type: 'flypos', info: { mapId, x, y }, targetId, nextCmd });
    }
    // Only an exact `false` means that there is no path. Another falsy result shows no message and
    // offers no teleport.
    if (setsOut === false) MsgManager.showText('Pathfinding not supported');
    // The mark appears where the player tapped, even if the goal is a gate nearby. The point
    // already has the scale of the sheet.
    this.imglocSpine?.node.position.set(point.x, point.y);
    this.imglocSpine?.play('other/zhizhen', 'animation', undefined, '', false);
  }
}
