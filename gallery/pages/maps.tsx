/*
 * Lets one browse maps, drag and zoom them, colour their cells by kind and test sight and paths
 * between two taps. The page picks a map, from the address or with the arrows, and hands it to the
 * view, which loads it and reports back through two callbacks. Zoom has one route: wheel and
 * slider both end in the page's setter, which keeps slider and camera equal. Cells are the unit of
 * maps, gates and paths, and they are converted to pixels just before drawing.
 */
import { Graphics } from 'pixi.js';
import { exhibitMap, exhibits } from '../../sandbox/art/maps/exhibits';
import { moodNames } from '../../sandbox/art/maps/moods';
import { ActionType } from '../../src/core/constants/action-type';
import { Main } from '../../src/core/start/main';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import { MIN_DRAG_DISTANCE, type Touch, type TouchListener } from '../../src/engine/touch/touch';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Checkbox, ValueSlider } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { color, textColor } from '../../src/ui/kit/theme';
import { SpineComponent } from '../../src/ui/model/spine-component';
import { CELL_SIZE, type Point, ThingUtils } from '../../src/world/geometry/thing-utils';
import { AStarPath } from '../../src/world/grid/a-star-path';
import { Bresenham } from '../../src/world/grid/bresenham';
import { showGateEffects } from '../../src/world/maps/gates';
import { transferTable, type ZoneRow, zoneTable } from '../../src/world/maps/map-tables';
import { WorldScene } from '../../src/world/scene/world-scene';
import type { Page } from '../page';

const marks = {
  blocked: { text: 'Blocked', color: '#FF3B30' },
  translucent: { text: 'Half hidden', color: '#2F7BFF' },
  areas: { text: 'Wilds', color: '#B850FF' },
  gates: { text: 'Gates', color: '#FFD25A' },
};
type Mark = keyof typeof marks;

/** The columns of a map's row that this page needs. */
type MapInfo = Pick<ZoneRow, 'id' | 'name' | 'resId' | 'lv' | 'inPoints'>;

/** Sample maps with each kind of tree, wall and building, one for each kind of landscape. */
const sampleMaps = moodNames.map((mood): MapInfo => {
  // The same id serves as map id and as resource id. The entry point is the cell the camera looks
  // at when no other place is given.
  const { id } = exhibitMap(mood);
  return { id, resId: id, name: `Trees and walls, ${mood}`, lv: 1, inPoints: [10, 9] };
});

/**
 * Steps to the four adjoining cells. Each index also picks a visitor's model from the list below,
 * so the two lists must stay equally long.
 */
const NEIGHBOURS = [
  [0, -1],
  [0, 1],
  [-1, 0],
  [1, 0],
] as const;
const VISITOR_MODELS = ['human_warrior', 'dwarf_mage', 'sylvan_hunter', 'stonehorn_paladin'].map(
  (name) => `player/${name}`,
);

