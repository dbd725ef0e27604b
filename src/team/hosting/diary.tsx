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

type Entry = Body<'GuaJiLog'>['list'][number];

/** By what is told: each event has two sentences. */
const icons: readonly IconName[] = ['time', 'time', 'elites', 'deaths', 'bag', 'levelUp'];
const iconOf = ({ type }: Entry): IconName => icons[Math.ceil(type / 2) - 1] ?? 'notice';

const WIDTH = 550;
const LINES = 4;
const HEIGHT = 50;
/** Seconds in which it scrolls, and for which it leaves itself to the finger. */
const SCROLL = 0.1;
const PATIENCE = 5;

const sentenceOf = ({ type, log }: Entry): string =>
  StringUtils.formatStr(noticeTable.get(`${type}`)?.des ?? '', ...log.split('@'));

class Line extends ListItem<Entry> {
  private readonly icon = make(Icon, { icon: 'time', size: 34 });
  private readonly words = make(RichText, { look: 'caption', maxWidth: WIDTH });

  constructor(node?: Node) {
    super(node);
    this.style = { minHeight: HEIGHT, alignItems: 'center', gap: 12 };
  }

  view = () => [this.icon, this.words];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    this.icon.icon = iconOf(this.dataSource);
    this.words.text = sentenceOf(this.dataSource);
  }
}

/** What he has to say. It keeps the newest in view, unless a finger has touched it lately. */
export class Diary extends Column implements TouchListener {
  private readonly list = new List<Line, Entry>({ name: 'listDongTai', cell: Line, gap: 0, uneven: true });
  private isHeld = false;
  private timer = 0;

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: LINES * HEIGHT + 16, paddingHorizontal: 16, paddingVertical: 8 };
    this.append(this.list);
  }

  show(log: readonly Entry[], isAnew = false): void {
    this.list.setData(log);
    if (isAnew || !this.isHeld) this.list.scrollView.scrollTo('end', SCROLL);
  }

  onTouchStart(): void {
    TimeManager.clearTimer(this.timer);
    this.isHeld = true;
  }

  onTouchEnd(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => {
      this.isHeld = false;
    }, PATIENCE);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  onDestroy(): void {
    TimeManager.clearTimer(this.timer);
  }
}
