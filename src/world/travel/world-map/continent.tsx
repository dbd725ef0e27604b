import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { ConfigManager } from '../../../core/tables/config-manager';
import { takeWithinFrame } from '../../../engine/frame';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { BaseView } from '../../../ui/dialogs/base-view';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../../ui/messages/run-unless-afk';
import { askHowToTravel } from './ask-to-go';
import { MapZone, mapPictureUrl } from './map-zone';
import { zoneOwner } from './zone-owners';
import { CONTINENT_SIZE, continents, pictureBounds } from './zone-shapes';

const FACTION_NAMES = { 1: 'Eastern', 2: 'Western' } as const;

/** A continent on the world map. The player can tap its zones to travel there. */
export class Continent extends BaseView {
  protected readonly side: keyof typeof continents = 'east';
  private zones: readonly MapZone[] = [];
  /** Zones that still have to be shown. */
  private pendingZones: MapZone[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = CONTINENT_SIZE;
  }

  view = () => {
    // Southern zones are drawn last, because their pictures reach over the zones in the north.
    const shapes = [...continents[this.side]].sort((a, b) => pictureBounds(a).y - pictureBounds(b).y);
    this.zones = shapes.map((shape) => new MapZone(shape));
    this.pendingZones = [...this.zones];
    for (const zone of this.zones) zone.onClick = () => this.onClick(zone);
    return [<Image src={mapPictureUrl(this.side)} style={{ position: 'absolute', ...CONTINENT_SIZE }} />, this.zones];
  };

  override onLoad(): void {
    for (const event of [EventType.ROLE_ATTR_LEVEL_CHANGE, EventType.MAP_ENTER] as const)
      this.on.addEvent(event, () => this.visible && this.refresh());
  }

  override refresh(): void {
    for (const zone of this.zones) if (!this.pendingZones.includes(zone)) zone.refresh();
  }

  /** Shows a few zones in each frame. All pictures and names at once would delay it. */
  override update(): void {
    for (const zone of takeWithinFrame(this.pendingZones)) zone.refresh();
  }

  private onClick(zone: MapZone): void {
    const owner = zoneOwner(zone.mapId);
    if (owner && owner !== ConfigManager.getPlayerZhenYing()) {
      const refusal = `Cannot enter ${FACTION_NAMES[owner]} faction zones.`;
      MsgManager.showText(`<outline color=black width=2><color=#FF0000>${refusal}</color></outline>`);
    } else runUnlessAfk(() => travelTo(zone));
  }
}

function travelTo(zone: MapZone): void {
  zone.playTapAnimation();
  if (zone.mapId === GlobalData.playerData.curMapId) MsgManager.showText('Already in this zone!');
  else askHowToTravel(zone.mapId);
}
