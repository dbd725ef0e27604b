import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { uiServices } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { showDrops } from '../drops/show-drops';
import { FubenManager } from '../rooms/fuben-manager';
import { fubenBossTable } from '../tables';
import { bossesInSight } from './bosses-in-sight';

const CELL = 78;
const GAP = 6;
/** Where there are more than fit: the next one is seen in part. */
const NARROW = 188;
/** So many things of each. */
export const BEST = 2;

/** The best that each of them leaves, right below his feet. A touch shows all of it. */
export class BossLoot extends Row {
  private columns: { id: string; mark: Icon; cells: Row }[] = [];

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 140, gap: GAP, paddingHorizontal: 8 };
  }

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.FUBEN_BOSSINFO_UP] });
  }

  set bosses(bosses: readonly string[]) {
    this.columns = [];
    const inSight = bossesInSight(bosses);
    const others = bosses.filter((id) => !inSight.includes(id));
    const columns = [...inSight, ...others].map((id = '') => this.makeColumn(id));
    this.refill(others.length ? this.makeScroll(columns) : columns);
    this.draw();
  }

  /** It begins with a reward that waits. */
  private makeScroll(columns: readonly Column[]): ScrollView {
    for (const column of columns) column.style = { width: NARROW, flexGrow: 0, flexBasis: 'auto', flexShrink: 0 };
    const scroll = make(ScrollView, {
      direction: 'horizontal',
      contentStyle: { gap: GAP, alignItems: 'center' },
      style: { alignSelf: 'stretch', flexGrow: 1, flexBasis: 0 },
      children: columns,
    });
    const first = this.columns.findIndex(({ id }) => FubenManager.getCurDropIsRed([id]));
    if (first > 0) scroll.reveal(columns[first]!);
    return scroll;
  }

  private makeColumn(id: string): Column {
    const { name = '', drops = [] } = fubenBossTable.get(id) ?? {};
    const show = () => showDrops(id);
    const mark = make(Icon, { name: 'firstKill', icon: 'done', size: 26 });
    const cells = make(Row, {
      gap: 8,
      children: drops.slice(0, BEST).map(([tempId]) => {
        const cell = uiServices.createItemCell(CELL);
        cell.init({ tempId });
        cell.registerHandler(show);
        return cell;
      }),
    });
    this.columns.push({ id, mark, cells });
    return make(Column, {
      name: `drops${id}`,
      align: 'center',
      gap: 9,
      style: { flexGrow: 1, flexBasis: 0, minWidth: 0 },
      onTap: show,
      children: [<Row gap={4}>{[mark, <Label look="heavy" text={name} fit />]}</Row>, cells],
    });
  }

  /** Who has fallen before, and whether there is still something to claim for that. */
  private draw(): void {
    for (const { id, mark, cells } of this.columns) {
      const { mapId = '' } = fubenBossTable.get(id) ?? {};
      mark.visible = FubenManager.getBossIsFirstKill(mapId, id) > 0;
      RedPointManager.showOrHideRed(cells, FubenManager.getCurDropIsRed([id]));
    }
  }
}