/** A map that can be dragged and zoomed with the mouse wheel. After two taps it shows the path between them. */
class MapView extends Box implements TouchListener {
  readonly scene = new WorldScene();
  onStatus?: (news: string) => void;
  onZoom?: (zoom: number) => void;
  private readonly window = new Graphics();
  private readonly ground = new Graphics();
  private readonly grid = new Graphics();
  private readonly way = new Graphics();
  private readonly names = new Node('names');
  private id = '';
  private readonly shown = new Set<Mark>();
  /**
   * The first of two tapped cells. It is undefined while the next tap would start a new path.
   */
  private from?: Point;

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    this.node.blocksTouch = true;
    // The ground comes before the scene, so the map is drawn over it. The window serves as the
    // mask that cuts off what lies outside the view.
    this.node.addChild(this.window, this.ground, this.scene.node);
    this.node.mask = this.window;
    this.scene.mapEffectNode.addChild(this.grid, this.way);
    this.scene.topNode.addChild(this.names);
  }

  /** Keeps names and lines readable when the map is zoomed out. */
  override update(): void {
    // Cancels the camera's zoom: at zoom 0.5 a name gets scale 2, so it keeps its size on the
    // screen.
    for (const name of this.names.nodes) name.scale.set(1 / this.scene.camera.zoom);
  }

  /**
   * Drops the marks, the chosen cell and the visitors of the previous map at once. What needs the
   * new map's cells waits for the callback, while the camera moves without waiting.
   */
  open({ id, resId, inPoints: [x = 0, y = 0] }: MapInfo, at?: Point): void {
    this.id = id;
    this.from = undefined;
    this.way.clear();
    this.grid.clear();
    this.onStatus?.('On its way …');
    for (const visitor of this.scene.thingNode.nodes) visitor.destroy();
    // Visitors and marks read the grid, so they can only be placed when the map has been opened.
    // Visitors are added to the sample maps alone, as only those contain the exhibits.
    this.scene.map.open(resId, () => {
      showGateEffects(this.scene.map, id);
      if (sampleMaps.some((one) => one.id === id)) for (const exhibit of exhibits) this.addVisitors(exhibit);
      this.drawGrid();
      this.onStatus?.('Tap two places');
    });
    // A position that was asked for goes before the map's entry point. Both are cells and become
    // pixels here.
    this.scene.camera.lookAt(ThingUtils.logicPos2PixesPos(at?.x ?? x, at?.y ?? y));
  }

  /**
   * Only notes the change. The drawing is then made anew from the whole set, as the kinds share
   * one Graphics.
   */
  mark(what: Mark, isOn: boolean): void {
    if (isOn) this.shown.add(what);
    else this.shown.delete(what);
    this.drawGrid();
  }

  override onResize(width: number, height: number): void {
    // A Graphics keeps the shape it was given, so mask and ground are both redrawn to the new
    // size.
    for (const part of [this.window, this.ground]) part.clear().rect(0, 0, width, height).fill(color.ink9);
  }

  onTouchMove(touch: Touch): void {
    // Claims the touch once the finger is far enough from its start. The claim stays when the
    // finger comes back, so a drag can't end as a tap.
    if (Math.hypot(touch.x - touch.startX, touch.y - touch.startY) > MIN_DRAG_DISTANCE) touch.taker = this;
    if (touch.taker !== this) return;
    const { camera } = this.scene;
    const { x, y, width, height } = camera.view;
    // The camera is aimed at a centre, so this takes the middle of the view and shifts it against
    // the finger. Dividing by the zoom keeps the map under the finger: at zoom 0.5, 30 pixels on
    // the screen are 60 on the map.
    camera.lookAt({ x: x + width / 2 - touch.dx / camera.zoom, y: y + height / 2 - touch.dy / camera.zoom });
  }

  onTouchEnd(touch: Touch): void {
    // A touch that someone has claimed was a drag, so it must not choose a cell.
    if (touch.taker) return;
    const { x, y } = this.scene.mapNode.toLocal({ x: touch.x, y: touch.y });
    this.choose(ThingUtils.pixesPos2LogicPos(x, y));
  }

  onWheel(_dx: number, dy: number): boolean {
    // Scrolling by 500 halves the zoom and by -500 doubles it. The result goes to the callback
    // instead of the camera, so that the slider follows.
    this.onZoom?.(this.scene.camera.zoom * 2 ** (-dy / 500));
    return true;
  }

  /** Adds characters on all four sides of an exhibit, as near to it as they can walk. */
  private addVisitors({ x, y }: Point): void {
    const { map, thingNode } = this.scene;
    for (const [i, [dx, dy]] of NEIGHBOURS.entries()) {
      let cell = { x: x + dx, y: y + dy };
      // Walks away from the exhibit until a cell is free. If (10, 8) and (10, 7) are blocked, a
      // visitor going up from (10, 9) stands on (10, 6). The check for the grid's edge ends the
      // loop when no cell in that direction is free.
      while (map.getLogicBlock(cell.x, cell.y) && map.grid.has(cell.x, cell.y))
        cell = { x: cell.x + dx, y: cell.y + dy };
      const visitor = SpineComponent.create(thingNode);
      visitor.updateModel(VISITOR_MODELS[i]!, '', undefined, ActionType.STAND);
      visitor.node.position.copyFrom(ThingUtils.logicPos2PixesPos(cell.x, cell.y));
      // Looks half transparent on the cells that the map reports as such.
      visitor.node.alpha = map.checkCellIsAlpha(cell.x, cell.y) ? 0.5 : 1;
      thingNode.setOrder(visitor.node, visitor.node.y);
    }
  }

  private choose(cell: Point): void {
    const { from, way } = this;
    // Taps alternate: the first is stored, the second uses it and clears it, and so the third
    // begins a new path.
    this.from = from ? undefined : cell;
    if (!from) {
      way.clear();
      this.dot(cell, '#FFFFFF');
      this.onStatus?.(`From ${cell.x}, ${cell.y}: tap where to go`);
      return;
    }
    const { grid } = this.scene.map;
    const sees = Bresenham.checkPass(from, cell, grid);
    // The path may be missing, in which case only the straight line shows and the status says so.
    // The start isn't among the turns, so it is put in front, and the number of turns equals the
    // number of legs.
    const turns = AStarPath.find(from, cell, grid);
    // The line of sight is drawn first, so the thicker path lies over it.
    this.line([from, cell], sees ? '#9BE48A' : '#FF9B88', 4);
    this.line([from, ...(turns ?? [])], '#FFFFFF', 6);
    for (const turn of turns ?? []) this.dot(turn, '#F3CB6D');
    const view = sees ? 'in sight' : 'out of sight';
    this.onStatus?.(`To ${cell.x}, ${cell.y}: ${view}, ${turns ? `${turns.length} legs` : 'no way'}`);
  }

  private line(cells: readonly Point[], tone: string, width: number): void {
    for (const [i, cell] of cells.entries()) {
      const { x, y } = ThingUtils.logicPos2PixesPos(cell.x, cell.y);
      if (i) this.way.lineTo(x, y);
      else this.way.moveTo(x, y);
    }
    // Map pixels shrink with the zoom, so the width is divided by it: 4 at zoom 0.5 becomes 8 on
    // the map and 4 on the screen.
    this.way.stroke({ color: tone, width: width / this.scene.camera.zoom, cap: 'round', join: 'round' });
  }

  private dot(cell: Point, tone: string): void {
    const { x, y } = ThingUtils.logicPos2PixesPos(cell.x, cell.y);
    const { zoom } = this.scene.camera;
    this.way
      .circle(x, y, 11 / zoom)
      .fill(tone)
      .stroke({ color: color.ink9, width: 3 / zoom });
  }

  private drawGrid(): void {
    const { shown, grid: drawn, names } = this;
    const { grid } = this.scene.map;
    const gates = transferTable.all().filter(({ mapId }) => mapId === this.id);
    // One test for each kind of mark. The record type makes the compiler ask for a test when a
    // mark is added.
    const holds: Record<Mark, (x: number, y: number) => boolean> = {
      blocked: (x, y) => grid.isBlocked(x, y),
      translucent: (x, y) => grid.isTranslucent(x, y),
      areas: (x, y) => grid.areaOf(x, y) > 0,
      gates: (x, y) => gates.some(({ currX, currY }) => currX === x && currY === y),
    };
    drawn.clear();
    for (const mark of shown) {
      for (let y = 0; y < grid.rows; y++) {
        for (let x = 0; x < grid.columns; x++) {
          // Leaves one pixel free on each side, so neighbouring cells stay apart by two. The
          // rectangles of a mark are gathered first and filled together in its colour.
          if (holds[mark](x, y)) drawn.rect(x * CELL_SIZE + 1, y * CELL_SIZE + 1, CELL_SIZE - 2, CELL_SIZE - 2);
        }
      }
      drawn.fill({ color: marks[mark].color, alpha: 0.32 });
    }
    // Old names go first, or they would pile up with each redraw. When gates are off, the loop
    // below runs over an empty list and adds none.
    for (const name of names.nodes) name.destroy();
    for (const { currX, currY, targetId } of shown.has('gates') ? gates : []) {
      const name = make(Label, {
        look: 'nameTag',
        color: textColor.ink.gold,
        text: zoneTable.get(targetId)?.name ?? '',
      });
      name.node.position.copyFrom(ThingUtils.logicPos2PixesPos(currX, currY));
      names.addChild(name.node);
    }
  }
}

