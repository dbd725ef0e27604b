import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { BaseView } from '../../../ui/dialogs/base-view';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { FootTabs } from './foot-tabs';
import { pages, tabOf } from './pages';
import type { GameRow } from './tables';
import { TavernLists } from './tavern-lists';
import { XunHuanManager } from './xun-huan-manager';

/** A game may have rules of its own. */
interface GameView extends BaseView {
  explain?: () => void;
}

const manager = () => XunHuanManager.getInstance();

/** A week in the tavern: what its guests do, what they need, and what they play. */
export class XunHuanDlg extends BaseDialog<number> {
  private readonly lists = make(TavernLists, { onLeave: () => this.close() });
  /** The game has the whole page over the tabs, and all of it while somebody plays. */
  private readonly subNode = make(Column, { grow: 1, style: { marginHorizontal: -12, marginTop: -12 } });
  private readonly tabs = make(FootTabs, { name: 'bottomTab', onSelect: (index) => this.turn(index) });
  private readonly frame = make(DialogFrame, {
    title: 'Veteran & Collections',
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 12, paddingBottom: 22 },
    children: [this.lists, this.subNode, this.tabs],
  });
  private game?: Readonly<GameRow>;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [EventType.LZ_HUODONG_UPDATE] });
  }

  /** A game that somebody is in the middle of comes first, else something that waits. */
  override refresh(page?: number): void {
    const due = pages.findIndex(({ dots }) => dots.some((dot) => manager().checkRedPoint(dot)));
    this.showTabs();
    this.tabs.select(manager().isPlaying ? pages.length : (page ?? Math.max(0, due)));
  }

  private turn(index: number): void {
    const page = pages[index];
    this.lists.visible = !!page;
    this.subNode.visible = !page;
    this.game = undefined;
    if (page) {
      this.showSubView('', this.subNode, 1);
      this.lists.open(page);
      this.frame.onRules = () => this.onRuleBtnEvent('xunhuanhuodong');
    } else this.play();
    this.showTabs();
  }

  private draw(): void {
    this.showTabs();
    if (this.lists.visible) this.lists.draw();
    else if (manager().game !== this.game) this.play();
  }

  private showTabs(): void {
    const { game, isPlaying } = manager();
    this.tabs.tabs = [...pages, ...(game ? [tabOf(game)] : [])];
    this.tabs.visible = !isPlaying || this.lists.visible;
  }

  private play(): void {
    const { game } = manager();
    this.game = game;
    if (!game) return;
    const view = this.showSubView(game.view, this.subNode, 1) as GameView | undefined;
    this.frame.onRules = view?.explain && (() => view.explain?.());
  }
}
