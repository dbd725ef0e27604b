import { EventType } from '../../../core/events/event-type';
import { MyComponent } from '../../../core/start/my-component';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import type { FubenRow } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { ItemConsume } from '../../../items/widgets/item-consume';
import { RichText } from '../../../ui/kit/rich-text';
import { attemptsLeft } from '../list/entry';
import { TeamFubenManager } from '../team-fuben-manager';

const ATTEMPTS_LEFT_COLOR = '#2eef15';

/** Shows how often the player may still enter a raid this week, and after that what it costs. */
export class Attempts extends MyComponent<FubenRow> {
  /** Whether there is room to show the attempts and the cost side by side. */
  isWide = false;
  private readonly words = make(RichText, { name: 'limitTxt', look: 'heavy' });
  private readonly cost = make(ItemConsume, { name: 'consume', style: {} });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'row', height: 48, gap: 14, alignItems: 'center', justifyContent: 'center' };
    this.append([this.words, this.cost]);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.TEAMFUBEN_SING_UPDATE, () => this.updateByDataSource());
  }

  protected override updateByDataSource(): void {
    const { dataSource: row } = this;
    if (!row) return;
    const left = attemptsLeft(row);
    const [ticket = '', need = 0] = TeamFubenManager.getFuBenEnterCost(row) ?? [];
    const costs = left <= 0 && !!ticket;
    this.words.visible = this.isWide || !costs;
    this.cost.visible = costs;
    if (this.words.visible) {
      const most = TeamFubenManager.getFuBenchallengeCount(row);
      const text = StringUtils.formatStr(
        LanguageConst.teamfuben_txt1,
        left > 0 ? ATTEMPTS_LEFT_COLOR : '#FF5A75',
        left,
        most,
      );
      this.words.text = `${text} left`;
    }
    if (costs) this.cost.init(ticket, Number(need), { checkMoreItem: row.tickets.map(([id]) => id) });
  }
}
