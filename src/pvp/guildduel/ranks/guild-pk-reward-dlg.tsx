import { timeUntilReset } from '../../../core/time/periods';
import { DAY, TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { crestUrl } from '../../../social/guild/arms';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { Tab } from '../../../ui/widgets/tab';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { CrestStage } from '../crest-stage';
import { duelEndTable, type Rewards, tierTable } from '../tables';

const DUEL_TAB = 0;
const CREST_SIZE = 92;
const FRAME_OFFSET = -8;
const { muted, link } = textColor.vellum;

/** Milliseconds until the duel's week ends, with Sunday. All other weeks end a day earlier. */
const msUntilMonday = (): number => {
  const left = timeUntilReset('week') + DAY;
  return left > 7 * DAY ? left - 7 * DAY : left;
};

type CaptionedRewards = readonly [caption: string, rewards: Rewards | undefined];

/** Rewards for a duel by its result, or for a week by the member's job in the guild. */
function rewardsFor(tab: number, tier: number): CaptionedRewards[] {
  if (tab === DUEL_TAB) {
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
  private readonly txtNote = make(Label, { look: 'caption', color: muted });
  private readonly time = make(TimerComp, { look: 'heading', color: link });
  private readonly clock = make(Row, {
    gap: 8,
    children: [
      <Label look="caption" color={muted} text="Rewards by mail:" />,
      <Icon icon="time" size={32} />,
      this.time,
    ],
  });

  view = () => (
    <DialogFrame
      title="Guild Rewards"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 14, paddingTop: 24 }}
    >
      {[this.stage, this.crestRow, this.prizes]}
      <Row gap={8} justify="center" style={{ height: 36 }}>
        {[this.clock, this.txtNote]}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.draw());
    this.time.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.time.startRounds(msUntilMonday);
  }

  override refresh(tier = 1): void {
    this.ownTier = this.chosenTier = tier;
    this.draw();
  }

  private draw(): void {
    const { ownTier: own, chosenTier: chosen, tabs } = this;
    const isDuel = tabs.selectIndex === DUEL_TAB;
    this.stage.show(chosen, chosen === own ? 'My Guild' : '');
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
    this.clock.visible = !isDuel;
    this.txtNote.text = isDuel ? 'Rewards are based on the number of matched servers' : 'to be delivered';
  }

  private chooseTier(tier: number): void {
    this.chosenTier = tier;
    this.draw();
  }
}
