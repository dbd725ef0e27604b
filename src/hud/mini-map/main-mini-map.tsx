import { DownLoadUtils } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Lens } from '../../ui/kit/lens';
import { centredNumberText } from '../../ui/kit/number';
import { skinTexture } from '../../ui/kit/textures';
import { textColor } from '../../ui/kit/theme';
import { CELL_SIZE, type Point } from '../../world/geometry/thing-utils';
import { zoneTable } from '../../world/maps/map-tables';
import { MainScene } from '../../world/scene/main-scene';
import { ThingManager } from '../../world/things/thing-manager';
import { hasDungeonPanel } from '../dungeon-panels';
import { gatesOn, MapDots } from './dots';
import './skins';

const MAP_SIZE = 130;
const MAP_MIDDLE = MAP_SIZE / 2;
/** Radius of the visible part in pixels of the map, and in pixels of the screen. */
const VISIBLE_RADIUS = 12.5 * CELL_SIZE;
const LENS_RADIUS = MAP_MIDDLE - 5;
/** Maximum distance of a dot from the middle, so that it stays clear of the ring. */
const MAX_DOT_DISTANCE = LENS_RADIUS - 8;
/** Seconds between two updates of the dots. */
const UPDATE_SECONDS = 0.25;

/** Round mini-map of the player's surroundings. A tap opens the map of the zone. */
export class MainMiniMap extends MyComponent {
  private readonly lens = make(Lens, { name: 'openMap', size: MAP_SIZE });
  private readonly mapName = make(Label, {
    name: 'mapName',
    look: 'chip',
    color: textColor.ink.text,
    wrap: true,
    align: 'center',
    style: { maxWidth: MAP_SIZE - 12 },
  });
  /** Coordinates of the player. They change with every step, so they are bitmap text, which needs no layout. */
  private readonly pos = centredNumberText(21);
  private readonly place = make(Row, { name: 'pos', style: { width: MAP_SIZE, height: 24 } });
  private readonly marks = new Node('marks');
  private readonly dots = new MapDots(this.marks);
  private readonly arrow = new Sprite({ texture: skinTexture('lensArrow'), anchor: 0.5 });
  private hold?: AssetHold;
  private playerPosition: Point = { x: 0, y: 0 };

  /** Name of the map, and coordinates. In a dungeon run, the clock of the run stands there instead. */
  private readonly mapInfo = make(Column, {
    align: 'center',
    children: [
      <Row skin="plate" justify="center" style={{ minHeight: 38, width: MAP_SIZE, paddingVertical: 3, marginTop: -14 }}>
        {this.mapName}
      </Row>,
      this.place,
    ],
  });

  override view = () => (
    <Column align="center" style={{ width: MAP_SIZE }}>
      {[this.lens, this.mapInfo]}
    </Column>
  );

  override onLoad(): void {
    // The mini-map changes with every step. As a render group, it doesn't affect what is around it.
    this.node.isRenderGroup = true;
    this.pos.position.set(MAP_MIDDLE, 12);
    this.place.node.addChild(this.pos);
    this.marks.sortableChildren = true;
    this.arrow.position.set(MAP_MIDDLE);
    this.lens.node.addChild(this.marks, this.arrow);
    this.lens.onTap = () => LayerManager.showDlgById(DialogName.MapShowDlg);
    this.on.addEvent(EventType.MAP_ENTER, this.showMap, this);
    this.schedule(() => this.updateDots(), UPDATE_SECONDS);
    this.showMap(GlobalData.playerData.curMapId);
  }

  override onDestroy(): void {
    this.hold?.release();
  }

  override update(): void {
    const node = ThingManager.instance.getThing(GlobalData.selfId)?.node;
    const size = MainScene.instance?.map.size;
    if (!node || !size || (node.x === this.playerPosition.x && node.y === this.playerPosition.y)) return;
    const [x, y] = [node.x - this.playerPosition.x, node.y - this.playerPosition.y];
    // More than a step isn't a walk: the character has come through a gate.
    if (Math.hypot(x, y) < CELL_SIZE) this.arrow.rotation = Math.atan2(x, -y);
    this.playerPosition = { x: node.x, y: node.y };
    this.lens.lookAt(
      node.x / size.width,
      node.y / size.height,
      VISIBLE_RADIUS / size.width,
      VISIBLE_RADIUS / size.height,
    );
    this.pos.text = `${Math.floor(node.x / CELL_SIZE)},${Math.floor(node.y / CELL_SIZE)}`;
    this.marks.position.set(
      MAP_MIDDLE - (node.x * LENS_RADIUS) / VISIBLE_RADIUS,
      MAP_MIDDLE - (node.y * LENS_RADIUS) / VISIBLE_RADIUS,
    );
  }

  private showMap(mapId: string): void {
    if (!mapId) return;
    const zone = zoneTable.get(mapId);
    this.mapName.text = zone?.name ?? '';
    this.mapInfo.visible = !hasDungeonPanel(mapId);
    this.hold?.release();
    this.lens.picture = undefined;
    this.playerPosition = { x: 0, y: 0 };
    this.dots.gates = gatesOn(mapId);
    const url = DownLoadUtils.getSmallMapUrl(zone?.resId ?? mapId);
    this.hold = TextureCache.getInstance().loadRemoteTexture(url, (_, picture) => {
      this.lens.picture = picture;
    });
  }

  private updateDots(): void {
    this.dots.updateDots(({ x, y }) => {
      const near = { x: (x * LENS_RADIUS) / VISIBLE_RADIUS, y: (y * LENS_RADIUS) / VISIBLE_RADIUS };
      const { position } = this.marks;
      const isInside =
        Math.hypot(near.x + position.x - MAP_MIDDLE, near.y + position.y - MAP_MIDDLE) < MAX_DOT_DISTANCE;
      return isInside ? near : undefined;
    });
  }
}
