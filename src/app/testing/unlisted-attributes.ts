import type { EventKey } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { ATTRIBUTE_FIELDS, type PlayerData } from '../../core/record/player-data';
import { isTriggeredBy } from '../../core/record/update-triggers';
import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { shownNodes } from '../../engine/shown';
import { pass } from '../../engine/testing/player';
import { MainBottom } from '../../hud/bottom/main-bottom';
import { mainTabs } from '../../hud/bottom/tabs';
import { Redraw } from '../../ui/widgets/drawn-by';
import { debugTools } from '../tools';
import { returnToWorld } from './broken-links';
import { openTab, otherTabs, type Page } from './survey';

/** Attributes that can't change while a view is open. */
const CONSTANT_ATTRIBUTES: ReadonlySet<number> = new Set([
  NET_ATT.net_camp_type,
  NET_ATT.net_job,
  NET_ATT.net_race,
  NET_ATT.net_gender,
]);
/** Events that are sent when an attribute changes, by attribute. */
const EVENTS_BY_ATTRIBUTE: Readonly<Record<number, EventKey>> = {
  [NET_ATT.net_lv]: EventType.ROLE_ATTR_LEVEL_CHANGE,
  [NET_ATT.net_talent_point]: EventType.VOCATION_TALENT_POINT_CHANGED,
  [NET_ATT.net_pifuId]: EventType.WAIGUAN_DATA_CHANGE,
};
/** Seconds until a page has opened and shows the answers to its requests. */
const OPENING_SECONDS = 0.3;
/** Dialogs of host apps, and the GM dialog. */
const SKIPPED_DIALOGS = /^(WX|DX|HW|Alipay|GmDlg)/;

const fieldIds = new Map<unknown, number>(Object.entries(ATTRIBUTE_FIELDS).map(([id, field]) => [field, Number(id)]));
const attributeNames = new Map<number, string>(Object.entries(NET_ATT).map(([name, id]) => [id, name]));

/** Runs a function, and returns the attributes of the player that it reads. */
function readAttributes(draw: () => void): Set<number> {
  const reads = new Set<number>();
  const { playerData } = GlobalData;
  const attributes = new Proxy(playerData.netData, {
    get(bag, name: keyof NetData) {
      const method = bag[name] as (id: number, ...rest: unknown[]) => unknown;
      return (id: number, ...rest: unknown[]) => {
        if (name !== 'setValue') reads.add(id);
        return method.call(bag, id, ...rest);
      };
    },
  });
  GlobalData.playerData = new Proxy(playerData, {
    get(record, name: keyof PlayerData, watched) {
      if (fieldIds.has(name)) reads.add(fieldIds.get(name)!);
      return name === 'netData' ? attributes : Reflect.get(record, name, watched);
    },
  });
  try {
    draw();
  } finally {
    GlobalData.playerData = playerData;
  }
  return reads;
}

const redrawsIn = (node?: Node): Redraw[] =>
  shownNodes(node).flatMap((one) => one.components.filter((component) => component instanceof Redraw));

const isRedrawnBy = ({ causes }: Redraw, id: number): boolean =>
  isTriggeredBy(causes, { [id]: { newValue: 0, oldValue: 0 } }) || !!causes.on?.includes(EVENTS_BY_ATTRIBUTE[id]!);

/**
 * Finds attributes that visible views read while they draw, but that don't cause a redraw of the view or of views
 * inside it.
 */
function findUnlistedOnScreen(): string[] {
  return redrawsIn().flatMap((redraw) => {
    // An earlier redraw may have replaced this view.
    if (!redraw.isValid) return [];
    const { node, draw } = redraw;
    const reads = [...readAttributes(draw)].filter((id) => !CONSTANT_ATTRIBUTES.has(id));
    const redraws = [redraw, ...redrawsIn(node)];
    const unlisted = reads.filter((id) => !redraws.some((one) => isRedrawnBy(one, id)));
    return unlisted.map((id) => `${node.components[0]!.constructor.name}: ${attributeNames.get(id) ?? id}`);
  });
}

const listPages = (): Page[] => [
  ...mainTabs.map(({ text }, i) => ({
    name: text,
    open: () => MainBottom.instance!.onTabClick(i),
    root: () => shownNodes(MainBottom.instance!.node).find(({ label }) => label === 'viewNode1'),
  })),
  ...debugTools
    .dialogs()
    .filter(([name]) => !SKIPPED_DIALOGS.test(name))
    .map(([name, sample]) => ({ name, open: () => debugTools.show(name, sample), root: () => stage.find(name) })),
];

/**
 * Opens all pages, tabs and dialogs, and lists the attributes that they show but don't update: "ShopPage:
 * net_guild_id".
 */
export async function findUnlistedAttributes(): Promise<string[]> {
  const found = new Set<string>();
  const look = () => {
    for (const one of findUnlistedOnScreen()) found.add(one);
  };
  await returnToWorld();
  for (const page of listPages()) {
    page.open();
    await pass(OPENING_SECONDS);
    look();
    for (const tab of otherTabs(page)) {
      await openTab(page, tab);
      look();
    }
  }
  return [...found].sort();
}
