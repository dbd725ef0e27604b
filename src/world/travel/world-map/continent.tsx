import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { ConfigManager } from '../../../core/tables/config-manager';
import { takeInTime } from '../../../engine/frame';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { BaseView } from '../../../ui/dialogs/base-view';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { whileFree } from '../../../ui/messages/while-free';
import { askToGo } from './ask-to-go';
import { chartOf, MapZone } from './map-zone';
import { ownerOf } from './zone-owners';
import { boundsOf, continents, SHEET } from './zone-shapes';

const SIDES = { 1: 'Eastern', 2: 'Western' } as const;

/** A drawn continent, whose zones can be travelled to. */
export class Continent extends BaseView {
  protected readonly side: keyof typeof continents = 'east';
  private zones: readonly MapZone[] = [];
  /** Those that aren't shown yet. */
  private due: MapZone[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = SHEET;
  }

  view = () => {
    // What stands in the south of a zone hides the north of the next one.
    const shapes = [...continents[this.side]].sort((a, b) => boundsOf(a).y - boundsOf(b).y);
    this.zones = shapes.map((shape) => new MapZone(shape));
    this.due = [...this.zones];
    for (const zone of this.zones) zone.onClick = () => this.onClick(zone);
    return [<Image src={chartOf(this.side)} style={{ position: 'absolute', ...SHEET }} />, this.zones];
  };

  override onLoad(): void {
    this.on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, () => this.visible && this.refresh());
  }

  override refresh(): void {
    for (const zone of this.zones) if (!this.due.includes(zone)) zone.refresh();
  }

  /** All their pictures and names at once would make the frame late. */
  override update(): void {
    for (const zone of takeInTime(this.due)) zone.refresh();
  }

  private onClick(zone: MapZone): void {
    const owner = ownerOf(zone.mapId);
    if (owner && owner !== ConfigManager.getPlayerZhenYing()) {
      const refusal = `Cannot enter ${SIDES[owner]} faction zones.`;
      MsgManager.showText(`<outline color=black width=2><color=#FF0000>${refusal}</color></outline>`);
    } else whileFree(() => enter(zone));
  }
}

function enter(zone: MapZone): void {
  zone.bounce();
  if (zone.mapId === GlobalData.playerData.curMapId) MsgManager.showText('Already in this zone!');
  else askToGo(zone.mapId);
}
