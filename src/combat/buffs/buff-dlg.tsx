/*
 * Fills a popup with one row per buff: tile, name, description and timer. A refresh reads the
 * entity's current buffs, sorts them, sets the title and replaces the rows as a whole. It also
 * keeps the id it was given, which decides the later buff events that lead to another refresh. The
 * buff manager sends no such event for resumed buffs or those of arenas.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { EmptyState } from '../../ui/kit/panel';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { TimerComp } from '../../ui/widgets/timer-comp';
import type { Buff } from '../../world/things/buff';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffItemComp } from './buff-item-comp';
import { shownBuffs } from './buff-tiles';
import { buffTimeLeft } from './flags';

/** Dialog that lists all buffs of one entity with their descriptions. Its parameter is the id of the entity. */
export class BuffDlg extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * The margin of -12 and the padding of 12 cancel out: the scroll area reaches 12 further on both
   * sides, while the rows keep the width of the popup's content.
   */
  private readonly list = make(ScrollView, {
    name: 'buffs',
    style: { alignSelf: 'stretch', marginHorizontal: -12, maxHeight: 720 },
    contentStyle: { gap: 12, paddingHorizontal: 12, paddingVertical: 4 },
  });
  /**
   * Has to stand below `list`: fields are set in order, and the frame takes the list as its child.
   */
  private readonly frame = make(Popup, { onClose: this.onClickCloseBtn, children: this.list });
  private id = '';

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.list, 'page');
    this.on.addEvent(EventType.UPDATE_BUFF, (id) => id === this.id && this.refresh(id));
  }

  override refresh(id = ''): void {
    this.id = id;
    // Two buffs without an end give Infinity - Infinity, which is NaN. The sort takes that as 0,
    // so they keep their order.
    const buffs = shownBuffs(id).sort((a, b) => buffSortKey(b) - buffSortKey(a));
    const name = ThingManager.instance.getThing(id)?.getData().getString(NET_ATT.net_name) ?? '';
    this.frame.title = name ? `Effects: ${GameUtils.getRealName(name)}` : 'Effects';
    for (const row of this.list.content.nodes) row.destroy();
    this.list.children = buffs.length
      ? buffs.map((buff) => make(BuffRow, { dataSource: buff }))
      : [
          <Column style={{ height: 300 }}>
            <EmptyState icon="time" text="No effects right now." />
          </Column>,
        ];
  }
}

/** Sort key by remaining time: buffs without an end count as the longest. */
const buffSortKey = (buff: Buff): number => buffTimeLeft(buff) || Number.POSITIVE_INFINITY;

class BuffRow extends ListRow<Buff> {
  protected override updateByDataSource(): void {
    const buff = this.dataSource!;
    const { name, desc } = buff.model;
    const timer = make(TimerComp, { look: 'heavy', color: textColor.vellum.muted });
    timer.startTimer(buffTimeLeft(buff));
    // The height follows the wrapped description; 92 is only the least.
    this.style = { height: 'auto', minHeight: 92, paddingVertical: 12 };
    this.append([
      make(BuffItemComp, { dataSource: buff }),
      <Column grow={1} gap={4}>
        <Label look="heading" text={name} />
        <Label look="small" color={textColor.vellum.muted} text={desc} wrap />
      </Column>,
      timer,
    ]);
  }
}
