/*
 * Shows the rare bosses as a list, with one of them as a figure on a stage. Each refresh event of
 * the manager leads to `draw`, which fills the list and decides which boss is on the stage;
 * `selectBoss` puts it there, as does a tap on a row. Between events, `update` keeps the countdown
 * running through `updateState`, which changes the stage only when the text differs.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Stage } from '../../ui/kit/showcase/stage';
import type { QualityId } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { zoneTable } from '../../world/maps/map-tables';
import { showDrops } from './boss-actions';
import { BossManager, isBossAwake, type RareBoss } from './boss-manager';
import { RareBossRow } from './rare-boss-row';

/** Colours of the light on the stage. The bosses have them by turns. */
const stageLights: readonly QualityId[] = [2, 5, 4, 3, 6];

/** Strongest boss for a player of a given level. */
const bestBossForLevel = (level: number, bosses: readonly RareBoss[]): RareBoss | undefined =>
  bosses.filter(({ config }) => config.openLv <= level).toSorted((a, b) => b.config.openLv - a.config.openLv)[0] ??
  bosses[0];

/** Dialog with the rare bosses: one of them as a figure, and a list with buttons to go to each. */
export class XiYouBossDlg extends BaseDialog<string> {
  private readonly stage = make(Stage, {
    right: <Button name="btnDrops" text="View drops" size="small" onTap={() => this.shown && showDrops(this.shown)} />,
  });
  private readonly listBoss = new List<RareBossRow, RareBoss>({
    name: 'listBoss',
    gap: 10,
    makeRow: () =>
      make(RareBossRow, {
        onLook: (boss: RareBoss) => this.selectBoss(boss),
        // Selects the boss first, so that the stage behind the drops shows the same one.
        onDrops: (boss: RareBoss) => {
          this.selectBoss(boss);
          showDrops(boss);
        },
        onLeave: () => this.close(),
      }),
  });
  private shown?: RareBoss;
  private wanted?: string;
  /**
   * State text now on the stage, kept so that repeated updates don't rebuild the facts for
   * nothing.
   */
  private shownStateText = '';

  view = () => (
    <DialogFrame title="Rare Elite" onClose={this.onClickCloseBtn} pageStyle={{ gap: 16 }}>
      <Column style={{ height: 470, minHeight: 300 }}>{this.stage}</Column>
      {this.listBoss}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.XIYOU_BOSS_REFRESH, () => this.draw());
  }

  /** `wanted`: id of the monster that is shown first. */
  override refresh(wanted?: string): void {
    this.wanted = wanted;
    // Forgets the boss shown before; otherwise `draw` would prefer it to the wanted one.
    this.shown = undefined;
    this.draw();
  }

  override update(): void {
    if (this.shown) this.updateState(this.shown);
  }

  private draw(): void {
    const bosses = BossManager.getInstance().getAllXiYouBoss();
    this.listBoss.setData(bosses);
    // Compared by id, because a full list from the server makes new objects for the same bosses.
    const same = bosses.find(({ id }) => id === this.shown?.id);
    const wanted = bosses.find(({ monsterConfig }) => monsterConfig.id === this.wanted);
    // The boss already shown comes first, then the wanted one, then the best for the level: with
    // recommended levels 0, 5 and 10, a player of level 7 gets the one of level 5. If all are too
    // high, it is the first in the list.
    const boss = same ?? wanted ?? bestBossForLevel(GlobalData.playerData.level, bosses);
    if (!boss) return;
    this.selectBoss(boss);
    // Scrolls only to a newly chosen boss, so that a refresh doesn't move the list under the
    // player's finger.
    if (!same) this.listBoss.scrollTo(bosses.indexOf(boss));
  }

  private selectBoss(boss: RareBoss): void {
    const { monsterConfig, config } = boss;
    this.shown = boss;
    // The light follows the boss's list position: 7 gives 7 % 5 = 2, the third colour.
    this.stage.show({
      name: monsterConfig.name,
      model: `monster/${monsterConfig.resId}`,
      picture: '',
      quality: stageLights[config.index % stageLights.length]!,
      state: 'owned',
      note: zoneTable.get(config.mapId)?.name ?? '',
    });
    // Forces new facts: two bosses can have the same state text but different recommended levels.
    this.shownStateText = '';
    this.updateState(boss);
  }

  private updateState(boss: RareBoss): void {
    // Rounds up to whole seconds: 89,300 ms becomes 90,000. The text thus changes once a second
    // and doesn't reach zero while time is left.
    const left = Math.ceil((boss.time - SvrTimeUtils.svrCurTime) / 1000) * 1000;
    const isAwake = isBossAwake(boss);
    const state = isAwake ? 'Refreshed' : DateUtils.formatLeftTime(left, TimeDisplay.DISPLAY_SPECIAL_1);
    if (state === this.shownStateText) return;
    this.shownStateText = state;
    this.stage.plaque.facts = [
      { icon: 'levelUp', text: `Rec. Lv: ${boss.config.openLv}` },
      { icon: isAwake ? 'done' : 'time', text: state },
    ];
  }
}
