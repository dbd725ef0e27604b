/*
 * Lists the reward bands by rank, marks the band that the player is in and offers the claim
 * button. `refresh` reads the rank and the claim status from `TBActivityManager` and sends
 * nothing, so the dialog shows what the manager holds at that time. A claim sends `C2S_1210` and
 * then asks for the ranking again; `TB_RANK_INFO_UPDATE` brings the dialog up to date.
 */
import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { textColor } from '../../ui/kit/theme';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { drawnBy } from '../../ui/widgets/drawn-by';
import './icons';
import { type RankRewardRow, rankRewardTable } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const { muted } = textColor.vellum;
/**
 * Seven rows with their gaps make the list 7 * (104 + 10) = 798 high. Rows must not shrink, or
 * this sum no longer fits.
 */
const ROW_HEIGHT = 104;
const ROW_GAP = 10;
/** Height of the list. Seven rows are visible, the others by scrolling. */
const LIST_HEIGHT = 7 * (ROW_HEIGHT + ROW_GAP);

/**
 * A band for a single rank has equal ends: [1, 1] gives "Rank 1", while [4, 10] gives "Rank 4–10".
 */
const rankText = ({ rank: [from, to] }: RankRewardRow): string => (from === to ? `Rank ${from}` : `Rank ${from}–${to}`);

const RankRewards = ({ band, isOwn }: { band: RankRewardRow; isOwn: boolean }) => (
  <Row
    name={`band${band.id}`}
    skin={isOwn ? 'rowOwn' : 'row'}
    gap={14}
    style={{ height: ROW_HEIGHT, flexShrink: 0, paddingHorizontal: 18 }}
  >
    <Column grow={1} gap={6} style={{ minWidth: 150 }}>
      <Label look="heading" text={rankText(band)} />
      <Row gap={6}>
        <Icon icon="bell" size={26} />
        <Label look="caption" color={muted} text={`Contribution: ${withCommas(band.num)} or more`} />
      </Row>
    </Column>
    {make(GiftCells, { size: 76, items: band.awards })}
  </Row>
);

/** Dialog with the rewards for the highest ranks, which can be claimed once the gate is open. */
export class TBRankRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * Kept apart from the list, so that `refresh` can replace the rows and leave the list around
   * them in place.
   */
  private readonly bands = make(Column, { gap: ROW_GAP });
  private readonly list = make(LongList, { longest: LIST_HEIGHT, children: this.bands });
  private readonly rank = make(Label, { name: 'rank', look: 'heading' });
  private readonly btnClaim = make(ClaimButton, {
    name: 'claim',
    // `C2S_1215` is the query that the ranking page sends too. It goes out in the callback of the
    // claim, not along with it.
    onClaim: (button) => sendRequest(button, MsgId.C2S_1210, {}, () => NetClient.sendMsg(MsgId.C2S_1215)),
  });

  view = () => (
    <Popup
      title="Door Opening Reward"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 24, paddingBottom: 8, alignItems: 'stretch' }}
    >
      {this.list}
      <Foot
        line={
          <Row gap={10} justify="center" style={{ height: 44 }}>
            <Label color={muted} text="Current Rank" />
            {this.rank}
          </Row>
        }
      >
        <Column grow={1}>{this.btnClaim}</Column>
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // The event can call `refresh` directly because `refresh` sends no query; otherwise each
    // answer could cause the next query.
    drawnBy(this, () => this.refresh(), { on: [EventType.TB_RANK_INFO_UPDATE] });
  }

  override refresh(): void {
    const manager = TBActivityManager.getInstance();
    const { myRank = 0, status = 0 } = manager.getRankInfo() ?? {};
    // Both ends belong to the band: rank 10 is in [4, 10], rank 11 is not. The check for more than
    // 0 keeps an unranked player out of all bands.
    const isOwn = ({ rank: [from, to] }: RankRewardRow) => myRank > 0 && myRank >= from && myRank <= to;
    this.bands.replaceChildren(rankRewardTable.all().map((band) => <RankRewards band={band} isOwn={isOwn(band)} />));
    this.rank.text = myRank > 0 ? `${myRank}` : LanguageConst.rank_no_ranking;
    this.btnClaim.waitsFor = manager.isGateOpen ? 'No reward without a rank' : 'Claim after the door opens';
    this.btnClaim.state = boxStateOf(status);
  }
}
