import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils } from '../../../core/content/down-load-utils';
import { NET_ATT } from '../../../core/record/net-att';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { SkinPicture } from '../../../ui/kit/icon';
import { textColor } from '../../../ui/kit/theme';
import { npcTable } from '../../things/tables';
import type { Thing } from '../../things/thing';
import { ThingManager } from '../../things/thing-manager';
import { MapMarker } from './map-marker';

type NpcRow = ReturnType<typeof npcTable.all>[number];

/** Seconds between two updates of the markers. */
export const MARKER_UPDATE_SECONDS = 0.1;

/** Markers of the NPCs that are on the map at the moment, with the marks of their quests. */
export class NpcMarkers extends Component {
  mapId = '';
  private readonly markers = new Map<string, MapMarker>();

  override onLoad(): void {
    const residents = npcTable.all().filter(({ mapId }) => mapId === this.mapId);
    const look = () => {
      for (const resident of residents) this.show(resident, ThingManager.instance.getThing(resident.id));
    };
    look();
    this.schedule(look, MARKER_UPDATE_SECONDS);
  }

  private show(resident: NpcRow, thing?: Thing): void {
    const marker = this.markers.get(resident.id) ?? (thing && this.add(resident));
    if (!marker) return;
    marker.visible = !!thing;
    const title = thing?.getData().getString(NET_ATT.net_title) ?? '';
    marker.title = title.endsWith('png') ? DownLoadManager.getRemoteUrl(DownLoadUtils.getTitleImgUrl(title)) : '';
  }

  private add({ id, initX: x, initY: y, name }: NpcRow): MapMarker {
    const marker = make(MapMarker, {
      name: 'npcNode',
      cell: { x, y },
      picture: <SkinPicture skin="folkDot" />,
      size: 26,
      text: name,
      color: textColor.ink.gold,
    });
    this.markers.set(id, marker);
    this.node.addChild(marker.node);
    return marker;
  }
}
