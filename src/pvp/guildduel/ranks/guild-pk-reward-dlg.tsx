import { restOf } from '../../../core/time/periods';
import { DAY, TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { crestOf } from '../../../social/guild/arms';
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

const DUEL = 0;
const CREST = 92;
const OUT = -8;
const { muted, link } = textColor.vellum;

/** The duel's week ends with Sunday, when all others have been going on for a day. */
const untilMonday = (): number => {
  const left = restOf('week') + DAY;
  return left > 7 * DAY ? left - 7 * DAY : left;
};

type Prize = readonly [caption: string, rewards: Rewards | undefined];

/** What a duel brings by how it has ended, and what the week brings by what somebody is in his guild. */
function prizesOf(tab: number, tier: number): Prize[] {
  if (tab === DUEL) {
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

/** What a guild's tier brings, and the ten others that it may come to. */
export class GuildPKRewardDlg extends BaseDialog<number> {
  private own = 1;
  private chosen = 1;
  private readonly tabs = make(Tab, { tabs: ['Duel Rewards', 'Rank Rewards'] });
  private readonly stage = make(CrestStage, {});
  private readonly shelf = make(Box, { gap: 12, justify: 'center', style: { flexWrap: 'wrap' } });
  private readonly prizes = make(Column, { gap: 10 });
  private readonly txtNote = make(Label, { look: 'caption', color: muted });
  private readonly time = make(TimerComp, { look: 'heading', color: link });
  private readonly clock = make(Row, { gap: 8, children: [<Icon icon="time" size={32} />, this.time] });

  view = () => (
    <DialogFrame
      title="Guild Rewards"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 14, paddingTop: 24 }}
    >
      {[this.stage, this.shelf, this.prizes]}
      <Row gap={8} justify="center" style={{ height: 36 }}>
        {[this.clock, this.txtNote]}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.draw());
    this.time.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.time.startRounds(untilMonday);
  }

  override refresh(tier = 1): void {
    this.own = this.chosen = tier;
    this.draw();
  }

  private draw(): void {
    const { own, chosen, tabs } = this;
    const isDuel = tabs.selectIndex === DUEL;
    this.stage.show(chosen, chosen === own ? 'My Guild' : '');
    this.shelf.refill(
      tierTable.all().map(({ guildRank }) => (
        <Row
          name={`tier${guildRank}`}
          skin={guildRank === own ? 'rowOwn' : 'row'}
          justify="center"
          style={{ width: CREST, height: CREST }}
          onTap={() => this.choose(guildRank)}
        >
          <Image src={crestOf(guildRank)} style={{ width: 76, height: 76 }} />
          {guildRank === chosen && (
            <Box skin="selection" style={{ position: 'absolute', left: OUT, right: OUT, top: OUT, bottom: OUT }} />
          )}
        </Row>
      )),
    );
    this.prizes.refill(
      prizesOf(tabs.selectIndex, chosen).map(([caption, items = []]) => (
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

  private choose(tier: number): void {
    this.chosen = tier;
    this.draw();
  }
}
