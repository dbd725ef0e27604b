/*
 * Switches between two pages, the ranking and its rewards, which both stay in the frame and are
 * only shown or hidden. Opening the ranking page sends a query; the answer arrives later as a
 * message and fills the page through `showRanking`. The rewards need no query of their own here,
 * so they are filled once per refresh.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { Tab } from '../../../ui/widgets/tab';
import { Bands } from './bands';
import { BestOfDay } from './best-of-day';

const titles = ['Pts Ranking', 'Reward'] as const;

/** Dialog with today's ranking of the fishing game, and the rewards for it. */
export class FishRankDlg extends BaseDialog {
  private readonly best = make(BestOfDay, { name: 'node0' });
  private readonly bands = make(Bands, { name: 'node1', visible: false });
  private readonly tab = make(Tab, { name: 'tab', tabs: titles.map((text) => ({ text })) });
  private readonly frame = make(DialogFrame, {
    title: titles[0],
    tabs: this.tab,
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 12, paddingTop: 24 },
    children: [
      <Label look="caption" align="center" color={textColor.vellum.muted} text="Fishing points earned today" />,
      this.best,
      this.bands,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.showPage(index));
    this.on.handleMessage(MsgId.S2C_665, (ranking) => this.showRanking(ranking));
    // The ranking counts for one day, so it is asked for again when the day changes, whichever
    // page is open.
    this.on.addEvent(EventType.DAY_UPDATE, () => queryServer(this, MsgId.C2S_665));
  }

  override refresh(): void {
    this.bands.show('fishReward');
    // Selects the tab without calling the handler, because `showPage` is called directly
    // afterwards. If the handler ran too, the ranking would be queried twice.
    this.tab.selectIndexWithoutNotify(0);
    this.showPage(0);
  }

  private showPage(index: number): void {
    this.frame.title = titles[index]!;
    // Index 0 is the ranking and any other index the rewards, in the order of `titles`.
    this.best.visible = !index;
    this.bands.visible = !!index;
    // Asks again on each return to the ranking, so points earned in the meantime can appear.
    if (!index) queryServer(this, MsgId.C2S_665);
  }

  private showRanking(ranking: Body<'GuiNaRankInfo'>): void {
    this.best.show(ranking, { write: (points) => `Pts: ${points}`, own: (points) => `My Pts: ${points}` });
  }
}