const query = new URLSearchParams(location.search);
/**
 * Gives undefined for a missing parameter, because Number(null) would be 0 and look like a real
 * value.
 */
const numberOf = (name: string): number | undefined => (query.has(name) ? Number(query.get(name)) : undefined);

/** All maps. `?page=Maps&map=m1002&x=10&y=10&zoom=0.5` opens one at a position, `&whole` on the whole screen. */
class Maps extends Column {
  private readonly title = make(Label, { name: 'map', look: 'heading' });
  private readonly news = make(Label, { name: 'news', color: textColor.vellum.muted });
  private readonly map = make(MapView, { name: 'view', grow: 1 });
  private readonly frame = make(Column, { grow: 1, children: this.map });
  /**
   * The slider holds the power of two, so equal steps multiply the zoom equally. Its range is
   * about 0.09 to 2.83 times, and 0 means the original size.
   */
  private readonly zoom = make(ValueSlider, {
    name: 'zoom',
    min: -3.5,
    max: 1.5,
    style: { flexGrow: 1, flexBasis: 0 },
    onChange: (value) => this.setZoom(2 ** value),
  });
  private readonly btnBack = make(Button, {
    name: 'btnBack',
    text: 'Back',
    size: 'small',
    style: { position: 'absolute', right: 16, top: 16 },
    onTap: () => this.showWhole(false),
  });
  private readonly places: readonly MapInfo[] = [...zoneTable.all(), ...sampleMaps];
  private index = 0;

