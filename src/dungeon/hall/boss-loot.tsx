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

const CELL_SIZE = 78;
const COLUMN_GAP = 6;
/**
 * Width of a column if there are too many bosses to fit. The next column is partly visible, so that players see that
 * the row scrolls.
 */
const SCROLLED_COLUMN_WIDTH = 188;
/** Number of drops that are shown for each boss. */
export const SHOWN_DROPS = 2;

/** Row in the hall with the best drops of each boss, below the bosses' figures. A tap shows all drops of a boss. */
export class BossLoot extends Row {
  private columns: { id: string; mark: Icon; cells: Row }[] = [];

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 140, gap: COLUMN_GAP, paddingHorizontal: 8 };
  }

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.FUBEN_BOSSINFO_UP] });
  }

  set bosses(bosses: readonly string[]) {
    this.columns = [];
    const inSight = bossesInSight(bosses);
    const others = bosses.filter((id) => !inSight.includes(id));
    const columns = [...inSight, ...others].map((id = '') => this.makeColumn(id));
    this.replaceChildren(others.length ? this.makeScroll(columns) : columns);
    this.draw();
  }

  /** Makes the columns scroll. The first one in view belongs to a boss whose reward can be claimed. */
  private makeScroll(columns: readonly Column[]): ScrollView {
    for (const column of columns)
      column.style = { width: SCROLLED_COLUMN_WIDTH, flexGrow: 0, flexBasis: 'auto', flexShrink: 0 };
    const scroll = make(ScrollView, {
      direction: 'horizontal',
      contentStyle: { gap: COLUMN_GAP, alignItems: 'center' },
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
      children: drops.slice(0, SHOWN_DROPS).map(([tempId]) => {
        const cell = uiServices.createItemCell(CELL_SIZE);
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

  /** Marks the bosses that the player has defeated before, and those whose reward can be claimed. */
  private draw(): void {
    for (const { id, mark, cells } of this.columns) {
      const { mapId = '' } = fubenBossTable.get(id) ?? {};
      mark.visible = FubenManager.getBossIsFirstKill(mapId, id) > 0;
      RedPointManager.showOrHideRed(cells, FubenManager.getCurDropIsRed([id]));
    }
  }
}
