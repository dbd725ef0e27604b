import { DownLoadUtils } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Lens } from '../../ui/kit/lens';
import { centredNumbers } from '../../ui/kit/number';
import { skinTexture } from '../../ui/kit/textures';
import { textColor } from '../../ui/kit/theme';
import { CELL, type Point } from '../../world/geometry/thing-utils';
import { zoneTable } from '../../world/maps/map-tables';
import { MainScene } from '../../world/scene/main-scene';
import { ThingManager } from '../../world/things/thing-manager';
import { hasPanel } from '../dungeon-panels';
import { Dots, gatesOn } from './dots';
import './skins';

const SIZE = 130;
const MIDDLE = SIZE / 2;
/** Pixels of the map from the middle of the lens to its edge, and those of the screen. */
const SIGHT = 12.5 * CELL;
const GLASS = MIDDLE - 5;
/** Dots stay clear of the ring. */
const REACH = GLASS - 8;
/** Seconds between two looks at who is near. */
const LOOK = 0.25;

/** What lies round the player. A touch opens the map of the zone. */
export class MainMiniMap extends MyComponent {
  private readonly lens = make(Lens, { name: 'openMap', size: SIZE });
  private readonly mapName = make(Label, {
    name: 'mapName',
    look: 'chip',
    color: textColor.ink.text,
    wrap: true,
    align: 'center',
    style: { maxWidth: SIZE - 12 },
  });
  /** Digits that change with every step: none of them is laid out anew. */
  private readonly pos = centredNumbers(21);
  private readonly place = make(Row, { name: 'pos', style: { width: SIZE, height: 24 } });
  private readonly marks = new Node('marks');
  private readonly dots = new Dots(this.marks);
  private readonly arrow = new Sprite({ texture: skinTexture('lensArrow'), anchor: 0.5 });
  private hold?: Hold;
  private at: Point = { x: 0, y: 0 };

  /** In a run its clock stands there. */
  private readonly where = make(Column, {
    align: 'center',
    children: [
      <Row skin="plate" justify="center" style={{ minHeight: 38, width: SIZE, paddingVertical: 3, marginTop: -14 }}>
        {this.mapName}
      </Row>,
      this.place,
    ],
  });

  override view = () => (
    <Column align="center" style={{ width: SIZE }}>
      {[this.lens, this.where]}
    </Column>
  );

  override onLoad(): void {
    // It changes with every step: what lies round it stays prepared for drawing.
    this.node.isRenderGroup = true;
    this.pos.position.set(MIDDLE, 12);
    this.place.node.addChild(this.pos);
    this.marks.sortableChildren = true;
    this.arrow.position.set(MIDDLE);
    this.lens.node.addChild(this.marks, this.arrow);
    this.lens.onTap = () => LayerManager.showDlgById(DialogName.MapShowDlg);
    this.on.addEvent(EventType.MAP_ENTER, this.open, this);
    this.schedule(() => this.look(), LOOK);
    this.open(GlobalData.playerData.curMapId);
  }

  override onDestroy(): void {
    this.hold?.release();
  }

  override update(): void {
    const node = ThingManager.instance.getThing(GlobalData.selfId)?.node;
    const size = MainScene.instance?.map.size;
    if (!node || !size || (node.x === this.at.x && node.y === this.at.y)) return;
    const [x, y] = [node.x - this.at.x, node.y - this.at.y];
    // What is further than a step is no walk: he has come through a gate.
    if (Math.hypot(x, y) < CELL) this.arrow.rotation = Math.atan2(x, -y);
    this.at = { x: node.x, y: node.y };
    this.lens.lookAt(node.x / size.width, node.y / size.height, SIGHT / size.width, SIGHT / size.height);
    this.pos.text = `${Math.floor(node.x / CELL)},${Math.floor(node.y / CELL)}`;
    this.marks.position.set(MIDDLE - (node.x * GLASS) / SIGHT, MIDDLE - (node.y * GLASS) / SIGHT);
  }

  private open(mapId: string): void {
    if (!mapId) return;
    const zone = zoneTable.get(mapId);
    this.mapName.text = zone?.name ?? '';
    this.where.visible = !hasPanel(mapId);
    this.hold?.release();
    this.lens.picture = undefined;
    this.at = { x: 0, y: 0 };
    this.dots.gates = gatesOn(mapId);
    const url = DownLoadUtils.getSmallMapUrl(zone?.resId ?? mapId);
    this.hold = TextureCache.getInstance().loadRemoteTexture(url, (_, picture) => {
      this.lens.picture = picture;
    });
  }

  private look(): void {
    this.dots.look(({ x, y }) => {
      const near = { x: (x * GLASS) / SIGHT, y: (y * GLASS) / SIGHT };
      const { position } = this.marks;
      const isInside = Math.hypot(near.x + position.x - MIDDLE, near.y + position.y - MIDDLE) < REACH;
      return isInside ? near : undefined;
    });
  }
}