  view = () => {
    this.gap = 10;
    this.grow = 1;
    return [
      <Row justify="space-between">
        <Button name="btnBefore" text="‹" size="small" onTap={() => this.turn(-1)} />
        {this.title}
        <Button name="btnNext" text="›" size="small" onTap={() => this.turn(1)} />
      </Row>,
      this.frame,
      <Row gap={14}>
        <Label text="Zoom" />
        {this.zoom}
        <Button name="btnWhole" text="Whole screen" size="small" onTap={() => this.showWhole(true)} />
      </Row>,
      <Row gap={22}>
        {(Object.keys(marks) as Mark[]).map((mark) => (
          <Checkbox name={mark} text={marks[mark].text} onChange={(isOn) => this.map.mark(mark, isOn)} />
        ))}
      </Row>,
      this.news,
    ];
  };

  override onLoad(): void {
    // Both callbacks are set before the first map opens, because opening reports a status at once.
    this.map.onStatus = (news) => {
      this.news.text = news;
    };
    this.map.onZoom = (zoom) => this.setZoom(zoom);
    // An id that is missing or unknown gives -1, which becomes the first map.
    this.index = Math.max(
      0,
      this.places.findIndex(({ id }) => id === query.get('map')),
    );
    const [x, y] = [numberOf('x'), numberOf('y')];
    // Zero steps opens the chosen map itself. A position counts only when both coordinates are
    // given.
    this.turn(0, x !== undefined && y !== undefined ? { x, y } : undefined);
    if (query.has('whole')) this.showWhole(true);
  }

  /** Shows the map on the whole screen, as players see it, or in the page again. */
  private showWhole(isWhole: boolean): void {
    const parent = isWhole ? Main.instance!.layers.TopLayer.node : this.frame.node;
    // Moves the same view to another parent, so the map, its zoom and its marks carry over.
    parent.addChild(this.map.node);
    if (isWhole) this.map.node.addChild(this.btnBack.node);
    else this.btnBack.node.removeFromParent();
  }

  private turn(steps: number, at?: Point): void {
    const { places } = this;
    // Adding the length keeps the remainder from going negative: with 5 maps, a step back from 0
    // gives (0 - 1 + 5) % 5 = 4.
    this.index = (this.index + steps + places.length) % places.length;
    const place = places[this.index]!;
    const { id, name, lv } = place;
    const gates = transferTable.all().filter(({ mapId }) => mapId === id);
    this.title.text = `${name} · ${id} · level ${lv} · ${gates.length} gates`;
    this.map.open(place, at);
    this.setZoom(numberOf('zoom') ?? this.map.scene.camera.zoom);
  }

  private setZoom(zoom: number): void {
    // The camera takes its zoom back from the slider, so both agree even if the slider limits the
    // value. A zoom of 0.5 is stored as -1 and read as 2 ** -1.
    this.zoom.value = Math.log2(zoom);
    this.map.scene.camera.zoom = 2 ** this.zoom.value;
  }
}

export const page: Page = { title: 'Maps', place: 40, make: () => <Maps /> };
