/*
 * Shows the rewards of a guild tier in two tabs, by duel result or by guild job, with a row of
 * crests for looking at other tiers. `refresh` sets the own and the chosen tier together, while a
 * tap on a crest changes just the chosen one. Both end in `draw`, as does a change of tab, and it
 * rebuilds the crests and reward rows from these two tiers and the selected tab.
 */
import { timeUntilReset } from '../../../core/time/periods';
import { DAY } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { crestUrl } from '../../../social/guild/coat-of-arms';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { Tab } from '../../../ui/widgets/tab';
import { DeliveryTime } from '../../prizes/delivery-time';
import { CrestStage } from '../crest-stage';
import { duelEndTable, type Rewards, tierTable } from '../tables';

const DUEL_TAB = 0;
const CREST_SIZE = 92;
/**
 * Negative, so the selection frame reaches 8 beyond the crest's tile on each side: 92 becomes 108.
 */
const FRAME_OFFSET = -8;

/** Milliseconds until the duel's week ends, with Sunday. All other weeks end a day earlier. */
const msUntilMonday = (): number => {
  // Sunday has to count towards the week that is ending. One hour into Sunday the weekly reset is
  // 6 days 23 hours away; the extra day makes that 7 days 23 hours, and taking off a week leaves
  // the 23 hours until Monday.
  const left = timeUntilReset('week') + DAY;
  return left > 7 * DAY ? left - 7 * DAY : left;
};

type CaptionedRewards = readonly [caption: string, rewards: Rewards | undefined];

/** Rewards for a duel by its result, or for a week by the member's job in the guild. */
function rewardsFor(tab: number, tier: number): CaptionedRewards[] {
  if (tab === DUEL_TAB) {
    // `row` is undefined for a tier that the table lacks; the captions are still returned, with
    // undefined rewards.
    const row = duelEndTable.get(tier);
    return [
      ['Victory', row?.victory],
      ['Draw', row?.draw],
      ['Defeat', row?.defeat],
    ];
  }
  const row = tierTable.get(tier);
  return [
    ['Leader Reward:', row?.leaderRewards],
    ['Vice Leader Reward:', row?.viceRewards],
    ['Member Reward:', row?.memberRewards],
  ];
}

/** Dialog with the rewards of the guild's tier. A tap on another crest shows those of its tier. */
export class GuildPKRewardDlg extends BaseDialog<number> {
  private ownTier = 1;
  private chosenTier = 1;
  private readonly tabs = make(Tab, { tabs: ['Duel Rewards', 'Rank Rewards'] });
  private readonly stage = make(CrestStage, {});
  private readonly crestRow = make(Box, { gap: 12, justify: 'center', style: { flexWrap: 'wrap' } });
  private readonly prizes = make(Column, { gap: 10 });
  private readonly note = make(Label, {
    look: 'caption',
    color: textColor.vellum.muted,
    text: 'Rewards are based on the number of matched servers',
  });
  private readonly delivery = new DeliveryTime();

  view = () => (
    <DialogFrame
      title="Guild Rewards"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 14, paddingTop: 24 }}
    >
      {[this.stage, this.crestRow, this.prizes]}
      <Row gap={8} justify="center" style={{ height: 36 }}>
        {[this.note, this.delivery]}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.draw());
    // Passes the function itself and not its result, so the remaining time can be worked out anew.
    this.delivery.countTo(msUntilMonday);
  }

  override refresh(tier = 1): void {
    // Also drops a crest chosen earlier, so the dialog starts with the guild's own tier.
    this.ownTier = this.chosenTier = tier;
    this.draw();
  }

  private draw(): void {
    const { ownTier: own, chosenTier: chosen, tabs } = this;
    const isDuel = tabs.selectIndex === DUEL_TAB;
    this.stage.show(chosen, chosen === own ? 'My Guild' : '');
    // The skin follows `own` and the selection frame follows `chosen`, so the own tier stays
    // marked while another one is being looked at.
    this.crestRow.replaceChildren(
      tierTable.all().map(({ guildRank }) => (
        <Row
          name={`tier${guildRank}`}
          skin={guildRank === own ? 'rowOwn' : 'row'}
          justify="center"
          style={{ width: CREST_SIZE, height: CREST_SIZE }}
          onTap={() => this.chooseTier(guildRank)}
        >
          <Image src={crestUrl(guildRank)} style={{ width: 76, height: 76 }} />
          {guildRank === chosen && (
            <Box
              skin="selection"
              style={{
                position: 'absolute',
                left: FRAME_OFFSET,
                right: FRAME_OFFSET,
                top: FRAME_OFFSET,
                bottom: FRAME_OFFSET,
              }}
            />
          )}
        </Row>
      )),
    );
    // The default `[]` turns missing rewards into a row with a caption and no gifts.
    this.prizes.replaceChildren(
      rewardsFor(tabs.selectIndex, chosen).map(([caption, items = []]) => (
        <Row skin="row" gap={9} style={{ height: 92, paddingHorizontal: 20, paddingBottom: 4 }}>
          <Row style={{ flexGrow: 1 }}>
            <Label look="heading" text={caption} />
          </Row>
          <GiftCells size={72} items={items} />
        </Row>
      )),
    );
    // The note and the delivery time share one row, and exactly one of them is visible.
    this.note.visible = isDuel;
    this.delivery.visible = !isDuel;
  }

  private chooseTier(tier: number): void {
    this.chosenTier = tier;
    this.draw();
  }
}
