/*
 * Builds the gallery page for rewards, from the panels for things won to the tracks for things
 * still to be won. `sampleRewards` supplies most of the items, taken from the design tables, which
 * therefore have to be loaded before the page is built. The chest track works in a circle: a claim
 * calls `fill`, which works out all the chests again and shows them.
 */
import { EventType } from '../../src/core/events/event-type';
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { dialogs } from '../../src/ui/dialogs/dialogs';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { PopManager } from '../../src/ui/popups/pop-manager';
import { ChestTrack, type TrackedChest } from '../../src/ui/rewards/chest-track';
import { LevelTrack } from '../../src/ui/rewards/level-track';
import { PagesDlg } from '../../src/ui/rewards/pages-dlg';
import '../bag';
import { OwnDialog } from '../own-dialog';
import type { Page } from '../page';

const pages = [
  { text: 'Gifts', view: OwnDialog.things, isLit: () => true },
  { text: 'Friends', view: OwnDialog.friends },
];

// Registers only a function, so the dialog isn't built until it is asked for.
dialogs.add(OwnDialog.event, () => make(PagesDlg, { title: 'Spring Feast', pages, news: EventType.RED_POINT_CHANGE }));

/** Returns items of all qualities. */
function sampleRewards(length: number) {
  // Equipment comes before items, and a table without data counts as empty.
  const things = [DataFileName.Equip, DataFileName.Item].flatMap((name) => ConfigManager.getAllData(name) ?? []);
  // Steps of five spread the choice over both tables: with 12 things, the first four are 0, 5, 10
  // and 3. The counts repeat as 1, 10, 19. At least one thing must exist, or the lookup fails.
  return Array.from({ length }, (_, i) => ({
    tempId: things[(i * 5) % things.length]!.tempId,
    count: 1 + (i % 3) * 9,
  }));
}

/** Dialogs and components for rewards that the player gets, or can get. */
class Rewards extends Column {
  private readonly track = make(ChestTrack, {
    name: 'pro_',
    kind: 'energy',
    // Chest ids start at 1, so the id equals the number of chests claimed up to and including that
    // one.
    onClaim: ({ id }) => this.fill(Number(id)),
  });
  private claimed = 1;

  view = () => {
    this.fill(1);
    // At 48% of the width, two buttons fit in a line.
    const one = (text: string, onTap: () => void) => <Button text={text} style={{ width: '48%' }} onTap={onTap} />;
    const row = { flexWrap: 'wrap', gap: 24 } as const;
    this.gap = 20;
    return [
      <Heading text="Won" />,
      <Box style={row}>
        {[5, 7, 23].map((count) => one(`${count} rewards`, () => PopManager.showRewardPanel(sampleRewards(count))))}
        {one('Two in a row', () => this.winTwice())}
        {one('Pairs and items', () => PopManager.showRewardPanel([['I0010001', '5'], { tempId: 'E0010007' }]))}
        {one('Nothing at all', () => PopManager.showRewardPanel([]))}
      </Box>,
      <Heading text="To be won" />,
      <Box style={row}>
        {one('Monster drops', () =>
          PopManager.showMonsterDropPanel(ConfigManager.getData(DataFileName.MonsterData, '20006')?.rewards),
        )}
        {one('An event', () => LayerManager.showDlgById(OwnDialog.event))}
        {one('Change skills', () => LayerManager.showDlgById(DialogName.UseAnimDlg))}
      </Box>,
      <Heading text="On the way" />,
      <Panel>{this.track}</Panel>,
      make(LevelTrack, {
        levels: sampleRewards(9).map((item, i) => ({
          level: i + 1,
          item,
          state: i < 2 ? 'claimed' : i === 2 ? 'claimable' : 'open',
        })),
      }),
    ];
  };

  /** Marks `claimed` chests as claimed. The next ones can be claimed. */
  private fill(claimed: number): void {
    // The number never falls: a claim of chest 2 after chest 3 leaves it at 3.
    this.claimed = Math.max(claimed, this.claimed);
    // With `claimed` at 1, the chests for 2, 5, 9 and 14 are claimed, claimable, claimable and
    // open. The limit of 9 fits the progress of 11 shown below, which lies between the last two.
    const chests = [2, 5, 9, 14].map((need, i) => ({
      id: i + 1,
      need,
      awards: sampleRewards(3),
      state: i < this.claimed ? 'claimed' : need <= 9 ? 'claimable' : 'open',
    }));
    this.track.show(11, chests as TrackedChest[], false);
  }

  /** Gives the second reward while the panel with the first one is open. */
  private winTwice(): void {
    PopManager.showRewardPanel(sampleRewards(3));
    // Leaves out the first of five, so the second panel has four rewards and starts with a
    // different one.
    this.scheduleOnce(() => PopManager.showRewardPanel(sampleRewards(5).slice(1)), 1.5);
  }
}

export const page: Page = { title: 'Rewards', place: 23, make: () => <Rewards /> };
