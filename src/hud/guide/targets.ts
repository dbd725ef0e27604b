import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { areaOf, hasArea, middleOf, shownNodes } from '../../engine/shown';
import { isWithin, nodeAt } from '../../engine/touch/touch';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { canEnter } from '../../ui/dialogs/functions';
import { Medallion } from '../../ui/kit/medallion';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { radius } from '../../ui/kit/theme';
import type { Area } from '../../ui/kit/window-veil';
import { MapManager } from '../../world/maps/map-manager';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { forCamp } from '../tasks/npc-talk';
import { plantAtHand } from '../tasks/plants';
import { House } from '../town/house';
import { FIRST_OFFSET, townHouses } from '../town/houses';
import { MainCity } from '../town/main-city';

/** What a hint points at. */
export interface Target {
  /** Nothing while it can't be seen: something lies over it, or it is still on its way. */
  area?: Area;
  /** The dialog it stands in. */
  window?: Omit<Area, 'radius'>;
  /** It has no straight edges. */
  picture?: Sprite;
}

/** How wide a figure is in the world. */
const FIGURE = 90;
const ORIGIN = { x: 0, y: 0 };

/** Finds it as the tables name it; nothing when it isn't there. */
export function findTarget(target: string): Target | undefined {
  const [kind, id] = target.split(':');
  if (target === 'monster') return figure(MapManager.getInstance().getNearAtkTarget());
  if (target === 'plant') return figure(plantAtHand());
  if (id && kind === 'npc') return figure(ThingManager.instance.getThing(forCamp(id)));
  const node = nodeOf(target);
  if (!node) return target === 'house' && isTownOnItsWay() ? {} : undefined;
  const seen = areaOf(node);
  if (!hasArea(seen)) return undefined;
  const hit = nodeAt(stage, middleOf(seen));
  if (hit && !isWithin(hit, node) && !isWithin(node, hit)) return {};
  const { left: x, right, bottom } = seen;
  const y = seen.top - overhangOf(node);
  const area = { x, y, width: right - x, height: bottom - y, radius: radiusOf(node) };
  return { area, window: windowOf(node), picture: node.getComponent(House)?.picture };
}

/** Brings it into view, where it stands in something that scrolls; false: it isn't there yet. */
export function reveal(target: string): boolean {
  const node = nodeOf(target);
  for (let above = node?.parentNode; node && above; above = above.parentNode)
    above.getComponent(ScrollView)?.reveal({ node }, 0.3);
  return !!node;
}

/** Found last: it is asked for with every frame. */
let known: Node | undefined;

/** The top-most one with that name. "name/0" is the first one in it. */
function nodeOf(target: string): Node | undefined {
  const [name, place] = (target === 'house' ? nearestHouse() : target).split('/');
  if (!name) return undefined;
  if (known?.label !== name || !known?.isShown) known = shownNodes().findLast(({ label }) => label === name);
  return place ? known?.nodes[Number(place)] : known;
}

function figure(thing?: Thing): Target | undefined {
  if (!thing?.node.isShown) return undefined;
  const { x, y } = thing.node.toGlobal({ x: -FIGURE / 2, y: -thing.topHeight });
  const end = thing.node.toGlobal({ x: FIGURE / 2, y: 10 });
  return { area: { x, y, width: end.x - x, height: end.y - y, radius: radius.cover } };
}

/** To the middle of what is first seen of the town, among those that can be entered. */
function nearestHouse(): string {
  const [x, y] = [FIRST_OFFSET.x + stage.width / 2, FIRST_OFFSET.y + stage.height / 2];
  const open = townHouses.filter(({ system }) => canEnter(system));
  const [nearest] = open.sort((a, b) => Math.hypot(a.x - x, a.y - y) - Math.hypot(b.x - x, b.y - y));
  return nearest?.node ?? '';
}

const isTownOnItsWay = (): boolean => shownNodes().some((node) => node.getComponent(MainCity));

/** The picture of an open tab stands out above it. */
const overhangOf = (node: Node): number => {
  const tops = node.nodes.filter((part) => part.visible && skinOf(part)).map((part) => node.toLocal(ORIGIN, part).y);
  return Math.max(0, ...tops.map((top) => -top));
};

/** The cover of a dialog, or whatever else all of it lies on. */
function windowOf(node: Node): Target['window'] {
  let cover: Node | undefined;
  for (let above = node.parentNode; above; above = above.parentNode) {
    const dialog = above.getComponent(BaseDialog);
    if (dialog?.kind === 'plain') return undefined;
    if (dialog) break;
    if (skinOf(above)) cover = above;
  }
  if (!cover) return undefined;
  const { left: x, top: y, right, bottom } = areaOf(cover);
  return { x, y, width: right - x, height: bottom - y };
}

const skinOf = (node: Node) => node.children.find((child) => child instanceof SkinSprite);

/** The corners of what it wears. */
function radiusOf(node: Node): number {
  const skin = skinOf(node);
  if (skin) return skin.radius;
  const isRound = [node, ...node.nodes].some((one) => one.getComponent(Medallion));
  return isRound ? node.width / 2 : radius.button;
}
