/*
 * Shows one band of the weekly rewards, chosen from three inputs: the arena given at construction,
 * the rank set from outside and the number of servers requested on load. Rank and server count can
 * arrive in either order, since each of them triggers a full redraw.
 */
import { timeUntilReset } from '../../../core/time/periods';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { rankRangeText } from '../../prizes/rank-prizes';
import type { Arena } from '../arenas';
import { ARENA_SERVER_LIST_TYPE, weeklyRewards, weeklyRewardTab } from './tables';

/** Row with the weekly reward for the player's current rank. A tap opens the rewards of all ranks. */
export class PrizeLine extends Row {
  private readonly bandLabel = make(Label, { look: 'heavy' });
  private readonly timeLeft = make(TimerComp, { look: 'caption', color: textColor.vellum.muted });
  private readonly gifts = make(GiftCells, { size: 64, gap: 6 });
  /**
   * Stays 0 until the server has answered. For an arena with a team of one, weeklyRewards ignores
   * it.
   */
  private serverCount = 0;
  private ownRank = 0;

  constructor(private readonly arena: Arena) {
    super();
    this.name = 'btnPrizes';
    this.skin = 'row';
    this.gap = 14;
    this.style = { height: 88, paddingHorizontal: 18, paddingBottom: 4 };
    this.onTap = () => LayerManager.showDlgById(DialogName.ArenaRankRewardDlg, weeklyRewardTab(arena));
  }

  view = () => [
    <Icon icon="trophies" size={52} />,
    <Column gap={4} style={{ flexGrow: 1 }}>
      {[this.bandLabel, this.timeLeft]}
    </Column>,
    this.gifts,
    <SkinPicture skin="arrow" />,
  ];

  onLoad(): void {
    this.timeLeft.init('Sent by mail in {0}', '', TimeDisplay.DISPLAY_SPECIAL_1);
    this.timeLeft.startRounds(() => timeUntilReset('week'));
    // The bands of this arena come from a table that doesn't depend on the server count, so there
    // is nothing to request.
    if (this.arena.team === 1) return;
    queryServer(this, MsgId.C2S_1194, { it: ARENA_SERVER_LIST_TYPE }, ({ serverIds }) => {
      // An answer without a list counts as 0 servers.
      this.serverCount = serverIds?.strs.length ?? 0;
      this.draw();
    });
  }

  /** Rank of the player. Without one, the reward of the lowest ranks is shown. */
  set rank(rank: number) {
    this.ownRank = rank;
    this.draw();
  }

  private draw(): void {
    const bands = weeklyRewards(this.arena, this.serverCount);
    // Both ends of a band belong to it: rank 7 is in 4-9. Rank 0 is below a band that starts at 1
    // and so falls through to the last band, which has to be the one with the lowest ranks.
    const band = bands.find(({ rank: [from, to] }) => from <= this.ownRank && this.ownRank <= to) ?? bands.at(-1);
    // Without any band the row hides itself. A later draw with bands shows it again.
    this.visible = !!band;
    if (!band) return;
    this.bandLabel.text = `Rank ${rankRangeText(band)}`;
    this.gifts.items = band.rewards;
  }
}
