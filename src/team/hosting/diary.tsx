import { StringUtils } from '../../core/string-utils';
import { TimeManager } from '../../core/time/time-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { TouchListener } from '../../engine/touch/touch';
import type { Body } from '../../net/bodies';
import { Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { RichText } from '../../ui/kit/rich-text';
import { List } from '../../ui/widgets/list';
import { ListItem } from '../../ui/widgets/list-item';
import '../../dungeon/run/report/icons';
import { noticeTable } from './tables';

type AfkLogEntry = Body<'GuaJiLog'>['list'][number];

/** Icon of each event in the log. Two types of entries belong to each event. */
const eventIcons: readonly IconName[] = ['time', 'time', 'elites', 'deaths', 'bag', 'levelUp'];
const logEntryIcon = ({ type }: AfkLogEntry): IconName => eventIcons[Math.ceil(type / 2) - 1] ?? 'notice';

const TEXT_WIDTH = 550;
const VISIBLE_LINES = 4;
const LINE_HEIGHT = 50;
/** Seconds for scrolling to a new entry, and seconds after a touch in which the log doesn't scroll by itself. */
const LINE_SCROLL_SECONDS = 0.1;
const SCROLL_PAUSE_SECONDS = 5;

const logEntryText = ({ type, log }: AfkLogEntry): string =>
  StringUtils.formatStr(noticeTable.get(`${type}`)?.des ?? '', ...log.split('@'));

class LogLine extends ListItem<AfkLogEntry> {
  private readonly icon = make(Icon, { icon: 'time', size: 34 });
  private readonly words = make(RichText, { look: 'caption', maxWidth: TEXT_WIDTH });

  constructor(node?: Node) {
    super(node);
    this.style = { minHeight: LINE_HEIGHT, alignItems: 'center', gap: 12 };
  }

  view = () => [this.icon, this.words];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    this.icon.icon = logEntryIcon(this.dataSource);
    this.words.text = logEntryText(this.dataSource);
  }
}

/** Log of AFK hunting. It scrolls to the newest entry, unless the player has touched it lately. */
export class Diary extends Column implements TouchListener {
  private readonly list = new List<LogLine, AfkLogEntry>({ name: 'listDongTai', cell: LogLine, gap: 0, uneven: true });
  private isHeld = false;
  private timer = 0;

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: VISIBLE_LINES * LINE_HEIGHT + 16, paddingHorizontal: 16, paddingVertical: 8 };
    this.append(this.list);
  }

  show(log: readonly AfkLogEntry[], isAnew = false): void {
    this.list.setData(log);
    if (isAnew || !this.isHeld) this.list.scrollView.scrollTo('end', LINE_SCROLL_SECONDS);
  }

  onTouchStart(): void {
    TimeManager.clearTimer(this.timer);
    this.isHeld = true;
  }

  onTouchEnd(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => {
      this.isHeld = false;
    }, SCROLL_PAUSE_SECONDS);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  onDestroy(): void {
    TimeManager.clearTimer(this.timer);
  }
}
