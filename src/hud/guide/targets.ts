import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { hasArea, middleOf, shownNodes, visibleArea } from '../../engine/shown';
import { isWithin, nodeAt } from '../../engine/touch/touch';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { canOpenFeature } from '../../ui/dialogs/features';
import { Medallion } from '../../ui/kit/medallion';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { radius } from '../../ui/kit/theme';
import type { Area } from '../../ui/kit/window-veil';
import { MapManager } from '../../world/maps/map-manager';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { textForCamp } from '../tasks/npc-talk';
import { nearestPlant } from '../tasks/plants';
import { House } from '../town/house';
import { INITIAL_SCROLL_OFFSET, townHouses } from '../town/houses';
import { MainCity } from '../town/main-city';

/** Control, figure or house at which a hint points. */
export interface GuideTarget {
  /** Area on the screen. `undefined`: something covers the target, or it is still on its way. */
  area?: Area;
  /** Area of the dialog that contains the target. */
  window?: Omit<Area, 'radius'>;
  /** Picture of a target without straight edges. */
  picture?: Sprite;
}

/** Width of a figure in the world. */
const FIGURE_WIDTH = 90;
const ORIGIN = { x: 0, y: 0 };

/** Finds a target by its name in the tables. `undefined`: it doesn't exist now. */
export function findTarget(target: string): GuideTarget | undefined {
  const [kind, id] = target.split(':');
  if (target === 'monster') return targetOfThing(MapManager.getInstance().getNearAtkTarget());
  if (target === 'plant') return targetOfThing(nearestPlant());
  if (id && kind === 'npc') return targetOfThing(ThingManager.instance.getThing(textForCamp(id)));
  const node = findNode(target);
  if (!node) return target === 'house' && isTownOpening() ? {} : undefined;
  const seen = visibleArea(node);
  if (!hasArea(seen)) return undefined;
  const hit = nodeAt(stage, middleOf(seen));
  if (hit && !isWithin(hit, node) && !isWithin(node, hit)) return {};
  const { left: x, right, bottom } = seen;
  const y = seen.top - iconOverhangOf(node);
  const area = { x, y, width: right - x, height: bottom - y, radius: radiusOf(node) };
  return { area, window: dialogAreaOf(node), picture: node.getComponent(House)?.picture };
}

/** Scrolls a target into view. Returns false if it doesn't exist yet. */
export function revealTarget(target: string): boolean {
  const node = findNode(target);
  for (let above = node?.parentNode; node && above; above = above.parentNode)
    above.getComponent(ScrollView)?.reveal({ node }, 0.3);
  return !!node;
}

/** Node that was found last, as it is searched for in every frame. */
let lastFoundNode: Node | undefined;

/** Returns the top-most node with that name. "name/0" is the first child of the node. */
function findNode(target: string): Node | undefined {
  const [name, place] = (target === 'house' ? nearestHouse() : target).split('/');
  if (!name) return undefined;
  if (lastFoundNode?.label !== name || !lastFoundNode?.isShown)
    lastFoundNode = shownNodes().findLast(({ label }) => label === name);
  return place ? lastFoundNode?.nodes[Number(place)] : lastFoundNode;
}

function targetOfThing(thing?: Thing): GuideTarget | undefined {
  if (!thing?.node.isShown) return undefined;
  const { x, y } = thing.node.toGlobal({ x: -FIGURE_WIDTH / 2, y: -thing.topHeight });
  const end = thing.node.toGlobal({ x: FIGURE_WIDTH / 2, y: 10 });
  return { area: { x, y, width: end.x - x, height: end.y - y, radius: radius.cover } };
}

/** Name of the house nearest to the middle of the town's first view, among those that can be entered. */
function nearestHouse(): string {
  const [x, y] = [INITIAL_SCROLL_OFFSET.x + stage.width / 2, INITIAL_SCROLL_OFFSET.y + stage.height / 2];
  const open = townHouses.filter(({ system }) => canOpenFeature(system));
  const [nearest] = open.sort((a, b) => Math.hypot(a.x - x, a.y - y) - Math.hypot(b.x - x, b.y - y));
  return nearest?.node ?? '';
}

const isTownOpening = (): boolean => shownNodes().some((node) => node.getComponent(MainCity));

/** Pixels by which the icon of an open tab stands out above the tab. */
const iconOverhangOf = (node: Node): number => {
  const tops = node.nodes.filter((part) => part.visible && skinOf(part)).map((part) => node.toLocal(ORIGIN, part).y);
  return Math.max(0, ...tops.map((top) => -top));
};

/** Area of the dialog that contains a node. */
function dialogAreaOf(node: Node): GuideTarget['window'] {
  let cover: Node | undefined;
  for (let above = node.parentNode; above; above = above.parentNode) {
    const dialog = above.getComponent(BaseDialog);
    if (dialog?.kind === 'plain') return undefined;
    if (dialog) break;
    if (skinOf(above)) cover = above;
  }
  if (!cover) return undefined;
  const { left: x, top: y, right, bottom } = visibleArea(cover);
  return { x, y, width: right - x, height: bottom - y };
}

const skinOf = (node: Node) => node.children.find((child) => child instanceof SkinSprite);

function radiusOf(node: Node): number {
  const skin = skinOf(node);
  if (skin) return skin.radius;
  const isRound = [node, ...node.nodes].some((one) => one.getComponent(Medallion));
  return isRound ? node.width / 2 : radius.button;
}
